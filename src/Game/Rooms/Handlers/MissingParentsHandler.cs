namespace Game;

/// <summary>Deals with things whose slot an update has removed: draggables respawn at home, everything else is destroyed.</summary>
public sealed class MissingParentsHandler : RoomHandlerBase
{
    protected override void HandleRoomLoaded(Room room) => Find<MissingSaveableParentBehaviour>(room).ForEach(HandleObject);

    public static void HandleObject(MissingSaveableParentBehaviour lost)
    {
        if (lost.Get<Draggable>() is { } draggable)
        {
            draggable.sceneObject.SetActive(true);
            draggable.DestroyMe(forever: false, scaleDown: false, deactivate: true);
            return;
        }
        lost.sceneObject.Destroy();
        Debug.LogError($"{lost} was missing parent after load so it was destroyed! (object was not shareable)");
    }
}
