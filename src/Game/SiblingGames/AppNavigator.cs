using System.Collections;

namespace Game;

/// <summary>A door to another installed app. It notes the room that the other app's main menu then leads to.</summary>
public class AppNavigator : RoomNavigator
{
    [Needed]
    public AppStatusController goToApp;
    public string goToRoomName = "";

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

    /// <summary>
    /// What is held comes along to <see cref="RoomNavigator.goToRoom"/> where both apps keep their rooms in one folder. The save that ends
    /// this app moves it, so that it is in exactly one room at every moment.
    /// </summary>
    protected override void TransferItems()
    {
        if (CanLeave && saveManager.SharesRoomsWith(goToApp.BundleId))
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

    protected override float GetStartLocation() =>
        startLocation == AtTheWayBack && goToRoom != null && goToRoom.FindWayTo(currentRoom) is { } back
            ? goToRoom.StartLocationAt(back.transform.Place.X, goToApp.GameId)
            : startLocation;

    public void GoToApp()
    {
        if (!sceneObject.IsActive)
            return;
        if (goToApp.IsAppInstalled)
        {
            saveManager.SetGoToRoomInfo(goToRoomName, GetStartLocation());
            goToApp.OpenApp();
        }
        else
            Debug.LogWarning($"{GetType().Name}## Can not open app {goToApp.BundleId}");
        Close();
    }
}
