namespace Game;

/// <summary>A bag of seeds: held over a pot for a while, it plants that. It can do so a few times before it has to come home for more.</summary>
public class SeedBag : SeedBase
{
    /// <summary>Seconds.</summary>
    public float pourDuration = 2;

    /// <summary>How many pots it plants before it is empty.</summary>
    public int seedsCount = 5;

    /// <summary>Tilts it over the pot.</summary>
    [Needed]
    public DraggableInteractionsCustomizer interactionsCustomizer;
    public bool destroyWhenFinished;
    public int usedCount;

    /// <summary>Takes one step for each planting.</summary>
    public ActionBaseAnimator animator;

    Component target;

    protected override void Created()
    {
        interactionsCustomizer.OnStart += InteractionCustomizer_OnStart;
        interactionsCustomizer.OnEnd += InteractionCustomizer_OnEnd;
        draggable = Get<Draggable>();
        if (draggable == null)
            Debug.LogError($"{GetType().Name} no draggable on {name}", this);
        else
            draggable.onDestroyed += Refill;
    }

    protected override void Destroyed()
    {
        interactionsCustomizer.OnStart -= InteractionCustomizer_OnStart;
        interactionsCustomizer.OnEnd -= InteractionCustomizer_OnEnd;
        if (draggable != null)
            draggable.onDestroyed -= Refill;
    }

    protected virtual void InteractionCustomizer_OnStart(Component target)
    {
        if (!enabled)
            return;
        this.target = target;
        if (usedCount < seedsCount && FindPlant() && ShouldStartProcess())
            CallLater(nameof(ChangeState), pourDuration);
        else
            interactionsCustomizer.RevertModules();
    }

    protected virtual void InteractionCustomizer_OnEnd(Component target)
    {
        this.target = target;
        CancelCalls(nameof(ChangeState));
    }

    /// <summary>Always the one under it now, whatever it planted before.</summary>
    bool FindPlant()
    {
        seedPlant = target == null ? null : target.Get<SeedPlant>();
        return seedPlant != null;
    }

    public bool ShouldStartProcess() => !IsSpecialPot() || IsCorrectSpecialSeed();

    public bool IsSpecialPot() => seedPlant != null && seedPlant.specialSeedKey != null;

    public bool IsCorrectSpecialSeed() => specialSeedKey != null && specialSeedKey == seedPlant.specialSeedKey;

    /// <summary>Plants.</summary>
    public void ChangeState()
    {
        if (!enabled)
            return;
        if (animator != null)
            animator.Execute();
        if (seedPlant == null)
            FindPlant();
        SetupPlant();
        interactionsCustomizer.RevertModules();
        if (++usedCount == seedsCount && destroyWhenFinished)
            draggable.DestroyMe(forever: false, scaleDown: true, deactivate: true);
    }

    void Refill(Draggable destroyed)
    {
        usedCount = 0;
        if (animator != null)
            animator.ResetAnimation(true);
    }
}
