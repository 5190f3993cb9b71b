using System.Collections;

namespace Game;

/// <summary>Puts fish back that touch the water, and sees to it that one of each kind swims there whenever the room opens.</summary>
public sealed class Norbel15FishHandler : Component
{
    /// <summary>One of each kind; its number tells which.</summary>
    public SceneObject[] fishGameObjects;
    public Transform waterTransform;
    public KeyTag netKeyTag,
        fishingRodKeyTag;

    /// <summary>What has it belongs into the water.</summary>
    public KeyTag fishKeyTag;

    [Needed]
    public Norbel15FishMovement fishMovement;

    RoomManager roomManager;

    Socket Water => fishMovement.fishesParent.Get<Socket>();

    protected override void Started()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        roomManager.OrNull()?.OnRoomLoaded += OnRoomLoaded;
    }

    protected override void Destroyed() => roomManager.OrNull()?.OnRoomLoaded -= OnRoomLoaded;

    /// <summary>Whether this is a fish; if so, the water takes it at the end of the frame.</summary>
    public bool ReturnToWater(SceneObject thing)
    {
        if (
            thing.Get<DataHolderKeyTag>() is not { } kind
            || kind.GetValue() != fishKeyTag
            || thing.Get<DataHolderBool>() is { } staysOut && staysOut.GetValue(1)
        )
            return false;
        StartRoutine(YResetToFishBehaviour(thing.transform));
        return true;
    }

    IEnumerator YResetToFishBehaviour(Transform fish)
    {
        yield return Next.EndOfFrame;
        if (fish != null && fish.Get<SocketHandlerBase>() is { InSocket: false } && Water.OrNull() is { } water)
            water.TryToReceive(fish);
    }

    public void MakeTheFishDraggable(Transform fishTransform, bool resetRotation)
    {
        fishTransform.Get<Draggable>().enabled = true;
        fishTransform.sceneObject.Layer = Layers.ObjectInteractive;
        if (resetRotation)
            fishTransform.localRotation = 0;
    }

    public void OnRoomLoaded(Room room)
    {
        foreach (var template in fishGameObjects)
            if (template != null && template.Get<DataHolderInt>() is { } kind && !Swims(kind.GetValue()))
                _ = new FishSpawner(template, this);
    }

    bool Swims(int kind)
    {
        foreach (var fish in fishMovement.fishesParent.sceneObject.AllBelow<Draggable>())
            if (fish.Get<DataHolderInt>() is { } holder && holder.GetValue() == kind)
                return true;
        return false;
    }

    /// <summary>Makes a fish that is missing.</summary>
    public sealed class FishSpawner
    {
        readonly Collider waterCollider;
        readonly Norbel15FishHandler fishHandler;
        readonly SceneObject gameObjectToSpawn;

        public FishSpawner(SceneObject fish, Norbel15FishHandler handler)
        {
            (gameObjectToSpawn, fishHandler, waterCollider) = (fish, handler, handler.fishMovement.waterCollider);
            if (waterCollider != null)
                handler.StartRoutine(InstantiateSeaItems());
        }

        IEnumerator InstantiateSeaItems()
        {
            yield return Next.EndOfFrame;
            var water = fishHandler.fishMovement.fishesParent;
            var fish = gameObjectToSpawn.Copy(water, active: false);
            fish.transform.Position = new(RandomPosition(gameObjectToSpawn.transform), 0);
            fish.transform.Rotation = 0;
            fish.SetActive(true);
            if (fish.Get<SocketHandlerBase>() is { InSocket: false } && fishHandler.Water.OrNull() is { } socket)
                socket.TryToReceive(fish.transform);
        }

        /// <summary>Somewhere in the water, off its ends.</summary>
        public Vector2 RandomPosition(Transform fish)
        {
            if (waterCollider == null)
                return Vector2.One;
            Rect water = waterCollider.Bounds,
                drawn = fish.Get<Draggable>().draggableCollider.Bounds;
            float x = ((Between)(water.Left, water.Right)).Any(),
                shift = x - fish.Place.X;
            if (drawn.Right + shift >= water.Right)
                x--;
            if (drawn.Left + shift <= water.Left)
                x++;
            return new(x, water.Height / 2);
        }
    }
}
