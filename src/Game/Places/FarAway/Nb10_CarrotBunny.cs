using System.Collections;

namespace Game;

/// <summary>
/// A rabbit in a hole beside a plant. He eats the fruit that he likes and complains about all others; when a cage stands next to the hole, he is
/// caught in it instead. Wherever he was left lying, he is back in his hole at the next visit.
/// </summary>
public sealed class Nb10_CarrotBunny : Component
{
    /// <summary>The rabbit's word has this in it.</summary>
    const string Bunny = "bunny";

    public ActionBase rabbitTakeCarrotAnimation,
        rabbitThisIsNotMyCarrotAnimation,
        rabbitTrapInCage;

    /// <summary>Seconds until he reacts, from least to most.</summary>
    public Vector2 timeDurationIntervals = new(0, 1);

    /// <summary>In the name of the fruit that he likes, in small letters.</summary>
    [InNames]
    public string fruitName = "";
    public FrameworkEvent OnRabbitOutOfTheHole;

    /// <summary>To the place for the cage, and to the hole.</summary>
    public DynamicGetReference dynamicBunnyCageSocket,
        dynamicBunnyGoundSocket;

    [NotStored]
    public Socket bunnyCageSocket,
        bunnyGroundSocket;

    [Needed]
    public SeedPlant seedPlant;

    /// <summary>Its second module clears the plant.</summary>
    [Needed]
    public EventDelayer plantReset;

    [NotStored]
    public bool isBunnyInGround;

    /// <summary>What hung on the plant when he looked last.</summary>
    [NotStored]
    public Draggable fruit;

    /// <summary>In the cage that stands beside the hole.</summary>
    [NotStored]
    public Socket innerBunnyTrapSocket;

    /// <summary>Who was in the hole when the room opened, and what stands beside it.</summary>
    [NotStored]
    public SocketHandlerBase rabbitrabbit,
        rabbitChage;

    Routine reaction;

    protected override void Started() => StartRoutine(GetSockets());

    protected override void Destroyed()
    {
        if (!isBunnyInGround)
            return;
        if (seedPlant != null)
        {
            seedPlant.OnFruitCreated -= FruitCreated;
            seedPlant.OnFruitRemoved -= FruitRemoved;
        }
        if (bunnyCageSocket == null)
            return;
        bunnyCageSocket.onReceivedHandlerBase -= CageCame;
        bunnyCageSocket.onRemovedHandlerBase -= CageWent;
    }

    IEnumerator GetSockets()
    {
        yield return Wait.Seconds(1);
        (bunnyCageSocket, bunnyGroundSocket) = (SocketOf(dynamicBunnyCageSocket), SocketOf(dynamicBunnyGoundSocket));
        if (bunnyGroundSocket != null)
            FetchRabbit();
        isBunnyInGround = bunnyGroundSocket != null && bunnyGroundSocket.Count > 0;
        if (!isBunnyInGround)
            yield break;
        rabbitrabbit = bunnyGroundSocket.ElementAt(0);
        seedPlant.OnFruitCreated += FruitCreated;
        seedPlant.OnFruitRemoved += FruitRemoved;
        if (bunnyCageSocket == null)
            yield break;
        bunnyCageSocket.onReceivedHandlerBase += CageCame;
        bunnyCageSocket.onRemovedHandlerBase += CageWent;
        if (bunnyCageSocket.Count > 0)
            CageCame(bunnyCageSocket, bunnyCageSocket.ElementAt(0));
        SetCageToNonCatch();
    }

    static Socket SocketOf(DynamicGetReference place) => place.OrNull()?.crossSceneReference.gameObject.OrNull()?.Get<Socket>();

    void FetchRabbit()
    {
        foreach (var surface in Scenes.Open.SelectMany(static scene => scene.All<PlacementCollider>()).ToArray())
            if (surface.sceneObject.AllBelow<Draggable>().FirstOrDefault(IsRabbit) is { } rabbit)
                bunnyGroundSocket.TryToReceive(rabbit.sceneObject);
    }

    static bool IsRabbit(Draggable one)
    {
        Debug.LogInfo(one.name);
        return one.transform.parent.Get<Socket>() is null
            && one.Get<DataHolderString>() is { values: [var word, ..] }
            && word.Contains(Bunny, StringComparison.OrdinalIgnoreCase);
    }

    // ---- the cage ----

    void CageCame(SocketBase place, SocketHandlerBase cage)
    {
        rabbitChage = cage;
        if (bunnyCageSocket.ElementAt(0).sceneObject.Below<Socket>() is { } inside)
            innerBunnyTrapSocket = inside;
    }

    void CageWent(SocketBase place, SocketHandlerBase cage) => (innerBunnyTrapSocket, rabbitChage) = (null, null);

    /// <summary>It opens, and can't be taken away.</summary>
    void SetCageToCatch()
    {
        if (innerBunnyTrapSocket == null)
            return;
        bunnyCageSocket.DisableAllElements();
        bunnyCageSocket.sceneObject.Below<ActionSpriteAnimator>()?.Execute();
    }

    void SetCageToNonCatch()
    {
        if (innerBunnyTrapSocket == null)
            return;
        bunnyCageSocket.EnableAllElements();
        bunnyCageSocket.sceneObject.Below<ActionSpriteAnimator>()?.Revert();
    }

    // ---- what he does ----

    void FruitCreated()
    {
        if (reaction is not { Running: true } && bunnyGroundSocket.Count > 0)
            reaction = StartRoutine(RabbitHold());
    }

    /// <summary>Somebody was faster: he stays in his hole, and the cage is free again.</summary>
    void FruitRemoved()
    {
        if (reaction is not { Running: true })
            return;
        reaction.Stop();
        SetCageToNonCatch();
    }

    IEnumerator RabbitHold()
    {
        SetCageToCatch();
        yield return Wait.Seconds(float.Lerp(timeDurationIntervals.X, timeDurationIntervals.Y, World.Random.NextSingle()));
        if (bunnyGroundSocket.Count == 0) // he was taken away meanwhile
        {
            SetCageToNonCatch();
            yield break;
        }
        if (bunnyCageSocket != null && bunnyCageSocket.Count > 0)
        {
            rabbitTrapInCage.OrNull()?.Execute();
            CallLater(nameof(TransferBunnyInTrap), 0.2f);
        }
        else if (LikesTheFruit())
        {
            rabbitTakeCarrotAnimation.OrNull()?.Execute();
            CallLater(nameof(DestroyFruit), 0.3f);
        }
        else
            rabbitThisIsNotMyCarrotAnimation.OrNull()?.Execute();
    }

    bool LikesTheFruit()
    {
        fruit = seedPlant.sceneObject.Below<Draggable>();
        return fruit != null && fruit.name.Contains(fruitName, StringComparison.OrdinalIgnoreCase);
    }

    public void DestroyFruit()
    {
        plantReset.StartDelay(1);
        seedPlant.TellFruitRemoved();
    }

    void TransferBunnyInTrap()
    {
        if (innerBunnyTrapSocket != null)
            TransferFromToSocket(bunnyGroundSocket, innerBunnyTrapSocket);
        CallLater(nameof(SetCageToNonCatch), 0.2f);
    }

    void TransferFromToSocket(Socket from, Socket to)
    {
        if (from.Count > 0)
        {
            var rabbit = from.ElementAt(0);
            from.TryToRemoveAll();
            if (to.Count > 0)
                to.TryToRemoveAll();
            to.TryToReceive(rabbit);
        }
        SetCageToNonCatch();
    }
}
