using System.Collections;

namespace Game;

/// <summary>
/// A school of fish in one piece of water. In there they swim to and fro and can't be picked up; whatever takes one out of the water socket gets
/// a thing like any other, and one that is put back swims on.
/// </summary>
public sealed partial class Norbel15FishMovement : Component
{
    /// <summary>Seconds from the room's beginning until they swim.</summary>
    const float FirstRest = 0.5f;

    /// <summary>Decides what is a fish. Without one, everything that the water holds is.</summary>
    public Norbel15FishHandler fishHandler;
    public List<IndividualFishes> individualFishes;

    /// <summary>The water: its socket holds them.</summary>
    [Needed]
    public Transform fishesParent;

    /// <summary>They stay within its bounds.</summary>
    [Needed]
    public BoxCollider waterCollider;

    /// <summary>From the least to the most, in units a second.</summary>
    public Vector2 speedInterval = new(1, 2);
    public bool disableDraggableOnReceive = true;

    /// <summary>They are as large as <see cref="scaleValue"/> in the water.</summary>
    public bool scaleDown;
    public Vector2 scaleValue = Vector2.One;

    /// <summary>Along one axis they go from end to end; with both, anywhere.</summary>
    public bool moveOnX = true,
        moveOnY;
    public bool moveOnStart = true;

    /// <summary>A tap turns a fish round.</summary>
    public bool flipOnTap;

    Socket socket;

    /// <summary>Another one at each look.</summary>
    public float SpeedInterval => ((Between)speedInterval).Any();

    protected override void Created()
    {
        using var handlers = SceneExtensions.FindComponentsIterator<Norbel15FishHandler>(includeInactive: true);
        foreach (var handler in handlers)
        {
            fishHandler = handler;
            break;
        }
    }

    protected override void Started()
    {
        socket = fishesParent.Get<Socket>();
        if (socket != null)
        {
            socket.onReceivedHandlerBase += SocketOnReceiveFish;
            socket.onRemovedHandlerBase += SocketOnRemovedFish;
        }
        foreach (var fish in individualFishes)
        {
            (fish.isMoving, fish.initialized) = (false, false);
            InitFish(fish);
        }
        if (moveOnStart)
            StartRoutine(YTogleMovementForAll(true));
    }

    protected override void Destroyed()
    {
        if (socket == null)
            return;
        socket.onReceivedHandlerBase -= SocketOnReceiveFish;
        socket.onRemovedHandlerBase -= SocketOnRemovedFish;
    }

    // ---- joining and leaving ----

    public void InitFish(IndividualFishes fish)
    {
        if (fish.initialized || fish.transform == null)
            return;
        var it = fish.transform.sceneObject;
        if (scaleDown)
            fish.transform.localScale = new(scaleValue, 0);
        fish.initialized = true;
        var collider = it.Get<Draggable>() is { } draggable ? draggable.draggableCollider : it.Below<Collider>();
        if (flipOnTap && it.Below<Clickable>() is { } touched)
        {
            touched.clickableCollider.enabled = true;
            touched.onPointerTap += fish.FishClickable_onPointerTap;
        }
        if (it.Get<Draggable>() != null && it.Get<DraggableSocketHandler>() is { } handler)
            handler.onReceivedBySocket += fish.SocketHandler_onReceivedBySocket;
        if (socket == null)
            fish.transform.SetParent(fishesParent);
        else if (it.Get<SocketHandlerBase>() is { InSocket: false })
            socket.TryToReceive(fish.transform);
        (fish.fishCollider, fish.isMoving) = (collider, false);
        if (disableDraggableOnReceive)
            fish.ToggleDraggable(activate: false, toggleOnlyDraggableComponent: false);
    }

    /// <summary>Prepares this fish; without one, all that still wait for it.</summary>
    public void HandleInitialization(IndividualFishes fish)
    {
        if (fish is not null)
        {
            InitFish(fish);
            return;
        }
        for (int i = 0; i < individualFishes.Count; i++)
            InitFish(individualFishes[i]);
    }

    /// <param name="added">Null when it belongs to the school already.</param>
    public void AddNewFish(Transform fishTransform, out IndividualFishes added)
    {
        added = individualFishes.Exists(fish => fish.transform == fishTransform) ? null : new() { transform = fishTransform };
        if (added is not null)
            individualFishes.Add(added);
    }

    void SocketOnReceiveFish(SocketBase water, SocketHandlerBase handler)
    {
        if (fishHandler == null || fishHandler.ReturnToWater(handler.sceneObject))
            StartRoutine(YPrepareNewFish(handler));
    }

    IEnumerator YPrepareNewFish(SocketHandlerBase handler)
    {
        yield return Next.EndOfFrame;
        if (handler == null || handler.CurrentSocket != socket) // somebody was quicker
            yield break;
        AddNewFish(handler.transform, out var fish);
        HandleInitialization(fish);
        if (fish is not null && fish.transform != null)
            fish.StartMovement(this, moveOnX, moveOnY);
    }

    void SocketOnRemovedFish(SocketBase water, SocketHandlerBase handler)
    {
        for (int i = individualFishes.Count - 1; i >= 0; i--)
            if (individualFishes[i] is var fish && fish.transform == handler.transform)
            {
                fish.StopMovement();
                fish.Forget();
                fish.transform.localScale = new(1, 1, 0);
                fish.ToggleDraggable(activate: true, toggleOnlyDraggableComponent: false);
                individualFishes.RemoveAt(i);
            }
    }

    // ---- orders ----

    public void FishGoTo(Transform fishTransform, Vector2 position)
    {
        foreach (var fish in individualFishes)
            if (fish.transform == fishTransform)
                fish.MovementTo(position);
    }

    /// <summary>Whether a fish of this school is swimming there because it was told to.</summary>
    internal bool IsGoingTo(Transform fishTransform, Vector2 position)
    {
        const float Near = 0.2f;

        foreach (var fish in individualFishes)
            if (fish.transform == fishTransform && fish.isMoving && fish.wasSent && Vector2.Distance(fish.endValue, position) < Near)
                return true;
        return false;
    }

    IEnumerator YTogleMovementForAll(bool move)
    {
        yield return Wait.Seconds(FirstRest);
        ToggleMovementForAll(move);
    }

    public void ToggleMovementForAll(bool start)
    {
        foreach (var fish in individualFishes)
            Toggle(fish, start);
    }

    public void ToggleMovementIndividual(Transform fishTransform, bool start)
    {
        if (individualFishes.FindLast(fish => fish.transform == fishTransform) is { } found)
            Toggle(found, start);
    }

    void Toggle(IndividualFishes fish, bool start)
    {
        if (start && fish.transform != null)
            fish.StartMovement(this, moveOnX, moveOnY);
        else
            fish.StopMovement();
    }

    public void ToggleAllDraggables(bool enable, bool toggleOnlyDraggableComponent)
    {
        foreach (var fish in individualFishes)
            fish.ToggleDraggable(enable, toggleOnlyDraggableComponent);
    }

    public Vector2 GetRandomPosition()
    {
        var water = waterCollider.Bounds;
        return new(((Between)(water.Left, water.Right)).Any(), ((Between)(water.Bottom, water.Top)).Any());
    }
}
