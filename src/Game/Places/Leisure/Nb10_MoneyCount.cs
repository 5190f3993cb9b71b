using System.Collections;
using System.Globalization;

namespace Game;

/// <summary>Swallows notes. From the third one on it can be switched on: then it counts them, and pays them out as a bundle.</summary>
public sealed class Nb10_MoneyCount : Component
{
    const int NoteValue = 10,
        TooLittle = 29,
        TooMuch = 100_000;
    const float ShowerEvery = 0.1f,
        ShowerTurn = 30,
        ShowerSpeed = 10;

    static readonly Wait spinStep = Wait.Seconds(0.01f),
        countStep = Wait.Seconds(0.1f);

    [Needed]
    public Socket moneySocket;

    /// <summary>Pays the bundle.</summary>
    public SimpleSpawner spawner;

    [Needed]
    public ActionAudioControl countingSound;

    /// <summary>The push that a thrown bundle gets. Otherwise it waits where it comes out.</summary>
    public Vector2 throwMoneyAngle;
    public bool throwMoney;

    /// <summary>A note that is seen, and turns head over heels, while there are some in the machine.</summary>
    [Needed]
    public Transform moneySpinTransform;

    [Needed]
    public TextRenderer text;
    public float moneySpinSpeed = 2;

    /// <summary>Seen when there is enough to count; or, reverted, when there isn't.</summary>
    public Transform moneyCountNotification;
    public bool revertedNotification;

    [NotStored]
    public bool isOn;

    /// <summary>What it has counted, and what it has swallowed.</summary>
    [NotStored]
    public int moneyCount,
        moneyMaxCount;

    /// <summary>Of the next note that the shower throws.</summary>
    [NotStored]
    public float angle;

    float spun;

    protected override void Started()
    {
        moneySocket.onReceivedHandlerBase += NoteCame;
        if (spawner != null)
            spawner.OnLastSpawnedRemoved += BundleTaken;
        SetMoneyCountNotification(false);
    }

    protected override void Destroyed()
    {
        if (moneySocket != null)
            moneySocket.onReceivedHandlerBase -= NoteCame;
        if (spawner != null)
            spawner.OnLastSpawnedRemoved -= BundleTaken;
    }

    void SetMoneyCountNotification(bool on)
    {
        if (moneyCountNotification != null)
            moneyCountNotification.sceneObject.SetActive(on != revertedNotification);
    }

    void NoteCame(SocketBase slot, SocketHandlerBase note)
    {
        moneyMaxCount += NoteValue;
        moneySocket.TryToRemove(note, drop: false);
        note.Get<Draggable>().DestroyMe(forever: true, scaleDown: false, deactivate: true);
        moneySpinTransform.sceneObject.SetActive(true);
        if (moneyMaxCount > TooLittle)
            SetMoneyCountNotification(true);
    }

    // ---- counting ----

    public void ToggleMachine()
    {
        if (moneyMaxCount <= TooLittle)
            return;
        if (isOn)
            StopMoneyCountMachine();
        else
            StartMoneyCountMachine();
    }

    public void StartMoneyCountMachine()
    {
        StartRoutine(SpinZaDollar(), nameof(SpinZaDollar));
        StartRoutine(MoneyCounting(), nameof(MoneyCounting));
        isOn = true;
        countingSound.Execute();
    }

    public void StopMoneyCountMachine()
    {
        StopRoutines(nameof(SpinZaDollar));
        StopRoutines(nameof(MoneyCounting));
        isOn = false;
        countingSound.Revert();
    }

    IEnumerator SpinZaDollar()
    {
        while (moneyCount < moneyMaxCount)
        {
            yield return spinStep;
            spun += moneySpinSpeed;
            // Seen from the front, what turns about its long side gets flat.
            var size = moneySpinTransform.localScale;
            moneySpinTransform.localScale = size with { Y = size.X * MathF.Cos(spun * MathF.PI / 180) };
        }
    }

    IEnumerator MoneyCounting()
    {
        yield return Next.Tick; // what is paid at once is paid by a machine that is on
        while (moneyCount < moneyMaxCount)
        {
            yield return countStep;
            ShowAmount(moneyCount + 1);
        }
        if (moneyMaxCount > TooMuch)
            BeginShower();
        StopMoneyCountMachine();
        SimpleSpawn();
    }

    void ShowAmount(int amount)
    {
        moneyCount = amount;
        text.text = "$ " + amount.ToString(CultureInfo.InvariantCulture);
    }

    void Empty()
    {
        moneyMaxCount = 0;
        ShowAmount(0);
        SetMoneyCountNotification(false);
    }

    // ---- paying ----

    void SimpleSpawn()
    {
        if (spawner == null)
            return;
        if (throwMoney)
            ThrowCash(throwMoneyAngle);
        else
            spawner.SpawnItem();
        moneySpinTransform.sceneObject.SetActive(false);
    }

    void ThrowCash(Vector2 push)
    {
        spawner.SpawnItem();
        Push(push);
        Empty();
    }

    void Push(Vector2 push)
    {
        if (spawner.LastSpawned.OrNull()?.Get<Body>() is not { } bundle)
            return;
        bundle.type = BodyType.Dynamic;
        bundle.AddForce(push, ForceMode.Impulse);
    }

    void BundleTaken(SceneObject place) => Empty();

    /// <summary>So much money doesn't stay in a machine.</summary>
    void BeginShower()
    {
        spawner.beginFallAfter = true;
        CallEvery(nameof(ThrowCash), ShowerEvery, ShowerEvery);
    }

    void ThrowCash()
    {
        spawner.SpawnItem();
        angle += ShowerTurn * Time.Step;
        Push(new(MathF.Sin(angle), ShowerSpeed));
    }
}
