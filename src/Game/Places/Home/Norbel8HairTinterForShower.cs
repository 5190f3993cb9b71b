namespace Game;

/// <summary>
/// A tint that is poured into the shower's holder colours its water, its puddles and the hair of whoever stands below, until the holder has run dry.
/// </summary>
public sealed class Norbel8HairTinterForShower : Component
{
    const float alphaToModifyOnShowerParticle = 0.2f,
        PuddleAlpha = 0.7f;

    /// <summary>Seconds until the water has reached the hair.</summary>
    const float tintingHairDuration = 0.7f;

    /// <summary>Where somebody stands under the water.</summary>
    [Needed]
    public Socket charactersSocket;

    /// <summary>Its zone notices tint bottles.</summary>
    [Needed]
    public Socket tinterRecipientSocket;

    [Needed]
    public Clickable waterSwitchClickable;

    /// <summary>The water.</summary>
    [Needed]
    public ParticleSystemEntity showerParticles;

    /// <summary>What a tint bottle is known by.</summary>
    public SocketTag socketTag;

    /// <summary>Shows how much tint the holder has left.</summary>
    [Needed]
    public LiquidItem tinterStaticBottle;
    public Color showerDefaultColor;

    /// <summary>Each shows its puddle when it is reverted.</summary>
    public ActionSpriteTint[] puddlesActionTinterArray;

    /// <summary>Where they appear, in their parent's units.</summary>
    public float puddlePositionMinX,
        puddlePositionMaxX,
        puddlePositionMinY,
        puddlePositionMaxY;

    [NotStored]
    public bool isShowerOn;

    /// <summary>Of the last tint; the bottle begins with it.</summary>
    public Color colorForHair;

    CharacterHair socketReceivedCharacterHair;
    Color colorForShower;
    bool staticTintingBottleHasColor,
        isPuddlesVisible;

    protected override void Started()
    {
        waterSwitchClickable.onPointerTap += WaterSwitched;
        charactersSocket.onReceivedHandlerBase += CharactersSocket_onReceivedHandlerBase;
        charactersSocket.onRemovedHandlerBase += SomebodyLeft;
        tinterRecipientSocket.zone.onDraggableEnter += BottleCame;
        tinterStaticBottle.OnBecameEmpty += RanDry;
        colorForShower = colorForHair;
        RefillStaticBottle();
    }

    protected override void Destroyed()
    {
        if (waterSwitchClickable != null)
            waterSwitchClickable.onPointerTap -= WaterSwitched;
        if (charactersSocket != null)
        {
            charactersSocket.onReceivedHandlerBase -= CharactersSocket_onReceivedHandlerBase;
            charactersSocket.onRemovedHandlerBase -= SomebodyLeft;
        }
        if (tinterRecipientSocket != null && tinterRecipientSocket.zone != null)
            tinterRecipientSocket.zone.onDraggableEnter -= BottleCame;
        if (tinterStaticBottle != null)
            tinterStaticBottle.OnBecameEmpty -= RanDry;
    }

    // ---- the tint ----

    void RefillStaticBottle()
    {
        tinterStaticBottle.Amount = 1;
        tinterStaticBottle.currentColor = colorForHair;
        tinterStaticBottle.sceneObject.Below<SpriteRenderer>(inactive: true).FlatLightSpriteRendererSetColor(colorForHair);
    }

    void BottleCame(ZoneEventData zone, DraggableEventData by)
    {
        if (by.draggable.Get<DraggableSocketHandler>()?.HasTag(socketTag, includeDisabled: true) is null)
            return;
        if (by.draggable.Get<DataHolderColor>() is { } tint)
            colorForShower = tint.GetValue(0);
        StartTinting();
    }

    void StartTinting()
    {
        staticTintingBottleHasColor = true;
        colorForHair = colorForShower.WithAlpha(1);
        colorForShower = colorForShower.WithAlpha(alphaToModifyOnShowerParticle);
        showerParticles.ChangeColorRecursive(colorForShower);
        ChangeColorToPuddles(colorForHair);
        RefillStaticBottle();
        TakeHair();
        DyeLater();
        if (isShowerOn)
            StaticBottleStartAutoEmpty();
    }

    void StaticBottleStartAutoEmpty() => tinterStaticBottle.StartAutoEmpty();

    void RanDry(LiquidItemBase bottle)
    {
        staticTintingBottleHasColor = false;
        showerParticles.ChangeColorRecursive(showerDefaultColor);
        ChangeColorToPuddles(showerDefaultColor);
    }

    // ---- the water ----

    void WaterSwitched(UpInputData tap)
    {
        isShowerOn = !isShowerOn;
        if (!isShowerOn)
        {
            CancelCalls(nameof(DisplayPuddles));
            tinterStaticBottle.StopAutoChange();
            return;
        }
        StaticBottleStartAutoEmpty();
        DyeLater();
        if (!isPuddlesVisible)
            CallLater(nameof(DisplayPuddles), World.Random.Next(1, 5));
    }

    // ---- whoever stands below ----

    void TakeHair() =>
        socketReceivedCharacterHair = charactersSocket.Count > 0 ? charactersSocket.ElementAt(0).sceneObject.Below<CharacterHair>() : null;

    void DyeLater()
    {
        if (charactersSocket.Count == 1)
            CallLater(nameof(StartTintingCharactersHair), tintingHairDuration);
    }

    void CharactersSocket_onReceivedHandlerBase(SocketBase shower, SocketHandlerBase who)
    {
        socketReceivedCharacterHair = who.sceneObject.Below<CharacterHair>();
        if (who.Get<CharacterController>() is { } character)
        {
            character.SetMenuActive(false);
            character.sceneObject.Below<ShampooReceiver>()?.StopShampooParticles(instant: true);
        }
        if (socketReceivedCharacterHair != null && staticTintingBottleHasColor && isShowerOn)
            CallLater(nameof(StartTintingCharactersHair), tintingHairDuration);
    }

    void SomebodyLeft(SocketBase shower, SocketHandlerBase who)
    {
        who.Get<CharacterController>().OrNull()?.SetMenuActive(true);
        // Whoever steps out in time keeps their colour.
        if (shower.Count == 0)
            socketReceivedCharacterHair = null;
    }

    void StartTintingCharactersHair()
    {
        if (staticTintingBottleHasColor && isShowerOn && socketReceivedCharacterHair != null)
            socketReceivedCharacterHair.SetColor(colorForHair, 2);
    }

    // ---- puddles ----

    void ChangeColorToPuddles(Color water)
    {
        foreach (var puddle in puddlesActionTinterArray)
        {
            puddle.SetRevertColor(water.WithAlpha(PuddleAlpha));
            if (isPuddlesVisible)
                puddle.Revert();
        }
    }

    void DisplayPuddles()
    {
        isPuddlesVisible = true;
        foreach (var puddle in puddlesActionTinterArray)
        {
            puddle.target.localPosition = new(SetPuddlesPosition(), 0);
            puddle.Revert();
        }
    }

    /// <summary>Never quite where another puddle is.</summary>
    Vector2 SetPuddlesPosition()
    {
        Between across = (puddlePositionMinX, puddlePositionMaxX),
            up = (puddlePositionMinY, puddlePositionMaxY);
        var place = new Vector2(across.Any(), up.Any());
        foreach (var other in puddlesActionTinterArray)
        {
            if (place.X == other.target.Place.X)
                place.X = across.Any();
            if (place.Y == other.target.Place.Y)
                place.Y = up.Any();
        }
        return place;
    }
}
