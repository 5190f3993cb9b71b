namespace Game;

/// <summary>The options that a group must have.</summary>
public sealed class RequiredPropertiesList
{
    readonly List<(Type Kind, string Key)> required = [];

    public void Add<T>(string key)
        where T : DynamicProperty => required.Add((typeof(T), key));

    public void AddUntyped(string key) => required.Add((null, key));

    public bool HaveRequiredProperties(GamesGroup group, out (Type Kind, string Key) missing)
    {
        int at = required.FindIndex(one => !group.TryGetProperty(one.Key, out var option) || one.Kind?.IsInstanceOfType(option) == false);
        missing = at < 0 ? default : required[at];
        return at < 0;
    }
}
