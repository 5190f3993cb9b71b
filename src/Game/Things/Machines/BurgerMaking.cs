using System.Collections;

namespace Game;

/// <summary>
/// A board that makes burgers. The bottom half of a bun that lies on it takes fillings; its top half finishes the burger, which can then be
/// picked up and eaten.
/// </summary>
public sealed class BurgerMaking : Component
{
    const float SecondsBetweenFillings = 0.05f;

    public ParticleSystemEntity psEntity;
    public ActionAudioControl burgerReadyAudioControl;

    /// <summary>What top halves are.</summary>
    [Needed]
    public KeyTag topBreadKeyTag;

    /// <summary>A finished burger no longer goes there.</summary>
    [Needed]
    public SocketTag socketTagToDisable;

    Socket socket,
        socketDraggable;
    Draggable burgerBottomDraggable,
        burgerTopDraggable;

    /// <summary>The finished burger is being put back.</summary>
    bool ignoreEvent;

    /// <summary>The fillings that have still to go.</summary>
    Draggable[] draggables = [];
    RoomManager roomManager;

    protected override void Started()
    {
        socket = Get<Socket>();
        if (socket == null)
            return;
        socket.onReceivedHandlerBase += BunReceived;
        socket.onRemovedHandlerBase += BunRemoved;
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave += Settle;
    }

    protected override void Destroyed()
    {
        if (socket != null)
        {
            socket.onReceivedHandlerBase -= BunReceived;
            socket.onRemovedHandlerBase -= BunRemoved;
        }
        LeaveBun();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= Settle;
    }

    void BunReceived(SocketBase board, SocketHandlerBase bun)
    {
        burgerBottomDraggable = bun.Get<Draggable>();
        socketDraggable = bun.sceneObject.Below<Socket>(inactive: true); // it may be coming home
        if (socketDraggable != null)
        {
            socketDraggable.onReceivedHandlerBase += FillingReceived;
            socketDraggable.shouldReceiveSocketHandler += DraggableStackable.IsLoose;
        }
        if (!ignoreEvent && !bun.Get<FoodItem>().enabled)
            SetupBurger(true);
        ignoreEvent = false;
    }

    void BunRemoved(SocketBase board, SocketHandlerBase bun)
    {
        SetupBurger(false);
        LeaveBun();
    }

    void LeaveBun()
    {
        if (socketDraggable == null)
            return;
        socketDraggable.onReceivedHandlerBase -= FillingReceived;
        socketDraggable.shouldReceiveSocketHandler -= DraggableStackable.IsLoose;
    }

    /// <summary>The bun either takes fillings or can be picked up.</summary>
    public void SetupBurger(bool receive)
    {
        if (burgerBottomDraggable == null || socketDraggable == null)
            return;
        burgerBottomDraggable.draggableCollider.enabled = !receive;
        socketDraggable.Get<BoxCollider>().enabled = receive;
    }

    void FillingReceived(SocketBase bun, SocketHandlerBase filling)
    {
        if (filling.Get<DataHolderKeyTag>() is not { } tag)
        {
            if (socketDraggable.Count == 2)
                socketDraggable.TryToRemove(filling, drop: true);
        }
        else if (socketDraggable.Count > 1 && filling.Get<DraggableStackable>() is { } layer)
            PutOnTop(layer);
        else if (tag.GetValue() == topBreadKeyTag && socketDraggable.Count > 1)
        {
            burgerTopDraggable = filling.Get<Draggable>();
            ChooseBurger(socketDraggable.ElementAt(0));
        }
    }

    /// <summary>It was let go just above the others: in the bun itself there must be room for the top half.</summary>
    void PutOnTop(DraggableStackable layer)
    {
        var top = socketDraggable.ElementAt(0).sceneObject.AllBelow<DraggableStackable>().FirstOrDefault(layer.ShouldGoIntoStack);
        if (top == null)
            return;
        layer.StackableStack.AddToStack(top);
        layer.Draggable.ignoreGravity = true;
    }

    void ChooseBurger(SocketHandlerBase first)
    {
        if (first.Get<DraggableStackable>() is not { } layers)
            return; // two top halves
        int index = layers.HasItemInStack ? 0 : first.Get<DataHolderInt>().GetValue();
        if (burgerBottomDraggable.Get<DataHolderTransform>().GetValue(index) is { } burger)
            Finish(burger.Get<ActionSpriteAnimator>(), first);
    }

    void Finish(ActionSpriteAnimator burger, SocketHandlerBase first)
    {
        psEntity.OrNull()?.Play();
        burgerReadyAudioControl.OrNull()?.Execute();
        var bun = burgerBottomDraggable;
        var animator = bun.Get<ActionSpriteAnimator>();
        animator.sprites = burger.sprites;
        animator.enabled = true;
        animator.Display(0, 0);

        burgerTopDraggable.DestroyMe(forever: true, scaleDown: false, deactivate: true);
        draggables = [.. first.sceneObject.AllBelow<Draggable>()];
        StartRoutine(RemoveFillings());

        bun.Get<FoodItem>().enabled = true;
        SetupBurger(false);
        bun.CalculateColliders(true, true);
        socket.TryToRemoveAll(drop: false, supressErrors: false);
        ignoreEvent = true;
        socket.TryToReceive(bun.transform);
        bun.Get<SocketHandlerBase>().SetActiveTagData(socketTagToDisable, false);
        bun.Get<DataHolderBool>()?.SetValue(true, 0, add: false);
    }

    IEnumerator RemoveFillings()
    {
        foreach (var filling in draggables)
        {
            yield return Wait.Seconds(SecondsBetweenFillings);
            Remove(filling);
        }
        draggables = [];
    }

    void Remove(Draggable filling)
    {
        if (filling == null || filling.IsRespawning)
            return;
        filling.DestroyMe(forever: false, scaleDown: false, deactivate: true);
        filling.transform.SetParent(transform); // or it would wait for its return in somebody's hand
    }

    /// <summary>No burger is saved with fillings that nobody can see.</summary>
    void Settle(Room room)
    {
        foreach (var filling in draggables)
            Remove(filling);
    }
}
