namespace Engine;

/// <summary>
/// Anything that can be destroyed and referred to: things in a scene, their components, data assets.
/// Once it is gone it equals null, although the reference stays usable as a key.
/// <c>?.</c>, <c>??</c> and <c>is null</c> don't know that, so the build refuses them on stored references:
/// write <c>== null</c>, <c>Exists()</c> or <c>OrNull()</c>.
/// </summary>
public abstract class EngineObject
{
    static int lastId;

    public string name = "";

    /// <summary>Unique in this process, never saved.</summary>
    public readonly int identity = Interlocked.Increment(ref lastId);

    /// <summary>Somebody asked for its end.</summary>
    internal bool isDestroyed;

    /// <summary>Destroyed in this tick, or part of what was: it still works, but gets no steps and no search finds it.</summary>
    public virtual bool IsLeaving => isDestroyed;

    /// <summary>Destroyed, and the destruction pass has removed it.</summary>
    public bool IsGone { get; internal set; }

    /// <summary>Its copy, while a copy is being made.</summary>
    internal EngineObject twin;

    public static bool operator ==(EngineObject a, EngineObject b) =>
        ReferenceEquals(a, b) || (b is null ? a.IsGone : a is null && b.IsGone);

    public static bool operator !=(EngineObject a, EngineObject b) => !(a == b);

    public override bool Equals(object other) => ReferenceEquals(this, other);

    public override int GetHashCode() => identity;

    public override string ToString() => $"{name} ({GetType().Name})";
}

/// <summary>Shared data that things point to and copies don't copy: sprites, sounds, tags, settings.</summary>
public abstract class DataAsset : EngineObject
{
    public void Destroy() => IsGone = true;
}

/// <summary>Tells what still exists from what was destroyed.</summary>
public static class Existence
{
    /// <summary>Neither null nor gone, for references of any type, interfaces included.</summary>
    public static bool Exists(this object it) => it is EngineObject thing ? !thing.IsGone : it is not null;

    /// <summary>Plain null for what is gone, so that <c>?.</c>, <c>??</c> and patterns can follow: <c>target.OrNull()?.Execute()</c>.</summary>
    public static T OrNull<T>(this T it)
        where T : class => it.Exists() ? it : null;
}
