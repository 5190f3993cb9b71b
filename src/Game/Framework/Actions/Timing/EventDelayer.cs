using System.Collections;

namespace Game;

/// <summary>Wired events that come some time after they are asked for, each for itself. A save in the meantime knows how long they have waited.</summary>
public sealed class EventDelayer : SaveableBehaviour
{
    public sealed class Module
    {
        /// <summary>Seconds; with a larger maximum any time between the two.</summary>
        public float minimumDelay,
            maximumDelay;
        public FrameworkEvent events;

        /// <summary>It was asked for and hasn't come. Set by its author, it is asked for when its thing wakes.</summary>
        public bool wasStarted;

        /// <summary>Ends <see cref="component"/> right after the events; with a transform its whole thing.</summary>
        public bool destroyOnTrigger;
        public Component component;

        /// <summary>Whether the room's save knows of it.</summary>
        public bool save = true;

        /// <summary>Off: it can't be asked for.</summary>
        public bool wasInitialized = true;

        /// <summary>Seconds that it had waited when that was last measured, and of how many.</summary>
        [NotStored]
        public float savedTime,
            savedDelay;

        [NotStored]
        public float startTime;
        internal Routine counter;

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
    State _state = new();
    Draggable _draggable;
    bool hasBegun;

    // Not before the room is restored: what a save says holds over what the author chose.
    protected override void Started()
    {
        hasBegun = true;
        _draggable = sceneObject.Above<Draggable>();
        if (_draggable != null)
            _draggable.onDestroyed += StopAll;
        GoOn();
    }

    protected override void Enabled()
    {
        if (hasBegun)
            GoOn();
    }

    protected override void Destroyed()
    {
        if (_draggable != null)
            _draggable.onDestroyed -= StopAll;
    }

    void GoOn()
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

    /// <summary>Asked for again, it waits anew.</summary>
    public void StartDelay(int index) => StartDelayExtra(index, 0, 0);

    /// <summary>With a delay of this one time.</summary>
    public void StartDelayExtra(int index, float minimumDelay, float maximumDelay)
    {
        if (index < 0 || index >= modules.Length || !modules[index].wasInitialized)
            return;
        StopDelay(index);
        if (sceneObject.IsActive)
            Launch(modules[index], AnyOf(minimumDelay, maximumDelay));
    }

    public void StopDelay(int index)
    {
        if (index >= 0 && index < modules.Length && modules[index].counter is { Running: true })
            modules[index].SetToStoppedState();
    }

    /// <param name="delay">0 for the module's own.</param>
    void Launch(Module module, float delay, float passed = 0)
    {
        module.counter?.Stop();
        module.wasStarted = true;
        module.savedTime = passed;
        module.startTime = Time.Now - passed;
        module.savedDelay = delay > 0 ? delay : AnyOf(module.minimumDelay, module.maximumDelay);
        module.counter = StartRoutine(Count(module, module.savedDelay - passed));
    }

    /// <summary>The first, unless the second is larger.</summary>
    internal static float AnyOf(float minimum, float maximum) => new Between(minimum, Math.Max(minimum, maximum)).Any();

    static IEnumerator Count(Module module, float seconds)
    {
        yield return Wait.Seconds(seconds);
        module.counter = null;
        module.SetToStoppedState();
        module.events?.Invoke();
        if (!module.destroyOnTrigger || module.component == null)
            yield break;
        if (module.component is Transform whole)
            whole.sceneObject.Destroy();
        else
            module.component.Destroy();
    }

    public override void Save(USerializer serializer, SerializerOutput output)
    {
        if (modules.Length == 0)
            return;
        Array.Resize(ref _state.wasStarted, modules.Length);
        Array.Resize(ref _state.savedTime, modules.Length);
        for (int i = 0; i < modules.Length; i++)
            if (modules[i].save)
            {
                modules[i].SaveTime();
                (_state.wasStarted[i], _state.savedTime[i]) = (modules[i].wasStarted, modules[i].savedTime);
            }
        serializer.Serialize(output, _state);
    }

    /// <summary>Modules that the save doesn't know yet stay as they are.</summary>
    public override void Load(USerializer serializer, SerializerInput input)
    {
        if (modules.Length == 0)
            return;
        base.Load(serializer, input);
        serializer.TryDeserialize(input, ref _state);
        for (int i = 0; i < Math.Min(modules.Length, Math.Min(_state.wasStarted.Length, _state.savedTime.Length)); i++)
            if (modules[i].save)
            {
                modules[i].SetToStoppedState();
                (modules[i].wasStarted, modules[i].savedTime) = (_state.wasStarted[i], _state.savedTime[i]);
            }
        if (hasBegun && IsRunning)
            GoOn();
    }
}
