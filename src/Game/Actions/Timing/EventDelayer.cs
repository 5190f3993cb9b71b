using System.Collections;

namespace Game;

/// <summary>Raises wired events after delays, each module by itself. The elapsed time is saved.</summary>
public sealed class EventDelayer : SaveableBehaviour<EventDelayer.State>
{
    public sealed class Module
    {
        /// <summary>Seconds; with a larger maximum any time between the two.</summary>
        public float minimumDelay,
            maximumDelay;
        public FrameworkEvent events = new();

        /// <summary>Its counter is running. When the author sets it, the counter starts with the room.</summary>
        public bool wasStarted;

        /// <summary>Ends <see cref="component"/> right after the events; with a transform its whole thing.</summary>
        public bool destroyOnTrigger;
        public Component component;

        /// <summary>Whether the room's save knows of it.</summary>
        public bool save = true;

        /// <summary>When false, start requests are ignored.</summary>
        public bool wasInitialized = true;

        /// <summary>The elapsed seconds as last measured, and the drawn delay.</summary>
        [NotStored]
        public float savedTime,
            savedDelay;

        [NotStored]
        public float startTime;
        internal Routine counter;

        public Module() { }

        /// <param name="description">For the reader of the call; it isn't kept.</param>
        public Module(string description) { }

        /// <summary>A module that destroys the transform's object when it fires.</summary>
        public Module(Transform transform, string description) => (destroyOnTrigger, component) = (true, transform);

        /// <param name="delay">0 to draw one from its own range.</param>
        /// <param name="passed">Seconds of it that are over already.</param>
        internal void SetToStartedState(float delay, float passed)
        {
            counter?.Stop();
            wasStarted = true;
            savedTime = passed;
            startTime = Time.Now - passed;
            savedDelay = delay > 0 ? delay : DrawDelay(minimumDelay, maximumDelay);
        }

        internal void Trigger()
        {
            counter = null;
            SetToStoppedState();
            events?.Invoke();
            if (!destroyOnTrigger || component == null)
                return;
            if (component is Transform whole)
                whole.sceneObject.Destroy();
            else
                component.Destroy();
        }

        internal void SaveTime()
        {
            if (wasStarted && counter is { Running: true })
                savedTime = Time.Now - startTime;
        }

        internal void SetToStoppedState()
        {
            counter?.Stop();
            counter = null;
            wasStarted = false;
            savedTime = startTime = savedDelay = 0;
        }
    }

    [Serializable]
    public sealed class State
    {
        public bool[] wasStarted = [];
        public float[] savedTime = [];
    }

    public Module[] modules;
    Draggable _draggable;
    bool hasStarted;

    // Not before the room is restored: what a save says holds over what the author chose.
    protected override void Started()
    {
        hasStarted = true;
        _draggable = sceneObject.Above<Draggable>();
        if (_draggable != null)
            _draggable.onDestroyed += StopAll;
        ResumeCounters();
    }

    protected override void Enabled()
    {
        if (hasStarted)
            ResumeCounters();
    }

    protected override void Destroyed()
    {
        if (_draggable != null)
            _draggable.onDestroyed -= StopAll;
    }

    void ResumeCounters()
    {
        foreach (var module in modules)
            if (module.wasStarted)
                Launch(module, module.savedDelay, module.savedTime);
    }

    void StopAll(Draggable draggable)
    {
        foreach (var module in modules)
            module.SetToStoppedState();
    }

    /// <summary>Starts a module's counter, or restarts it.</summary>
    public void StartDelay(int index) => StartDelayExtra(index, 0, 0);

    /// <summary>The same with a delay drawn from the given range.</summary>
    public void StartDelayExtra(int index, float minimumDelay, float maximumDelay)
    {
        if (index < 0 || index >= modules.Length || !modules[index].wasInitialized)
            return;
        StopDelay(index);
        if (sceneObject.IsActive)
            Launch(modules[index], DrawDelay(minimumDelay, maximumDelay));
    }

    public void StopDelay(int index)
    {
        if (index >= 0 && index < modules.Length)
            modules[index].SetToStoppedState();
    }

    /// <param name="delay">0 for the module's own.</param>
    void Launch(Module module, float delay, float passed = 0)
    {
        module.SetToStartedState(delay, passed);
        module.counter = StartRoutine(Count(module, module.savedDelay - passed));
    }

    /// <summary>A random value between the two; the minimum when the maximum isn't larger.</summary>
    internal static float DrawDelay(float minimum, float maximum) => new Between(minimum, Math.Max(minimum, maximum)).Any();

    static IEnumerator Count(Module module, float seconds)
    {
        yield return Wait.Seconds(seconds);
        module.Trigger();
    }

    protected override bool HasRecord => modules.Length > 0;

    protected override void Saving()
    {
        Array.Resize(ref state.wasStarted, modules.Length);
        Array.Resize(ref state.savedTime, modules.Length);
        for (int i = 0; i < modules.Length; i++)
            if (modules[i].save)
            {
                modules[i].SaveTime();
                (state.wasStarted[i], state.savedTime[i]) = (modules[i].wasStarted, modules[i].savedTime);
            }
    }

    /// <summary>Modules that the save doesn't know yet stay as they are.</summary>
    protected override void Loaded()
    {
        for (int i = 0; i < Math.Min(modules.Length, Math.Min(state.wasStarted.Length, state.savedTime.Length)); i++)
            if (modules[i].save)
            {
                modules[i].SetToStoppedState();
                (modules[i].wasStarted, modules[i].savedTime) = (state.wasStarted[i], state.savedTime[i]);
            }
        if (hasStarted && IsRunning)
            ResumeCounters();
    }
}
