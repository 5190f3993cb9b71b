namespace Game;

/// <summary>The timing of an action: "in" for the execution, "out" for the revert. Times are seconds.</summary>
public sealed class ActionBasicProperty
{
    public enum EaseType
    {
        EaseInOut = 0,
        EaseIn = 10,
        EaseOut = 20,
        BackInOut = 30,
        BackIn,
        BackOut,
        ElasticInOut = 40,
        ElasticIn,
        ElasticOut,
        BounceInOut = 50,
        BounceIn,
        BounceOut,
        Linear = 100,
    }

    public float duration,
        inDelay;
    public EaseType inEase;
    public float outDelay;
    public EaseType outEase;

    public ActionBasicProperty() { }

    /// <summary>A negative out-delay means the same as the in-delay.</summary>
    public ActionBasicProperty(float duration, float inDelay = 0, float outDelay = -1) =>
        (this.duration, this.inDelay, this.outDelay) = (duration, inDelay, outDelay < 0 ? inDelay : outDelay);

    public ActionBasicProperty(ActionBasicProperty other) =>
        (duration, inDelay, inEase, outDelay, outEase) = (other.duration, other.inDelay, other.inEase, other.outDelay, other.outEase);

    public float totalDuration => duration + inDelay + outDelay;

    public Ease GetInEase() => Of(inEase);

    public Ease GetOutEase() => Of(outEase);

    static Ease Of(EaseType type) =>
        type switch
        {
            EaseType.EaseInOut => Ease.InOutCirc,
            EaseType.EaseIn => Ease.InCirc,
            EaseType.EaseOut => Ease.OutCirc,
            EaseType.BackInOut => Ease.InOutBack,
            EaseType.BackIn => Ease.InBack,
            EaseType.BackOut => Ease.OutBack,
            EaseType.ElasticInOut => Ease.InOutElastic,
            EaseType.ElasticIn => Ease.InElastic,
            EaseType.ElasticOut => Ease.OutElastic,
            EaseType.BounceInOut => Ease.InOutBounce,
            EaseType.BounceIn => Ease.InBounce,
            EaseType.BounceOut => Ease.OutBounce,
            _ => Ease.Linear,
        };

    /// <summary>Removes seconds from the front of an execution.</summary>
    public void CutExecuteDuration(float cut) => Cut(ref outDelay, Cut(ref duration, Cut(ref inDelay, cut)));

    /// <summary>Removes seconds from the front of a revert.</summary>
    public void CutRevertDuration(float cut) => Cut(ref inDelay, Cut(ref duration, Cut(ref outDelay, cut)));

    /// <summary>Answers what is left to be cut from the next one.</summary>
    static float Cut(ref float from, float cut)
    {
        float taken = Math.Min(from, cut);
        from -= taken;
        return cut - taken;
    }
}
