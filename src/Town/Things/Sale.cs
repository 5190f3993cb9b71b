namespace Town;

/// <summary>The words for what shops sell.</summary>
public static class Sale
{
    /// <summary>The supermarket's register beeps and counts it when it passes. All food has one.</summary>
    public static T HasBarcode<T>(this T good)
        where T : Component
    {
        if (!good.sceneObject.Has<DataHolderBool>())
            good.sceneObject.Add(new DataHolderBool { values = [false] });
        return good;
    }

    /// <summary>Every till tells its price. Whoever takes it out of the clothes shop without that is in for a surprise. Paid once, it stays paid.</summary>
    public static T ForSale<T>(this T good)
        where T : Component
    {
        var it = good.HasBarcode().sceneObject;
        it.Add(new DataHolderBoolSaver());
        (it.Get<DataHolderKeyTag>() ?? it.Add(new DataHolderKeyTag { values = [] })).values.Add(Tags.Goods);
        return good;
    }
}
