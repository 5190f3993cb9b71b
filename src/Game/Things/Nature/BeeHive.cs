/*
 * Runs one outing of the swarm per tap. Tapped picks the nearest character and starts the flight
 * to its face; then either the flight arrives and HandleComplete tints the face, or the character
 * is dragged first and the bees turn back. Both ways, and the tap that finds nobody, lead to
 * ResetHive, which makes the hive tappable again. characterController holds the target only while
 * the bees are on their way to it, and its drag event is subscribed for just as long.
 */
namespace Game;

/// <summary>Tapped, it sends its bees to the nearest face, which takes their colour. Whoever is carried away in time gets off with the fright.</summary>
public sealed class BeeHive : Component
{
    const float UnitsPerSecond = 1.5f,
        Bewilderment = 1.5f,
        TintSeconds = 0.5f;

    /// <summary>The swarm.</summary>
    [Needed]
    public Transform beeTransform;

    /// <summary>Of a stung face.</summary>
    public Color color = Color.White;

    [Needed]
    public ParticleSystemEntity beeParticleSystem,
        questionbeeParticleSystem;
    public AudioClip beesSound;

    Clickable clickable;
    CharacterController characterController;
    AudioController beesAudioController;
    Collider clickCollider;

    protected override void Started()
    {
        clickable = sceneObject.Below<Clickable>();
        clickable.onPointerTap += Tapped;
        beesAudioController = this.AllocateHere(beesSound);
        clickCollider = sceneObject.Below<Collider>();
    }

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerTap -= Tapped;
        ForgetCharacter();
    }

    void Tapped(UpInputData tap)
    {
        characterController = Nearest();
        beeParticleSystem.Play();
        beesAudioController.OrNull()?.Play();
        // Off until ResetHive, so that a second tap can't start another flight while this one
        // runs.
        clickCollider.enabled = false;
        if (characterController == null)
        {
            questionbeeParticleSystem.Play();
            // Nobody to fly to: the particles get one second before ResetHive clears them and
            // allows the next tap.
            CallLater(nameof(ResetHive), 1);
            beesAudioController.OrNull()?.Stop();
            return;
        }
        Fly(characterController.socketData.face.transform.Place).Do(HandleComplete);
        characterController.Get<Draggable>().onPointerMoved += BeeHive_onPointerMoved;
    }

    /// <summary>Whoever hangs in the air has no place in the room yet.</summary>
    CharacterController Nearest()
    {
        var (nearest, least) = ((CharacterController)null, float.MaxValue);
        var room = ManagerRunner.Find<RoomManager>()?.CurrentRoom;
        // Strictly nearer wins, so of two at the same distance the first one found stays; when
        // nobody has a parent, the result is null.
        foreach (var one in (room == null ? scene : room.SaveScene).All<CharacterController>())
            if (one.transform.parent != null && Vector2.Distance(one.transform.Place, transform.Place) is var distance && distance < least)
                (nearest, least) = (one, distance);
        return nearest;
    }

    Tween Fly(Vector2 to) => beeTransform.MoveToWorld(to, ease: Ease.Linear).AtSpeed(UnitsPerSecond);

    void ForgetCharacter()
    {
        if (characterController != null)
            characterController.Get<Draggable>().onPointerMoved -= BeeHive_onPointerMoved;
        characterController = null;
    }

    void BeeHive_onPointerMoved(DragInputData drag)
    {
        questionbeeParticleSystem.Play();
        beeTransform.StopTweens();
        Fly(transform.Place).After(Bewilderment).Do(ResetHive);
        // Unsubscribes too, so only the first move of a drag frightens the bees; later ones would
        // start the wait again.
        ForgetCharacter();
    }

    void HandleComplete()
    {
        // Taken before ForgetCharacter empties the field; from then on dragging the character no
        // longer turns the bees back.
        var face = characterController.OrNull()?.sceneObject.Below<CharacterFace>();
        ForgetCharacter();
        if (
            face?.Get<SpriteRenderer>() is { } picture
            && picture.sceneObject.Above<FlatLightReceiver>() is { } light
            && IsOther(picture.ownColor)
        )
            light.CallFadeOriginalColor(picture, color, TintSeconds);
        CallLater(nameof(ColorChangedCompleted), TintSeconds); // also when that face is taken away meanwhile
    }

    /// <summary>Whether no channel is that of a stung face.</summary>
    bool IsOther(Color now) =>
        (int)(now.R * 255) != (int)(color.R * 255)
        && (int)(now.G * 255) != (int)(color.G * 255)
        && (int)(now.B * 255) != (int)(color.B * 255);

    void ColorChangedCompleted() => Fly(transform.Place).Do(ResetHive);

    public void ResetHive()
    {
        beeParticleSystem.StopAndClear();
        beesAudioController.OrNull()?.Stop();
        questionbeeParticleSystem.Stop();
        clickCollider.enabled = true;
    }
}
