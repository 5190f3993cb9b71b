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
    public static RoomNavigator SmallHouse(SceneObject it) => Swinging(it, Art.Room.DoorClosed, Art.Room.DoorOpen, 0.8f);
    public static RoomNavigator Closet(SceneObject it) => Swinging(it, Art.Living.ClosetDoorClosed, Art.Living.ClosetDoorOpen);
    public static RoomNavigator KitchenBack(SceneObject it) => Swinging(it, Art.Kitchen.BackDoorClosed, Art.Kitchen.BackDoorOpen);

    public static RoomNavigator ArchToKitchen(SceneObject it) => Passage(it, Art.Living.Arch);
    public static RoomNavigator ArchToLivingRoom(SceneObject it) => Passage(it, Art.Kitchen.Arch);

    /// <summary>Only the lower steps: below the others is a den, and a door.</summary>
    public static RoomNavigator StairsUp(SceneObject it)
    {
        it.Picture(Art.Living.Stairs);
        return Leads(it, new RoomNavigator(), Sfx.Step, Rect.Between(Vector2.Zero, new(2.5f, 3)));
    }

    public static RoomNavigator StairsDown(SceneObject it) => Passage(it, Art.Kids.Stairs, Art.Kids.StairsRail);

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

    static RoomNavigator Swinging(SceneObject it, Sprite closed, Sprite open, float scale = 1)
        => Opening(it, it.Picture(closed, scale: scale).sceneObject, it.Picture(open, scale: scale).sceneObject, new RoomNavigator());

    /// <summary>It shows what lies behind it as soon as a finger touches it.</summary>
    static RoomNavigator Opening(SceneObject it, SceneObject closed, SceneObject open, RoomNavigator door)
    {
        open.SetActive(false);
        Leads(it, door, Sfx.Door);
        door.opens.Calls(closed.SetActive, false);
        door.opens.Calls(open.SetActive, true);
        door.closes.Calls(open.SetActive, false);
        door.closes.Calls(closed.SetActive, true);
        return door;
    }

    /// <summary>A way without a door.</summary>
    static RoomNavigator Passage(SceneObject it, params ReadOnlySpan<Sprite> looks)
    {
        foreach (var look in looks)
            it.Picture(look);
        return Leads(it, new RoomNavigator(), Sfx.Step);
    }

    /// <param name="area">Where a finger goes through; everywhere it is drawn unless told otherwise.</param>
    static RoomNavigator Leads(SceneObject it, RoomNavigator where, AudioClip sound, Rect area = default)
    {
        var touched = it.Tappable((area.Width, area.Height), (area.Middle.X, area.Middle.Y));
        touched.clickSound = sound;
        // What is carried past a door, or put down before it, stays here.
        var box = (BoxCollider)touched.clickableCollider;
        var inside = it.Child("Inside", (box.offset.X, box.offset.Y));
        inside.Layer = Layers.Zone;
        inside.Add(new Zone { zoneCollider = inside.Add(new BoxCollider { isTrigger = true, size = box.size / 2 }), sortingGroup = touched.sortingGroup });
        return it.Add(where);
    }
}
