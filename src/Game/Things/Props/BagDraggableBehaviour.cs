namespace Game;

/// <summary>What a <see cref="Bag"/> makes of being touched. A bag of another kind may bring its own.</summary>
public interface IBagDraggableBehaviour
{
    void AddEventListeners();
    void RemoveEventListeners();
    void Draggable_OnPointerTap(UpInputData release);
    void Draggable_OnPointerDrag(DragInputData drag);
}

public sealed class BagDraggableBehaviour : IBagDraggableBehaviour
{
    readonly Draggable draggable;
    readonly Bag bag;

    public BagDraggableBehaviour(Draggable draggable, Bag bag)
    {
        (this.draggable, this.bag) = (draggable, bag);
        AddEventListeners();
    }

    public void AddEventListeners()
    {
        if (draggable == null)
            return;
        draggable.onPointerTap += Draggable_OnPointerTap;
        draggable.onPointerDrag += Draggable_OnPointerDrag;
    }

    public void RemoveEventListeners()
    {
        if (draggable == null)
            return;
        draggable.onPointerTap -= Draggable_OnPointerTap;
        draggable.onPointerDrag -= Draggable_OnPointerDrag;
    }

    public void Draggable_OnPointerTap(UpInputData release)
    {
        if (!bag.canToggle)
            return;
        if (bag.IsOpen)
            bag.CloseBag();
        else
            bag.OpenBag();
    }

    public void Draggable_OnPointerDrag(DragInputData drag)
    {
        if (bag.autoCloseWhenMoved && bag.IsOpen)
            bag.CloseBag();
    }
}
