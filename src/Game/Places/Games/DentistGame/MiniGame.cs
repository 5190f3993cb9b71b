namespace Game;

/// <summary>
/// The dentist's game: sixteen teeth with all that can be wrong with a tooth. The score moves on with each quarter of the problems that is
/// mended; soon after the last one the player is led out.
/// </summary>
public sealed class MiniGame : Component
{
    const float scorePointerOffset = 0.52f,
        closeTime = 2.5f;

    const int numberOfStates = 4,
        toothCount = 16;

    /// <summary>Shows the score: it has what moves it, its pictures, and particles for the end.</summary>
    [Needed]
    public SceneObject scorePointer;

    /// <summary>Whether the dish for pulled teeth is there.</summary>
    [Needed]
    public DataHolderBool toothHolderState;

    /// <summary>The way out.</summary>
    [Needed]
    public RoomNavigator roomNavigator;

    /// <summary>A quarter of the problems that there were.</summary>
    [NotStored]
    public float stateLimiter;

    /// <summary>The problems that there were when the last quarter was done.</summary>
    [NotStored]
    public float finalScore;

    /// <summary>The problems that are left.</summary>
    [NotStored]
    public int totalScore;

    /// <summary>The quarters that are left.</summary>
    [NotStored]
    public int currentState = numberOfStates;

    ActionTransformCurves scorePointerMover;
    Transform scorePointerTransform;
    DataHolderSprite scorePointerSprites;
    SpriteRenderer scorePointerSprite;
    Vector3 initialPosition;
    bool isLeaving;

    protected override void Started() => initialPosition = scorePointer.transform.localPosition;

    /// <summary>Begins a new game.</summary>
    public void Reset()
    {
        (scorePointerMover, scorePointerTransform) = (scorePointer.Get<ActionTransformCurves>(), scorePointer.transform);
        (scorePointerSprites, scorePointerSprite) = (scorePointer.Get<DataHolderSprite>(), scorePointer.Get<SpriteRenderer>());
        (currentState, isLeaving) = (numberOfStates, false);
        scorePointerTransform.localPosition = initialPosition;
        scorePointerSprite.sprite = scorePointerSprites.GetValue(0);
        // With fewer problems than quarters the end would never come.
        do
        {
            totalScore = 0;
            for (int i = 0; i < toothCount; i++)
                ToothAt(i).Reset();
            for (int i = 0; i < toothCount; i++)
                totalScore += ToothAt(i).Generate();
        } while (totalScore < numberOfStates);
        (stateLimiter, finalScore) = (totalScore / (float)numberOfStates, totalScore);
    }

    Tooth ToothAt(int index) => transform.Child(index).Get<Tooth>();

    /// <summary>One problem is mended.</summary>
    public void reCheckTotalScore()
    {
        totalScore--;
        if (finalScore - stateLimiter < totalScore)
            return;
        finalScore -= stateLimiter;
        if (currentState > 1)
        {
            StepPointer(numberOfStates - currentState);
            currentState--;
        }
        else if (totalScore == 0)
        {
            StepPointer(numberOfStates - 1 - currentState);
            scorePointer.Get<ActionParticleSystemControl>().Execute();
            CallLater(nameof(GoBack), closeTime);
        }
    }

    void StepPointer(int sprite)
    {
        var at = scorePointerTransform.localPosition;
        scorePointerMover.SetValueForModule(0, at.X + scorePointerOffset, at.Y);
        scorePointerMover.Execute();
        scorePointerSprite.sprite = scorePointerSprites.GetValue(sprite);
    }

    /// <summary>Leaves the game when all is done and the last pulled tooth lies in the dish. Score and dish may both ask for it.</summary>
    public void GoBack()
    {
        if (isLeaving || toothHolderState.GetValue(0) || totalScore != 0)
            return;
        isLeaving = true;
        roomNavigator.GoToRoom();
    }
}
