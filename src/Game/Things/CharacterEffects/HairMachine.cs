namespace Game;

/// <summary>A haircut of the <see cref="HairMachine"/>.</summary>
public sealed class HairItem
{
    /// <summary>On its dummy head.</summary>
    public CharacterHair characterHair;

    /// <summary>Where it sat on the head that it was copied from.</summary>
    public Vector2 hairLocalPos;
}

/// <summary>
/// A hood that gives whoever sits below it the haircut that its panel shows. There are other haircuts for babies, and it learns each new one that it sees.
/// </summary>
public sealed class HairMachine : Component
{
    const float HoodSeconds = 0.5f;

    /// <summary>The hood; it comes down to the face of who sits there.</summary>
    public Transform hairChanger;

    /// <summary>So far above the face it stops.</summary>
    public float offsetFromFace = 0.25f;
    public Socket sittingSocket;
    public Clickable okClickable;

    /// <summary>The panels: rows of dummy heads.</summary>
    [Needed]
    public Scrollable adultScrollable,
        babyScrollable;
    public ActionBaseAnimator idleAnimator,
        workingAnimator;

    /// <summary>The bare heads on which it shows what it has learnt.</summary>
    [Needed]
    public SceneObject adultHead,
        babyHead;

    /// <summary>Shows while nobody sits there.</summary>
    public SceneObject logo;

    /// <summary>One for each dummy head, in the same order.</summary>
    public List<HairItem> hairs = [],
        babyHairs = [];

    /// <summary>The panel can be touched only while somebody sits there and it isn't working.</summary>
    public CircleCollider[] colliders = [];
    public bool babyScrollableIsOn;

    /// <summary>Of a panel that is hidden, and of the one that shows.</summary>
    public int defaultSortingOrder = -7,
        showingSortingOrder = -2;

    /// <summary>New hair takes the colour of the old.</summary>
    public bool keepCharacterHairColor;
    public float hairChangerYPos;

    SortingGroup adultScrollableSg,
        babyScrollableSg;

    Scrollable ShownPanel => babyScrollableIsOn ? babyScrollable : adultScrollable;
    List<HairItem> ShownHairs => babyScrollableIsOn ? babyHairs : hairs;

    protected override void Created()
    {
        if (hairChangerYPos == 0 && hairChanger != null)
            hairChangerYPos = hairChanger.Place.Y;
    }

    protected override void Started()
    {
        (adultScrollableSg, babyScrollableSg) = (adultScrollable.Get<SortingGroup>(), babyScrollable.Get<SortingGroup>());
        idleAnimator.OrNull()?.Execute();
        if (sittingSocket != null)
        {
            sittingSocket.onReceivedHandlerBase += Received;
            sittingSocket.onRemovedHandlerBase += Removed;
        }
        if (okClickable != null)
            okClickable.onPointerTap += OkTapped;
        Touchable(false);
        Show(null);
        SitDown(sceneObject.Below<CharacterController>());
    }

    protected override void Destroyed()
    {
        if (sittingSocket != null)
        {
            sittingSocket.onReceivedHandlerBase -= Received;
            sittingSocket.onRemovedHandlerBase -= Removed;
        }
        if (okClickable != null)
            okClickable.onPointerTap -= OkTapped;
        StopListening();
    }

    // ---- the chair ----

    void Received(SocketBase chair, SocketHandlerBase arrived) => SitDown(chair.sceneObject.Below<CharacterController>());

    void SitDown(CharacterController character)
    {
        if (character == null)
            return;
        Touchable(true);
        Show(character);
        if (character.sceneObject.Below<CharacterHair>() is { } hair && IsNew(hair))
            Learn(hair, character);
        if (hairChanger != null)
            MoveHood(character.socketData.face.transform.Place.Y + offsetFromFace);
    }

    void Removed(SocketBase chair, SocketHandlerBase left)
    {
        Touchable(false);
        if (hairChanger != null)
            MoveHood(hairChangerYPos);
        Show(null);
    }

    void MoveHood(float y)
    {
        hairChanger.StopTweens();
        hairChanger.MoveToY(hairChanger.localPosition.Y + y - hairChanger.Place.Y, HoodSeconds);
    }

    /// <summary>The panel for that person; the logo for nobody.</summary>
    void Show(CharacterController character)
    {
        babyScrollableIsOn = character != null && character.age == CharacterAge.Baby;
        logo.OrNull()?.SetActive(character == null);
        Order(adultScrollableSg, character != null && !babyScrollableIsOn);
        Order(babyScrollableSg, babyScrollableIsOn);

        void Order(SortingGroup panel, bool shows)
        {
            if (panel != null)
                panel.order = shows ? showingSortingOrder : defaultSortingOrder;
        }
    }

    void Touchable(bool isTouchable)
    {
        foreach (var collider in colliders)
            collider.enabled = isTouchable;
    }

    // ---- the catalogue ----

    // A hat may hide how it looks now.
    bool IsNew(CharacterHair hair) => !ShownHairs.Exists(known => known.characterHair.normalSprite == hair.normalSprite);

    void Learn(CharacterHair hair, CharacterController character)
    {
        bool isBaby = character.age == CharacterAge.Baby;
        var place = hair.transform.localPosition;
        var head = (isBaby ? babyHead : adultHead).Copy((isBaby ? babyScrollable : adultScrollable).transform);
        var copy = hair.sceneObject.Copy(head.transform);
        copy.dontSave = true; // it is forgotten when the room closes
        var learnt = copy.Get<CharacterHair>();
        learnt.SetSafeHairAndFacial(false);
        foreach (var underWig in copy.AllBelow<HidingGroup>(inactive: true))
        {
            underWig.members.Clear();
            underWig.Refresh();
        }
        copy.Add(new FlatLightReceiver());
        ShownHairs.Add(new() { characterHair = learnt, hairLocalPos = new(place.X, place.Y) });
        copy.transform.localPosition = place;
        adultScrollable.Init();
        babyScrollable.Init();
    }

    // ---- a haircut ----

    void OkTapped(UpInputData tap)
    {
        idleAnimator.OrNull()?.Pause();
        Touchable(false);
        if (workingAnimator == null)
            return;
        StopListening();
        workingAnimator.OnAnimationEnd += WorkDone;
        workingAnimator.Execute();
    }

    void StopListening()
    {
        if (workingAnimator != null)
            workingAnimator.OnAnimationEnd -= WorkDone;
    }

    void WorkDone(object animator, int frame, int frames)
    {
        StopListening();
        Touchable(true);
        if (sittingSocket.sceneObject.Below<CharacterHair>() is { } old)
            Cut(old);
        idleAnimator.OrNull()?.Execute();
    }

    void Cut(CharacterHair old)
    {
        var (head, color, chosen) = (old.transform.parent, old.color, ShownHairs[ShownPanel.current]);
        var copy = chosen.characterHair.sceneObject.CopyApart();
        copy.dontSave = false;
        var hair = copy.Get<CharacterHair>();
        head.Get<HaircutSaver>().Cut(hair, chosen.hairLocalPos);
        if (keepCharacterHairColor)
            hair.SetColor(color, 0);
    }
}
