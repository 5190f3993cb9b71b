namespace Game;

/// <summary>Passes on what the shots of a <see cref="PoolTable"/> call for.</summary>
public sealed class PoolEventTransmitter : Component
{
    [Needed]
    public PoolTable mainScript;
    public int currentSorting;

    /// <summary>Any operation of the table, by its name.</summary>
    public void CallMethod(string methodName) => mainScript.CallLater(methodName, 0);

    /// <summary>For the balls that are named next.</summary>
    public void SetSorting(int sorting) => currentSorting = sorting;

    public void SetSortingBall(int ballIndex) => mainScript.SetSortingForBall(ballIndex, currentSorting);
}
