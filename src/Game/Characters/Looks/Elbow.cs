namespace Game;

/// <summary>How far an arm is lifted away from the body, and how far the forearm is bent from there, in degrees.</summary>
public readonly record struct ArmPose(float lift, float bend)
{
    public static ArmPose Rest => new(15, -8);
    public static ArmPose Hold => new(15, 76);
    public static ArmPose Wave => new(100, 60);
    public static ArmPose Cheer => new(105, 50);
    public static ArmPose ToMouth => new(127, 130);
}

/// <summary>Bends an arm smoothly into the pose of its hand state, where the pose table alone would make it jump.</summary>
public sealed class Elbow : BentLimb
{
    const float ForearmLength = 0.4f;

    /// <summary>Lifted higher than this, the arm passes in front of the face.</summary>
    const float LiftedOverFace = 60;

    [Needed]
    public Socket hand,
        glove;
    public int lowOrder,
        raisedOrder;

    float bend = ArmPose.Rest.bend;

    /// <summary>Until then it has the pose that it was restored with, at once.</summary>
    bool wasSeen;

    bool IsRight => transform.localScale.X < 0;

    /// <summary>The pose that its hand state asks for.</summary>
    public ArmPose Wanted => (IsRight ? Character.handRightFull : Character.handLeftFull) ? ArmPose.Hold : ArmPose.Rest;

    protected override void Created() => Character.onHandsStateChanged += HandsChanged;

    void HandsChanged(CharacterBase character, bool right, bool left)
    {
        Bend(wasSeen ? bend : Wanted.bend);
        enabled = true;
    }

    // Runs only while it bends.
    protected override void Update()
    {
        wasSeen = true;
        float wanted = Wanted.bend;
        enabled = MathF.Abs(wanted - bend) > 0.5f;
        Bend(enabled ? float.Lerp(bend, wanted, 0.3f) : wanted);
    }

    void Bend(float degrees)
    {
        lower.localRotation = glove.transform.localRotation = bend = degrees;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        hand.transform.localPosition = lower.localPosition + new Vector3(sin, -cos, 0) * ForearmLength;
        FitClothes();
    }

    /// <summary>Puts the whole arm into a pose at once; what the hand holds stays upright.</summary>
    public void Take(ArmPose pose)
    {
        transform.localRotation = IsRight ? -pose.lift : pose.lift;
        hand.transform.localRotation = -pose.lift;
        Bend(pose.bend);
        int order = pose.lift > LiftedOverFace ? raisedOrder : lowOrder;
        if (layers.order != order)
            layers.order = order;
    }
}
