namespace Game;

/// <summary>The hash of a room's name. Files are called by it, and every thing's identifier ends with that of its home room.</summary>
public enum RoomIdentifier : ulong
{
    Invalid = 0,
}

public static class RoomIdentifierUtils
{
    public static RoomIdentifier GetIdentifierFromString(string roomName) => (RoomIdentifier)unchecked((ulong)roomName.GetInt64Hash());

    /// <summary>The home room of the thing with this instance identifier.</summary>
    public static RoomIdentifier GetRoomIdentifier(this SGUID instance) => (RoomIdentifier)instance.High;
}

/// <summary>For components in the saved half of a room: called once after every load of it.</summary>
public interface IRoomLoadCallBackReceiver
{
    void OnRoomLoaded();
}
