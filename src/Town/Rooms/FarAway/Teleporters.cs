using Drawn = Town.Art.Reef;

namespace Town;

/// <summary>Round doors of light between the room behind the bubbles and the wreck.</summary>
public static class Teleporters
{
    static Vector2 Middle => new(0, 1.9f);

    public static RoomNavigator Teleporter(SceneObject it)
    {
        it.Shadow(2.4f);
        it.Picture(Drawn.Teleporter);
        it.Light();
        return Leads(it);
    }

    /// <summary>It wakes as soon as its touch area is switched on.</summary>
    internal static ActionTransform Sleeping(SceneObject it, Room room)
    {
        it.Shadow(2.4f);
        it.Picture(Drawn.Teleporter);
        var asleep = it.Picture(Drawn.TeleporterOff).Says(Sfx.Snore);
        var light = it.Light();
        var way = it.Child("Way");
        Leads(way).To(room);
        var touched = way.Get<BoxCollider>();
        var zone = way.Below<Zone>();
        touched.enabled = zone.zoneCollider.enabled = false;
        var sign = way.Below<DoorGauge>().transform.parent.sceneObject;
        it.Add(
            new WakesUp
            {
                touched = touched,
                zone = zone.zoneCollider,
                asleep = asleep.sceneObject,
                awake = [light, sign],
            }
        );
        light.SetActive(false);
        sign.SetActive(false);
        return way.StaysMoved((0, 0));
    }

    static SceneObject Light(this SceneObject it)
    {
        var light = it.Child("Light", (0, Middle.Y));
        light.Picture(Drawn.TeleporterOn, (0, -Middle.Y)).Shines();
        light.KeepsTurning(-5);
        return light;
    }

    static RoomNavigator Leads(SceneObject it) =>
        Doors.SquashesAtTap(Doors.Leads(it, new RoomNavigator(), Sfx.Teleport, Rect.Around(Middle, new(2.4f, 2.8f)), signHeight: 0.5f));
}

/// <summary>Shows that a way is open since its touch area was switched on.</summary>
public sealed class WakesUp : Component
{
    [Needed]
    public BoxCollider touched;

    [Needed]
    public Collider zone;

    [Needed]
    public SceneObject asleep;
    public SceneObject[] awake;

    protected override void Update()
    {
        if (!touched.enabled)
            return;
        zone.enabled = true;
        asleep.SetActive(false);
        foreach (var part in awake)
            part.SetActive(true);
        enabled = false;
    }
}
