namespace Engine;

/// <summary>Keeps the area of its thing, or those of its children, in shape while it is enabled. Disabled, it leaves everything as it is.</summary>
public abstract class Arranger : Component
{
    protected Area Area => Get<Area>();

    /// <summary>Does it now, enabled or not.</summary>
    public abstract void Arrange();
}
