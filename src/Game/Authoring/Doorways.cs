namespace Game;

/// <summary>Gives every door of a room a spawn point beside it, so that arrivals stand clear of the door's zone, and finds doors that a child can't use.</summary>
static class Doorways
{
    /// <summary>From the middle of an arrival to the nearest zone of a door: more than half the width of a grown-up.</summary>
    const float Clearance = 0.9f;

    /// <summary>The room's own doors, without those that are part of a thing that can be carried away.</summary>
    static RoomNavigator[] Of(SceneObject root) =>
        [.. root.AllBelow<RoomNavigator>(inactive: true).Where(static door => door.sceneObject.Above<SaveableObject>() == null)];

    /// <summary>Where something must be held to pass the door; null when it opens to a tap alone.</summary>
    static Rect? ZoneOf(RoomNavigator door) =>
        door.sceneObject.Below<Zone>(inactive: true) is { } zone && zone.Get<Collider>() is { } area ? area.Bounds : null;

    /// <summary>Whatever stands there is in a door's way.</summary>
    public static Rect[] ZonesOf(RoomPlan plan) => [.. Of(plan.root).Select(ZoneOf).OfType<Rect>()];

    /// <summary>A spawn point that the author placed for the same room is left to do the job.</summary>
    public static void AddSpawnPoints(RoomPlan plan, SceneObject floor)
    {
        if (plan.Menu != MenuPreset.GamePlay)
            return;
        var doors = Of(plan.root);
        var served = plan.root.AllBelow<RoomSpawnPoint>(inactive: true).Select(static point => point.originalRoom).ToHashSet();
        foreach (var door in doors)
            if (door.goToRoom != null && served.Add(door.goToRoom))
                floor
                    .Child("From " + door.goToRoom.name, (Beside(door, doors, plan.Width), door.transform.Place.Y))
                    .Add(new RoomSpawnPoint { originalRoom = door.goToRoom });
    }

    /// <summary>The x nearest to the door that is clear of every door's zone; of two sides, the one towards the middle of the room.</summary>
    static float Beside(RoomNavigator door, RoomNavigator[] doors, float roomWidth)
    {
        const float Step = 0.1f;

        var place = door.transform.Place;
        float middle = ZoneOf(door)?.Middle.X ?? place.X,
            inwards = middle < roomWidth / 2 ? 1 : -1;
        for (float away = 0; away < roomWidth; away += Step)
            foreach (float x in (ReadOnlySpan<float>)[middle + away * inwards, middle - away * inwards])
                if (x > Clearance && x < roomWidth - Clearance && !Array.Exists(doors, other => IsInTheWay(other, place with { X = x })))
                    return x;
        return middle;
    }

    /// <summary>For the content check: each mistake with the object that has it.</summary>
    public static IEnumerable<(SceneObject Thing, string Mistake)> Mistakes(RoomPlan plan)
    {
        var doors = Of(plan.root);
        foreach (var door in doors)
        {
            if (ZoneOf(door) is not { } zone)
                continue;
            if (door.circle == null || door.arrow == null)
                yield return (door.sceneObject, "the door has no circle and arrow to show that it leads somewhere");
            if (door.goToRoom == null && door.GetType() == typeof(RoomNavigator))
                yield return (door.sceneObject, "the door leads nowhere: say where with To<Room>(), or make it a picture with a padlock");
            if (door.goToRoom != null && door.goToRoom.name == plan.Name)
                yield return (door.sceneObject, "the door leads to its own room");
            if (!plan.StandsStill && (zone.Left < EdgeSlideWatch.Margin || zone.Right > plan.Width - EdgeSlideWatch.Margin))
                yield return (
                    door.sceneObject,
                    $"the door's zone is nearer than {EdgeSlideWatch.Margin} to the room's end, where a sliding finger rests"
                );
        }
        foreach (var point in plan.root.AllBelow<RoomSpawnPoint>(inactive: true))
            if (Array.Exists(doors, door => IsInTheWay(door, point.transform.Place)))
                yield return (point.sceneObject, "arrivals would stand in a door's zone and couldn't be lifted back through it");
    }

    /// <summary>For the content check: the rooms that nobody can come into, get out of, or go back from. Menus lead only to the main menu, the map and the entrances.</summary>
    public static IEnumerable<string> MissingWays(Room[] rooms)
    {
        var ways = rooms.ToDictionary(room => room, room => WaysOut(room, rooms));
        foreach (var room in rooms)
        {
            if (room.IsForDevelopers || room.RoomType == Room.RoomTypes.MainMenu)
                continue;
            if (ways[room].Count == 0)
                yield return $"{room.AuthorsName}: no way leads out of it: give it a door that says To<Room>()";
            bool isInMenu = room.RoomType is Room.RoomTypes.Entrance or Room.RoomTypes.WorldMap;
            if (!isInMenu && !ways.Any(other => other.Key != room && other.Value.Contains(room)))
            {
                yield return $"{room.AuthorsName}: no way leads into it: give another room a door that says To<{room.AuthorsName}>()";
                continue;
            }
            foreach (var door in Of(room.Plan.root))
                if (
                    door.goToRoom.OrNull() is { } next
                    && ways.TryGetValue(next, out var back)
                    && back.Count > 0
                    && !back.Contains(room)
                    && next.Plan.Menu == MenuPreset.GamePlay
                )
                    yield return $"{room.AuthorsName}: {door.sceneObject.name} ({door.sceneObject.author}): no way leads back from {next.AuthorsName}";
        }
    }

    /// <summary>The other rooms that something in the room leads to. Doors know them; lifts and trains may know them by name.</summary>
    static HashSet<Room> WaysOut(Room from, Room[] rooms)
    {
        HashSet<Room> found = [];
        foreach (var thing in from.Plan.root.Tree())
        foreach (var part in thing.Components)
        {
            if (part is Transform or Renderer or RoomSpawnPoint or FlatLightRoomAmbientHandler or RoomAmbientReader)
                continue;
            foreach (var link in Stored.By(part))
                found.UnionWith(
                    link is Room room ? [room]
                    : link is DataAsset and not Sprite ? Stored.By(link).OfType<Room>()
                    : []
                );
            foreach (var text in Stored.All<string>(part))
                if (Array.Find(rooms, room => room.name == text) is { } named)
                    found.Add(named);
        }
        found.Remove(from);
        return found;
    }

    /// <summary>Whether somebody who stands here would touch the door's zone.</summary>
    static bool IsInTheWay(RoomNavigator door, Vector2 feet)
    {
        const float Fall = 1.5f,
            Height = 3;

        return ZoneOf(door) is { } zone && zone.Overlaps(new(feet.X - Clearance, feet.Y - Fall, 2 * Clearance, Fall + Height));
    }
}
