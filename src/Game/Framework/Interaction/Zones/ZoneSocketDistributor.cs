namespace Game;

/// <summary>Hands what is dropped on it to one of the sockets below it.</summary>
public sealed class ZoneSocketDistributor : Zone
{
    public enum DistributeSettings { Closest = 0, FirstFree = 1, Random = 2 }

    public DistributeSettings distributeSettings;
    [NotStored] public List<Socket> sockets = [];
}
