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
        (it.Get<DataHolderKeyTag>() ?? it.IsMarked()).values.Add(Tags.Goods);
        return good;
    }
}
