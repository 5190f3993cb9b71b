namespace Town;

/// <summary>Left to right: stairs, drums and juke box; records and the dance floor; dancing fish and a boombox.</summary>
public sealed class Disco : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.CameraStart = 0.5f;
        room.Backdrop(Art.Arcade.DiscoBack);

        Band(room);
        Records(room);
        Bar(room);
    }

    static void Band(RoomPlan room)
    {
        room.Put(Doors.StairsToArcade, (2, 1.48f)).To<Arcade>();
        room.Put(DiscoThings.PinkLamp, (5.4f, 7.4f));
        room.Put(DiscoThings.BlueLamp, (9, 7.4f));
        room.Put(DiscoThings.NeonNote, (7.2f, 5.8f));
        room.Put(DiscoThings.Drums, (7.2f, 1.2f));
        var jukebox = room.Put(JukeBoxes.JukeBox, (11.8f, 1.26f));
        jukebox.transform.localScale = new(1.25f, 1.25f, 1);
        room.Put(Toys.Saxophone, (4.3f, 0.3f));
        room.Put(DiscoThings.DrumStick, (6.3f, 0.24f));
        room.Put(DiscoThings.DrumStick, (7.7f, 0.34f));
        room.Put(AirfieldThings.Coin, (9.2f, 0.3f));
        room.Put(AirfieldThings.Coin, (10, 0.4f));
        room.Put(StudioThings.Guitar, (13, 0.3f));
        room.Put(People.Drummer, (5, 0.7f));
    }

    static void Records(RoomPlan room)
    {
        const float Middle = 20.5f;

        room.Picture(Art.Arcade.LightBar, (Middle, 7.3f));
        List<DiscoLamp> lamps = [];
        foreach (float x in (ReadOnlySpan<float>)[-4.1f, -1.9f, 1.9f, 4.1f])
            lamps.Add(room.Put(DiscoThings.Lamp, (Middle + x, 7.4f)));
        var ball = room.Put(DiscoThings.Ball, (Middle, 6.1f));
        ActionTransformPunch left = room.Put(DiscoThings.Speaker, (Middle - 3.9f, 1.4f)),
            right = room.Put(DiscoThings.Speaker, (Middle + 3.9f, 1.4f));

        var desk = room.Put(DiscoThings.DjDesk, (Middle, 1.4f));
        desk.dj.Holds(People.Hana);
        var floor = room.Put(DiscoThings.DanceFloor, (Middle, 0.1f));
        desk.StandsBehind(floor);
        desk.Lights([
            .. lamps.SelectMany(static lamp => lamp.pictures),
            .. floor
                .transform.Children.Where(static part => part.sceneObject.name.StartsWith("Tile"))
                .Select(static part => part.Get<SpriteRenderer>()),
        ]);
        desk.music.While(ball);
        desk.Moves(left);
        desk.Moves(right);

        room.Put(Glasses.StarGlasses, (14.4f, 0.8f));
        room.Put(Balloons.Balloon, (26.3f, 0.3f)); // further left it would hide below the menu button
        room.Put(DiscoThings.PartyPopper, (26.4f, 0.3f));
    }

    static void Bar(RoomPlan room)
    {
        room.Put(ArcadeThings.NeonCat, (31, 6.1f));
        room.Put(DiscoThings.FishTank, (31, 1.26f));
        room.Put(DiscoThings.Boombox, (37.2f, 1.26f));
        room.Put(Hats.Crown, (28.6f, 0.3f));
        room.Put(StudioThings.Microphone, (32.4f, 0.26f));
        room.Put(Finds.Poodle, (39.4f, 0.3f));
    }
}
