namespace Game;

/// <summary>The content of an append file: an object that waits for its room to be opened.</summary>
[Serializable]
public sealed class AppendedObjectData(SaveableObjectData saveableData, string cameFromRoom)
{
    public SaveableObjectData SaveableData = saveableData;

    /// <summary>The name of the room that it left; empty when it was sent home.</summary>
    public string CameFromRoom = cameFromRoom;

    /// <summary>What it was called when it left: components tell what they sent from the rest by its name.</summary>
    public string Name = saveableData?.Obj == null ? "" : saveableData.Obj.sceneObject.name;
}
