namespace Game;

/// <summary>Turns an item's sprites towards a socket that it only hovers over, with a sound and particles.</summary>
public class DraggableLookAt : Component
{
    /// <summary>What turns; the first child when not set.</summary>
    public Transform sprites;
    public AudioClip sound;
    public ParticleSystemEntity particleEntity;
    public float clampMinDegrees = -90,
        clampMaxDegrees = 90;
    public float animateSpeed = 12;

    protected DraggableSocketHandler draggableSocketHandler;
    protected ModuleDraggableLookAt lookAtModule;
    AudioController _audioController;
    readonly ActionModuleParticleSystemControl _particleSystemController = new();

    protected override void Started()
    {
        var handler = Get<DraggableSocketHandler>();
        if (sprites == null && transform.childCount > 0)
            sprites = transform.Child(0);
        var missing =
            !sceneObject.Has<Draggable>() ? " could not find a draggable component on "
            : handler == null ? " could not find a draggable socket handler component on "
            : sprites == null ? " could not find Sprites GO on "
            : null;
        if (missing is not null)
        {
            Debug.LogWarning($"{GetType()}{missing}{sceneObject.name}", this);
            return;
        }
        draggableSocketHandler = handler;
        if (sound != null)
            _audioController = SoundManager.GetSoundManager().Allocate(sound, lockController: false, is3D: true, transform);
        lookAtModule = new(animateSpeed);
        ToggleEvents(true);
    }

    protected override void Destroyed() => ToggleEvents(false);

    protected virtual void ToggleEvents(bool add)
    {
        if (draggableSocketHandler == null)
            return;
        draggableSocketHandler.onOverSocketDrag -= DraggableSocketHandler_OnOverSocketDrag;
        draggableSocketHandler.onOverSocketExit -= Draggable_OnOverSocketExit;
        if (!add)
            return;
        draggableSocketHandler.onOverSocketDrag += DraggableSocketHandler_OnOverSocketDrag;
        draggableSocketHandler.onOverSocketExit += Draggable_OnOverSocketExit;
    }

    protected virtual void DraggableSocketHandler_OnOverSocketDrag(SocketBase socket, ZoneEventData zone, DraggableEventData by)
    {
        if (OnlyHovers(socket))
            ExecuteModules(socket);
    }

    protected virtual void Draggable_OnOverSocketExit(SocketBase socket, ZoneEventData zone, DraggableEventData by)
    {
        if (OnlyHovers(socket))
            StopModules();
    }

    bool OnlyHovers(SocketBase socket) => draggableSocketHandler.HasTag(socket.tags) is { hoverOnly: true };

    public void ExecuteModules(Component lookAt)
    {
        PlaySound();
        StartParticles();
        lookAtModule.LookAt(lookAt, sprites, new(clampMinDegrees, clampMaxDegrees));
    }

    public void StopModules()
    {
        StopSound();
        StopParticles();
        lookAtModule.StopLookAt();
    }

    public void PlaySound()
    {
        if (_audioController != null && !_audioController.IsPlaying)
            _audioController.Play();
    }

    public void StopSound()
    {
        if (_audioController != null && _audioController.IsPlaying)
            _audioController.Stop();
    }

    public void StartParticles()
    {
        if (particleEntity != null && !particleEntity.IsPlaying)
            _particleSystemController.Execute(particleEntity.transform, 0, 0);
    }

    public void StopParticles()
    {
        if (particleEntity != null && particleEntity.IsPlaying)
            _particleSystemController.Revert(particleEntity.transform, 0, 0);
    }
}
