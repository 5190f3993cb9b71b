namespace Game;

/// <summary>Carries whatever is put on it to its end, where it falls off.</summary>
public sealed class Norbel3ConveyorBeltStarter : Component
{
    const float SecondsPerUnit = 4;

    [Needed]
    public ActionSpriteAnimator conveyorAnim;

    [Needed]
    public ActionAudioControl conveyorSound;

    [Needed]
    public Transform end;

    readonly HashSet<Draggable> riding = [];

    protected override void Started()
    {
        foreach (var good in sceneObject.AllBelow<Draggable>().ToArray())
            if (good.transform.parent == transform || good.transform.parent.parent == transform)
                StartMoving(good.sceneObject);
    }

    protected override void Destroyed()
    {
        foreach (var good in riding)
            if (good != null)
                good.onPointerDown -= Grabbed;
    }

    protected override void ContactBegan(Contact contact)
    {
        if (contact.Other.Get<Draggable>() is not { IsInHand: true }) // a finger has caught it in its fall
            StartMoving(contact.Other.sceneObject);
    }

    public void StartMoving(SceneObject what)
    {
        TurnOn();
        if (what == null)
            return;
        var good = what.Get<Draggable>();
        what.transform.MoveToWorldX(end.Place.X, MathF.Abs(end.Place.X - what.transform.Place.X) * SecondsPerUnit).Do(() => Arrived(good));
        if (good == null || !riding.Add(good))
            return;
        good.onPointerDown += Grabbed;
    }

    void Arrived(Draggable good)
    {
        if (good != null)
        {
            Forget(good);
            good.LetGo(isAimed: false);
        }
        StopAnimation();
    }

    void Grabbed(DownInputData finger)
    {
        var good = (Draggable)finger.target;
        good.transform.StopTweens();
        StopAnimation();
        Forget(good);
        good.onPointerUp += LetGo;
    }

    /// <summary>What was only touched rides on.</summary>
    void LetGo(UpInputData finger)
    {
        var good = (Draggable)finger.target;
        good.onPointerUp -= LetGo;
        if (!good.WasDragged && !good.IsRespawning)
            StartMoving(good.sceneObject);
    }

    void Forget(Draggable good)
    {
        riding.Remove(good);
        good.onPointerDown -= Grabbed;
    }

    void TurnOn()
    {
        conveyorAnim.endBehaviour = ActionBaseAnimator.AnimCompleteActions.Loop;
        conveyorSound.Execute();
        conveyorAnim.Execute();
    }

    public void StopAnimation() => Stop(conveyorAnim, conveyorSound);

    /// <summary>Turns a belt off.</summary>
    internal static void Stop(ActionSpriteAnimator belt, ActionAudioControl sound)
    {
        sound.Revert();
        belt.endBehaviour = ActionBaseAnimator.AnimCompleteActions.Stop;
        belt.Revert();
    }
}
