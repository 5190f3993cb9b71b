namespace Game;

/// <summary>Fruit flies up, and strokes cut it. Several in one stroke earn more. A bomb ends the game.</summary>
public sealed class PhoneFruitSlice : PhoneMiniGameBase
{
    const float FirstSpawn = 1,
        BombDelay = 0.5f,
        Torque = 1.5f,
        SidewaysForce = 8;

    /// <summary>In a hundred.</summary>
    const int SpawnChance = 30;

    public AudioClip timeRunningOutSound,
        lastSecondsSound;

    /// <summary>Seconds that are left when each of the warnings begins.</summary>
    public int timeRunningOutTriggerTime,
        lastSecondsTriggerTime;

    /// <summary>Fruit and bombs.</summary>
    public SceneObject[] itemsToInstantiate = [];
    public Vector2 itemssXOffsetLimits = new(-6, 6);

    /// <summary>Where they start; what falls a unit below is gone.</summary>
    public float itemsYLocalPosition;

    /// <summary>Seconds between two chances for a throw; each game draws its own between these.</summary>
    public Vector2 randomInstantiateFrequency = new(0.2f, 0.3f);

    [NotStored]
    public List<SceneObject> instantiatedItems = [];

    AudioController timeRunningOutAudioController,
        lastSecondsAudioController;

    protected override void Started()
    {
        base.Started();
        timeRunningOutAudioController = AllocateAudioController(timeRunningOutSound, loop: true);
        lastSecondsAudioController = AllocateAudioController(lastSecondsSound, loop: true);
        OnPlayingGame += PlayingGame;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        OnPlayingGame -= PlayingGame;
    }

    public override void StartGame()
    {
        base.StartGame();
        CancelCalls(nameof(StopGame)); // of a bomb in the last game
        CancelCalls(nameof(Spawn));
        CallEvery(nameof(Spawn), FirstSpawn, Between(randomInstantiateFrequency));
    }

    public override void StopGame()
    {
        CancelCalls(nameof(StopGame)); // the clock may be quicker than a bomb
        base.StopGame();
        GameLost();
    }

    void PlayingGame()
    {
        if (timeLeft < timeRunningOutTriggerTime && !IsPlaying(timeRunningOutAudioController) && !IsPlaying(lastSecondsAudioController))
            PlayAudioController(timeRunningOutAudioController);
        else if (timeLeft < lastSecondsTriggerTime && !IsPlaying(lastSecondsAudioController))
        {
            StopAudioController(timeRunningOutAudioController);
            PlayAudioController(lastSecondsAudioController);
        }
    }

    static bool IsPlaying(AudioController controller) => controller != null && controller.IsPlaying;

    void Spawn()
    {
        if (itemsToInstantiate.Length == 0)
            Debug.LogWarning("There are no items to instantiate");
        else if (World.Random.Next(100) < SpawnChance)
            Throw(itemsToInstantiate[World.Random.Next(itemsToInstantiate.Length)]);
    }

    void Throw(SceneObject template)
    {
        var thrown = template.Copy(gameTransform);
        instantiatedItems.Add(thrown);
        thrown.transform.localPosition = new(Between(itemssXOffsetLimits), itemsYLocalPosition, 0);
        var (item, body) = (thrown.Get<PhoneFruitSliceItem>(), thrown.Get<Body>());
        body.AddTorque(Torque);
        body.AddForce(
            new(thrown.transform.localPosition.X > 0 ? -SidewaysForce : SidewaysForce, Between(new(item.minYForce, item.maxYForce)))
        );
    }

    static float Between(Vector2 limits) => limits.X + (limits.Y - limits.X) * World.Random.NextSingle();

    // ---- scoring ----

    public void CalculateItemScore(PhoneFruitSliceItem item)
    {
        if (item.scoreValue != 0)
        {
            Score += item.scoreValue;
            return;
        }
        GameLost();
        CallLater(nameof(StopGame), BombDelay);
    }

    /// <summary>Two in one stroke earn 2 more, three 6, four 12; none with a bomb among them.</summary>
    public void CalculateComboBonusScore(PhoneFruitSliceItem[] items)
    {
        if (items.Length >= 2)
            Score += Array.TrueForAll(items, static item => item.scoreValue > 0) ? items.Length * (items.Length - 1) : 0;
    }

    /// <summary>Nothing flies any more.</summary>
    public void GameLost()
    {
        StopAudioController(timeRunningOutAudioController);
        StopAudioController(lastSecondsAudioController);
        CancelCalls(nameof(Spawn));
        DestroyInstantiatedItems();
    }

    public void DestroyInstantiatedItems()
    {
        foreach (var item in instantiatedItems)
            item.OrNull()?.Destroy();
        instantiatedItems.Clear();
    }

    public void RemoveItemFromInstantiatedItems(SceneObject item) => instantiatedItems.Remove(item);
}
