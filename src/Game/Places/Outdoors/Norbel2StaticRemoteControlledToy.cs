namespace Game;

/// <summary>A toy that stays in its own part of the room. A tap brings its remote, another one puts it away.</summary>
public sealed class Norbel2StaticRemoteControlledToy : Component
{
    const float Volume = 0.6f;

    /// <summary>Of the way to a point this far ahead, it goes this part in each tick.</summary>
    public float speed = 0.25f;

    /// <summary>What is tapped; the one on the same object when there is none.</summary>
    public Clickable clickable;

    /// <summary>Where it may drive.</summary>
    [Needed]
    public Collider limitCollider;

    [NotStored]
    public bool isPlaying;
    public AudioClip movingSound;
    public ParticleSystemEntity psEntity;

    Norbel2StaticRemoteController controller;
    RoomManager roomManager;
    SortingGroup sortingGroup;
    AudioController ac;

    protected override void Started()
    {
        if (movingSound != null && SoundManager.GetSoundManager() is { } sounds)
        {
            ac = sounds.Allocate(movingSound, lockController: false, is3D: true, transform);
            (ac.Loop, ac.Volume) = (true, Volume);
        }
        if (clickable == null)
            clickable = Get<Clickable>();
        clickable.onPointerTap += Clickable_onPointerTap;
        controller = sceneObject.Below<Norbel2StaticRemoteController>(inactive: true);
        controller.toy = this;
        roomManager = ManagerRunner.Find<RoomManager>();
        sortingGroup = Get<SortingGroup>();
        UpdateOrder();
    }

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerTap -= Clickable_onPointerTap;
        // A room that is reset without having been saved may leave it before the camera.
        if (controller != null && !controller.transform.IsBelow(transform))
            controller.sceneObject.Destroy();
    }

    void UpdateOrder() => sortingGroup.order = SortingGroupExtensions.GetOrderByY(clickable.clickableCollider.Bounds.Bottom);

    void Clickable_onPointerTap(UpInputData tap)
    {
        if (isPlaying)
        {
            isPlaying = false;
            controller.Toggle(false);
            return;
        }
        isPlaying = true;
        controller.Init();
        controller.Toggle(true);
    }

    public void MoveToy(Vector2 direction)
    {
        ToggleSound(true);
        if (direction.X != 0)
            transform.localScale = new(direction.X, 1, 1);
        var next = transform.Place + direction * speed * speed;
        if (!limitCollider.Contains(next))
            return;
        transform.Position = new(next, 0);
        roomManager.OrNull()?.GameCameraController.MoveCamera(next.X);
        UpdateOrder();
    }

    public void ToggleSound(bool play)
    {
        if (!play)
        {
            psEntity.OrNull()?.Stop();
            ac.OrNull()?.Stop();
        }
        else if (ac.OrNull() is not { IsPlaying: true })
        {
            psEntity.OrNull()?.Play();
            ac.OrNull()?.Play();
        }
    }
}
