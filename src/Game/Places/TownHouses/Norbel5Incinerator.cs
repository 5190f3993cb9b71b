using System.Collections;

namespace Game;

/// <summary>A stove that eats rubbish: a full container tips into it, and while its valve is open a lump of coal comes of that.</summary>
public sealed class Norbel5Incinerator : Component
{
    /// <summary>What the rubbish is carried in.</summary>
    [InNames]
    public const string ContainerName = "Trashcontainer";

    /// <summary>Where a container is held, and what lies inside.</summary>
    [Needed]
    public Socket socket,
        trashSocket;

    /// <summary>Its parts, wherever in the room they are.</summary>
    [Needed]
    public DynamicGetReference fireValve,
        fireParticle,
        coalSpawner,
        foodFallingParticle,
        smokeParticle,
        foodInside;

    [Needed]
    public ActionAudioControl fireLoopSound;

    [NotStored]
    public Clickable staticFireValve;

    [NotStored]
    public ParticleSystem staticFireParticle,
        staticFoodFallingParticle,
        staticSmokeParticle;

    [NotStored]
    public SimpleSpawner staticCoalSpawner;

    [NotStored]
    public ActionTransform staticFoodInside;

    [NotStored]
    public bool hasTrash,
        isFireOn;

    protected override void Started()
    {
        staticFireValve = fireValve.GetObject() as Clickable;
        staticFireParticle = fireParticle.GetObject() as ParticleSystem;
        staticCoalSpawner = coalSpawner.GetObject() as SimpleSpawner;
        staticFoodFallingParticle = foodFallingParticle.GetObject() as ParticleSystem;
        staticSmokeParticle = smokeParticle.GetObject() as ParticleSystem;
        staticFoodInside = foodInside.GetObject() as ActionTransform;
        staticFireValve.onPointerDown += TappedOnValve;
        socket.onEnteringOverSocket += SocketEnter;
        trashSocket.sparesTheLiving = true;
        ManageParticleAndSound();
    }

    protected override void Destroyed()
    {
        if (staticFireValve != null)
            staticFireValve.onPointerDown -= TappedOnValve;
        if (socket != null)
            socket.onEnteringOverSocket -= SocketEnter;
    }

    // ---- the fire ----

    void ManageParticleAndSound()
    {
        if (isFireOn)
        {
            staticFireParticle.Play();
            fireLoopSound.Execute();
        }
        else
        {
            staticFireParticle.Stop();
            fireLoopSound.Revert();
        }
    }

    void TappedOnValve(DownInputData press)
    {
        isFireOn = !isFireOn;
        ManageParticleAndSound();
        if (hasTrash)
            MakeCoal();
    }

    // ---- the rubbish ----

    void SocketEnter(SocketBase funnel, SocketHandlerBase held, ZoneEventData zone, DraggableEventData by)
    {
        if (!held.sceneObject.name.Contains(ContainerName) || held.Get<DataHolderBool>() is not { } isFull || !isFull.GetValue(0))
            return;
        StartRoutine(StartInsideParticle());
        ThrewTrash();
    }

    public void ThrewTrash()
    {
        hasTrash = true;
        if (isFireOn)
            MakeCoal();
    }

    IEnumerator StartInsideParticle()
    {
        yield return Wait.Seconds(0.3f);
        staticFoodInside.Execute();
        staticFoodFallingParticle.Play();
    }

    void MakeCoal()
    {
        staticSmokeParticle.Play();
        StartRoutine(SpawnCoalEnum());
        hasTrash = false;
    }

    IEnumerator SpawnCoalEnum()
    {
        foreach (var item in trashSocket.sceneObject.AllBelow<Draggable>())
        {
            if (item.Get<SocketHandlerBase>() is { } handler)
                socket.TryToRemove(handler, drop: false, supressWarnings: true);
            item.transform.SetParent(null);
            item.DestroyMe(forever: false, scaleDown: true, deactivate: true);
        }
        yield return Wait.Seconds(5);
        staticFoodInside.target.localScale = new(1, 0, 1);
        staticCoalSpawner.SpawnItem();
        staticSmokeParticle.Stop();
    }
}
