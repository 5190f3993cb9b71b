/*
 * Keeps a list of the tools present at one socket and derives the animations from its length.
 * Holding a tool over the socket and putting it down both lead to Add, leaving and taking away
 * both lead to Remove, and each ends in HandleAnimationsByListCount. With no tool the hints rest,
 * with one the hint for the other plays, and with two the statue's animation runs.
 */
namespace Game;

/// <summary>
/// A stone that is carved while chisel and hammer are there: held over it, or put down on it. With one of them, a hint shows the other.
/// </summary>
public sealed class Norbel9StatueWithPreview : Component
{
    [InNames]
    const string _firstToolStringIdentifier = "chisel",
        _secondToolStringIdentifier = "hammer";

    /// <summary>The finished statue, shown while something is held over the stone.</summary>
    [Needed]
    public SceneObject previewGameObject;

    [Needed]
    public Socket sculptureSocket;

    /// <summary>The hints for the chisel and for the hammer.</summary>
    public ActionSpriteAnimator missingFirstToolAnimation,
        missingSecondToolAnimation;

    [Needed]
    public ActionSpriteAnimator statueAnimation;

    [Needed]
    public ActionTransformCurves previewAnimation;

    /// <summary>The tools that are there, the chisel first.</summary>
    readonly List<Draggable> _toolsEnteringDraggableList = [];

    protected override void Started()
    {
        sculptureSocket.onEnteringOverSocket += Socket_onEnteringOverSocket;
        sculptureSocket.onExitingFromSocket += Socket_onExitingFromSocket;
        sculptureSocket.onReceivedHandlerBase += ToolPutDown;
        sculptureSocket.onRemovedHandlerBase += ToolTaken;
    }

    protected override void Destroyed()
    {
        if (sculptureSocket == null)
            return;
        sculptureSocket.onEnteringOverSocket -= Socket_onEnteringOverSocket;
        sculptureSocket.onExitingFromSocket -= Socket_onExitingFromSocket;
        sculptureSocket.onReceivedHandlerBase -= ToolPutDown;
        sculptureSocket.onRemovedHandlerBase -= ToolTaken;
    }

    void Socket_onEnteringOverSocket(SocketBase socket, SocketHandlerBase handler, ZoneEventData zone, DraggableEventData by)
    {
        previewGameObject.SetActive(true);
        Add(by.draggable);
    }

    void Socket_onExitingFromSocket(SocketBase socket, SocketHandlerBase handler, ZoneEventData zone, DraggableEventData by)
    {
        previewGameObject.SetActive(false);
        Remove(by.draggable);
    }

    /// <summary>A single finger can hold only one of them there: the other one waits on the stone. Nothing else stays there.</summary>
    void ToolPutDown(SocketBase socket, SocketHandlerBase tool)
    {
        if (IsTool(tool.Get<Draggable>(), out _))
            Add(tool.Get<Draggable>());
        else
            sculptureSocket.TryToRemove(tool, drop: true);
    }

    void ToolTaken(SocketBase socket, SocketHandlerBase tool) => Remove(tool.Get<Draggable>());

    /// <summary>
    /// The same tool can come twice, first held over the socket and then put down on it, so one
    /// already listed isn't inserted again. The animations are brought up to date in either case.
    /// </summary>
    void Add(Draggable tool)
    {
        if (IsTool(tool, out bool isChisel) && !_toolsEnteringDraggableList.Contains(tool))
        {
            // With the hammer waiting at 0, a chisel is inserted before it and the hammer moves to
            // 1.
            _toolsEnteringDraggableList.Insert(isChisel ? 0 : _toolsEnteringDraggableList.Count, tool);
            if (isChisel)
                SwitchTip(tool, true);
        }
        HandleAnimationsByListCount();
    }

    void Remove(Draggable tool)
    {
        if (IsTool(tool, out bool isChisel))
        {
            // HandleAnimationsByListCount starts the statue's animation but never pauses it, so
            // that has to happen here.
            statueAnimation.Pause();
            if (isChisel)
                SwitchTip(tool, false);
            _toolsEnteringDraggableList.Remove(tool);
        }
        HandleAnimationsByListCount();
    }

    /// <summary>
    /// The circle collider below the chisel is on only while the chisel counts as present. The
    /// search includes inactive objects, and a chisel without such a collider is left as it is.
    /// </summary>
    static void SwitchTip(Draggable chisel, bool isOn) => chisel.sceneObject.Below<CircleCollider>(inactive: true)?.enabled = isOn;

    /// <summary>
    /// A thing without a DataHolderString gives a null kind, which matches neither name. For a
    /// hammer the result is true and isChisel is false, so isChisel alone can't tell a hammer from
    /// something that is no tool.
    /// </summary>
    static bool IsTool(Draggable it, out bool isChisel)
    {
        string kind = it.Get<DataHolderString>()?.GetValue(0);
        isChisel = kind == _firstToolStringIdentifier;
        return isChisel || kind == _secondToolStringIdentifier;
    }

    void HandleAnimationsByListCount()
    {
        switch (_toolsEnteringDraggableList.Count)
        {
            case 0:
                MissingToolsAnimationsPause();
                break;
            case 1:
                previewAnimation.Execute();
                // Called for isChisel only, as nothing but tools gets into the list. With the
                // hammer alone it is false, so 0 is passed and the chisel's hint plays.
                IsTool(_toolsEnteringDraggableList[0], out bool isChisel);
                MissingOnlyOneTool(isChisel ? 1 : 0);
                break;
            default:
                MissingToolsAnimationsPause();
                statueAnimation.Execute();
                break;
        }
    }

    /// <summary>
    /// 0 stands for the chisel, 1 for the hammer. The hint of the tool that is there is put to rest
    /// too, since it may still be running from when that tool was missing.
    /// </summary>
    void MissingOnlyOneTool(int indexOfMissingTool)
    {
        if (missingFirstToolAnimation == null || missingSecondToolAnimation == null)
            return;
        var (there, missing) =
            indexOfMissingTool == 1
                ? (missingFirstToolAnimation, missingSecondToolAnimation)
                : (missingSecondToolAnimation, missingFirstToolAnimation);
        Rest(there);
        missing.Execute();
    }

    void MissingToolsAnimationsPause()
    {
        if (missingFirstToolAnimation == null || missingSecondToolAnimation == null)
            return;
        previewAnimation.Revert();
        Rest(missingFirstToolAnimation);
        Rest(missingSecondToolAnimation);
    }

    static void Rest(ActionSpriteAnimator hint)
    {
        hint.Pause();
        hint.Display(0, 0);
    }
}
