namespace Game;

/// <summary>A column of wall beside the tree, which sinks with it.</summary>
public sealed class Norbel1TreeMinigameWallMgr : Component
{
    const int LastStep = 5;

    /// <summary>Its pieces, each with a <see cref="DataHolderInt"/>.</summary>
    public SpriteRenderer[] walls = [];
    public float startPosOfWalls,
        unitsToShiftBy,
        moveTime = 0.2f;

    [NotStored]
    public DataHolderInt[] dataHolders;

    protected override void Started() => dataHolders = TreeRows.HoldersOf(walls);

    /// <summary>In the next tick; until then, further calls are the same one.</summary>
    public void ShiftTiles()
    {
        if (!WillCall(nameof(InvokeShiftTiles)))
            CallLater(nameof(InvokeShiftTiles), 0);
    }

    void InvokeShiftTiles() => TreeRows.Shift(dataHolders, LastStep, startPosOfWalls, unitsToShiftBy, moveTime);
}
