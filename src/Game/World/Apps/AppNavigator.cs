using System.Collections;

namespace Game;

/// <summary>A door to another installed app. It notes the room that the other app's main menu then leads to.</summary>
public class AppNavigator : RoomNavigator
{
    [Needed]
    public AppStatusController goToApp;
    public string goToRoomName = "";

    /// <summary>Both apps keep their rooms in one folder, so what is held can come along to <see cref="RoomNavigator.goToRoom"/>.</summary>
    public bool carriesThings;

    bool CanLeave => sceneObject.IsActive && goToApp.IsAppInstalled;

    protected override void Started()
    {
        base.Started();
        gotToRoomName = goToRoomName;
    }

    protected override void Clickable_onPointerDown(DownInputData inputData)
    {
        clickable.enabled = false;
        KillTweens();
        PunchScale();
        Navigate();
    }

    protected override IEnumerator IE_PrepareRoomChange()
    {
        if (currentRoom.name != goToRoomName)
            foreach (var input in inputManager.GetInputs())
                AddToTransferList(input);
        inputManager.DropAllInputs();
        yield return Next.EndOfFrame;
        if (this == null)
            yield break;
        TransferItems();
        GoToApp();
    }

    /// <summary>The save that ends this app moves them, so that they are in exactly one room at every moment.</summary>
    protected override void TransferItems()
    {
        if (carriesThings && CanLeave)
            RoomManager.OnRoomBeforeSave += QueueHeldThings;
        else
            ClearItemsTransferList();
    }

    void QueueHeldThings(Room room)
    {
        RoomManager.OnRoomBeforeSave -= QueueHeldThings;
        base.TransferItems();
        ClearItemsTransferList();
    }

    public void GoToApp()
    {
        if (!sceneObject.IsActive)
            return;
        if (goToApp.IsAppInstalled)
        {
            saveManager.SetGoToRoomInfo(goToRoomName, startLocation);
            goToApp.OpenApp();
        }
        else
            Debug.LogWarning($"{GetType().Name}## Can not open app {goToApp.BundleId}");
        Close();
    }
}
