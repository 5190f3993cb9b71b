namespace Game;

/// <summary>Names somebody or something that exists only once in the whole game.</summary>
public class ShareableTag : KeyTag;

public sealed class ShareableRoomTag : ShareableTag;

public sealed class ShareableVehicleTaskTag : ShareableTag;

public sealed class CharacterTag : ShareableTag;

public sealed class SkinTag : ShareableTag;

/// <summary>Makes a saved thing one of its kind: it moves between rooms and keeps a file of its own.</summary>
public class Shareable : Component
{
    [Needed]
    public ShareableTag shareableTag;
}

/// <summary>The cabin of a lift, which comes along to every floor.</summary>
public sealed class ElevatorShareable : Shareable
{
    public int lastFloorIndex;
}

/// <summary>Called by phone.</summary>
public sealed class ShareableTask : Shareable;

/// <summary>Knows on which page of the character menu its thing stands.</summary>
public interface IShareableCategoryProvider
{
    int GetShareableCategory();
}
