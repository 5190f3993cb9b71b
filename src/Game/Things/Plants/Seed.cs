namespace Game;

/// <summary>A single seed: dropped into the soil of an empty pot, it grows there, and comes home when the plant is cleared.</summary>
public class Seed : SeedBase
{
    /// <summary>It can be dug out again.</summary>
    public bool canTakeOut;

    /// <summary>It isn't seen while it is planted.</summary>
    public bool hideOnReceive = true;

    public event Action OnPlanted,
        OnPlantDestroyed;
    public FrameworkEvent Planted,
        PlantDestroyed;

    DraggableSocketHandler handler;

    protected override void Started()
    {
        if (handler != null)
            return; // its plant was first
        base.Started();
        handler = Get<DraggableSocketHandler>();
        handler.onReceivedBySocket += SocketHandler_onReceivedBySocket;
        if (seedPlant != null)
            seedPlant.OnDestroyed += SeedPlant_OnDestroyed;
    }

    protected override void Destroyed()
    {
        RemoveDestroyListener();
        if (handler != null)
            handler.onReceivedBySocket -= SocketHandler_onReceivedBySocket;
    }

    protected virtual void SocketHandler_onReceivedBySocket(Socket socket)
    {
        if (!socket.HasTag(SocketTagValues.MISC_SEED))
            return;
        RemoveDestroyListener();
        seedPlant = socket.sceneObject.Above<SeedPlant>();
        if (seedPlant == null)
            return;
        if (seedPlant.isGrowing || seedPlant.grown)
        {
            socket.TryToRemove(sceneObject, drop: true);
            return;
        }
        SetupPlant();
        if (hideOnReceive)
            sceneObject.SetActive(false);
        draggable.draggableRigidbody2D.simulated = canTakeOut;
        seedPlant.OnDestroyed += SeedPlant_OnDestroyed;
        OnPlanted.RaiseThen(Planted);
    }

    /// <summary>Lets a seed that a save brought back into the soil know what has grown from it. Hidden as it is, it takes no steps of its own.</summary>
    internal void GrewInto(SeedPlant plant)
    {
        seedPlant = plant;
        Started();
    }

    protected virtual void SeedPlant_OnDestroyed()
    {
        RemoveDestroyListener();
        if (handler.InSocket)
            handler.CurrentSocket.TryToRemoveAll(drop: false, supressErrors: true);
        transform.SetParent(null);
        draggable.DestroyMe(forever: false, scaleDown: true, deactivate: true);
        OnPlantDestroyed.RaiseThen(PlantDestroyed);
    }

    /// <summary>A fruit that was picked outlives the plant that bore it.</summary>
    public void RemoveDestroyListener()
    {
        if (seedPlant != null)
            seedPlant.OnDestroyed -= SeedPlant_OnDestroyed;
    }
}
