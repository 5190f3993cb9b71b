namespace Game;

/// <summary>Shows one advertisement after the other: each comes up from below and leaves above.</summary>
public sealed class MetroAdvertisment : Component
{
    const int LeavingOrder = -26,
        ComingOrder = -25;

    [Needed]
    public Transform[] advertisment = [];

    /// <summary>Heights at which a board waits, is shown, and has left.</summary>
    public float startPosY,
        endPosY,
        posOutOfScene = 5.77f;
    public float animationDuration = 1;

    /// <summary>Seconds for which a board is shown.</summary>
    public float onBoardTime = 3;

    /// <summary>The way of the board that comes, and of the one that leaves.</summary>
    Tween tween0,
        tween1;

    /// <summary>The shown board.</summary>
    int index;

    protected override void Started()
    {
        index = 1;
        ChangeAd(firstStart: true);
    }

    protected override void Destroyed()
    {
        tween0.Stop();
        tween1.Stop();
    }

    public void ChangeAd() => ChangeAd(firstStart: false);

    public void ChangeAd(bool firstStart)
    {
        if (firstStart)
            Leave(advertisment[0]);
        else
        {
            advertisment[index == 0 ? ^1 : index - 1].MoveY(startPosY);
            Sort(advertisment[index], LeavingOrder);
            Leave(advertisment[index]);
            index++;
        }
        if (index == advertisment.Length)
            index = 0;
        Sort(advertisment[index], ComingOrder);
        tween0 = advertisment[index].MoveToY(endPosY, animationDuration, Ease.InOutSine).Do(WaitForNext);
    }

    void Leave(Transform board) => tween1 = board.MoveToY(posOutOfScene, animationDuration, Ease.InOutSine);

    void WaitForNext() => CallLater(nameof(ChangeAd), onBoardTime);

    static void Sort(Transform board, int order) => board.Get<SortingGroup>().order = order;
}
