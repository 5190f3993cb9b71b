using System.Collections;

namespace Game;

/// <summary>Scans and counts the goods that its belt brings, and adds them up when somebody presses its button.</summary>
public sealed class Norbel3CashRegister : Component
{
    const float DrawerOpen = -0.179f,
        DrawerShut = 0.306f,
        ReceiptOut = 0.315f,
        Seconds = 0.5f;

    /// <summary>How large a good may be on the monitor.</summary>
    public float width = 0.45f,
        height = 0.37f;

    /// <summary>Every good costs the same.</summary>
    public float itemPrice = 0.49f;
    public FlatLightReceiver monitorLight;

    /// <summary>The monitor.</summary>
    [Needed]
    public Transform transformParent;
    public GuidReference priceTextGUID;

    /// <summary>That of the button. It rests while a receipt is printed.</summary>
    [Needed]
    public BoxCollider collToDisable;

    /// <summary>The belt stops when a good has arrived.</summary>
    [Needed]
    public ActionSpriteAnimator conveyorAnim;

    [Needed]
    public ActionAudioControl conveyorSound;

    /// <summary>Prints receipts, and has a place for one.</summary>
    [Needed]
    public SimpleSpawner bonSpawner;

    [Needed]
    public Transform drawer;

    [Needed]
    public ActionAudioControl beepSound,
        drawerOpenSound;

    TextRenderer priceText;
    SceneObject newGo;
    int numberOfItems;
    float totalPrice;

    protected override void Started()
    {
        if (transformParent.childCount > 0)
            transformParent.Child(0).sceneObject.Destroy();
        priceText = priceTextGUID?.gameObject.OrNull()?.Get<TextRenderer>();
        if (priceText != null)
            priceText.sceneObject.dontSave = true;
    }

    protected override void TriggerEntered(Collider other)
    {
        if (other.Get<Draggable>() is { } good && good.draggableCollider == other) // its foot comes too
            Scan(good);
    }

    void Scan(Draggable good)
    {
        Norbel3ConveyorBeltStarter.Stop(conveyorAnim, conveyorSound);
        if (good.Get<DataHolderBool>() is not { } isScanned)
            return;
        if (!isScanned.GetValue(0))
            isScanned.SetValue(true, 0);
        numberOfItems++;
        beepSound.Execute();
        ClearMonitor();
        newGo = good.ShowOn(transformParent, monitorLight, width, height);
    }

    void ClearMonitor()
    {
        if (newGo != null)
            newGo.Destroy();
        newGo = null;
    }

    /// <summary>How much smaller a picture of this size must be for the monitor.</summary>
    public float CalculateScale(float width, float height) => GoodsPicture.CalculateScale(width, height, this.width, this.height);

    /// <summary>Adds up.</summary>
    public void Clicked()
    {
        collToDisable.enabled = false;
        ClearMonitor();
        totalPrice = itemPrice * numberOfItems;
        numberOfItems = 0;
        if (priceText != null)
            priceText.text = GoodsPicture.Price(totalPrice);
        StartRoutine(PrintReceipt());
    }

    IEnumerator PrintReceipt()
    {
        drawer.MoveToX(DrawerOpen, Seconds);
        drawerOpenSound.Execute();
        yield return Wait.Seconds(Seconds);

        bonSpawner.SpawnItem();
        if (bonSpawner.spawnTransform.childCount > 0)
            bonSpawner.spawnTransform.Child(0).MoveToY(ReceiptOut, Seconds);
        yield return Wait.Seconds(Seconds);

        drawer.MoveToX(DrawerShut, Seconds);
        if (priceText != null)
            priceText.text = "";
        collToDisable.enabled = true;
    }
}
