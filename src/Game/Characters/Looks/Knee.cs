namespace Game;

/// <summary>Draws a sitting leg as it is seen from the front: the thigh is only a knee, before the belly, and the shin lies in its shadow.</summary>
public sealed class Knee : BentLimb
{
    public float thighLength = 1;
    public int standingOrder,
        sittingOrder;

    [Needed]
    public Sprite standingShin,
        sittingShin;

    protected override void Created() => Character.onBodyStateChanged += (_, _) => Follow();

    /// <summary>Takes the look of the character's body state.</summary>
    public void Follow()
    {
        if (Character.isLying)
            return;
        bool sits = Character.isSitting;
        upper.localScale = new(1, sits ? 1 : thighLength, 1);
        lower.Get<SpriteRenderer>().sprite = sits ? sittingShin : standingShin;
        layers.order = sits ? sittingOrder : standingOrder;
        FitClothes();
    }
}
