using System.Collections;

namespace Game;

/// <summary>Sews a cotton ball into a roll of fabric: the roll becomes a soft toy.</summary>
public sealed class Norbel11_SewingMachine : Component
{
    [InNames(Named.KeyTags)]
    public const string COTTON_BALL_KEY_TAG = "Nb11CottonBall",
        SEWING_FABRIC_KEY_TAG = "Nb11SewingFabric";
    const float SecondsToSew = 1;

    /// <summary>Takes one of each.</summary>
    [Needed]
    public Socket machineSocket;

    [Needed]
    public ActionTransform needleActionTransform;

    /// <summary>Shows the fabric that lies in it.</summary>
    [Needed]
    public ActionSpriteTint fabricRendererTinter;

    /// <summary>Throws out what lies in it.</summary>
    [Needed]
    public Clickable getItemsOutClickable;

    [Needed]
    public ActionAudioControl sewingSound,
        spawnSound;
    public ParticleSystemEntity spawnParticle;

    static readonly Color Clear = new(0, 0, 0, 0);
    bool isSewing;

    protected override void Started()
    {
        if (CheckIfTheIngredientsAreGood())
            StartSewing();
        machineSocket.shouldReceiveSocketHandler += MachineSocketShouldReceive;
        machineSocket.onReceivedHandlerBase += Received;
        machineSocket.onRemovedHandlerBase += Removed;
        getItemsOutClickable.onPointerTap += ThrowOut;
    }

    protected override void Destroyed()
    {
        machineSocket.shouldReceiveSocketHandler -= MachineSocketShouldReceive;
        machineSocket.onReceivedHandlerBase -= Received;
        machineSocket.onRemovedHandlerBase -= Removed;
        if (getItemsOutClickable != null)
            getItemsOutClickable.onPointerTap -= ThrowOut;
    }

    static string KindOf(SocketHandlerBase item) => item.Get<Draggable>()?.keyTag.OrNull()?.name;

    static bool IsFabric(SocketHandlerBase item) => KindOf(item) == SEWING_FABRIC_KEY_TAG;

    bool MachineSocketShouldReceive(SocketHandlerBase item, ZoneEventData zone, DraggableEventData drag) =>
        machineSocket.Count == 0 || KindOf(item) != KindOf(machineSocket.ElementAt(0));

    public bool CheckIfTheIngredientsAreGood() =>
        machineSocket.Count > 1
        && (KindOf(machineSocket.ElementAt(0)), KindOf(machineSocket.ElementAt(1)))
            is
                (COTTON_BALL_KEY_TAG, SEWING_FABRIC_KEY_TAG)
                or
                (SEWING_FABRIC_KEY_TAG, COTTON_BALL_KEY_TAG);

    void Received(SocketBase socket, SocketHandlerBase item)
    {
        // A finished toy is no cloth any more, also when it lay there as the room was left.
        if (item.Get<ActionSpriteSwap>() is not { isOn: true })
        {
            SetTouchable(item, false);
            if (IsFabric(item))
                ChangeFabricRollToFabricSheet(item.Get<DataHolderColor>().values[0], item.sceneObject);
        }
        if (CheckIfTheIngredientsAreGood())
            StartSewing();
    }

    void Removed(SocketBase socket, SocketHandlerBase item)
    {
        SetTouchable(item, true);
        if (IsFabric(item))
            ChangeFabricRollToFabricSheet(Clear, item.sceneObject);
        item.Get<Draggable>()?.BeginFall();
        if (machineSocket.Count == 0)
            getItemsOutClickable.clickableCollider.enabled = true; // it is off since the last toy was sewn
    }

    static void SetTouchable(SocketHandlerBase item, bool isTouchable)
    {
        if (item.Get<Draggable>() is { } draggable)
            draggable.draggableCollider.enabled = isTouchable;
    }

    /// <summary>A coloured roll lies as a sheet on the machine; clear takes that away and shows the roll again.</summary>
    public void ChangeFabricRollToFabricSheet(Color color, SceneObject item)
    {
        item.SetActive(color == Clear);
        fabricRendererTinter.SetExecuteColor(color);
        fabricRendererTinter.Execute();
    }

    void ThrowOut(UpInputData tap)
    {
        if (!isSewing)
            machineSocket.TryToRemoveAll(true, false);
    }

    void StartSewing()
    {
        if (!isSewing)
            StartRoutine(Sew());
    }

    IEnumerator Sew()
    {
        isSewing = true;
        getItemsOutClickable.clickableCollider.enabled = false;
        SocketHandlerBase toy = null,
            cotton = null;
        for (int i = 0; i < machineSocket.Count; i++)
            if (IsFabric(machineSocket.ElementAt(i)))
                toy = machineSocket.ElementAt(i);
            else
                cotton = machineSocket.ElementAt(i);
        needleActionTransform.Execute();
        sewingSound.Execute();
        yield return Wait.Seconds(SecondsToSew);
        sewingSound.Revert();
        needleActionTransform.Halt(false);
        spawnParticle.OrNull()?.Play();
        spawnSound.Execute();
        ChangeFabricRollToFabricSheet(Clear, toy.sceneObject);
        yield return Next.EndOfFrame;
        toy.Get<ActionSpriteSwap>().Execute();
        SetTouchable(toy, true);
        cotton.Get<Draggable>().DestroyMe(forever: true, scaleDown: false, deactivate: true);
        cotton.sceneObject.Destroy();
        isSewing = false;
    }
}
