namespace Game;

/// <summary>Whoever is put on its first step rides up with the next one that comes, and steps off at the end.</summary>
public sealed class Escalator : Component, IStandsInRoom
{
    /// <summary>The first step.</summary>
    [Needed]
    public Socket mainSocket;

    /// <summary>A step for one: a socket, a sorting group and the action that takes it along the escalator.</summary>
    [Needed]
    public SceneObject socketToSpawn;

    [Needed]
    public Transform socketsParent;

    /// <summary>Where steps appear, in the world.</summary>
    public Vector2 spawnPosition;

    /// <summary>Plays the steps. A new one comes at its first frame.</summary>
    public GuidReference animatorReference;

    ActionBaseAnimator animator;
    RoomManager roomManager;

    void IStandsInRoom.FindPlaces() => spawnPosition = transform.ToWorld(spawnPosition);

    protected override void Started()
    {
        animator = animatorReference?.gameObject.OrNull()?.Get<ActionBaseAnimator>();
        if (animator != null)
            animator.OnAnimationChange += FrameChanged;
        mainSocket.onReceivedHandlerBase += Boarded;
        mainSocket.onRemovedHandlerBase += Left;
        roomManager = ManagerRunner.Find<RoomManager>();
        roomManager.OrNull()?.OnRoomBeforeSave += SetDownAll;
    }

    protected override void Destroyed()
    {
        if (animator != null)
            animator.OnAnimationChange -= FrameChanged;
        roomManager.OrNull()?.OnRoomBeforeSave -= SetDownAll;
        if (mainSocket == null)
            return;
        mainSocket.onReceivedHandlerBase -= Boarded;
        mainSocket.onRemovedHandlerBase -= Left;
    }

    void Boarded(SocketBase step, SocketHandlerBase who) => mainSocket.zone.zoneCollider.enabled = false;

    void Left(SocketBase step, SocketHandlerBase who) => mainSocket.zone.zoneCollider.enabled = true;

    void FrameChanged(object steps, int frame, int frames)
    {
        if (frame != 0 || mainSocket.Count == 0 || mainSocket.sceneObject.Below<Draggable>() is not { } rider)
            return;
        SpawnNewSocket(out var step);
        mainSocket.TryToRemoveAll(drop: false, supressErrors: false);
        var socket = step.Get<Socket>();
        socket.TryToReceive(rider.transform);
        if (step.Get<ActionTransform>() is not { } ride)
            return;
        ride.m_transform.OnExecuteEnd += () => M_transform_OnExecuteEnd(socket);
        ride.Execute();
    }

    public void SpawnNewSocket(out SceneObject newGo)
    {
        int riders = socketsParent.Children.Count(static step => step.sceneObject.Has<Socket>());
        newGo = socketToSpawn.Copy(socketsParent, active: false);
        newGo.transform.Position = new(spawnPosition, 0);
        newGo.transform.Rotation = 0;
        newGo.Get<SortingGroup>().order = riders;
        newGo.SetActive(true);
    }

    void M_transform_OnExecuteEnd(Socket socket)
    {
        socket.TryToRemoveAll(drop: true, supressErrors: false);
        socket.sceneObject.Destroy();
    }

    /// <summary>No save knows the moving steps: whoever rides gets off before it, at the upper end.</summary>
    void SetDownAll(Room room)
    {
        foreach (var step in socketsParent.Children.ToArray())
            if (step.Get<Socket>() is { } socket && step.Get<ActionTransform>() is { } ride)
            {
                step.StopTweens();
                step.localPosition = new(ride.m_transform.position.offset, 0);
                M_transform_OnExecuteEnd(socket);
            }
    }
}
