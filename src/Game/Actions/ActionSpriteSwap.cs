namespace Game;

/// <summary>Shows one sprite when executed and another when reverted.</summary>
public sealed class ActionSpriteSwap : ActionSwapBase
{
    public Sprite original,
        swap;

    /// <summary>Refits the colliders to the sprites after a change.</summary>
    public bool updateColliders;
    public bool updateOnStart = true;

    SpriteRenderer Renderer => target == null ? null : target.Get<SpriteRenderer>();

    protected override void Started()
    {
        if (Renderer == null)
            Debug.LogWarning($"{GetType().FullName} does not have a <b>SpriteRenderer</b> to swap sprites for <b>{name}</b>");
        else if (updateOnStart)
            Reapply();
    }

    public override void Execute()
    {
        if (!enabled || Renderer == null)
            return;
        Switch(true);
        Refit();
    }

    public override void Revert()
    {
        if (!enabled || Renderer == null)
            return;
        Switch(false);
        Refit();
    }

    protected override void Show(bool isOn) => Renderer.sprite = isOn ? swap : original;

    public void Toggle()
    {
        if (!enabled)
            return;
        ToggleStart.RaiseThen(OnToggleStart);
        ExecuteRevert();
        ToggleEnd.RaiseThen(OnToggleEnd);
        Refit();
    }

    void Refit()
    {
        if (updateColliders)
            this.RefitColliders();
    }
}
