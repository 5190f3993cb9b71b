namespace Town;

/// <summary>Things that do something and stay where they are.</summary>
public static class Machines
{
    /// <summary>Four windows into the rest of the town. A tap on the sun, and night falls everywhere.</summary>
    public static SpriteRenderer HouseMonitor(SceneObject it)
    {
        var monitor = it.Picture(Art.Living.HouseMonitor);
        View("Street", (-0.4f, 0.78f), Palette.SkyLight, Icons.Duck, Palette.SkyDark, Icons.Owl);
        View("Garden", (0.4f, 0.78f), Palette.LeafLight, Icons.Hedgehog, Palette.LeafDeep, Icons.Fox);
        View("Kitchen", (-0.4f, 0.14f), Palette.SunLight, Icons.Mouse, Palette.SunDeep, Icons.Cat);
        View("KidsRoom", (0.4f, 0.14f), Palette.VioletLight, Icons.Ghost, Palette.VioletDeep, Icons.Bat);
        it.Picture(Art.Living.HouseMonitorFront);
        var sun = it.Picture(Icons.Sun, (0, 1.48f), 0.36f);
        it.WhileNight(sun.Becomes(Icons.CrescentMoon));
        var tap = sun.Tappable();
        tap.clickSound = Sfx.Switch;
        tap.Tells(tap.pointerTap, (EnvironmentManager town) => town.SwapDayTime());
        return monitor;

        void View(string name, (float x, float y) at, Color day, Sprite visitor, Color night, Sprite prowler)
        {
            var view = it.Child(name, at);
            var place = view.Picture(Art.Living.CameraView, tint: day);
            view.WhileNight(place.Tints(night, 1), view.Picture(visitor, (0, 0.02f), 0.4f).Becomes(prowler));
        }
    }

    public static SpriteRenderer GamesConsole(SceneObject it)
    {
        var console = it.Picture(Art.Living.Console, scale: 1.15f);
        Card(-0.53f, Palette.Orange, Icons.Watermelon);
        Card(0, Palette.Yellow, Icons.Cactus);
        Card(0.53f, Palette.LeafLight, Icons.Herb);
        it.Picture(Art.Living.ConsoleFront, scale: 1.15f);
        return console;

        void Card(float x, Color colour, Sprite game)
        {
            it.Picture(Art.Living.GameCard, (x, 0.23f), 1.15f, tint: colour);
            it.Picture(game, (x, 0.5f), 0.38f);
        }
    }

    public static SpriteRenderer Television(SceneObject it)
    {
        var off = it.Picture(Art.Room.TvOff);
        var film = it.Child("Film");
        film.Picture(Art.Living.FilmSpace);
        film.Picture(Icons.Rocket, (0, 0.46f), 0.7f);
        return off;
    }

    public static SpriteRenderer FilmPlayer(SceneObject it) => it.Picture(Art.Living.FilmPlayer);

    /// <summary>Each key has its note; the panel above them plays by itself.</summary>
    public static PlacementCollider Piano(SceneObject it)
    {
        const float KeyWidth = 0.26f;

        var piano = it.Standing(Art.Room.Piano, shadow: 3);
        var scale = new[] { -12, -10, -8, -7, -5, -3, -1, 0, 2, 4 };
        for (int i = 0; i < scale.Length; i++)
        {
            var key = it.Child($"Key {i + 1}", ((i - 4.5f) * KeyWidth, 0.96f));
            key.Sings(Sfx.PianoKey.Up(scale[i]), (KeyWidth, 0.36f));
        }
        var panel = it.Child("Panel", (0, 1.46f)).Sings(Sfx.PianoRag, (2.5f, 0.5f));
        panel.pointerTap.Calls(piano.Squashes(0.02f).Execute);
        return it.Surface((0, 1.96f), width: 2.8f);
    }

    public static SpriteRenderer Nest(SceneObject it)
    {
        var nest = it.Picture(Art.Living.Nest);
        it.Picture(Art.Living.LoveBird, (-0.24f, 0.12f), tint: Palette.CoralLight);
        it.Picture(Art.Living.LoveBirdFace, (-0.24f, 0.12f));
        it.Picture(Art.Living.NestFront);
        return nest;
    }

    /// <summary>Everything that swims does so between the tank and its glass; things stand on the lid.</summary>
    public static PlacementCollider Aquarium(SceneObject it)
    {
        it.Standing(Art.Living.Tank, shadow: 5);
        it.Picture(Icons.TropicalFish, (-1.3f, 1.94f), 1);
        it.Picture(Icons.Blowfish, (1.1f, 1.64f), 0.8f);
        it.Picture(Icons.Turtle, (0.1f, 2.24f), 0.8f, mirror: true);
        it.Picture(Icons.TropicalFish, (1.7f, 2.24f), 0.6f, mirror: true);
        it.Picture(Icons.Shrimp, (-1.5f, 1.14f), 0.5f);
        it.Picture(Icons.Moai, (-0.2f, 0.76f), 0.9f);
        it.Picture(Art.Living.TankBubbles, (-0.5f, 1.64f));
        it.Picture(Icons.Crab, (1.44f, 0.78f), 0.56f);
        it.Picture(Art.Living.TankFront);
        return it.Surface((0, 3.14f), width: 4.8f);
    }

    public static SpriteRenderer ShopCounter(SceneObject it)
    {
        var counter = it.Standing(Art.Phone.ShopCounterRoof, shadow: 3.2f);
        it.Picture(Icons.Panda, (0, 1.14f), 1.14f);
        it.Picture(Art.Phone.ShopCounter);
        it.Picture(Icons.Coin, (0, 0.28f), 0.6f);
        return counter;
    }
}
