namespace Town;

/// <summary>Left to right: star door, wall of fame and costumes, the control room, the stage with its six shows, the photo corner.</summary>
public sealed class TvStudio : IRoom
{
    /// <summary>Where the middle of the stage's front edge is.</summary>
    const float StageX = 34.15f,
        StageY = 1.26f;

    public static void Build(RoomPlan room)
    {
        room.Width = 54.64f;
        room.CameraStart = 0.05f;
        room.Backdrop(Art.Studio.Back);

        Costumes(room);
        var desk = ControlRoom(room);
        Stage(room, desk);
        PhotoCorner(room);
    }

    static void Costumes(RoomPlan room)
    {
        room.Put(StudioThings.WhiteSpotlight, (7.1f, 7.68f));
        room.Put(Doors.StarDoor, (2.1f, 1.48f)).To<Street>();
        room.Put(StudioThings.WallOfFame, (7.1f, 5.5f));
        room.Put(StudioThings.CostumeRail, (7.1f, 1.26f));
        var vanity = room.Put(SalonThings.Vanity, (11.6f, 1.26f));
        vanity.Holds(Hats.Crown, -0.8f);
        vanity.Holds(Props.Lipstick, 0);
        vanity.Holds(Hats.TopHat, 0.8f);
        room.Put(Toys.Masks, (4.4f, 0.3f));
        room.Put(Scarves.BowTie, (9.2f, 0.3f));
        room.Put(Finds.Poodle, (12.9f, 0.3f));
    }

    static Norbel4SceneHandler ControlRoom(RoomPlan room)
    {
        room.Put(StudioThings.PinkSpotlight, (23.2f, 7.68f));
        var monitor = room.Put(StudioThings.Monitor, (18.1f, 5.3f));
        SpriteRenderer[] screens =
        [
            room.Put(StudioThings.SmallMonitor, (15.2f, 5.9f)),
            room.Put(StudioThings.SmallMonitor, (15.2f, 4.74f)),
            room.Put(StudioThings.SmallMonitor, (21, 5.9f)),
            room.Put(StudioThings.SmallMonitor, (21, 4.74f)),
        ];
        var onAir = room.Put(StudioThings.OnAirLamp, (25.4f, 7));
        var desk = room.Put(StudioThings.ControlDesk, (18.1f, 1.26f));
        desk.screenAnim = monitor;
        monitor.animationChange.Calls(desk.ScreenAnim_OnAnimationChange);
        desk.soundTvSwap = [.. desk.soundTvSwap, onAir];

        room.Put(StudioThings.DirectorsChair, (22.6f, 1)).Seat(1).Holds(People.Director);
        var camera = room.Put(StudioThings.StageCamera, (25.3f, 1.2f));
        camera.spriteRenderers = screens;
        desk.cameraScreen = camera.Get<Filming>().monitor;

        room.Put(Food.Popcorn, (17.2f, 0.24f));
        room.Put(StudioThings.ClapperBoard, (20.6f, 0.3f));
        room.Put(Hats.Earphones, (23.9f, 0.24f));
        return desk;
    }

    static void Stage(RoomPlan room, Norbel4SceneHandler desk)
    {
        const float Aside = 6.25f,
            Waiting = 15;

        room.Put(StudioThings.StageFloor, (StageX, StageY));
        desk.defaultScenesPos = new(StageX, StageY, 0);

        // All wait above the room; the first show is called in when the room opens.
        (float, float) away = (8.65f, Waiting);
        room.Put(StudioShows.DanceScenery, away);
        room.Put(StudioShows.NewsScenery, away);
        room.Put(StudioShows.SportScenery, away);
        room.Put(StudioShows.TalkshowScenery, away);
        room.Put(StudioShows.WeatherScenery, away);
        room.Put(QuizShow.WheelScenery, away);

        var dance = room.Put(StudioShows.DanceSet, (StageX, StageY));
        dance.Holds(People.Showmaster, -1.05f); // later he stands between wheel and cards
        dance.Holds(StudioThings.Guitar, -3.7f);
        dance.Holds(Shoes.RollerSkate, 3.7f);
        PlacementCollider news = room.Put(StudioShows.NewsSet, away),
            sport = room.Put(StudioShows.SportSet, away),
            talkshow = room.Put(StudioShows.TalkshowSet, away),
            weather = room.Put(StudioShows.WeatherSet, away),
            wheel = room.Put(StudioShows.WheelSet, away);
        news.Holds(StudioThings.Microphone, 4);
        sport.Holds(GarageThings.Trophy, -4.9f);
        sport.Holds(Toys.SoccerBall, 2.6f);
        talkshow.Holds(StudioThings.Microphone, 2);
        weather.Holds(Props.Umbrella, -2.7f);
        weather.Holds(StudioThings.Snowman, 4.4f);
        wheel.Holds(StudioThings.Microphone, -1);
        wheel.Holds(Props.Present, -4.8f);
        desk.saveScenes =
        [
            .. new[] { dance, news, sport, talkshow, weather, wheel }.Select(static floor => floor.transform.parent.sceneObject),
        ];

        var curtains = room.Put(StudioThings.Curtains, (StageX, 7));
        room.Picture(Art.Studio.StageValance, (StageX, 7.1f)).Says(Sfx.Curtain.Up(4));
        room.Picture(Art.Studio.StageTruss, (StageX, 7.2f));
        StudioThings.ChangesShowsBehind(desk, curtains);
        room.Put(Finds.BlackCat, (StageX + Aside, 0.3f));
    }

    static void PhotoCorner(RoomPlan room)
    {
        room.Picture(Art.Studio.PhotoWall, (43.7f, 1.26f));
        room.Put(StudioThings.WhiteSpotlight, (43.7f, 7.68f));
        room.Put(StudioThings.EggBoard, (43.7f, 1));
        var camera = room.Put(StudioThings.PhotoStand, (47, 0.9f));
        var pins = room.Put(StudioThings.PinBoard, (50.1f, 5.3f));
        pins.Holds(StudioThings.PhotoOfCat, -1.1f);
        pins.Holds(StudioThings.PhotoOfSnowman, 0);
        pins.Holds(StudioThings.PhotoOfRocket, 1.1f);
        room.Put(StudioThings.PhotoDesk, (49.5f, 1.26f)).Serves(camera);
        room.Put(StudioThings.JuiceCounter, (52.9f, 1.26f));
        room.Put(StudioThings.InstantCamera, (48, 0.3f));
        room.Put(Glasses.Sunglasses, (50.8f, 0.3f));
    }
}
