namespace Game;

/// <summary>Base of everything that leads to another place. Animates its sign, a circle with an arrow, if it has one.</summary>
public abstract class NavigatorBase : Component
{
    const float IdleStrength = 0.15f,
        IdleDuration = 2,
        ClickScaleMultiplier = 0.15f,
        ScaleDuration = 1;

    public bool doIdleTween = true;

    /// <summary>How the sign sways: to the left and back.</summary>
    public Curve idleCurve = new((0, 0), (0.5f, 1), (1, 0));
    public Transform circle,
        arrow;

    protected ManagerRunner managerRunner;
    Tween scaleTweener;

    protected override void Created() => transform.localScale = Vector3.One;

    protected override void Started()
    {
        managerRunner = ManagerRunner.FindManagerRunner();
        if (managerRunner == null)
            Debug.LogError($"{GetType().Name} could not find manager runner on {name}. Find a framework dev!", this);
    }

    protected override void Enabled()
    {
        if (circle == null)
        {
            BeginIdleLoop();
            return;
        }
        circle.localScale = Vector3.Zero;
        scaleTweener.Finish();
        scaleTweener = circle.ScaleTo(Vector3.One, ScaleDuration, Ease.OutElastic).Do(BeginIdleLoop);
    }

    protected override void Disabled()
    {
        KillTweens();
        if (arrow != null)
            arrow.localScale = Vector3.One;
    }

    public abstract void Navigate();

    public virtual void BeginIdleLoop()
    {
        if (!doIdleTween)
            return;
        KillTweens();
        if (circle != null)
        {
            // It may have been stopped half-way through any of its tweens.
            circle.localScale = Vector3.One;
            circle.MoveX(0);
            circle.MoveToX(-IdleStrength, IdleDuration, idleCurve).Repeat();
        }
        if (arrow != null)
            PunchForever(arrow);
    }

    protected static void PunchForever(Transform it)
    {
        it.StopTweens();
        it.localScale = Vector3.One;
        it.PunchSize(new(0.2f, -0.1f), IdleDuration, vibrations: 1).Repeat();
    }

    /// <summary>Gives the circle a bounce, in answer to a press.</summary>
    public void PunchScale()
    {
        if (circle != null)
            scaleTweener = circle.PunchSize(new(ClickScaleMultiplier), ScaleDuration, vibrations: 4);
    }

    public void KillTweens()
    {
        if (circle != null)
            circle.StopTweens();
        if (arrow != null)
            arrow.StopTweens();
    }
}
