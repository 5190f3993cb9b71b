namespace Game;

/// <summary>An option with weighted alternatives, of which each installation always gets the same one.</summary>
public abstract class ABPropertyBase : DynamicProperty, IStored
{
    /// <summary>From 0 to 1. Options with different offsets split the installations independently.</summary>
    public double Offset = Random.Shared.NextDouble();

    public void OnBeforeSerialize()
    {
        if (Offset == 0)
            Offset = Random.Shared.NextDouble();
    }

    public void OnAfterDeserialize() { }
}

public sealed class ABBooleanDynamicProperty : ABPropertyBase
{
    public Entry[] Values = [];

    public sealed class Entry
    {
        public int Weight;
        public bool Value;
    }
}

public sealed class ABStringDynamicProperty : ABPropertyBase
{
    public Entry[] Values = [];

    public sealed class Entry
    {
        public int Weight;
        public string Value;
    }
}

public sealed class ABTextureAssetDynamicProperty : ABPropertyBase
{
    public Entry[] Values = [];

    public sealed class Entry
    {
        public int Weight;

        /// <summary>The key of a hosted picture.</summary>
        public string Value;
    }

    /// <summary>The alternative for an installation; null, at -1, when there are none.</summary>
    /// <param name="p">The installation's <see cref="CrossPromoUtils.ABIdentifier"/>.</param>
    public Entry GetEntry(double p, out int index)
    {
        double share = Offset + p > 1 ? Offset + p - 1 : Offset + p;
        float target = (float)Math.Ceiling(share * Values.Aggregate(0, (sum, entry) => sum + (entry?.Weight ?? 0)));
        int total = 0;
        for (index = 0; index < Values.Length; index++)
            if ((total += Values[index]?.Weight ?? 0) >= target)
                return Values[index];
        index--;
        return Values.LastOrDefault();
    }
}
