namespace Town;

/// <summary>
/// The ways from room to room: <c>room.Put(Doors.House, at: (1.7f, 1.48f)).To(Street)</c>.
/// Whoever and whatever comes back from there arrives at the same door.
/// </summary>
public static class Doors
{
    public static T To<T>(this T door, Action<RoomPlan> room) where T : RoomNavigator
    {
        door.goToRoom = Room.Of(room);
        door.sceneObject.Add(new RoomSpawnPoint { originalRoom = door.goToRoom });
        return door;
    }

    public static RoomNavigator House(SceneObject it) => Swinging(it, Art.Room.DoorClosed, Art.Room.DoorOpen);
    public static RoomNavigator Closet(SceneObject it) => Swinging(it, Art.Living.ClosetDoorClosed, Art.Living.ClosetDoorOpen);

    /// <summary>The large red one in the main menu: it leads to where the child was last.</summary>
    public static RoomNavigator Play(SceneObject it)
    {
        const float Middle = 1.72f;

        it.Picture(Art.Ui.PlayHalo, (0, Middle)).sceneObject.Add(new Pulsing());
        it.Picture(Art.Ui.PlayFrame);
        var closed = it.Child("Closed", (0, Middle));
        closed.Picture(Art.Ui.PlayDoor);
        var arrow = closed.Picture(Art.Ui.PlayArrow).transform;
        return Opening(it, closed, it.Picture(Art.Ui.PlayDoorOpen, (0, Middle)).sceneObject, new MainMenuNavigator { arrow = arrow });
    }

    static RoomNavigator Swinging(SceneObject it, Sprite closed, Sprite open)
        => Opening(it, it.Picture(closed).sceneObject, it.Picture(open).sceneObject, new RoomNavigator());

    /// <summary>It shows what lies behind it as soon as a finger touches it.</summary>
    static RoomNavigator Opening(SceneObject it, SceneObject closed, SceneObject open, RoomNavigator door)
    {
        open.SetActive(false);
        Leads(it, door);
        door.opens.Calls(closed.SetActive, false);
        door.opens.Calls(open.SetActive, true);
        door.closes.Calls(open.SetActive, false);
        door.closes.Calls(closed.SetActive, true);
        return door;
    }

    /// <summary>Everything that is drawn so far leads on.</summary>
    static RoomNavigator Leads(SceneObject it, RoomNavigator where)
    {
        var touched = it.Tappable();
        touched.clickSound = Sfx.Door;
        // What is carried past a door, or put down before it, stays here.
        var area = (BoxCollider)touched.clickableCollider;
        var inside = it.Child("Inside", (area.offset.X, area.offset.Y));
        inside.Layer = Layers.Zone;
        inside.Add(new Zone { zoneCollider = inside.Add(new BoxCollider { isTrigger = true, size = area.size / 2 }), sortingGroup = touched.sortingGroup });
        return it.Add(where);
    }
}
