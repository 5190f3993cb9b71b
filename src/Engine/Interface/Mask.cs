namespace Engine;

/// <summary>What stands below its thing is seen and touched only inside its <see cref="Engine.Area"/>.</summary>
public sealed class Mask : Component
{
    internal Area Area => Get<Area>();
}
