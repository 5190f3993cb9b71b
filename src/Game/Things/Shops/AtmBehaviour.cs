namespace Game;

/// <summary>
/// A cash machine. A tap wakes it, four more are a secret number, and any of those is right: it prints a receipt, pays one to three notes, says
/// good-bye and falls asleep. It hides every picture on and below itself that it doesn't show.
/// </summary>
public sealed class AtmBehaviour : Component
{
    const int PinLength = 4,
        MostNotes = 3;

    [Needed]
    public ActionSpriteAnimator turnOnAnimator,
        turnOffAnimator,
        sleepAnimator;

    [Needed]
    public SpriteRenderer pinSr;

    /// <summary>The text that shows a star for each tap.</summary>
    public GuidReference textGuid;

    /// <summary>The one for notes has an action on its object that moves each of them out.</summary>
    [Needed]
    public SimpleSpawner receiptSpawner,
        moneySpawner;

    Clickable _clickable;
    SpriteRenderer _turnOnSr,
        _turnOffSr,
        _sleepSr;
    Collider _clickableBoxCollider;
    TextRenderer _starText;

    /// <summary>Since it woke.</summary>
    int _tapCount;

    /// <summary>Notes to pay this time, and those paid already.</summary>
    int _moneySpawnValue,
        _moneyCount;

    ActionTransform NoteMover => moneySpawner.Get<ActionTransform>();

    protected override void Started()
    {
        _clickable = Get<Clickable>();
        _clickable.onPointerTap += Tapped;
        _clickableBoxCollider = _clickable.clickableCollider;
        _turnOnSr = turnOnAnimator.Get<SpriteRenderer>();
        _turnOffSr = turnOffAnimator.Get<SpriteRenderer>();
        _sleepSr = sleepAnimator.Get<SpriteRenderer>();
        _starText = textGuid?.gameObject.OrNull()?.Get<TextRenderer>();
        FallAsleep();
    }

    protected override void Destroyed()
    {
        if (_clickable != null)
            _clickable.onPointerTap -= Tapped;
        if (turnOffAnimator != null)
            turnOffAnimator.OnAnimationExecuteEnd -= SaidGoodbye;
        if (moneySpawner != null && NoteMover != null)
            NoteMover.m_transform.OnExecuteEnd -= NotePaid;
    }

    void FallAsleep()
    {
        foreach (var picture in sceneObject.AllBelow<SpriteRenderer>())
        {
            picture.enabled = false;
            if (picture.Get<ActionSpriteAnimator>() is not { } animator)
                continue;
            animator.Pause();
            animator.Display(0, 1);
        }
        ShowStars(0);
        CancelCalls();
        _clickableBoxCollider.enabled = true;
        _sleepSr.enabled = true;
        sleepAnimator.Execute();
        _moneyCount = _tapCount = _moneySpawnValue = 0;
    }

    void ShowStars(int count)
    {
        if (_starText != null)
            _starText.text = new('*', count);
    }

    void Tapped(UpInputData tap)
    {
        int before = _tapCount++;
        if (before == 0)
            WakeUp();
        else if (before <= PinLength)
        {
            ShowStars(before);
            if (before < PinLength)
                return;
            _clickableBoxCollider.enabled = false;
            CallLater(nameof(HidePinScreenAndSpawnItems), 1.5f);
        }
    }

    void WakeUp()
    {
        EndGoodbye(); // or it would fall asleep over the next customer
        sleepAnimator.Pause();
        _sleepSr.enabled = false;
        _clickableBoxCollider.enabled = false;
        _turnOnSr.enabled = true;
        turnOnAnimator.Execute();
        CallLater(nameof(HideTurnOnScreenAndEnablePin), 1.5f);
    }

    void HideTurnOnScreenAndEnablePin()
    {
        turnOnAnimator.rewindOnStart = true;
        _turnOnSr.enabled = false;
        pinSr.enabled = true;
        _clickableBoxCollider.enabled = true;
    }

    void HidePinScreenAndSpawnItems()
    {
        pinSr.enabled = false;
        _clickableBoxCollider.enabled = false;
        _turnOffSr.enabled = true;
        ShowStars(0);
        turnOffAnimator.OnAnimationExecuteEnd += SaidGoodbye;
        receiptSpawner.SpawnItem();
        CallLater(nameof(SpawnMoney), 2);
    }

    void SpawnMoney()
    {
        if (_moneyCount == 0)
            _moneySpawnValue = World.Random.Next(1, MostNotes + 1);
        _turnOffSr.enabled = true;
        NoteMover.m_transform.OnExecuteEnd += NotePaid;
        moneySpawner.SpawnItem();
    }

    void NotePaid()
    {
        NoteMover.m_transform.OnExecuteEnd -= NotePaid;
        if (++_moneyCount < _moneySpawnValue)
        {
            CallLater(nameof(SpawnMoney), 1);
            return;
        }
        turnOffAnimator.Execute();
        _moneyCount = _tapCount = _moneySpawnValue = 0;
        _clickableBoxCollider.enabled = true;
    }

    void SaidGoodbye(object animator, int frame, int frames) => CallLater(nameof(TurnOffExecuteEnd), 0.5f);

    void TurnOffExecuteEnd()
    {
        EndGoodbye();
        _sleepSr.enabled = true;
        sleepAnimator.Execute();
    }

    void EndGoodbye()
    {
        CancelCalls(nameof(TurnOffExecuteEnd));
        turnOffAnimator.OnAnimationExecuteEnd -= SaidGoodbye;
        turnOffAnimator.Pause();
        turnOffAnimator.Display(0, 1);
        _turnOffSr.enabled = false;
    }
}
