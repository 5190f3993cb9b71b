namespace Game;

/// <summary>A sign on which something moves along a path.</summary>
public sealed class Norbel1PinkHatSign : Component
{
    /// <summary>The corners of the path, as the object's parent counts.</summary>
    public Vector3[] points;

    [Needed]
    public SceneObject theObject;

    /// <summary>Seconds for the whole way.</summary>
    public float timeToMove = 2;
    public AudioClip sound;

    AudioController ac;
    Tween moving;

    /// <summary>Where it set out.</summary>
    Vector3 start;

    /// <summary>How much of the way lies behind it, 0 to 1.</summary>
    float progress;

    protected override void Started() => ac = this.AllocateHere(sound, loops: true);

    public void Execute()
    {
        if (ac != null && !ac.IsPlaying)
            ac.Play();
        moving.Stop();
        (start, progress) = (theObject.transform.localPosition, 0);
        moving = this.TweenTo(static sign => sign.progress, static (sign, to) => sign.MoveTo(to), 1f, timeToMove);
    }

    /// <summary>Straight from corner to corner, at an even pace.</summary>
    void MoveTo(float progress)
    {
        this.progress = progress;
        float length = 0;
        for (int i = 0; i < points.Length; i++)
            length += Vector3.Distance(Corner(i), points[i]);
        float left = progress * length;
        for (int i = 0; i < points.Length; i++)
        {
            float leg = Vector3.Distance(Corner(i), points[i]);
            if (left <= leg || i == points.Length - 1)
            {
                theObject.transform.localPosition = leg == 0 ? points[i] : Vector3.Lerp(Corner(i), points[i], MathF.Min(1, left / leg));
                return;
            }
            left -= leg;
        }
    }

    Vector3 Corner(int i) => i == 0 ? start : points[i - 1];
}
