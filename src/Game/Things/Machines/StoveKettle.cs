using System.Collections;

namespace Game;

/// <summary>A kettle with something in it whistles, a while after it was put on this plate, if that is hot.</summary>
public sealed class StoveKettle : Component
{
    const string Kettle = "kettle";
    const float SecondsToBoil = 3,
        SecondsToCool = 5;

    /// <summary>It must hold more.</summary>
    public float amountValue = 0.35f;
    public ActionAudioControl whistleSound;

    Socket socket;

    /// <summary>The one that whistled last.</summary>
    Draggable draggable;
    Routine playRoutine,
        stopRoutine;

    protected override void Started()
    {
        socket = Get<Socket>();
        socket.sparesTheLiving = true;
        socket.onReceivedHandlerBase += Received;
        socket.onRemovedHandlerBase += Removed;
    }

    protected override void Destroyed()
    {
        if (socket == null)
            return;
        socket.onReceivedHandlerBase -= Received;
        socket.onRemovedHandlerBase -= Removed;
    }

    void Received(SocketBase plate, SocketHandlerBase item) => Play();

    void Removed(SocketBase plate, SocketHandlerBase item)
    {
        if (IsRunning)
            Stop();
    }

    public void Play()
    {
        playRoutine?.Stop();
        playRoutine = StartRoutine(PlayParticles());
    }

    public void Stop()
    {
        stopRoutine?.Stop();
        stopRoutine = StartRoutine(StopParticles());
    }

    static bool IsKettle(DataHolderString kind) => kind != null && kind.values.Contains(Kettle);

    IEnumerator PlayParticles()
    {
        bool boils =
            IsKettle(sceneObject.Below<DataHolderString>())
            && Get<DataHolderBool>() is { } heat
            && heat.values.Contains(true)
            && sceneObject.Below<LiquidItem>() is { } drink
            && drink.amount > amountValue;
        if (!boils)
            yield break;
        draggable = sceneObject.Below<Draggable>();
        stopRoutine?.Stop();
        yield return Wait.Seconds(SecondsToBoil);
        draggable.OrNull()?.Get<ActionParticleSystemControl>()?.Execute();
        whistleSound.OrNull()?.Execute();
    }

    IEnumerator StopParticles()
    {
        if (draggable == null || !IsKettle(draggable.Get<DataHolderString>()))
            yield break;
        playRoutine?.Stop();
        yield return Wait.Seconds(SecondsToCool);
        draggable.OrNull()?.Get<ActionParticleSystemControl>()?.Revert();
        whistleSound.OrNull()?.Revert();
    }
}
