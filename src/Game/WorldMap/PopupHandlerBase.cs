/*
 * Connects the taps on a set of clickables to GenerateNewWindow, which a subclass implements to
 * build the window. Started subscribes and finds the game camera, so a RoomManager must exist by
 * then, and Destroyed unsubscribes.
 */
namespace Game;

/// <summary>Opens a small window above what was tapped, one at a time.</summary>
public abstract class PopupHandlerBase : Component
{
    public sealed class PopupAnimationProperties : PopupAnimation;

    public Clickable[] clickables = [];

    [Needed]
    public SceneObject popUpWindow;

    /// <summary>One that stands in the room.</summary>
    [Needed]
    public Canvas canvas;
    public PopupAnimationProperties PopupAnimation = new();

    protected Camera mainCamera;
    /// <summary>
    /// Subclasses set and clear it themselves; nothing here enforces the limit of one window.
    /// </summary>
    protected bool _isPopupVisible;

    protected override void Started()
    {
        mainCamera = ManagerRunner.Find<RoomManager>().GameCameraController.Camera;
        foreach (var clickable in clickables)
            clickable.onPointerTap += GenerateNewWindow;
    }

    protected override void Destroyed()
    {
        // A clickable may be destroyed before this object, so those are passed over.
        foreach (var clickable in clickables)
            if (clickable != null)
                clickable.onPointerTap -= GenerateNewWindow;
    }

    public abstract void GenerateNewWindow(UpInputData inputData);

    public void DestroyEveryPopUp() => BouncingPopup.DestroyAllBelow(sceneObject);
}
