namespace Game;

/// <summary>Describes a room for lists of rooms.</summary>
public sealed class RoomInfo : DataAsset
{
    public string roomName;
    public bool isStreet;

    /// <summary>How many doors lead out of it.</summary>
    public int roomNavigators;
    public List<Sprite> backgrounds = [];
}
