namespace Game;

/// <summary>Names a kind of item (a ball, a brush): two tags with the same name are the same tag.</summary>
public class KeyTag : DataAsset
{
    public static bool operator ==(KeyTag a, KeyTag b) =>
        ReferenceEquals(a, b) || (a.Exists() ? b.Exists() && a.name == b.name : !b.Exists());

    public static bool operator !=(KeyTag a, KeyTag b) => !(a == b);

    public override bool Equals(object other) =>
        ReferenceEquals(this, other) || other is KeyTag tag && tag.GetType() == GetType() && tag.name == name;

    public override int GetHashCode() => name.GetHashCode();

    public static implicit operator string(KeyTag tag)
    {
        if (tag != null)
            return tag.name;
        Debug.LogWarning("One of the keytags you want to check is null");
        return "";
    }
}
