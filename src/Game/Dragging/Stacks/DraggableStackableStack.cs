namespace Game;

public interface IDraggableStackableStack
{
    void AddToStack(DraggableStackableBase stackTopItem);
    bool ShouldGoIntoStack(DraggableStackableBase stackTopItem);
}

/// <summary>Decides whether one item may go onto another, and puts it there.</summary>
public sealed class DraggableStackableStack(DraggableStackable stackable) : IDraggableStackableStack
{
    readonly DraggableStackable _stackable = stackable;

    public bool ShouldGoIntoStack(DraggableStackableBase stackTopItem)
    {
        int height = stackTopItem.ItemsInStackFromTop.Count(static item => item.sceneObject.IsActive);
        if (_stackable.stackLimit != -1 && (_stackable.stackLimit < 1 || height >= _stackable.stackLimit))
            return false;
        return !stackTopItem.HasItemInStack
            && stackTopItem.KeyTag == _stackable.KeyTag
            && stackTopItem.canStackOnTopOfThis
            && _stackable.canStack
            && !_stackable.HasDraggablesInSockets()
            && stackTopItem.sceneObject.Below<Socket>() is not { Count: > 0 }
            // Nothing can rest on what it carries itself.
            && !stackTopItem.transform.IsBelow(_stackable.transform);
    }

    public void AddToStack(DraggableStackableBase stackTopItem)
    {
        if (!_stackable.enabled)
            return;
        if (_stackable.Get<DraggableSocketHandler>() is { InSocket: true } handler)
            handler.CurrentSocket.TryToRemove(handler, drop: false);
        _stackable.StackableParent = stackTopItem;
        if (stackTopItem.stack == null)
        {
            stackTopItem.stack = new("Stack");
            stackTopItem.stack.transform.SetParent(stackTopItem.transform.Child(0), keepPlace: false);
        }

        var moved = _stackable.transform;
        moved.SetParent(stackTopItem.stack.transform);
        moved.localPosition = new(0, _stackable.stackHeightOffset, 0);
        moved.localScale = Vector3.One;
        moved.localRotation = 0;
        _stackable.SortingGroup.order = stackTopItem.SortingGroup.order + 1;
        _stackable.Draggable.HoldStill();
        stackTopItem.IsInStack = _stackable.IsInStack = true;

        stackTopItem.DispatchChildReceivedEvent(_stackable);
        _stackable.DispatchReceivedInStackEvent();
        foreach (var socket in stackTopItem.sceneObject.AllBelow<Socket>(inactive: true))
            socket.enabled = false;
        _stackable.PlaySound();
    }
}
