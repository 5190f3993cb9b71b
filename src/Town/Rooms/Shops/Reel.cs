namespace Town;

/// <summary>
/// A tool on a hose or a cable. It can be plugged in wherever it fits, as far as the line reaches; let go anywhere else it goes back to its
/// holder.
/// </summary>
public sealed class Reel : Component
{
    const int Points = 9;
    const float Sag = 0.9f;

    [Needed]
    public Socket holder;

    /// <summary>Where the line leaves the machine.</summary>
    [Needed]
    public Transform outlet;

    [Needed]
    public LineRenderer line;

    /// <summary>The name of the tool.</summary>
    [InNames]
    public string tool;
    public float length = 8;
    public FrameworkEvent pluggedIn = new(),
        pulledOut = new();

    /// <summary>Null while it hangs in its holder.</summary>
    DraggableSocketHandler away;
    bool isPluggedIn;

    protected override void Started()
    {
        holder.onRemovedHandlerBase += Taken;
        holder.onReceivedHandlerBase += BroughtBack;
        line.enabled = false;
        if (holder.Count == 0)
            away = scene.All<DraggableSocketHandler>(inactive: true).FirstOrDefault(one => one.name == tool);
    }

    protected override void Destroyed()
    {
        if (holder == null)
            return;
        holder.onRemovedHandlerBase -= Taken;
        holder.onReceivedHandlerBase -= BroughtBack;
    }

    void Taken(SocketBase from, SocketHandlerBase what) => away = (DraggableSocketHandler)what;

    void BroughtBack(SocketBase to, SocketHandlerBase what) => (away, line.enabled) = (null, false);

    protected override void LateUpdate()
    {
        if (away == null)
            return;
        bool isIn = away.InSocket && !away.draggable.IsInHand;
        if (isIn != isPluggedIn)
        {
            isPluggedIn = isIn;
            (isIn ? pluggedIn : pulledOut).Invoke();
        }
        if (away.draggable.IsInHand)
            HoldBack();
        else if (!isIn)
            holder.TryToReceive(away.sceneObject);
        if (away != null)
            DrawLine();
    }

    void HoldBack()
    {
        if (Vector2.Distance(away.transform.Place, outlet.Place) < length)
            return;
        var input = ManagerRunner.Find<InputManager>();
        input.DropInput(away.draggable);
        input.ReleaseDropped();
    }

    void DrawLine()
    {
        Vector2 from = outlet.Place,
            to = away.transform.Place;
        float hangs = MathF.Max(0, Sag * (1 - Vector2.Distance(from, to) / length));
        if (line.positionCount != Points)
            line.positionCount = Points;
        for (int i = 0; i < Points; i++)
        {
            float at = i / (Points - 1f);
            line.SetPosition(i, Vector2.Lerp(from, to, at) - new Vector2(0, 4 * hangs * at * (1 - at)));
        }
        line.enabled = true;
    }
}
