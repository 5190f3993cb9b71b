namespace Game;

/// <summary>Lets only plates and bowls into the sockets below it: a rack for dishes.</summary>
public sealed class Norbel3PlateChecker : Component
{
    [InNames]
    const string Plate = "plate",
        Bowl = "bowl";

    Socket[] sockets;

    protected override void Created()
    {
        sockets = [.. sceneObject.AllBelow<Socket>()];
        foreach (var socket in sockets)
            socket.shouldReceiveSocketHandler += static (thing, _, _) => IsDish(thing.sceneObject.name);
    }

    static bool IsDish(string name) =>
        name.Contains(Plate, StringComparison.OrdinalIgnoreCase) || name.Contains(Bowl, StringComparison.OrdinalIgnoreCase);
}
