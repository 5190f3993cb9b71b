namespace Game;

/// <summary>The vault's electric fence: a shocked figure is itself again when it has been dragged off, in the same finger.</summary>
public sealed class Nb10_ElectricCharacter : ElectricCharacter
{
    /// <summary>Not needed: the shocked wait above the room.</summary>
    public Socket socketToMoveCharactersTo;

    /// <summary>How often a figure was to change back.</summary>
    [NotStored]
    public int debugIndex;

    protected override bool LetsGoWhenTouched => false;

    protected override Vector2 FigureOffset => default;

    protected override float InFinger => 0;

    public override void ChangeBackToNormalCharacter(SceneObject figure, bool switchInput)
    {
        debugIndex++;
        base.ChangeBackToNormalCharacter(figure, switchInput);
    }
}
