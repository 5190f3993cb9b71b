namespace Town;

/// <summary>The words for what shops sell.</summary>
public static class Sale
{
    /// <summary>Lets the supermarket's register beep and count it when it passes. All food has a barcode.</summary>
    public static T HasBarcode<T>(this T good)
        where T : Component
    {
        if (!good.sceneObject.Has<DataHolderBool>())
            good.sceneObject.Add(new DataHolderBool { values = [false] });
        return good;
    }

    /// <summary>Gives it a price, which every till tells. Once paid it stays paid; the clothes shop notices what leaves it unpaid.</summary>
    public static T ForSale<T>(this T good)
        where T : Component
    {
        var it = good.HasBarcode().sceneObject;
        it.Add(new DataHolderBoolSaver());
        it.BecomesGood();
        return good;
    }

    /// <summary>Tills know whatever has its home on this furniture, too. The alarm lets it pass.</summary>
    public static T Sells<T>(this T furniture)
        where T : Component
    {
        furniture.sceneObject.Add(new Stock());
        return furniture;
    }

    internal static void BecomesGood(this SceneObject it) => (it.Get<DataHolderKeyTag>() ?? it.IsMarked()).values.Add(Tags.Goods);
}

/// <summary>At each visit it makes goods of what has its home there, wherever in the room that is: saved towns may bring it without a price.</summary>
public sealed class Stock : Component, IRoomLoadCallBackReceiver
{
    public void OnRoomLoaded()
    {
        var homes = sceneObject.AllBelow<SaveableParent>(inactive: true).Select(static slot => slot.InstanceId).ToHashSet();
        foreach (var thing in sceneObject.scene.All<SaveableObject>(inactive: true))
            if (homes.Contains(thing.ParentInstanceId))
                thing.sceneObject.BecomesGood();
    }
}
