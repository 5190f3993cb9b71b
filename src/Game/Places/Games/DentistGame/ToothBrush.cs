namespace Game;

/// <summary>Whitens yellow teeth. Its head turns up to the upper teeth, and down to the lower ones.</summary>
public sealed class ToothBrush : Component
{
    const float QuarterTurn = 90;

    /// <summary>Where the upper teeth are, and the lower ones.</summary>
    public Collider upperCollider,
        lowerCollider;

    /// <summary>Turns the head.</summary>
    [Needed]
    public ActionTransformCurves rotationTransformCurves;

    [Needed]
    public Clickable clickable;

    /// <summary>A finger holds it.</summary>
    [NotStored]
    public bool onHold;

    /// <summary>What it met last, and the text of its tag.</summary>
    DataHolderKeyTag key;
    string collided;

    protected override void Started()
    {
        clickable.onPointerDown += Taken;
        clickable.onPointerUp += LetGo;
    }

    protected override void Destroyed()
    {
        clickable.onPointerDown -= Taken;
        clickable.onPointerUp -= LetGo;
    }

    void Taken(DownInputData press) => onHold = true;

    void LetGo(UpInputData release) => onHold = false;

    protected override void TriggerEntered(Collider other)
    {
        key = other.Get<DataHolderKeyTag>();
        collided = key.OrNull()?.GetValueAsString(0);
        switch (collided)
        {
            case DentistTags.BrushDown when onHold:
                TurnHead(-QuarterTurn);
                break;
            case DentistTags.BrushUp when onHold:
                TurnHead(QuarterTurn);
                break;
            case DentistTags.YellowTooth:
                other.Get<Tooth>().OnToolEnter(0);
                break;
        }
    }

    protected override void TriggerLeft(Collider other)
    {
        switch (other.TagText())
        {
            case DentistTags.BrushDown or DentistTags.BrushUp:
                rotationTransformCurves.Revert();
                break;
            case DentistTags.YellowTooth:
                other.Get<Tooth>().OnToolExit();
                break;
        }
    }

    void TurnHead(float degrees)
    {
        rotationTransformCurves.SetLocalRotationValues(degrees);
        rotationTransformCurves.Execute();
    }
}
