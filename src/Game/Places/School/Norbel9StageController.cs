using System.Collections;

namespace Game;

/// <summary>One of the sets of a stage.</summary>
public sealed class Norbel9StageThemes
{
#pragma warning disable CS8981 // saves and wiring know it by this name
    public enum theme
#pragma warning restore CS8981
    {
        School = 0,
        Sports = 1,
        Music = 2,
        Fairy = 3,
    }

    public theme themeName;

    /// <summary>Carries all of the set that things are put on.</summary>
    public Transform saveTransform;
    public Socket[] sockets = [];

    /// <summary>Those of surfaces, among others.</summary>
    public Collider[] colliders = [];
    public ActionAudioControl acAudioControl;
}

/// <summary>
/// A stage whose rope changes the set behind the curtain. Whatever was brought there drops off first. A loudspeaker turns the set's music on and off.
/// </summary>
public sealed class Norbel9StageController : Component
{
    const float MusicVolume = 0.391f,
        SecondsToLeave = 0.01f;

    [Needed]
    public Clickable ropeClickable;

    /// <summary>Closes the curtain when it is executed, and opens it when it is reverted: then the sets change.</summary>
    [Needed]
    public ActionGameObjectAnimator curtainAnimator;

    /// <summary>Its parts are the painted walls, in the order of the themes.</summary>
    public GuidReference themesStaticGuid;

    [Needed]
    public Norbel9FootballGame footballGame;

    [Needed]
    public Clickable speakerClickable;
    public ActionParticleSystemControl[] speakerParticles = [];
    public bool _speakerIsOn = true;
    public Norbel9StageThemes[] themes = [];

    /// <summary>Things that belong to their set: they go and come with it.</summary>
    public KeyTag keyTagToIgnore;

    /// <summary>The current theme.</summary>
    public int counter;
    public bool firstStart = true;

    /// <summary>World heights of the set that is seen, and of all others.</summary>
    public float onStageYPosition,
        outsideYPosition;

    Transform _themesStaticTransform;

    Norbel9StageThemes Current => themes[counter];

    protected override void Started()
    {
        curtainAnimator.OnAnimationRevert += CurtainAnimatorRevert;
        speakerClickable.onPointerTap += SpeakerTap;
        ropeClickable.onPointerTap += RopeTap;
        _themesStaticTransform = themesStaticGuid.gameObject.transform;

        // Only the places of the sets are saved.
        float middle = (onStageYPosition + outsideYPosition) / 2;
        counter = Math.Max(0, Array.FindIndex(themes, theme => theme.saveTransform.Place.Y < middle == onStageYPosition < middle));
        for (int i = 0; i < themes.Length; i++)
            Place(i, isOnStage: i == counter);
        if (firstStart)
            ToggleMusic(Current, play: true);
        firstStart = false;
    }

    protected override void Destroyed()
    {
        if (curtainAnimator != null)
            curtainAnimator.OnAnimationRevert -= CurtainAnimatorRevert;
        if (speakerClickable != null)
            speakerClickable.onPointerTap -= SpeakerTap;
        if (ropeClickable != null)
            ropeClickable.onPointerTap -= RopeTap;
    }

    void Place(int theme, bool isOnStage)
    {
        float y = isOnStage ? onStageYPosition : outsideYPosition;
        foreach (var part in (ReadOnlySpan<Transform>)[themes[theme].saveTransform, _themesStaticTransform.Child(theme)])
            part.Place = part.Place with { Y = y };
    }

    // ---- the stage is cleared ----

    void RopeTap(UpInputData tap) => StartRoutine(YDiscardDraggables());

    IEnumerator YDiscardDraggables()
    {
        footballGame.EndGame();
        var stage = Current;
        foreach (var socket in stage.sockets)
            if (socket != null && socket.Count > 0)
            {
                socket.TryToRemoveAll(drop: true);
                socket.zone.zoneCollider.enabled = false;
            }
        yield return Wait.Seconds(SecondsToLeave);
        foreach (var collider in stage.colliders)
            if (collider.sceneObject.Has<PlacementCollider>())
            {
                collider.enabled = false;
                foreach (var thing in StandingOn(collider.transform))
                    Clear(thing);
            }
    }

    /// <summary>Solid surfaces carry things on parts of their own.</summary>
    static Draggable[] StandingOn(Transform surface) =>
        [
            .. surface
                .Children.Concat(
                    surface.Children.Where(part => part.sceneObject.Has<SubPlacementCollider>()).SelectMany(part => part.Children)
                )
                .Select(thing => thing.Get<Draggable>())
                .Where(thing => thing is not null),
        ];

    void Clear(Draggable thing)
    {
        if (thing.Get<DataHolderKeyTag>() is { } kind && kind.GetValue(0) == keyTagToIgnore)
        {
            foreach (var seat in thing.sceneObject.AllBelow<Socket>(inactive: true))
                if (seat.sceneObject.Below<CharacterController>() is not null)
                    seat.TryToRemoveAll(drop: true);
            return;
        }
        thing.draggableRigidbody2D.type = BodyType.Dynamic;
        thing.BeginFall();
    }

    // ---- behind the curtain ----

    void CurtainAnimatorRevert(object sender, int index, int length)
    {
        speakerClickable.clickableCollider.enabled = false;
        ToggleMusic(Current, play: false);
        Place(counter, isOnStage: false);
        foreach (var collider in Current.colliders)
            collider.enabled = true;
        foreach (var socket in Current.sockets)
            socket.zone.zoneCollider.enabled = true;

        counter = (counter + 1) % themes.Length;
        Place(counter, isOnStage: true);
        speakerClickable.clickableCollider.enabled = true;
        ToggleMusic(Current, play: true);
    }

    // ---- music ----

    void SpeakerTap(UpInputData tap) => ToggleMusic(Current, !_speakerIsOn);

    void ToggleMusic(Norbel9StageThemes theme, bool play)
    {
        var speaker = speakerClickable.Get<ActionGameObjectAnimator>();
        if (theme.themeName is Norbel9StageThemes.theme.Music)
            theme.acAudioControl.SetVolume(play ? MusicVolume : 0, 0); // it goes on meanwhile
        else if (play)
            theme.acAudioControl.Execute();
        else
            theme.acAudioControl.Revert();

        if (play)
            speaker.Execute();
        else
        {
            speaker.Display(0, 0);
            speaker.Pause();
        }
        foreach (var particles in speakerParticles)
            if (particles != null && play)
                particles.Execute();
            else if (particles != null)
                particles.Revert();
        _speakerIsOn = play;
    }
}
