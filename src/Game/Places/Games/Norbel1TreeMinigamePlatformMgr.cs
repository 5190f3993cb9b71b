using System.Collections;

namespace Game;

/// <summary>The ledges on both sides of the tree, and what happens to whoever lands on them: most hold, some break, and some aren't there.</summary>
public sealed class Norbel1TreeMinigamePlatformMgr : Component
{
    const int LastStep = 2;

    const int Cracked = 1,
        Missing = 2;

    /// <summary>
    /// Templates with a left and a right half, in this order. The two values of their <see cref="DataHolderInt"/> say what those are: 0 holds,
    /// 1 breaks, 2 is missing. The second template lies under the climber when a game begins.
    /// </summary>
    public SceneObject[] platforms = [];

    /// <summary>The rows, each with a <see cref="DataHolderInt"/>.</summary>
    public SceneObject[] platformPositions = [];

    [Needed]
    public Norbel1TreeMinigameTileMgr tileMgr;

    [Needed]
    public Norbel1TreeMinigameMgr mainMgr;
    public float startPosOfTiles;

    /// <summary>The step of the row on which the climber stands.</summary>
    public int bottomIndex = 2;
    public Body character;
    public ActionAudioControl crackedTileSound;

    [NotStored]
    public float _unitsToShiftBy,
        _moveTime;

    [NotStored]
    public DataHolderInt[] dataHolders;

    /// <summary>The ledge under the climber is breaking.</summary>
    [NotStored]
    public Routine crackCoroutine;

    protected override void Started() => SetUp();

    public void SetUp()
    {
        StopCracking();
        (_unitsToShiftBy, _moveTime) = (tileMgr.unitsToShiftBy, tileMgr.moveTime);
        dataHolders = TreeRows.HoldersOf(platformPositions);
        foreach (var row in dataHolders)
            Renew(row, row.values[0] == bottomIndex ? platforms[1] : AnyPlatform);
    }

    SceneObject AnyPlatform => platforms[World.Random.Next(platforms.Length)];

    static void Renew(DataHolderInt row, SceneObject platform)
    {
        if (row.transform.childCount > 0)
            row.transform.Child(0).sceneObject.DestroyNow();
        platform.Copy(row.transform);
    }

    // ---- jumping ----

    public void ShiftTiles()
    {
        StopCracking();
        TreeRows.Shift(dataHolders, LastStep, startPosOfTiles, _unitsToShiftBy, _moveTime, row => Renew(row, AnyPlatform));
        CheckTile();
    }

    void CheckTile()
    {
        int side = mainMgr.leftSide ? 0 : 1;
        foreach (var row in dataHolders)
        {
            if (row.values[0] != bottomIndex)
                continue;
            var platform = row.transform.Child(0);
            switch (platform.Get<DataHolderInt>().values[side])
            {
                case Missing:
                    StartRoutine(Fall(), nameof(Fall));
                    break;
                case Cracked:
                    crackCoroutine = StartRoutine(Crack(platform.Child(side)));
                    break;
                default:
                    GoodTile();
                    break;
            }
        }
    }

    public void GoodTile() => mainMgr.IncreaseScore();

    IEnumerator Crack(Transform half)
    {
        half.Get<ActionTransformCurves>().Execute();
        mainMgr.IncreaseScore();
        half.Get<ParticleSystem>().Play();
        yield return Wait.Seconds(1);

        crackCoroutine = null; // it can't be stopped any more
        if (crackedTileSound != null)
            crackedTileSound.Execute();
        mainMgr.EndGame();
        yield return Wait.Seconds(0.05f);
        if (half != null)
            half.sceneObject.SetActive(false);
        StartRoutine(Fall(), nameof(Fall));
    }

    /// <summary>The climber jumped on in time, or the game is over.</summary>
    public void StopCracking()
    {
        crackCoroutine?.Stop();
        crackCoroutine = null;
    }

    IEnumerator Fall()
    {
        character.type = BodyType.Dynamic;
        mainMgr.EndGame();
        yield return Wait.Seconds(1);
        Hold();
    }

    /// <summary>Stands again, whether it fell or not.</summary>
    public void StopFall()
    {
        StopRoutines(nameof(Fall));
        Hold();
    }

    void Hold()
    {
        character.type = BodyType.Kinematic;
        character.Stop();
    }
}
