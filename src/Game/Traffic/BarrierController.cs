namespace Game;

/// <summary>A barrier that opens some roads and closes others. It begins closed.</summary>
public sealed class BarrierController : Component
{
    /// <summary>The roads that are open, and those that are closed, while the barrier is closed.</summary>
    public EasyRoad[] openRoads,
        closedRoads;
    public FrameworkEvent onBarrierOpen,
        onBarrierClose;

    bool isOpen;

    protected override void Started() => Set(isOpen);

    public void OpenBariere()
    {
        Set(isOpen: true);
        onBarrierOpen.Invoke();
    }

    public void CloseBariere()
    {
        Set(isOpen: false);
        onBarrierClose.Invoke();
    }

    void Set(bool isOpen)
    {
        this.isOpen = isOpen;
        foreach (var road in isOpen ? openRoads : closedRoads)
            road.CloseThisIntersection();
        foreach (var road in isOpen ? closedRoads : openRoads)
            road.OpenThisRoad();
    }
}
