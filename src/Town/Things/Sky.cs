namespace Town;

public static class Sky
{
    /// <summary>Begins an outdoor room: the sky by day and night, with its sun or moon there, and all kinds of weather.</summary>
    /// <param name="above">So far it goes on above the room, and beyond its ends, for what comes flying.</param>
    /// <param name="sky">By day; blue without it.</param>
    public static void OpenSky(this RoomPlan room, (float x, float y)? sun, float above = 0, Sprite sky = null)
    {
        room.Environment = EnvironmentType.Outdoors;
        room.ShowsWeather();
        const float Up = 2;
        float beyond = 2 + 2 * above;
        if (room.Height + above > Art.Outdoors.SkyBack.box.Height + 0.1f)
            room.Picture(Art.Outdoors.SkyPlain, (-beyond, Up)).LitAsSky().size = new(room.Width + 2 * beyond, room.Height + above);
        for (float x = -Art.Outdoors.Stars.box.Width; above > 0 && x < room.Width; x += Art.Outdoors.Stars.box.Width)
            room.Picture(Art.Outdoors.Stars, (x, room.Height)).ShinesAtNight();
        if (above > 0)
            foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-13, 10.4f, 0.9f), (-8.6f, 14.2f, 0.7f), (-4, 9.6f, 1.1f)])
                room.Picture(Art.Street.Cloud, (x, y), size);
        foreach (var tile in room.Backdrop(sky ?? Art.Outdoors.SkyBack))
            tile.LitAsSky();
        if (sky is not null) // its reds and yellows would turn to mud in the dark
            foreach (var tile in room.Backdrop(Art.Outdoors.SkyBack))
                tile.sceneObject.Add(new NightFade { picture = tile.LitAsSky() });
        foreach (var tile in room.Backdrop(Art.Outdoors.Stars))
            tile.ShinesAtNight();
        if (sun is { } place)
            room.Put(SunOrMoon, place);
        room.Storms();
    }

    /// <summary>Hills and a row of trees behind a garden or park.</summary>
    public static void Countryside(this RoomPlan room)
    {
        room.Backdrop(Art.Outdoors.HillsFar, far: 0.3f, snow: Art.Outdoors.HillsFarSnow);
        room.Backdrop(Art.Outdoors.TreesNear, far: 0.15f, snow: Art.Outdoors.TreesNearSnow);
    }

    /// <summary>A sun with a face that giggles at a tap.</summary>
    public static SpriteRenderer Sun(SceneObject it)
    {
        var rays = it.Picture(Art.Ui.SunRays);
        rays.KeepsTurning(60);
        var sun = it.Child("Face");
        sun.Picture(Art.Ui.Sun);
        sun.Picture(Art.Ui.SunEyes).KeepsSwaying(rise: 0.04f);
        sun.Says(Sfx.Giggle);
        return rays;
    }

    public static SpriteRenderer SunOrMoon(SceneObject it) => it.SunOrMoon(default, 1.2f);

    /// <summary>A tap makes night of day, and day of night, in the whole town.</summary>
    public static SpriteRenderer SunOrMoon(this SceneObject it, (float x, float y) at, float scale)
    {
        var sun = it.Picture(Icons.Sun, at, scale).Shines();
        it.WhileNight(sun.Becomes(Icons.CrescentMoon));
        var tap = sun.Pressable(Sfx.Switch);
        tap.inputCoolDown = Lamps.DoubleTapSeconds;
        tap.Tells(tap.pointerTap, (EnvironmentManager town) => town.SwapDayTime());
        return sun;
    }

    /// <summary>Oskar waves from it; a tap lets it hop.</summary>
    public static SortingGroup Balloon(SceneObject it)
    {
        var balloon = it.Child("Balloon");
        var oskar = balloon.Likeness(People.Oskar, (0, 0.23f), 0.36f, CharacterEmotionType.Laugh, sits: true, left: ArmPose.Wave);
        balloon.Picture(Art.Map.Balloon, scale: 0.95f);
        balloon.Picture(Art.Map.BalloonBasket, scale: 0.95f);
        balloon.KeepsSwaying(rise: 0.2f, seconds: 3).Says(Sfx.Gas);
        return oskar;
    }

    /// <summary>Clouds of a room wander to the right and come back at its left end: so far right, so high, so large.</summary>
    public static void Clouds(this RoomPlan room, params ReadOnlySpan<(float x, float y, float size)> clouds)
    {
        float beyond = room.Beside + 2;
        foreach (var (x, y, size) in clouds)
            room.Picture(Art.Street.Cloud, (x, y), size)
                .Says(Sfx.Poof)
                .KeepsDrifting(0.08f + 0.06f * size, from: -beyond, to: room.Width + beyond);
    }
}
