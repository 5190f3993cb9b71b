namespace Game;

/// <summary>Names an object that exists only once in the whole game. Its file is called after it.</summary>
public class ShareableTag : KeyTag;

public sealed class ShareableRoomTag : ShareableTag;

public sealed class ShareableVehicleTaskTag : ShareableTag;

public sealed class CharacterTag : ShareableTag;

public sealed class SkinTag : ShareableTag;
