namespace Engine;

/// <summary>
/// The states and transitions of an <see cref="Animator"/>. All copies of a thing share one; it knows the objects that it moves only by
/// their index in the animator's targets.
/// </summary>
public sealed class AnimatorController : DataAsset
{
    /// <summary>The first is the one that an animator starts in.</summary>
    public List<AnimationClip> states = [];
    public List<AnimatorTransition> transitions = [];

    /// <summary>The drawings that clips show; their keys are indexes into this list.</summary>
    public List<Sprite> drawings = [];

    /// <summary>Everything that any clip changes.</summary>
    internal readonly List<AnimatedProperty> properties = [];

    internal AnimationClip Find(string name)
    {
        foreach (var state in states)
            if (state.name == name)
                return state;
        return null;
    }
}

/// <summary>One value of one target that clips change. In a clip without a track for it, it has its rest value.</summary>
sealed record AnimatedProperty(int Target, string Name, Vector4 Rest, bool Blends, Action<EngineObject, Vector4> Write);

/// <summary>Leads from one state to another when a trigger is set, or while a bool parameter has a value.</summary>
public sealed class AnimatorTransition
{
    /// <summary>Null for any state.</summary>
    public string from;
    public string to;
    public int parameter;
    public bool isTrigger;

    /// <summary>The value that a bool parameter must have.</summary>
    public bool value;
}
