using System.Collections;

namespace Game;

/// <summary>Washes what lies in a container until no germ is left but one, which has to be pulled out before the door opens again.</summary>
public sealed class Norbel5DisinfectionMachine : Component
{
    /// <summary>Of the washing.</summary>
    public float disinfectionTime;

    /// <summary>Takes a container.</summary>
    [Needed]
    public Socket socket;

    /// <summary>The germ.</summary>
    [Needed]
    public SimpleSpawner bacteriaSpawner;

    /// <summary>Its parts, wherever in the room they are.</summary>
    [Needed]
    public DynamicGetReference doorActionTransform,
        startButtonClickable,
        particle;

    [Needed]
    public ActionAudioControl disinfectionSound;

    [NotStored]
    public ActionTransform staticDoor;

    [NotStored]
    public Clickable staticStartButtonClickable;

    [NotStored]
    public ParticleSystem staticParticle;

    /// <summary>The last one that came.</summary>
    [NotStored]
    public Draggable container;

    /// <summary>On only while there is something to wash.</summary>
    [NotStored]
    public CircleCollider startButtonCollider;

    protected override void Started()
    {
        staticDoor = (ActionTransform)doorActionTransform.GetObject();
        staticStartButtonClickable = (Clickable)startButtonClickable.GetObject();
        staticParticle = (ParticleSystem)particle.GetObject();
        startButtonCollider = staticStartButtonClickable.Get<CircleCollider>();
        staticStartButtonClickable.onPointerDown += StartButton;
        socket.onReceivedHandlerBase += SocketReceive;
        bacteriaSpawner.OnLastSpawnedRemoved += RemovedBacteria;
        socket.Get<BoxCollider>().enabled = true;
        socket.EnableAllElements();
    }

    protected override void Destroyed()
    {
        if (staticStartButtonClickable != null)
            staticStartButtonClickable.onPointerDown -= StartButton;
        if (socket != null)
            socket.onReceivedHandlerBase -= SocketReceive;
        if (bacteriaSpawner != null)
            bacteriaSpawner.OnLastSpawnedRemoved -= RemovedBacteria;
    }

    Socket Inside => container.OrNull()?.sceneObject.Below<Socket>();

    void SocketReceive(SocketBase machine, SocketHandlerBase arrived)
    {
        container = arrived.Get<Draggable>();
        if (Inside.OrNull() is { Count: > 0 })
            DoorUp();
    }

    void DoorUp()
    {
        staticDoor.Execute();
        socket.Get<BoxCollider>().enabled = false;
        socket.DisableAllElements();
        Inside.DisableAllElements();
        startButtonCollider.enabled = true;
    }

    void StartButton(DownInputData press)
    {
        if (container == null)
            return;
        startButtonCollider.enabled = false;
        StartRoutine(Disinfect());
    }

    IEnumerator Disinfect()
    {
        staticParticle.Play();
        disinfectionSound.Execute();
        yield return Wait.Seconds(disinfectionTime);
        bacteriaSpawner.SpawnItem();
    }

    void RemovedBacteria(SceneObject spawner) => DoorDown();

    void DoorDown()
    {
        staticDoor.Revert();
        socket.Get<BoxCollider>().enabled = true;
        socket.EnableAllElements();
        Inside.OrNull()?.EnableAllElements();
    }
}
