/*
 * Keeps each component's lifecycle flags in line with its object's state and calls the hooks that
 * follow from a change. Refresh wakes, enables or disables components, and queues newly enabled
 * ones; First starts those and registers them for the physics, update and late update lists that
 * Run walks. Destroy only marks and queues, and DestructionPass later runs the destruction steps
 * and detaches the objects, while DestroyNow does both at once. The queues and the pool of spare
 * lists live in one State owned by the world.
 */
namespace Engine;

/// <summary>
/// Runs the lifecycle steps of components (creation, start, updates, destruction) in the order that <see cref="World.Tick"/> gives.
/// </summary>
static class Steps
{
    sealed class State
    {
        public readonly List<Component> first = [],
            physics = [],
            updates = [],
            lates = [];
        public readonly List<EngineObject> leaving = [];
        /// <summary>
        /// Emptied lists for reuse. Hooks can lead back into Refresh, so each call pops its own
        /// list and returns it cleared.
        /// </summary>
        public readonly Stack<List<Component>> spare = [];
    }

    static State Now => World.Own<State>();

    /// <summary>Runs one step; an exception is logged with its object and stops no other.</summary>
    internal static void Try(Component component, Action<Component> step)
    {
        try
        {
            step(component);
        }
        catch (Exception error)
        {
            Log.Error(error, component);
        }
    }

    // ---- waking and falling asleep ----

    /// <summary>Works out anew whether a thing and all below it are active, and tells their components.</summary>
    internal static void Refresh(SceneObject thing)
    {
        var above = thing.transform.parent?.sceneObject;
        bool active = thing.ActiveSelf && thing.scene is not null && (above is null || above.IsActive);
        bool parentLeaves = above is not null && above.IsLeaving;
        // When neither flag changes, nothing below can change either. Switching off a thing under
        // an inactive parent therefore ends here, with no hooks called.
        if (active == thing.IsActive && parentLeaves == thing.parentLeaves)
            return;

        var changed = Now.spare.TryPop(out var spare) ? spare : [];
        // The whole subtree gets its new flags before any hook runs, so a hook sees the final
        // state, and may add or remove components without disturbing the walk.
        Mark(thing, active, parentLeaves, changed);
        foreach (var component in changed)
            Refresh(component);
        changed.Clear();
        Now.spare.Push(changed);
    }

    static void Mark(SceneObject thing, bool active, bool parentLeaves, List<Component> changed)
    {
        thing.IsActive = active;
        thing.parentLeaves = parentLeaves;
        changed.AddRange(thing.components);
        foreach (var child in thing.transform.children)
            Mark(child.sceneObject, active && child.sceneObject.ActiveSelf, parentLeaves || thing.isDestroyed, changed);
    }

    internal static void Refresh(Component component)
    {
        if (component.routines > 0 && !component.sceneObject.IsActive)
            component.StopRoutines();
        // A leaving component gets no Disabled from here; RunDestroySteps calls it just before
        // Destroyed.
        if (component.IsLeaving)
            return;
        if (!component.created)
        {
            if (!component.sceneObject.IsActive)
                return;
            // Set before the hook, so that a refresh caused by Created itself doesn't create it
            // twice.
            component.created = true;
            if (component.kind.hearsStays)
                Space.Now.encounters.AddStayer(component);
            if (component.kind.hearsViews)
                World.Own<Views>().Add(component);
            Try(component, static c => c.Created());
        }

        // Read after Created, so that a change made there already counts.
        bool runs = component.IsRunning;
        if (runs == component.running)
            return;
        component.running = runs;
        if (!runs)
        {
            Try(component, static c => c.Disabled());
            return;
        }
        Try(component, static c => c.Enabled());
        // One that is enabled, disabled and enabled again before its start is queued twice; First
        // skips the second entry because started is set by then.
        if (!component.started)
            Now.first.Add(component);
    }

    // ---- the steps of a tick ----

    /// <summary>Runs first steps until no newly activated component is left; those of a held scene wait.</summary>
    internal static void First()
    {
        var now = Now;
        var waiting = now.spare.TryPop(out var spare) ? spare : [];
        // Started may activate more components, which land in the emptied queue and form the next
        // batch.
        while (now.first.Count > 0)
        {
            var batch = now.spare.TryPop(out spare) ? spare : [];
            batch.AddRange(now.first);
            now.first.Clear();
            if (batch.Count > 1)
                SortFromOutsideIn(batch);
            foreach (var component in batch)
            {
                // One that was disabled while queued is dropped here; enabling it again queues it
                // anew.
                if (component.started || !component.running || component.IsLeaving)
                    continue;
                if (component.scene is { isHeld: true })
                {
                    // Kept apart until the loop ends, since putting it straight back in the queue
                    // would keep the loop from ending.
                    waiting.Add(component);
                    continue;
                }
                component.started = true;
                Try(component, static c => c.Started());
                Register(now, component);
            }
            batch.Clear();
            now.spare.Push(batch);
        }
        now.first.AddRange(waiting);
        waiting.Clear();
        now.spare.Push(waiting);
    }

    static void SortFromOutsideIn(List<Component> batch)
    {
        var rank = World.Current.firstStepRank;
        // The sort is stable: components that run first lead, then rank decides, and equal ranks
        // keep the order in which they were enabled.
        var sorted = batch.OrderBy(c => c.kind.runsFirst ? 0 : 1).ThenBy(rank).ToList();
        batch.Clear();
        batch.AddRange(sorted);
    }

    /// <summary>
    /// Called once for each component, after its Started, even if that threw. Disabling doesn't
    /// take it off the lists; Run passes over it until it runs again.
    /// </summary>
    static void Register(State now, Component component)
    {
        var kind = component.kind;
        if (kind.hasPhysicsStep)
            Add(now.physics);
        if (kind.hasUpdate)
            Add(now.updates);
        if (kind.hasLateUpdate)
            Add(now.lates);

        void Add(List<Component> steps)
        {
            // Inserting at the front puts it ahead of all ordinary components, and also ahead of
            // those marked to run first that registered earlier.
            if (kind.runsFirst)
                steps.Insert(0, component);
            else
                steps.Add(component);
        }
    }

    internal static void Physics() => Run(Now.physics, static c => c.PhysicsStep());

    internal static void Update() => Run(Now.updates, static c => c.Update());

    internal static void LateUpdate() => Run(Now.lates, static c => c.LateUpdate());

    static void Run(List<Component> steps, Action<Component> step)
    {
        // Indexed, with the count read anew each time, because a step may add to the list while it
        // is walked.
        for (int i = 0; i < steps.Count; i++)
            if (steps[i] is { running: true } component && !component.IsLeaving)
                Try(component, step);
    }

    // ---- destroying ----

    internal static void Destroy(EngineObject it)
    {
        if (it.isDestroyed || it.IsGone)
            return;
        it.isDestroyed = true;
        Now.leaving.Add(it);
        // Refreshing the children spreads parentLeaves down, so everything below counts as leaving
        // at once, though its destruction steps come later.
        if (it is SceneObject thing)
            foreach (var child in thing.transform.children)
                Refresh(child.sceneObject);
    }

    internal static void DestroyNow(EngineObject it)
    {
        if (it.IsGone)
            return;
        Destroy(it);
        // Taken off the queue whether Destroy added it just now or it was already waiting, since
        // it is removed right here.
        Now.leaving.Remove(it);
        Remove(it);
        Forget();
    }

    /// <summary>Removes what was destroyed in this tick, and whatever its destruction steps destroy in turn.</summary>
    internal static void DestructionPass()
    {
        var leaving = Now.leaving;
        if (leaving.Count == 0)
            return;
        // Things destroyed by these steps are appended to the same list, and the growing count
        // lets this loop reach them too.
        for (int i = 0; i < leaving.Count; i++)
            Remove(leaving[i]);
        leaving.Clear();
        Forget();
    }

    static void Remove(EngineObject it)
    {
        // If a child and then its parent are destroyed in one tick, both are queued; when the
        // parent goes first, it marks the child as gone and the child's own turn ends here.
        if (it.IsGone)
            return;
        if (it is Component component)
        {
            RunDestroySteps(component);
            component.IsGone = true;
            component.sceneObject.components.Remove(component);
            return;
        }

        var top = (SceneObject)it;
        var all = top.Tree().ToList();
        // Destruction steps run for the whole tree before any of it is marked as gone, so they can
        // still reach the other parts. The array copy lets them change the component list.
        foreach (var thing in all)
        foreach (var part in thing.components.ToArray())
            RunDestroySteps(part);
        foreach (var thing in all)
        {
            thing.IsActive = false;
            thing.IsGone = true;
            foreach (var part in thing.components)
                part.IsGone = true;
        }
        top.transform.Leave();
    }

    /// <summary>
    /// Disabled comes before Destroyed, and only for a running component; one that was never
    /// created hears neither. Clearing both flags keeps a second call from repeating the hooks.
    /// </summary>
    static void RunDestroySteps(Component component)
    {
        Motion.Leave(component);
        if (component.running)
        {
            component.running = false;
            Try(component, static c => c.Disabled());
        }
        if (component.created)
            Try(component, static c => c.Destroyed());
        component.created = false;
    }

    /// <summary>
    /// Sweeps the step lists once after a removal or a whole pass, instead of searching them for
    /// each component.
    /// </summary>
    static void Forget()
    {
        var now = Now;
        now.first.RemoveAll(static c => c.IsGone);
        now.physics.RemoveAll(static c => c.IsGone);
        now.updates.RemoveAll(static c => c.IsGone);
        now.lates.RemoveAll(static c => c.IsGone);
    }
}
