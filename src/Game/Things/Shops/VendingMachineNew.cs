using System.Collections;
using System.Globalization;

namespace Game;

/// <summary>Sells copies of what it shows. Play money in its slot counts as credit, unless the machine spits it out.</summary>
public sealed class VendingMachineNew : Component
{
    const int maxCredit = 200,
        FullStock = 5;
    const float respawnTime = 30;

    public sealed class VendingItem
    {
        /// <summary>What copies are made of.</summary>
        public SceneObject itemSample;

        /// <summary>Where it is shown, and from where copies fall.</summary>
        public Transform display;
        public Clickable clickable;

        /// <summary>Copies that are left.</summary>
        public int amount = FullStock;
        public int cost = 10;

        /// <summary>When a copy lands.</summary>
        public AudioClip dropSound;

        /// <summary>It is sold out, and waits for more.</summary>
        public bool refill;

        public FrameworkEvent onOutOfItems = new(),
            onItemRefill = new(),
            onCanBuyItem = new(),
            onCantBuyItem = new();
    }

    /// <summary>In the order of their buttons.</summary>
    [Needed]
    public VendingItem[] items = [];

    /// <summary>World units a second.</summary>
    public float itemFallSpeed = 3;
    public Ease dropItemEase = Ease.InQuad;
    public AudioClip workingSound,
        refusingSound;

    /// <summary>The credit for a note.</summary>
    public int moneyValue = 10;
    public Socket moneySocket;

    /// <summary>The tray.</summary>
    [Needed]
    public Socket itemSocket;

    /// <summary>Seconds in which the slot slides in, and out.</summary>
    public float socketMoveDuration = 0.5f;

    /// <summary>The angle of a note in the slot.</summary>
    public float rotateSocketElement;
    public Ease socketTransformExecuteEase = Ease.Linear,
        socketTransformRevertEase = Ease.InBounce;

    /// <summary>How often a note is refused, in percent.</summary>
    public float returnCashChance = 10;
    public int machineCredit;

    AudioSource audioSource;
    Draggable currentCash;
    Vector3 socketInitialPosition;
    RoomManager roomManager;
    SceneObject spawnedItem;

    public string MachineCredit => machineCredit.ToString(CultureInfo.InvariantCulture);

    public float ReturnChance
    {
        set => returnCashChance = value;
    }

    protected override void Started()
    {
        audioSource = Get<AudioSource>();
        roomManager = ManagerRunner.Find<RoomManager>();
        roomManager.OnRoomBeforeSave += OnRoomBeforeSave;
        roomManager.OnRoomLoaded += OnRoomLoaded;
        if (moneySocket != null)
        {
            moneySocket.onReceivedHandlerBase += CashReceived;
            moneySocket.onRemovedHandlerBase += CashRemoved;
        }
        foreach (var item in items)
            item.clickable.onPointerTap += ButtonTapped;
        EnableButtons(true);
    }

    protected override void Destroyed()
    {
        if (roomManager == null)
            return;
        roomManager.OnRoomBeforeSave -= OnRoomBeforeSave;
        roomManager.OnRoomLoaded -= OnRoomLoaded;
        if (moneySocket != null)
        {
            moneySocket.onReceivedHandlerBase -= CashReceived;
            moneySocket.onRemovedHandlerBase -= CashRemoved;
        }
        foreach (var item in items)
            if (item.clickable != null)
                item.clickable.onPointerTap -= ButtonTapped;
    }

    // ---- money ----

    public void AddCredit(int value)
    {
        if (machineCredit < maxCredit)
            machineCredit += value;
    }

    public void RemoveCredit(int value) => machineCredit -= value;

    void CashReceived(SocketBase slot, SocketHandlerBase received)
    {
        moneySocket.transform.StopTweens(finish: true); // it may still be giving back another note
        currentCash = received.Get<Draggable>();
        currentCash.transform.localRotation = rotateSocketElement;
        socketInitialPosition = moneySocket.transform.localPosition;
        moneySocket.MoveTo(Vector3.Zero, socketMoveDuration, socketTransformExecuteEase).Do(CheckMoney);
    }

    void CashRemoved(SocketBase slot, SocketHandlerBase removed) => currentCash = null;

    void CheckMoney()
    {
        if (currentCash == null)
        {
            moneySocket.transform.localPosition = socketInitialPosition;
            return;
        }
        if (World.Random.NextSingle() < returnCashChance / 100)
        {
            Play(refusingSound);
            moneySocket.MoveTo(socketInitialPosition, socketMoveDuration, socketTransformRevertEase);
            return;
        }
        moneySocket.transform.localPosition = socketInitialPosition;
        currentCash.DestroyMe(forever: false, scaleDown: true, deactivate: true);
        AddCredit(moneyValue);
        TellWhatCanBeBought();
    }

    void TellWhatCanBeBought()
    {
        foreach (var item in items)
            (machineCredit < item.cost ? item.onCantBuyItem : item.onCanBuyItem).Invoke();
    }

    // ---- goods ----

    void ButtonTapped(UpInputData tap)
    {
        int index = Array.FindIndex(items, static item => item.clickable.IsCoolingDown);
        if (index >= 0)
            GiveItem(index);
    }

    public void GiveItem(int index)
    {
        var item = items[index];
        if (item.amount <= 0 || machineCredit < item.cost)
            return;
        EnableButtons(false);
        Drop(item);
        Play(workingSound);
        machineCredit -= item.cost;
        item.amount--;
        if (item.amount < 1)
        {
            item.onOutOfItems.Invoke();
            item.refill = true;
            StartRoutine(RefillItem(index, instant: false));
        }
        TellWhatCanBeBought();
    }

    void Drop(VendingItem item)
    {
        var (from, to) = (item.display.Place, itemSocket.transform.Place);
        spawnedItem = item.itemSample.Copy(transform); // below the tray it would lie there at once
        spawnedItem.transform.Place = from;
        spawnedItem.transform.Rotation = 0;
        var copy = spawnedItem.Get<Draggable>();
        copy.ForgetHome();
        copy.draggableCollider.enabled = false; // nobody catches it on its way
        copy.MoveToWorld(new Vector3(from.X, to.Y, 0), Vector2.Distance(from, to) / itemFallSpeed, dropItemEase).Do(Land);

        void Land()
        {
            copy.draggableCollider.enabled = true;
            EnableButtons(true);
            Play(item.dropSound);
            copy.GlideInto(itemSocket);
        }
    }

    void EnableButtons(bool areEnabled)
    {
        foreach (var item in items)
            item.clickable.enabled = areEnabled;
    }

    void Play(AudioClip clip)
    {
        if (clip == null)
            return;
        audioSource.clip = clip;
        audioSource.Play();
    }

    public IEnumerator RefillItem(int index, bool instant)
    {
        if (!instant)
            yield return Wait.Seconds(respawnTime);
        var item = items[index];
        (item.amount, item.refill) = (FullStock, false);
        item.onItemRefill.Invoke();
    }

    void OnRoomLoaded(Room room)
    {
        for (int i = 0; i < items.Length; i++)
            if (items[i].refill)
                StartRoutine(RefillItem(i, instant: true));
    }

    /// <summary>What is still falling lands in the tray. What has landed may be in somebody's hand by now, and stays there.</summary>
    void OnRoomBeforeSave(Room room)
    {
        if (spawnedItem != null)
            spawnedItem.transform.StopTweens(finish: true);
        EnableButtons(true);
    }
}
