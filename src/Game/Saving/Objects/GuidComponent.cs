namespace Game;

/// <summary>Registers its object under an identifier, so that a <see cref="GuidReference"/> finds it from another scene.</summary>
public class GuidComponent : Component
{
    public SGUID sguid;

    public SGUID GetGuid() => sguid;

    protected override void Created() => GuidManager.Add(this);

    protected override void Destroyed() => GuidManager.Remove(this);
}
