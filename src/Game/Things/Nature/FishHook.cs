namespace Game;

/// <summary>Catches the fish that swims to it: it leaves the water for this hook's socket.</summary>
public sealed class FishHook : Component
{
    [Needed]
    public Socket socket;

    protected override void TriggerEntered(Collider other) => Catch(other);

    protected override void TriggerStays(Collider other) => Catch(other);

    void Catch(Collider other)
    {
        if (
            socket.Count > 0
            || other.Get<DraggableSocketHandler>() is not { InSocket: true } fish
            || fish.CurrentSocket.sceneObject.Above<Norbel15FishMovement>() is not { } school
            || !school.IsGoingTo(fish.transform, socket.transform.Place)
        )
            return;
        fish.DiscardFromCurrentSocket(drop: false);
        socket.TryToReceive(fish);
    }
}
