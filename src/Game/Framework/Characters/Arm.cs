namespace Game;

/// <summary>How far an arm is lifted away from the body, and how far the forearm is bent from there, in degrees.</summary>
public readonly record struct ArmPose(float lift, float bend)
{
    public static ArmPose Rest => new(14, -8);
    public static ArmPose Hold => new(14, 76);
    public static ArmPose Wave => new(100, 60);
    public static ArmPose Cheer => new(105, 50);
    public static ArmPose Reach => new(60, 0);
    public static ArmPose OnBelly => new(24, -62);
    public static ArmPose ToMouth => new(127, 130);
}

/// <summary>An arm whose elbow bends; whatever is in its hand stays upright.</summary>
public sealed class Arm : Component
{
    const float ForearmLength = 0.4f;

    /// <summary>Lifted higher than this, it passes in front of the face.</summary>
    const float LiftedOverFace = 60;

    [Needed]
    public Transform sleeve,
        forearm,
        hand;

    [Needed]
    public SortingGroup layers;

    /// <summary>What it can hold things with; figures behind windows have none.</summary>
    public Socket grip => hand.sceneObject.Below<Socket>(inactive: true);

    [Stored]
    ArmPose now,
        wanted;

    [Stored]
    float wag;
    float wagged;

    /// <summary>At once.</summary>
    public ArmPose pose
    {
        get => wanted;
        set
        {
            now = wanted = value;
            wag = 0;
            enabled = false;
            Bend(now);
        }
    }

    /// <summary>Goes there in a quarter of a second.</summary>
    /// <param name="wagging">The forearm then swings to and fro by so many degrees.</param>
    public void MoveTo(ArmPose pose, float wagging = 0)
    {
        (wanted, wag, wagged) = (pose, wagging, 0);
        enabled = true;
    }

    // Runs only while it moves.
    protected override void Update()
    {
        now = new(now.lift + (wanted.lift - now.lift) * 0.2f, now.bend + (wanted.bend - now.bend) * 0.2f);
        wagged += Time.Step;
        if (wag == 0 && MathF.Abs(now.lift - wanted.lift) + MathF.Abs(now.bend - wanted.bend) < 0.5f)
            pose = wanted;
        else
            Bend(now with { bend = now.bend + wag * MathF.Sin(wagged * 14) });
    }

    void Bend(ArmPose to)
    {
        transform.localRotation = transform.localScale.X < 0 ? -to.lift : to.lift;
        forearm.localRotation = to.bend;
        var (sin, cos) = MathF.SinCos(to.bend * MathF.PI / 180);
        hand.localPosition = forearm.localPosition + new Vector3(sin, -cos, 0) * ForearmLength;
        hand.localRotation = -to.lift;
        int place = to.lift > LiftedOverFace ? Front.RaisedArms : Front.Arms;
        if (layers.order != place)
            layers.order = place;
    }
}
