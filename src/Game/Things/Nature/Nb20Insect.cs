namespace Game;

/// <summary>An insect that a spawner lets out: it flies from place to place, rests at each, and turns into something to carry when it is caught.</summary>
public sealed class Nb20Insect : Component
{
    /// <summary>Catches it.</summary>
    public ActionGameObjectSwap draggableTransformer;

    /// <summary>What it becomes, or the slot that holds that.</summary>
    public SceneObject draggableGo;

    /// <summary>Only one copy of each template is out at a time.</summary>
    [NotStored]
    public Nb20Insect insectTemplate;

    /// <summary>World units a second, along the longer of the two directions.</summary>
    public float movementSpeed = 1;

    /// <summary>Seconds of rest after each flight.</summary>
    public float waitTimeToNextDestination = 10;

    /// <summary>The ease of the way up or down.</summary>
    public Curve yCurve = Curve.Straight((0, 0), (1, 1));

    /// <summary>It may miss its first destination by so much to either side.</summary>
    public Vector2 addOffsetFirstDestinationInterval = new(-0.5f, 0.5f);
    public FrameworkEvent OnFlyStarted,
        OnFlyEnded,
        OnStopped,
        OnCatched,
        OnFirstDestinationReached;

    /// <summary>For a sound of its own; it flies without one.</summary>
    [NotStored]
    public AudioController audioController;

    Nb20InsectSpawner insectSpawner;
    int lastIndex = -1;
    bool firstDestination = true,
        isFlying;

    protected override void Started()
    {
        if (draggableTransformer != null)
            draggableTransformer.actionModule.OnExecuteStart += OnTransformerExecute;
        if (isFlying)
            Fly();
    }

    protected override void Destroyed()
    {
        if (draggableTransformer != null)
            draggableTransformer.actionModule.OnExecuteStart -= OnTransformerExecute;
    }

    public void InitializeInsect(Nb20InsectSpawner spawner)
    {
        insectSpawner = spawner;
        Fly();
    }

    public void Fly()
    {
        if (insectSpawner == null || Destination() is not { } target)
            return;
        var way = Vector2.Abs(target - transform.Place);
        float seconds = MathF.Max(way.X, way.Y) / movementSpeed;
        isFlying = true;
        transform.localScale = new(target.X > transform.Place.X ? -1 : 1, 1, 0);
        OnFlyStarted.Invoke();
        transform.StopTweens();
        this.MoveToWorldX(target.X, seconds, Ease.Linear).Do(FlyOnComplete);
        this.MoveToWorldY(target.Y, seconds, yCurve);
    }

    /// <summary>Never the same one twice in a row; null when there is no other.</summary>
    Vector2? Destination()
    {
        if (firstDestination)
            return insectSpawner.firstDestination.Place + new Vector2(((Between)addOffsetFirstDestinationInterval).Any(), 0);
        var all = insectSpawner.targetDestinations;
        if (all.Length < 2)
            return null;
        int index;
        do index = World.Random.Next(all.Length);
        while (index == lastIndex);
        return all[lastIndex = index].Place;
    }

    void FlyOnComplete()
    {
        (firstDestination ? OnFirstDestinationReached : OnFlyEnded).Invoke();
        firstDestination = false;
        CallLater(nameof(Fly), waitTimeToNextDestination);
    }

    public void StopFlying()
    {
        transform.StopTweens();
        isFlying = false;
        CancelCalls(nameof(Fly));
        OnStopped.Invoke();
        OnFlyEnded.Invoke();
    }

    void OnTransformerExecute()
    {
        if (transform.parent == null || transform.parent.Get<Socket>() is not { } socket || draggableGo == null)
            return;
        StopFlying();
        draggableGo.SetActive(true); // or it couldn't be received
        socket.TryToReceive(draggableGo.Below<SocketHandlerBase>());
        if (insectSpawner != null)
            insectSpawner.availableInsects.Add(insectTemplate);
        OnCatched.Invoke();
        sceneObject.Destroy();
    }
}
