namespace Game;

/// <summary>
/// A lever sends the couch before a picture into it, small and far away, and fetches it again. People sit on it in front; while it is at the back
/// they stand on a spot instead. It comes back as another couch.
/// </summary>
public sealed class Norbel9ArtScenesLever : Component
{
    /// <summary>Has a sprite renderer.</summary>
    [Needed]
    public Transform couchTransform;

    /// <summary>The looks of the couch, in turn.</summary>
    public Sprite[] spritesForCouches = [];

    /// <summary>On the way to and fro, and at the back.</summary>
    public Vector2 centerPlaceToGo,
        backPlaceToGo;
    public int sittingSocketsNumber = 2;

    /// <summary>The first parts of the one are the seats; the other is the standing spot.</summary>
    public GuidReference sittingSocketReferenceParent,
        standingSocketReference;

    /// <summary>Seconds for half the way.</summary>
    public float animationDuration = 0.5f;

    /// <summary>The couch's at the back.</summary>
    public float sizeToSclaleCoach = 0.85f;
    public int backwordsSortingOrder = -100;

    /// <summary>Has the action that shows how the lever stands.</summary>
    public Clickable leverClickable;
    public ActionBase backgroundAnimation;
    public ActionAudioControl slidingSound,
        leverSwitchSound;

    /// <summary>The next pull sends the couch to the back.</summary>
    bool _isGoingBack = true;
    int _couchSpriteIndex,
        _originalSortingOrder;
    Vector3 _couchOriginalPosition,
        _couchOriginalScale;
    Tween _couchTweener;
    SpriteRenderer couch;

    protected override void Started()
    {
        if (leverClickable != null)
            leverClickable.onPointerTap += LeverClickable_onPointerTap;
        couch = couchTransform.Get<SpriteRenderer>();
        (_couchOriginalPosition, _couchOriginalScale) = (couchTransform.localPosition, couchTransform.localScale);
        _originalSortingOrder = couch.order;
    }

    protected override void Destroyed() => leverClickable.OrNull()?.onPointerTap -= LeverClickable_onPointerTap;

    void LeverClickable_onPointerTap(UpInputData tap)
    {
        leverClickable.Get<ActionBase>().ExecuteRevert();
        leverSwitchSound.OrNull()?.Execute();
        StartFirstMovement();
    }

    void StartFirstMovement()
    {
        if (_couchTweener.Running)
            _isGoingBack = !_isGoingBack; // it turns round before it got half-way
        couchTransform.StopTweens();
        _couchTweener = couchTransform.MoveTo(new Vector3(centerPlaceToGo, 0), animationDuration);
        if (_isGoingBack)
        {
            _couchTweener = couchTransform.ScaleTo(sizeToSclaleCoach, animationDuration);
            DiscardObjectsFromSittingSockets();
        }
        _couchTweener.Do(MoveCouchFrontOrBack);
        slidingSound.OrNull()?.Execute();
    }

    void MoveCouchFrontOrBack()
    {
        _couchTweener = default;
        if (_isGoingBack)
        {
            couch.order = backwordsSortingOrder;
            couchTransform.MoveTo(new Vector3(backPlaceToGo, _couchOriginalPosition.Z), animationDuration).Do(ChangeCouchSprite);
        }
        else
        {
            couchTransform.MoveTo(_couchOriginalPosition, animationDuration);
            couchTransform.ScaleTo(_couchOriginalScale, animationDuration);
            couch.order = _originalSortingOrder;
            backgroundAnimation.OrNull()?.Execute();
            DiscardObjectsFromStandingSocket();
        }
        _isGoingBack = !_isGoingBack;
        slidingSound.OrNull()?.Execute();
    }

    void ChangeCouchSprite()
    {
        _couchSpriteIndex = (_couchSpriteIndex + 1) % spritesForCouches.Length;
        couch.sprite = spritesForCouches[_couchSpriteIndex];
    }

    // ---- whoever is there ----

    void DiscardObjectsFromSittingSockets()
    {
        SwitchSeats(false);
        if (standingSocketReference.gameObject.OrNull()?.Get<Socket>() is { } spot)
            Switch(spot, true);
    }

    void DiscardObjectsFromStandingSocket()
    {
        if (standingSocketReference.gameObject.OrNull()?.Get<Socket>() is { } spot)
            Switch(spot, false);
        SwitchSeats(true);
    }

    void SwitchSeats(bool areOpen)
    {
        if (sittingSocketReferenceParent.gameObject.OrNull() is not { } seats)
            return;
        for (int i = 0; i < sittingSocketsNumber && i < seats.transform.childCount; i++)
            if (seats.transform.Child(i).Get<Socket>() is { } seat)
                Switch(seat, areOpen);
    }

    /// <summary>Who is there drops off when a place is closed.</summary>
    static void Switch(Socket place, bool isOpen)
    {
        if (!isOpen)
            place.TryToRemoveAll(drop: true);
        place.zone.zoneCollider.enabled = isOpen;
    }
}
