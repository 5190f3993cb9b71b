using System.Collections;

namespace Game;

/// <summary>
/// Lets one of the displayed items of a group fall, and takes it back. An <see cref="EventDelayer"/> above the item shows it again; on the item
/// itself, which is hidden by then, none would count.
/// </summary>
public sealed class VendingMachineItemAnimator : Component
{
    public sealed class ItemGroup
    {
        public Transform[] items = [];
    }

    public List<ItemGroup> itemGroups = [];

    /// <summary>Seconds until the fallen item is taken back.</summary>
    public float itemRevertPositionDelay = 1;

    ActionTransformCurves lastItemAction;
    Transform lastItem;

    public void StartItemDrop(DataHolderInt group) => StartItemDrop(group.GetValue());

    public void StartItemDrop(int group)
    {
        if (Array.Find(itemGroups[group].items, static item => item.sceneObject.ActiveSelf) is not { } item)
            return;
        lastItem = item;
        lastItemAction = item.Get<ActionTransformCurves>();
        lastItemAction.Execute();
        StartRoutine(TakeBack());
    }

    IEnumerator TakeBack()
    {
        yield return Wait.Seconds(itemRevertPositionDelay);
        lastItem.sceneObject.SetActive(false);
        lastItemAction.Revert();
        if (lastItem.sceneObject.Above<EventDelayer>() is not { } delayer)
            Debug.LogError("Please add an EventDelayer with at least 1 module", lastItem);
        else if (delayer.modules.Length == 0)
            Debug.LogError("No modules in EventDelayer", lastItem);
        else
            delayer.StartDelay(0);
    }
}
