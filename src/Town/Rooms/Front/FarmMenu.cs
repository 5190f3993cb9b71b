namespace Town;

/// <summary>The way to the farm, after a shower: one small cloud still wanders about and waters the fields, and the sun has made a rainbow.</summary>
[RoomKind(Room.RoomTypes.MainMenu)]
[InApp(Apps.Farm)]
public sealed class FarmMenu : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.IsMainMenu();
        var sky = room.Panorama(Art.Outdoors.SkyBack).sceneObject;
        var far = room.root.Child("Far");
        far.Put(Sky.Sun, (11.95f, 6.35f)).transform.parent.ComesFrom((11.95f, 3), speed: 1.5f);
        far.Picture(Art.Farm.Rainbow, (6.83f, 2.3f)).Says(Sfx.HarpRun);
        room.Clouds((-3.5f, 6.4f, 0.7f), (10.4f, 5.2f, 0.6f), (16, 6.2f, 0.8f));
        room.Panorama(Art.Farm.Fields);
        Meadow(room);

        room.Panorama(Art.Ui.MenuGround);
        var door = room.MenuDoor();
        var near = room.root.Child("Near");
        Vegetables(near);
        near.Tilts(sky, far);
        var master = room.LeftFriend(People.StationMaster);
        var farmer = room.RightFriend(People.Farmer, ArmPose.Hold);
        var rooster = room.Picture(Icons.Rooster, (10.6f, 0.3f), scale: 0.9f).Says(Sfx.Rooster);
        var chick = room.Picture(Icons.HatchingChick, (3.1f, 0.3f), scale: 0.5f).Says(Sfx.Chick);
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(1.6f, 0, 1.1f), (-0.9f, 0, 1.4f), (11.25f, 0, 1.1f), (14.6f, 0, 1.4f)]
        )
            room.Picture(Icons.Sunflower, (x, y), size).Says(Sfx.Leaves);
        room.OpensWith(
            door,
            MenuOpening.Cheers(master),
            MenuOpening.Cheers(farmer),
            MenuOpening.Jumps(rooster, 0.4f),
            MenuOpening.Rolls(chick)
        );
    }

    /// <summary>Windmill and barn, and the tractor on its way between them.</summary>
    static void Meadow(RoomPlan room)
    {
        room.Put(FarmThings.Windmill, (2.65f, 2.7f)).transform.parent.localScale = new(1.2f, 1.2f, 1);
        room.Picture(Art.Map.Tree, (4.9f, 2.5f), scale: 0.9f);
        room.Picture(Art.Map.Farm, (10.7f, 2.2f), scale: 1.15f).Says(Sfx.Moo);
        room.Picture(Art.Map.Tree, (12.9f, 2.2f), scale: 1.2f);
        RainCloud(room.root);
        room.Picture(Icons.Tractor, (8.6f, 1.86f), scale: 0.8f).Says(Sfx.Engine).KeepsCrossing(-0.35f);
        for (float x = -7.2f; x < 21; x += 1.8f)
            room.Picture(Art.Farm.Fence, (x, 1.3f), scale: 0.75f);
        room.Picture(Icons.Cow, (10.55f, 1.3f), scale: 0.95f).Says(Sfx.Moo);
        room.Picture(Icons.Ewe, (-0.9f, 1.3f), scale: 0.8f).Says(Sfx.Sheep);
    }

    static void Vegetables(SceneObject on)
    {
        on.Picture(Art.Map.Field, (2.55f, 1), scale: 0.8f);
        foreach (
            var (x, plant) in (ReadOnlySpan<(float, Sprite)>)[(1.85f, Icons.EarOfCorn), (2.5f, Icons.Carrot), (3.15f, Icons.LeafyGreen)]
        )
            on.Picture(plant, (x, 0.9f), scale: 0.55f).Says(Sfx.Leaves);
    }

    static void RainCloud(SceneObject on)
    {
        var cloud = on.Child("Rain cloud", (12.6f, 4.5f));
        var rain = cloud.Put(Effects.Shower, (0, 0.1f));
        (rain.playsAtOnce, rain.space, rain.rate) = (true, ParticleSpace.Local, 12);
        cloud.Picture(Art.Street.Cloud, scale: 1.1f, tint: Palette.StoneDark);
        cloud.Says(Sfx.Rain).KeepsCrossing(-0.2f);
    }
}
