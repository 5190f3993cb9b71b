namespace Game;

/// <summary>Shows the price of any good that is carried over it, and marks it as paid.</summary>
public sealed class CashRegister : Component
{
    const float PriceForHalfHeight = 5,
        SecondsToNextScan = 1.5f,
        SecondsShown = 3;

    /// <summary>The first child is seen while nothing is sold, the second with a price.</summary>
    [Needed]
    public Transform screens;

    /// <summary>Where goods are scanned.</summary>
    [Needed]
    public Zone zone;

    /// <summary>Things with this tag are goods.</summary>
    [Needed]
    public KeyTag keyTag;

    /// <summary>Where the good's picture appears, and how large it may be there.</summary>
    [Needed]
    public Transform transformParent;
    public float width = 0.45f,
        height = 0.37f;
    public GuidReference priceTextGUID;

    /// <summary>Prints a receipt.</summary>
    public SimpleSpawner spawner;
    public SceneObject keyboardLightGo,
        drawerGo;
    public ActionAudioControl beepSound,
        drawerSound;
    public FlatLightReceiver lightReceiver;
    public ParticleSystemEntity psEntity;

    SceneObject newGo;
    Draggable draggable,
        oldDraggable;
    TextRenderer priceText;

    SceneObject IdleScreen => screens.Child(0).sceneObject;

    SceneObject PriceScreen => screens.Child(1).sceneObject;

    protected override void Started()
    {
        zone.onDraggableEnter += Entered;
        priceText = priceTextGUID?.gameObject.OrNull()?.Get<TextRenderer>();
    }

    protected override void Destroyed()
    {
        if (zone != null)
            zone.onDraggableEnter -= Entered;
    }

    void Entered(ZoneEventData over, DraggableEventData by)
    {
        draggable = by.draggable;
        if (draggable.Get<DataHolderKeyTag>() is not { } tags || !tags.ValueExists(keyTag))
            return;
        if (draggable == oldDraggable)
            CallLater(nameof(CanCheckAgain), SecondsToNextScan);
        else
            Scan();
    }

    void Scan()
    {
        if (newGo != null)
            newGo.Destroy();
        CancelCalls();
        beepSound.OrNull()?.Execute();
        if (psEntity != null)
        {
            psEntity.Stop();
            psEntity.Play();
        }
        newGo = draggable.ShowOn(transformParent, lightReceiver, width, height);
        if (priceText != null)
        {
            priceText.sceneObject.SetActive(true);
            priceText.text = GoodsPicture.Price(PriceForHalfHeight * draggable.draggableCollider.Bounds.Height / 2);
        }
        CheckOut();
        CallLater(nameof(ReturnToNormal), SecondsShown);
        oldDraggable = draggable;
    }

    /// <summary>How much smaller the picture of a good of this size must be for the screen.</summary>
    public float CalculateScale(Vector2 size) => GoodsPicture.CalculateScale(size.X, size.Y, width, height);

    void CheckOut()
    {
        if (draggable.Get<DataHolderBool>() is { } isPaid && !isPaid.GetValue())
            isPaid.SetValue(true, 0);
        if (!PriceScreen.ActiveSelf)
            drawerSound.OrNull()?.Execute();
        ShowPrice(true);
        spawner.OrNull()?.SpawnItem();
    }

    void ShowPrice(bool isShown)
    {
        IdleScreen.SetActive(!isShown);
        PriceScreen.SetActive(isShown);
        drawerGo.OrNull()?.SetActive(isShown);
        keyboardLightGo.OrNull()?.SetActive(isShown);
    }

    public void CanCheckAgain()
    {
        if (draggable == oldDraggable)
            oldDraggable = null;
    }

    public void ReturnToNormal()
    {
        ShowPrice(false);
        if (priceText != null)
            priceText.sceneObject.SetActive(false);
    }
}
