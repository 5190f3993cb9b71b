using System.Collections;

namespace Game;

/// <summary>Flashes and wails when something that isn't paid is carried out of the shop.</summary>
public sealed class ShopliftingAlarm : Component
{
    const float SecondsToLookRound = 2,
        SecondsToCalmDown = 0.15f;

    public float alarmTime = 5;

    [Needed]
    public ActionSpriteAnimator alarmLight;

    [Needed]
    public ActionAudioControl alarmSound;

    /// <summary>It is out of the way while the alarm runs.</summary>
    public BoxCollider collToDeactivate;

    /// <summary>The way out.</summary>
    [Needed]
    public Zone zone;

    /// <summary>The camera. The first module of its <see cref="EventDelayer"/> lets it look round when all is well.</summary>
    [Needed]
    public ActionSpriteAnimator CCTV;

    /// <summary>Things with this tag are goods.</summary>
    [Needed]
    public KeyTag keyTag;

    bool animIsDone = true;

    protected override void Started() => zone.onDraggableEnter += Entered;

    protected override void Destroyed()
    {
        if (zone != null)
            zone.onDraggableEnter -= Entered;
    }

    void Entered(ZoneEventData over, DraggableEventData by)
    {
        // What is worn, held or lies in a bag comes along.
        if (!animIsDone || !by.draggable.sceneObject.AllBelow<Draggable>().Any(IsStolen))
            return;
        animIsDone = false;
        StartRoutine(SoundAlarm());
    }

    bool IsStolen(Draggable good) =>
        good.Get<DataHolderKeyTag>() is { } tags
        && good.Get<DataHolderBool>() is { } isPaid
        && tags.ValueExists(keyTag)
        && !isPaid.GetValue(0);

    public IEnumerator SoundAlarm()
    {
        var idling = CCTV.Get<EventDelayer>();
        idling.OrNull()?.StopDelay(0);
        CCTV.Execute();
        Block(false);
        alarmLight.endBehaviour = ActionBaseAnimator.AnimCompleteActions.Loop;
        alarmSound.Execute();
        alarmLight.Execute();
        yield return Wait.Seconds(SecondsToLookRound);

        CCTV.Execute();
        yield return Wait.Seconds(MathF.Max(0, alarmTime - SecondsToLookRound));

        alarmSound.Revert();
        alarmLight.endBehaviour = ActionBaseAnimator.AnimCompleteActions.Stop;
        alarmLight.Revert();
        Block(true);
        yield return Wait.Seconds(SecondsToCalmDown);

        alarmLight.Pause(); // or its last frame would come back
        if (alarmLight.target.Get<SpriteRenderer>() is { } light)
            light.sprite = null;
        idling.OrNull()?.StartDelay(0);
        animIsDone = true;
    }

    void Block(bool isBlocked)
    {
        if (collToDeactivate != null)
            collToDeactivate.enabled = isBlocked;
    }
}
