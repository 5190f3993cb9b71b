using System.Reflection;

namespace Engine;

/// <summary>One state of an animator and what it shows. Times in a clip are parts of its length, 0 to 1.</summary>
public sealed class AnimationClip
{
    public string name;
    public float seconds;
    public bool loops;

    /// <summary>Seconds in which the pose before blends into this clip.</summary>
    public float blendSeconds;

    /// <summary>The state that follows when the clip has ended; without one its last pose stays.</summary>
    public string next;

    /// <summary>The float parameter by which a looping clip is ahead, so that neighbours move out of step; 0 for none.</summary>
    public int offsetParameter;

    public List<AnimationEvent> events = [];

    /// <summary>By the index of the property; null or missing where the property rests.</summary>
    internal readonly List<AnimationTrack> tracks = [];

    internal Vector4 ValueOf(int property, Vector4 rest, float time) =>
        property < tracks.Count && tracks[property] is { } track ? track.At(time) : rest;
}

/// <summary>The keys of one property in one clip: smooth curves through them, or steps from one to the next.</summary>
sealed class AnimationTrack
{
    readonly (float Time, Vector4 Value)[] keys;

    /// <summary>One for each of the four numbers, null where it never changes. A stepped track has none.</summary>
    readonly Curve[] curves;

    public AnimationTrack((float Time, Vector4 Value)[] keys, Interpolation interpolation)
    {
        this.keys = keys;
        if (interpolation == Interpolation.Step)
            return;
        curves = new Curve[4];
        for (int axis = 0; axis < curves.Length; axis++)
        {
            var points = Array.ConvertAll(keys, key => (key.Time, Value: key.Value[axis]));
            if (Array.Exists(points, point => point.Value != points[0].Value))
                curves[axis] = interpolation == Interpolation.Linear ? Curve.Straight(points) : new Curve(points);
        }
    }

    public Vector4 At(float time)
    {
        var value = keys[0].Value;
        if (curves is null)
        {
            for (int i = 1; i < keys.Length && keys[i].Time <= time; i++)
                value = keys[i].Value;
            return value;
        }
        for (int axis = 0; axis < curves.Length; axis++)
            if (curves[axis] is { } curve)
                value[axis] = curve.At(time);
        return value;
    }
}

/// <summary>How a value gets from one key to the next.</summary>
public enum Interpolation
{
    Smooth,
    Linear,
    Step,
}

/// <summary>Calls an operation of one of the animator's targets by name when a clip passes a time.</summary>
public sealed class AnimationEvent
{
    public float time;
    public int target;
    public string method;

    /// <summary>None, or one text or number.</summary>
    internal object[] arguments = [];

    MethodInfo found;

    internal MethodInfo MethodOn(EngineObject receiver) =>
        found ??= receiver
            .GetType()
            .GetMethod(method, BindingFlags.Instance | BindingFlags.Public, Array.ConvertAll(arguments, static one => one.GetType()));

    internal void Raise(EngineObject receiver)
    {
        try
        {
            MethodOn(receiver).Invoke(receiver, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        }
        catch (Exception error)
        {
            Log.Error(error, receiver);
        }
    }
}
