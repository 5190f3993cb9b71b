using System.Collections;

namespace Game;

/// <summary>
/// The picture of one person in the drawer. Dragged sideways it scrolls the row, dragged upwards it gives the person to the finger.
/// Its first button marks favourites; the first two children of that are the mark when it is on and when it is off.
/// </summary>
public sealed class MenuCharacterElement : Component, IDragTarget
{
    /// <summary>Seconds that picture and mark fade.</summary>
    public const float duration = 0.3f;

    /// <summary>Units of the canvas between two pictures.</summary>
    public const float spacing = 10;

    /// <summary>Pixels that a finger goes up to pull the person out.</summary>
    public const float drag_delta = 100;

    const float FlightSeconds = 0.5f;

    [Needed]
    public RawImage captureRawImage;
    public bool favourite;

    ScrollView scrollView;
    Image favOnImage,
        favOffImage;

    /// <summary>While the person stands for the picture.</summary>
    CharacterSnapshot snapshot;
    bool isDragged;
    Vector2 dragPoint;

    public event Action<MenuCharacterElement, int> OnFavouriteSet;
    public event Action<MenuCharacterElement> OnElementRemoved;

    public CharacterController character { get; private set; }
    public DraggableSocketHandler handler { get; private set; }

    /// <summary>Who had the person with them when they were pulled out; null when nobody had.</summary>
    public Shareable carrier { get; private set; }
    public int menuIndex { get; private set; }

    /// <summary>The picture is there, and the person can be pulled out.</summary>
    public bool selectable { get; private set; }

    public void Init(CharacterController character, int menuIndex, Sprite favOnSprite, Sprite favOffSprite)
    {
        (this.character, this.menuIndex) = (character, menuIndex);
        handler = character.Get<DraggableSocketHandler>();
        sceneObject.SetActive(false);
        transform.localScale = Vector3.One;
        scrollView = sceneObject.Above<ScrollView>();
        if (sceneObject.Below<Button>(inactive: true) is not { } button)
            return;
        button.tapped += ToggleFavourite;
        favOnImage = button.transform.Child(0).Get<Image>();
        favOffImage = button.transform.Child(1).Get<Image>();
        (favOnImage.sprite, favOffImage.sprite) = (favOnSprite, favOffSprite);
    }

    // ---- the picture ----

    /// <param name="scale">Units of the canvas for one of the world.</param>
    /// <param name="index">Its place in the row.</param>
    public void Show(float scale, int index, bool addedByDrop)
    {
        StopRoutines();
        ReturnCharacter();
        captureRawImage.StopTweens();
        captureRawImage.Fade(0);
        SetFavouriteButton(0, forceBothOff: true);
        sceneObject.SetActive(true);
        StartRoutine(ShowRoutine(scale, index, addedByDrop));
    }

    IEnumerator ShowRoutine(float scale, int index, bool addedByDrop)
    {
        if (addedByDrop)
            yield return Next.Tick;
        // A save may want the person back in between; then they pose again.
        while (snapshot is null)
        {
            if (character == null)
                yield break;
            snapshot = new(character);
            yield return Next.Tick;
        }
        if (character == null)
            yield break;

        var (picture, size) = snapshot.CaptureCharacter(scale);
        ReturnCharacter();
        captureRawImage.texture?.Dispose();
        captureRawImage.texture = picture;
        captureRawImage.Get<Area>().Size = size;
        captureRawImage.FadeTo(1, duration);
        selectable = true;
        SetFavouriteButton(0, forceBothOff: false);
        transform.siblingIndex = index;
        Get<LayoutElement>().preferredWidth = size.X + spacing;
        if (addedByDrop)
            MenuCharacter.Park(character);
    }

    /// <summary>Whoever stands for the picture just now goes back to where they were.</summary>
    internal void ReturnCharacter()
    {
        snapshot?.PutBack();
        snapshot = null;
    }

    /// <param name="animate">It leaves the row for good.</param>
    public void Hide(bool animate)
    {
        sceneObject.SetActive(false);
        if (!animate)
            return;
        Get<LayoutElement>().preferredWidth = 0;
        sceneObject.Destroy();
    }

    protected override void Disabled()
    {
        selectable = false;
        StopRoutines();
        ReturnCharacter();
        captureRawImage.texture?.Dispose();
        captureRawImage.texture = null;
    }

    // ---- the favourite mark ----

    public void ToggleFavourite() => SetFavorite(!favourite, -1, dispatchEvent: true);

    public void SetFavorite(bool fav, int index, bool dispatchEvent)
    {
        favourite = fav;
        SetFavouriteButton(duration, forceBothOff: false);
        if (dispatchEvent)
            OnFavouriteSet.Raise(this, index);
    }

    void SetFavouriteButton(float seconds, bool forceBothOff)
    {
        Fade(favOnImage, favourite && !forceBothOff);
        Fade(favOffImage, !favourite && !forceBothOff);

        void Fade(Image mark, bool isSeen)
        {
            if (mark == null)
                return;
            mark.StopTweens(finish: true);
            mark.FadeTo(isSeen ? 1 : 0, seconds);
        }
    }

    // ---- fingers ----

    public void DragMayBegin(FingerDrag drag) => scrollView.DragMayBegin(drag);

    public void DragBegan(FingerDrag drag)
    {
        scrollView.DragBegan(drag);
        (isDragged, dragPoint) = (selectable, drag.ScreenPlace);
    }

    public void Dragged(FingerDrag drag)
    {
        scrollView.Dragged(drag);
        if (isDragged && drag.ScreenPlace.Y - dragPoint.Y > drag_delta)
            Select(drag);
    }

    public void DragEnded(FingerDrag drag)
    {
        scrollView.DragEnded(drag);
        isDragged = false;
    }

    /// <summary>Gives the person to this finger.</summary>
    public void Select(FingerDrag drag)
    {
        if (!selectable || character == null)
            return;
        DragEnded(drag); // it won't be there when the finger is lifted

        var place = Camera.Main.ToWorld(drag.ScreenPlace);
        var draggable = character.Get<Draggable>();
        carrier = MenuCharacter.CarrierOf(character);
        character.transform.SetParent(null);
        character.transform.Position = new(place, 0);
        ManagerRunner.Find<InputManager>().AddExplicitInput(draggable, place, drag.Id, 0);
        draggable.skipNextTap = true;
        handler.DiscardFromCurrentSocket(drop: true);
        character.ChangeBodyState(CharacterState.Standing);
        FlyToFinger(draggable.Look.transform, transform.Place, handler);

        Hide(animate: true);
        OnElementRemoved.Raise(this);
        // At once: the drawer is below the floor, which would push them up, off the finger.
        draggable.PointerDrag(place, drag.Id, 0, Vector2.UnitY);
    }

    /// <summary>Only the body flies; whatever takes the person meanwhile gets all of them.</summary>
    static void FlyToFinger(Transform body, Vector2 from, DraggableSocketHandler handler)
    {
        body.Place = from;
        var flight = body.MoveTo(Vector2.Zero, FlightSeconds);
        Action<Socket> arrive = _ => flight.Finish();
        handler.onReceivingBySocket += arrive;
        flight.Finally(() => handler.onReceivingBySocket -= arrive);
    }
}
