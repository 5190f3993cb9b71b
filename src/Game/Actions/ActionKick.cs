namespace Game;

/// <summary>Pushes the first draggable that stands on its target or is held there, if there is one, and lets it fall.</summary>
public sealed class ActionKick : ActionBase
{
    [Needed]
    public ActionPhysics2D physics;

    public override void Execute()
    {
        if (!enabled || target.sceneObject.AllBelow<Draggable>().FirstOrDefault(static one => !one.IsRespawning) is not { } toy)
            return;
        toy.HoldStill(); // it may still hop aside
        physics.SetTarget(toy.transform);
        physics.Execute(); // first: what flies already isn't turned aside
        if (toy.Get<SocketHandlerBase>() is { InSocket: true } held)
            held.DiscardFromCurrentSocket();
        else
            toy.BeginFall();
    }
}
