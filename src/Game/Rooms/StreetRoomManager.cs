namespace Game;

/// <summary>The street's place among the managers, after the world's skins. The street itself needs no work from it.</summary>
public sealed class StreetRoomManager : ManagerBase
{
    public override int Order => 150;
}
