using System.Collections;

namespace Game;

/// <summary>One of the loose goods of a <see cref="DailySkinChanger"/>.</summary>
public sealed class DailySkinItem
{
    /// <summary>Its template.</summary>
    public SceneObject item;
    public Sprite icon;

    /// <summary>Its purchase is recorded under it.</summary>
    public KeyTag keyTag;
    public int price;

    /// <summary>The number of the set in which it is sold.</summary>
    public int day;

    /// <summary>In its set.</summary>
    public Vector2 localPosition;
}

/// <summary>The loose goods of a pretend shop: puts those of the day into their set, until somebody has signed for them.</summary>
public sealed class DailySkinDraggable : Component
{
    /// <summary>Of all days.</summary>
    public DailySkinItem[] dailySkinItems = [];

    [Needed]
    public DailySkinChanger dailySkinChanger;

    [NotStored]
    public DailySkinItem boughtItem;

    /// <summary>Today's.</summary>
    [NotStored]
    public List<DailySkinItem> currentSkins = [];

    [NotStored]
    public int currentSetIndex;

    /// <summary>The price tag that was tapped, and what it hangs on.</summary>
    [NotStored]
    public Clickable priceClickable;

    [NotStored]
    public Draggable draggable;

    SaveManager saveManager;
    RoomManager roomManager;

    protected override void Created()
    {
        var runner = ManagerRunner.FindManagerRunner();
        runner.OrNull()?.FillManager(ref saveManager);
        if (runner.OrNull()?.FillManager(ref roomManager) == true)
            roomManager.OnRoomLoaded += RoomLoaded;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomLoaded -= RoomLoaded;
    }

    void RoomLoaded(Room room) => StartRoutine(PlaceTodaysGoods());

    IEnumerator PlaceTodaysGoods()
    {
        yield return Next.EndOfFrame;
        currentSetIndex = dailySkinChanger.currentSetIndex;
        currentSkins.AddRange(dailySkinItems.Where(good => good.day == currentSetIndex));
        var set = dailySkinChanger.sets[currentSetIndex];
        foreach (var good in currentSkins)
            if (!GoodsIn(set).Any(other => other.keyTag == good.keyTag) && !saveManager.IsDraggableBought(good.keyTag))
            {
                var placed = good.item.Copy(set);
                placed.transform.localPosition = new(good.localPosition, 0);
                placed.dontSave = true; // it is put there anew at every visit
            }
        foreach (var good in GoodsIn(set))
            if (PriceTagOf(good) is { } tag)
            {
                tag.transform.parent.sceneObject.SetActive(true);
                tag.onPointerTap += PriceTapped;
            }
            else
                Debug.LogError($"Draggable with name {good.sceneObject.name} has no price clickable", good);
    }

    static Draggable[] GoodsIn(Transform set) =>
        [.. from child in set.Children let good = child.Get<Draggable>() where good != null select good];

    static Clickable PriceTagOf(Draggable good) =>
        good.Get<DataHolderTransform>()
            ?.values.Select(static part => part.OrNull()?.Get<Clickable>())
            .FirstOrDefault(static tag => tag != null);

    void PriceTapped(UpInputData tap)
    {
        priceClickable = (Clickable)tap.target;
        draggable = priceClickable.sceneObject.Above<Draggable>();
        dailySkinChanger.BuyItem(priceClickable.transform, isDraggable: true);
    }

    public DailySkinItem GetSkinByKeyTag(KeyTag tag) => currentSkins.Find(good => good.keyTag == tag) ?? new();

    public DailySkinItem GetSkinByPriceTransform(Transform price) =>
        price.sceneObject.Above<Draggable>() is { } good ? GetSkinByKeyTag(good.keyTag) : new();

    /// <summary>The one whose price tag was tapped: it is recorded, and will be found in its room.</summary>
    public void BuyItem(out bool itemBought)
    {
        itemBought = false;
        boughtItem = draggable != null ? GetSkinByKeyTag(draggable.keyTag) : new();
        if (boughtItem.item == null || priceClickable == null)
        {
            Debug.LogError("Draggable item purchase hasn't succeed.", this);
            return;
        }
        saveManager.UnlockDraggable(boughtItem.keyTag);
        priceClickable.onPointerTap -= PriceTapped;
        priceClickable = null;
        draggable.DestroyMe(forever: true, scaleDown: false, deactivate: false);
        itemBought = true;
    }
}
