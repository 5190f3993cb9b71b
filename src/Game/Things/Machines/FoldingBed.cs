using System.Collections;

namespace Game;

/// <summary>A wall bed: a tap folds it up into a cabinet with shelves, and whoever slept in it tumbles out; another unfolds it.</summary>
public sealed class FoldingBed : Component
{
    /// <summary>Out of sight, with all that stands on them.</summary>
    const float ShelvesAway = 10;

    /// <summary>Seconds for which the half-open bed is seen.</summary>
    public float frameTime = 0.1f;

    /// <summary>Where the shelves are while it is a cabinet.</summary>
    public Vector2 moveShelvesHere;

    /// <summary>Where its touch area lies as a bed, and as a cabinet.</summary>
    public Vector2 bedCollOffset,
        shelfCollOffset;

    [Needed]
    public Clickable mainClickable;

    [Needed]
    public BoxCollider mainCollider;

    [Needed]
    public SpriteRenderer mainSpriteRenderer;

    /// <summary>Cabinet, half-open, bed.</summary>
    public Sprite[] stateSprites;

    /// <summary>All their animators begin anew when it becomes a bed.</summary>
    [Needed]
    public SceneObject doors;

    public SceneObject[] topLights,
        blankets;
    public Socket[] sleepSockets,
        pillowSockets;

    [Needed]
    public SceneObject shelfSockets;

    /// <summary>What the next tap does.</summary>
    public bool changeToBed;

    protected override void Started() => mainClickable.onPointerDown += Change;

    protected override void Destroyed()
    {
        if (mainClickable != null)
            mainClickable.onPointerDown -= Change;
    }

    void Change(DownInputData touch)
    {
        if (mainCollider.enabled) // two fingers may come in one tick
            StartRoutine(changeToBed ? Unfold() : FoldUp());
    }

    IEnumerator Unfold()
    {
        mainCollider.enabled = false;
        mainCollider.offset = bedCollOffset;
        Show(topLights, true);
        foreach (var animator in doors.All<ActionSpriteAnimator>())
            animator.ResetAnimation(updateVisualState: true);
        shelfSockets.transform.localPosition = new(shelfSockets.transform.localPosition.X, ShelvesAway, 0);
        doors.SetActive(false);
        mainSpriteRenderer.sprite = stateSprites[1];
        yield return Wait.Seconds(frameTime);

        Show(pillowSockets, true);
        Show(sleepSockets, true);
        Show(blankets, false);
        mainSpriteRenderer.sprite = stateSprites[2];
        foreach (var animator in doors.All<ActionGameObjectAnimator>())
            animator.ResetAnimation(updateVisualState: true);
        yield return Wait.Seconds(frameTime);

        mainCollider.enabled = true;
        changeToBed = false;
    }

    IEnumerator FoldUp()
    {
        mainCollider.enabled = false;
        Show(pillowSockets, false);
        Show(blankets, false);
        Show(sleepSockets, false);
        mainSpriteRenderer.sprite = stateSprites[1];
        yield return Wait.Seconds(frameTime);

        mainCollider.offset = shelfCollOffset;
        Show(topLights, false);
        shelfSockets.transform.localPosition = new(moveShelvesHere, 0);
        doors.SetActive(true);
        foreach (var bed in sleepSockets)
            TumbleOut(bed);
        mainSpriteRenderer.sprite = stateSprites[0];
        yield return Wait.Seconds(frameTime);

        mainCollider.enabled = true;
        changeToBed = true;
    }

    static void TumbleOut(Socket bed)
    {
        for (int i = bed.Count - 1; i >= 0; i--)
        {
            var sleeper = bed.ElementAt(i);
            sleeper.Get<Body>().simulated = true;
            bed.TryToRemove(sleeper, drop: true, supressWarnings: false);
        }
    }

    static void Show(SceneObject[] parts, bool isShown)
    {
        foreach (var part in parts)
            part.SetActive(isShown);
    }

    static void Show(Socket[] places, bool isShown)
    {
        foreach (var place in places)
            place.sceneObject.SetActive(isShown);
    }
}
