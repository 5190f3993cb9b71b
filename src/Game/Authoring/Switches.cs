namespace Game;

/// <summary>Finds machines that would be half on and half off after a return, since only some of what a tap switches there is saved.</summary>
static class Switches
{
    /// <summary>For the content check: each mistake with the object that has it.</summary>
    public static IEnumerable<(SceneObject Thing, string Mistake)> Mistakes(SceneObject root)
    {
        HashSet<ActionBase> saved =
        [
            .. root.AllBelow<ActionBaseSaver>(inactive: true).Select(static saver => saver.TargetActionBase),
            .. root.AllBelow<ActionGameObjectActivatorSaver>(inactive: true).Select(static saver => saver.targetActivator),
        ];
        if (saved.Count == 0)
            yield break;
        HashSet<ActionBase> switched = [];
        foreach (var thing in root.Tree())
        foreach (var happening in thing.Components.SelectMany(Stored.All<FrameworkEventBase>))
        {
            var together = Array.ConvertAll(
                Array.FindAll(happening.listeners, static call => call.methodName == nameof(ActionBase.ExecuteRevert)),
                static call => call.targetObject as ActionBase
            );
            switched.UnionWith(together);
            if (
                Array.Find(together, saved.Contains) is { } kept
                && Array.Find(together, one => Lasts(one) && !saved.Contains(one)) is { } lost
            )
                yield return (
                    thing,
                    $"{Told(kept)} is saved, but {Told(lost)}, which the same tap switches, isn't; {nameof(Acting.With)} lets one lead the other"
                );
        }
        foreach (var sound in saved.Except(switched).OfType<ActionAudioControl>())
            if (sound.control.loop)
                yield return (
                    sound.sceneObject,
                    $"{Told(sound)} is saved, but no tap switches it: it would sound on when its machine begins anew; say {nameof(Acting.LoopsUnsaved)}"
                );
    }

    static string Told(ActionBase action) => $"{action.GetType().Name} of {action.name}";

    /// <summary>Once executed, it stays so until it is reverted.</summary>
    static bool Lasts(ActionBase action) =>
        action switch
        {
            null or ActionTransformPunch or ActionTransformShake or ActionAudioControls or ActionKick or ActionPhysics2D => false,
            ActionAudioControl sound => sound.control.loop,
            ActionParticleSystemControl => action.target.sceneObject.Below<ParticleSystem>(inactive: true) is null or { loop: true },
            _ => !Stored
                .All<FrameworkEventBase>(action)
                .SelectMany(static end => end.listeners)
                .Any(call => call.targetObject == action && call.methodName == nameof(ActionBase.Revert)),
        };
}
