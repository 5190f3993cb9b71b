namespace Game;

/// <summary>Its tray takes a disc, and the television shows the film that goes with it.</summary>
public sealed class Norbel8DVDPlayer : Component
{
    /// <summary>The films. Each names its disc.</summary>
    public DataHolderKeyTag[] screens;

    /// <summary>Opens the tray when it is executed.</summary>
    ActionTransform trayAnimation;
    DynamicGetReference tvReference;
    Clickable dvdPlayerClickable;
    Socket traySocket;

    /// <summary>Its first child is the picture without a film.</summary>
    Transform tvStatic;

    /// <summary>The disc in the tray.</summary>
    KeyTag screenKey;

    /// <summary>A film is showing.</summary>
    [NotStored]
    public bool isOn;

    protected override void Started()
    {
        trayAnimation = sceneObject.Below<ActionTransform>(inactive: true);
        tvReference = Get<DynamicGetReference>();
        dvdPlayerClickable = Get<Clickable>();
        traySocket = sceneObject.Below<Socket>(inactive: true);
        tvStatic = tvReference.crossSceneReference.gameObject.OrNull()?.transform;
        traySocket.onReceivedHandlerBase += Received;
        dvdPlayerClickable.onPointerTap += Tapped;
    }

    protected override void Destroyed()
    {
        if (traySocket != null)
            traySocket.onReceivedHandlerBase -= Received;
        if (dvdPlayerClickable != null)
            dvdPlayerClickable.onPointerTap -= Tapped;
    }

    void Tapped(UpInputData tap)
    {
        if (isOn)
        {
            foreach (var screen in screens)
                screen.sceneObject.SetActive(false);
            isOn = false;
            trayAnimation.Execute();
        }
        else
            trayAnimation.ExecuteRevert();
    }

    void Received(SocketBase tray, SocketHandlerBase disc)
    {
        screenKey = disc.Get<DataHolderKeyTag>()?.GetValue(0);
        if (tvStatic != null)
            for (int i = 0; i < tvStatic.childCount; i++)
                tvStatic.Child(i).sceneObject.SetActive(i == 0);
        trayAnimation.Revert();
        if (Array.Find(screens, screen => screen.values is [var film, ..] && film == screenKey) is not { } found)
            return;
        found.sceneObject.SetActive(true);
        isOn = true;
    }
}
