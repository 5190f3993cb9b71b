using System.Collections;

namespace Game;

/// <summary>
/// Sells one thing for one coin: a coin wakes the buttons of its columns, a tap pushes the front thing of that column off its shelf into the
/// tray, and after a while another one stands in its place.
/// </summary>
public sealed class VendingMachine : Component, IStandsInRoom
{
    /// <summary>A column of goods.</summary>
    public sealed class MachineItems
    {
        public string itemName;
        public Clickable buttonClickable;

        /// <summary>What is on display, the front one first.</summary>
        [NotStored]
        public List<Transform> items = [];

        /// <summary>What it is filled up with.</summary>
        public SceneObject template;
        public Socket socket;
        public AudioClip dropSound;

        /// <summary>Where they stand when it is full, in the world, the front one first.</summary>
        public Vector2[] places = [];
    }

    /// <summary>A gap that is going to be filled.</summary>
    public sealed class VendingMachineInstantiatedItems
    {
        public int machineIndex;
        public Vector2 defaultPosition;
    }

    const float waitForInstantiate = 10;

    public List<MachineItems> machineItems = [];

    /// <summary>The tray.</summary>
    [Needed]
    public Socket endSocket;

    /// <summary>The coin slot; its object has the collider that takes coins.</summary>
    [Needed]
    public Socket coinSocket;
    public SceneObject[] gameObjectsToEnableWhenOn = [];

    /// <summary>Where the push ends (x), and the fall (y), in the world.</summary>
    public Vector2 itemFallEndPosition;

    /// <summary>Seconds of the push, and of the fall.</summary>
    public float itemsAnimationDuration = 0.5f;

    /// <summary>In the world.</summary>
    public Vector2 coinEndPosition;
    public float coinAnimationDuration = 0.5f;
    public ActionAudioControl pushItemAudioControl,
        deniedAudioControl;

    /// <summary>No coin is in it.</summary>
    [NotStored]
    public bool canInsertCoin = true;

    [NotStored]
    public bool isAnimating;

    [NotStored]
    public List<VendingMachineInstantiatedItems> itemsToInstantiate = [];

    Tween coinTween,
        itemTween;
    int machineItemIndex;
    Transform boughtItem,
        coinTransform;
    Vector2 itemDefaultPosition;
    AudioController audioController;
    RoomManager roomManager;

    MachineItems Chosen => machineItems[machineItemIndex];

    void IStandsInRoom.FindPlaces()
    {
        itemFallEndPosition = transform.ToWorld(itemFallEndPosition);
        coinEndPosition = transform.ToWorld(coinEndPosition);
        foreach (var column in machineItems)
            column.places = Array.ConvertAll(column.places, transform.ToWorld);
    }

    protected override void Created()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
        {
            roomManager.OnRoomBeforeSave += RoomBeforeSave;
            roomManager.OnRoomLoaded += RoomLoaded;
        }
        SwitchOff();
    }

    protected override void Started()
    {
        audioController = this.AllocateHere(machineItems[0].dropSound);
        coinSocket.onReceivedHandlerBase += CoinInserted;
        foreach (var column in machineItems)
            column.buttonClickable.onPointerTap += ButtonTapped;
        CallLater(nameof(LookAtGoods), 0); // the goods take their places after this step
    }

    /// <summary>Nobody can take them, and what is missing comes after a while.</summary>
    void LookAtGoods()
    {
        for (int i = 0; i < machineItems.Count; i++)
        {
            var column = machineItems[i];
            FindItems(column);
            column.socket.DisableAllElements();
            foreach (var place in column.places)
                if (!column.items.Exists(item => Stands(item, place)))
                    FillLater(i, place);
        }
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
        {
            roomManager.OnRoomBeforeSave -= RoomBeforeSave;
            roomManager.OnRoomLoaded -= RoomLoaded;
        }
        if (coinSocket != null)
            coinSocket.onReceivedHandlerBase -= CoinInserted;
        foreach (var column in machineItems)
            if (column.buttonClickable != null)
                column.buttonClickable.onPointerTap -= ButtonTapped;
    }

    /// <summary>The nearer to the edge, the nearer to the front.</summary>
    static void FindItems(MachineItems column)
    {
        column.items.Clear();
        for (int i = 0; i < column.socket.Count; i++)
            column.items.Add(column.socket.ElementAt(i).transform);
        column.items.Sort(static (a, b) => b.Place.X.CompareTo(a.Place.X));
    }

    static bool Stands(Transform item, Vector2 place) => MathF.Abs(item.Place.X - place.X) < 0.2f;

    // ---- the coin ----

    void CoinInserted(SocketBase slot, SocketHandlerBase coin)
    {
        coinSocket.zone.zoneCollider.enabled = false;
        coin.Get<Draggable>().draggableCollider.enabled = false;
        coinTransform = coin.transform;
        coinTween = coinTransform.MoveToWorld(coinEndPosition, coinAnimationDuration).Do(SwitchOn);
    }

    void SwitchOn()
    {
        if (coinSocket.Count == 0)
            return;
        var coin = coinSocket.ElementAt(0).Get<Draggable>();
        coinSocket.TryToRemove(coin, drop: false);
        coin.DestroyMe(forever: false, scaleDown: false, deactivate: true); // it comes home: another machine may have no other
        canInsertCoin = false;
        ShowOn(true);
        EnableButtons(true);
    }

    void ShowOn(bool isOn)
    {
        foreach (var lit in gameObjectsToEnableWhenOn)
            lit.SetActive(isOn);
    }

    void EnableButtons(bool can)
    {
        foreach (var column in machineItems)
            column.buttonClickable.clickableCollider.enabled = can;
    }

    void SwitchOff()
    {
        canInsertCoin = true;
        coinSocket.zone.zoneCollider.enabled = true;
        ShowOn(false);
    }

    // ---- buying ----

    void ButtonTapped(UpInputData tap)
    {
        if (isAnimating)
            return;
        machineItemIndex = machineItems.FindIndex(column => ReferenceEquals(column.buttonClickable, tap.target));
        if (Chosen.items.Count == 0)
            deniedAudioControl.OrNull()?.Execute();
        else if (!canInsertCoin)
            Buy();
    }

    void Buy()
    {
        isAnimating = true;
        EnableButtons(false);
        boughtItem = Chosen.items[0];
        Chosen.socket.Get<SortingGroup>().order++;
        Chosen.items.RemoveAt(0);
        itemDefaultPosition = boughtItem.Place;
        pushItemAudioControl.OrNull()?.Execute();
        itemTween = boughtItem.MoveToWorldX(itemFallEndPosition.X, itemsAnimationDuration).Do(Fall);
    }

    void Fall()
    {
        itemTween = boughtItem.MoveToWorldY(itemFallEndPosition.Y, itemsAnimationDuration, Ease.InQuad).Do(Deliver);
        if (audioController != null && Chosen.dropSound != null)
            audioController.Play(Chosen.dropSound, delay: 0);
    }

    void Deliver()
    {
        itemTween.Stop();
        isAnimating = false;
        Chosen.socket.Get<SortingGroup>().order--;
        if (boughtItem != null && boughtItem.Get<SocketHandlerBase>() is var item && Chosen.socket.HasElement(item))
        {
            Chosen.socket.TryToRemove(item, drop: false, supressWarnings: true);
            item.Get<Body>().simulated = true;
            if (!endSocket.TryToReceive(item))
                item.Get<Draggable>().BeginFall();
        }
        SwitchOff(); // also when it has vanished
        FillLater(machineItemIndex, itemDefaultPosition);
    }

    // ---- filling up ----

    void FillLater(int column, Vector2 place)
    {
        var gap = new VendingMachineInstantiatedItems { machineIndex = column, defaultPosition = place };
        itemsToInstantiate.Add(gap);
        StartRoutine(Fill(gap));
    }

    IEnumerator Fill(VendingMachineInstantiatedItems gap)
    {
        yield return Wait.Seconds(waitForInstantiate);
        if (itemsToInstantiate.Contains(gap))
            FillNow(gap);
    }

    void FillNow(VendingMachineInstantiatedItems gap)
    {
        var column = machineItems[gap.machineIndex];
        var made = column.template.Copy(column.socket.transform, active: false);
        made.transform.Place = gap.defaultPosition;
        made.SetActive(true);
        column.socket.TryToReceive(made.Get<SocketHandlerBase>(), receivingSetting: ReceivingSetting.DisableTweens);
        column.socket.DisableAllElements();
        made.transform.Position = new(gap.defaultPosition, 0);
        column.items.Add(made.transform);
        column.items.Sort(static (a, b) => b.Place.X.CompareTo(a.Place.X));
        itemsToInstantiate.Remove(gap);
    }

    // ---- the room ----

    void RoomLoaded(Room room)
    {
        if (endSocket.Count > 0)
            endSocket.ElementAt(0).transform.localPosition = Vector3.Zero;
    }

    /// <summary>It is saved full, and what was just bought in the tray.</summary>
    void RoomBeforeSave(Room room)
    {
        while (itemsToInstantiate.Count > 0)
            FillNow(itemsToInstantiate[0]);
        if (isAnimating)
            Deliver();
        if (coinTween.Running)
        {
            coinTween.Stop();
            SwitchOn();
        }
    }
}
