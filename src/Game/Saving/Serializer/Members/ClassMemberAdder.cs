namespace Game;

public sealed class ClassMemberAdder<T>(USerializer serializer) : MemberAdder<T>(serializer)
    where T : class
{
    /// <summary>Adds a value that is reached through accessors. It is always read into a new object.</summary>
    public bool AddField<TMember>(int hash, SetPropertyDelegate<T, TMember> set, GetPropertyDelegate<T, TMember> get)
    {
        ArgumentNullException.ThrowIfNull(set);
        ArgumentNullException.ThrowIfNull(get);
        return TryAdd(hash, typeof(TMember), value => new PropertyWriter<T, TMember>(set, get, value));
    }

    /// <summary>Adds a public property, through its get and set methods.</summary>
    public void AddProperty<TMember>(int hash, string propertyName)
    {
        if (
            typeof(T).GetProperty(propertyName) is { GetMethod: { } get, SetMethod: { } set } found
            && found.PropertyType == typeof(TMember)
        )
            AddField(hash, set.CreateDelegate<SetPropertyDelegate<T, TMember>>(), get.CreateDelegate<GetPropertyDelegate<T, TMember>>());
        else
            Fail($"cannot get property {propertyName} of type {typeof(TMember)}");
    }
}
