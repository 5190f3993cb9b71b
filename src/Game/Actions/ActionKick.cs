namespace Game;

/// <summary>Pushes the first draggable that stands on its target, if there is one, and lets it fall.</summary>
public sealed class ActionKick : ActionBase
{
    [Needed]
    public ActionPhysics2D physics;

    public override void Execute()
    {
        if (!enabled || target.sceneObject.AllBelow<Draggable>().FirstOrDefault(static one => !one.IsRespawning) is not { } toy)
            return;
        physics.SetTarget(toy.transform);
        physics.Execute();
        toy.BeginFall();
    }
}
