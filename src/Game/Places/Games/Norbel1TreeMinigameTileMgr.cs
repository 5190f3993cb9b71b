namespace Game;

/// <summary>The rows of the trunk. Each has a window, with another picture whenever it comes back at the top.</summary>
public sealed class Norbel1TreeMinigameTileMgr : Component
{
    const int LastStep = 3;

    public Sprite[] windowSprites = [];

    /// <summary>One for each row, with a <see cref="DataHolderInt"/>.</summary>
    public SpriteRenderer[] windowRenderers = [];
    public float startPosOfTile,
        unitsToShiftBy,
        moveTime = 0.2f;

    [NotStored]
    public DataHolderInt[] dataHolders;

    protected override void Started() => SetUp();

    public void SetUp()
    {
        dataHolders = TreeRows.HoldersOf(windowRenderers);
        foreach (var row in dataHolders)
            ChangeWindow(row);
    }

    void ChangeWindow(DataHolderInt row) => row.Get<SpriteRenderer>().sprite = windowSprites[World.Random.Next(windowSprites.Length)];

    public void ShiftTiles() => TreeRows.Shift(dataHolders, LastStep, startPosOfTile, unitsToShiftBy, moveTime, ChangeWindow);
}
