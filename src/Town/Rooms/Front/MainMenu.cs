namespace Town;

/// <summary>The way into town: a large red door in the middle, and friends who point at it.</summary>
[RoomKind(Room.RoomTypes.MainMenu)]
public sealed class MainMenu : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.IsMainMenu();
        var sky = room.Panorama(Art.Ui.MenuSkyBack).sceneObject;
        var far = room.root.Child("Far");
        far.Put(Sky.Sun, (11.95f, 6.35f)).transform.parent.ComesFrom((11.95f, 3), speed: 1.5f);
        room.Clouds((-3.5f, 6.2f, 0.7f), (0.5f, 5.75f, 0.8f), (3.45f, 6.6f, 0.55f), (10.75f, 5.5f, 0.8f), (16, 6.4f, 0.6f));
        room.Picture(Icons.Sailboat, (8.52f, 3.1f), scale: 0.46f).KeepsDrifting(-0.1f, from: 4, to: 10);
        TownBehindTheRoad(room);

        room.Panorama(Art.Ui.MenuGround);
        var door = room.MenuDoor();
        var near = room.root.Child("Near");
        near.Put(Sky.Balloon, (1.95f, 5.07f));
        near.Tilts(sky, far);
        room.Picture(Art.Map.Flowers, (5.2f, 0.62f), scale: 1.2f).Says(Sfx.Leaves);
        room.Picture(Art.Map.Flowers, (8.5f, 0.62f), scale: 1.2f).Says(Sfx.Leaves);
        var leo = room.LeftFriend(People.Leo);
        var tilda = room.RightFriend(People.Tilda);
        room.Shadow(0.95f, (10.75f, 0.3f));
        var dog = room.Picture(Icons.Dog, (10.75f, 0.3f), scale: 0.95f).Says(Sfx.Bark);
        var hedgehog = room.Picture(Icons.Hedgehog, (2.5f, 0.35f), scale: 0.5f).Says(Sfx.Chitter);
        room.Picture(Art.Street.Bush, (0.8f, -0.1f), scale: 1.5f).Says(Sfx.Leaves);
        room.Picture(Art.Street.Bush, (2.1f, -0.3f)).Says(Sfx.Leaves);
        room.Picture(Art.Street.Bush, (12.9f, -0.1f), scale: 1.5f).Says(Sfx.Leaves);
        room.Picture(Art.Street.Bush, (11.7f, -0.35f), scale: 0.9f).Says(Sfx.Leaves);
        room.OpensWith(door, MenuOpening.Cheers(leo), MenuOpening.Cheers(tilda), MenuOpening.Jumps(dog, 0.3f), MenuOpening.Rolls(hedgehog));
    }

    static void TownBehindTheRoad(RoomPlan room)
    {
        room.Panorama(Art.Ui.MenuHills);
        room.Picture(Art.Map.Fir, (2.55f, 3.1f), scale: 0.9f);
        room.Picture(Art.Map.Tree, (4.75f, 2.95f), scale: 0.8f);
        room.Picture(Art.Map.Fir, (13.3f, 3.2f));
        var school = House("School", (3.38f, 2.26f), Art.Map.School, 1, Sfx.SchoolBell);
        school.Picture(Art.Map.Flag, (0, 2.56f)).KeepsSwaying(4, seconds: 0.8f).Says(Sfx.Swoosh);
        var mall = House("Mall", (12.15f, 2.26f), Art.Map.Mall, 0.98f, Sfx.ShopBell);
        var home = House("Home", (1.3f, 2.2f), Art.Map.Home, 1.02f, Sfx.Doorbell);
        home.Picture(Art.Street.Cloud, (0.76f, 2.22f), scale: 0.25f, tint: Palette.StoneLight).KeepsSwaying(rise: 0.15f, seconds: 3);
        var studio = House("Studio", (9.95f, 2.2f), Art.Map.Studio, 0.94f, Sfx.TaDa);
        studio.Picture(Art.Map.StudioDish, (0.62f, 1.56f), scale: 0.94f).KeepsSwaying(25, seconds: 4);

        // A tap on any house, and the whole row hops.
        var row = room
            .root.Child("Row of houses")
            .Add(
                new WaveScript
                {
                    elements = [home.transform, school.transform, studio.transform, mall.transform],
                    wave = new((0, 0), (0.5f, 1), (1, 0)),
                    duration = 0.8f,
                    jumpDuration = 0.45f,
                }
            );
        foreach (var house in row.elements)
            house.sceneObject.Below<Clickable>(inactive: true).pointerDown.Calls(row.StartWave);
        room.Picture(Art.Map.Tree, (4.98f, 2.2f));
        room.Picture(Art.Street.Bush, (2.55f, 2.16f), scale: 0.5f);
        room.Picture(Art.Street.Bush, (8.62f, 2.18f), scale: 0.45f);
        room.Picture(Art.Street.Bush, (11.15f, 2.16f), scale: 0.45f);
        room.Picture(Art.Map.Tree, (13.45f, 2.2f), scale: 1.15f);
        MapTraffic.PutRoad(room, 1.72f);

        SceneObject House(string name, (float x, float y) at, Sprite picture, float scale, AudioClip sound)
        {
            var house = room.root.Child(name, at);
            house.Picture(picture, scale: scale).Says(sound);
            return house;
        }
    }
}
