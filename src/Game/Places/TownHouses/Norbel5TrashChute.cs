using System.Collections;

namespace Game;

/// <summary>Its button lets something fall out of the chute. A container below that is filled: with rubbish, or with a thing to be cleaned.</summary>
public sealed class Norbel5TrashChute : Component
{
    /// <summary>What is cleaned, is carried in this.</summary>
    [InNames]
    public const string CleaningContainerName = "Disinfectioncontainer";

    /// <summary>The chute itself, wherever in the room it is.</summary>
    [Needed]
    public DynamicGetReference staticGO;

    /// <summary>Where a container stands below it.</summary>
    [Needed]
    public Socket topSocket;

    /// <summary>Which parts of the chute these are.</summary>
    public int spawnButtonIndex,
        trashParticleIndex,
        itemsSpawnerIndex;

    [NotStored]
    public Clickable spawnButton;

    [NotStored]
    public ParticleSystem trashParticle;

    [NotStored]
    public SimpleSpawner itemsSpawner;

    [NotStored]
    public Transform staticTransform;

    /// <summary>Of the container that is being filled: nobody takes it away meanwhile.</summary>
    [NotStored]
    public BoxCollider coll;

    protected override void Started()
    {
        staticTransform = ((Component)staticGO.GetObject()).transform;
        spawnButton = staticTransform.Child(spawnButtonIndex).Get<Clickable>();
        trashParticle = staticTransform.Child(trashParticleIndex).Get<ParticleSystem>();
        itemsSpawner = staticTransform.Child(itemsSpawnerIndex).Get<SimpleSpawner>();
        topSocket.onRemovedHandlerBase += TopSocketRemove;
        spawnButton.onPointerDown += PressedSpawnButton;
    }

    protected override void Destroyed()
    {
        if (spawnButton != null)
            spawnButton.onPointerDown -= PressedSpawnButton;
        if (topSocket != null)
            topSocket.onRemovedHandlerBase -= TopSocketRemove;
    }

    void TopSocketRemove(SocketBase below, SocketHandlerBase container) => coll = null;

    void PressedSpawnButton(DownInputData press)
    {
        if (topSocket.Count == 0)
        {
            Drop();
            return;
        }
        var container = topSocket.ElementAt(0).sceneObject;
        coll = container.Get<BoxCollider>();
        coll.enabled = false;
        if (container.name.Contains(Norbel5Incinerator.ContainerName))
        {
            trashParticle.Play();
            container.Get<DataHolderBool>().SetValue(true, 0, add: true);
            StartRoutine(EnableColl(2));
        }
        else if (container.name.Contains(CleaningContainerName))
        {
            itemsSpawner.beginFallAfter = false;
            itemsSpawner.SpawnItem();
            if (itemsSpawner.LastSpawned != null)
                container.Below<Socket>().TryToReceive(itemsSpawner.LastSpawned.transform);
        }
        else
            Drop();
        StartRoutine(EnableColl(1));
    }

    void Drop()
    {
        itemsSpawner.beginFallAfter = true;
        itemsSpawner.SpawnItem();
    }

    IEnumerator EnableColl(float sec)
    {
        yield return Wait.Seconds(sec);
        if (coll != null)
            coll.enabled = true;
    }
}
