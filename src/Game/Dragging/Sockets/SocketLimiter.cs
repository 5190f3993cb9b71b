namespace Game;

/// <summary>Filters what the socket beside it takes: by name, by a character's age, or by the values in the item's data holder.</summary>
public sealed class SocketLimiter : Component
{
    public enum LimitingType
    {
        ByDataHolder = 0,
        ByName = 1,
        ByCharacterAge = 2,
    }

    public enum FilteringType
    {
        Disabled = 0,
        Include = 1,
        Exclude = 2,
    }

    public enum DataHolderType
    {
        KeyTag = 0,
        String = 1,
        Bool = 2,
        Int = 3,
        Color = 4,
    }

    public LimitingType limitingType;

    /// <summary>The rule for names and ages.</summary>
    public FilteringType filteringType;

    /// <summary>The rule for data holders.</summary>
    public FilteringType dhFiltering;
    public DataHolderType dataHolderType;

    [InNames]
    public string[] nameList = [];

    /// <summary>For each name: it must be equal, instead of being contained in any case.</summary>
    public bool[] nameStrict = [];
    public KeyTag[] keyTagList = [];
    public string[] stringList = [];
    public bool[] boolList = [];
    public int[] intList = [];
    public Color[] colorList = [];
    public CharacterAge[] ageList = [];

    Socket socket;

    protected override void Created()
    {
        socket = Get<Socket>();
        if (socket == null)
            Debug.LogError($"Socket not found for SocketLimiter on <b>{transform}</b>.", this);
        else
            socket.shouldReceiveSocketHandler += Filter;
    }

    protected override void Destroyed()
    {
        if (socket != null)
            socket.shouldReceiveSocketHandler -= Filter;
    }

    /// <summary>Whether the item may be received.</summary>
    public bool Filter(SocketHandlerBase item, ZoneEventData zone, DraggableEventData by) =>
        limitingType switch
        {
            LimitingType.ByCharacterAge => Allows(
                filteringType,
                item.Get<CharacterController>() is { } character && Array.IndexOf(ageList, character.age) >= 0
            ),
            LimitingType.ByName => Allows(filteringType, IsListed(item.sceneObject.name)),
            LimitingType.ByDataHolder => Allows(dhFiltering, HoldsListedValue(item)),
            _ => true,
        };

    static bool Allows(FilteringType rule, bool isListed) => rule == FilteringType.Disabled || isListed == (rule == FilteringType.Include);

    bool IsListed(string itemName)
    {
        for (int i = 0; i < nameList.Length; i++)
            if (
                i < nameStrict.Length && nameStrict[i]
                    ? itemName == nameList[i]
                    : itemName.Contains(nameList[i], StringComparison.OrdinalIgnoreCase)
            )
                return true;
        return false;
    }

    bool HoldsListedValue(SocketHandlerBase item) =>
        dataHolderType switch
        {
            DataHolderType.KeyTag => HoldsOneOf(item.Get<DataHolderKeyTag>(), keyTagList),
            DataHolderType.String => HoldsOneOf(item.Get<DataHolderString>(), stringList),
            DataHolderType.Bool => HoldsOneOf(item.Get<DataHolderBool>(), boolList),
            DataHolderType.Int => HoldsOneOf(item.Get<DataHolderInt>(), intList),
            DataHolderType.Color => HoldsOneOf(item.Get<DataHolderColor>(), colorList),
            _ => false,
        };

    static bool HoldsOneOf<T>(DataHolderBase<T> holder, T[] values)
    {
        if (holder == null)
            return false;
        foreach (var value in values)
            if (holder.ValueExists(value))
                return true;
        return false;
    }
}
