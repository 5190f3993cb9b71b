namespace Town;

/// <summary>The town as seen from the balloon: small, and busy.</summary>
public static class WorldMapThings
{
    // ---- places that one can go to: they never stand quite still ----

    public static RoomNavigator Home(SceneObject it)
    {
        it.Picture(Art.Map.Plot, (0.5f, 0.04f)).transform.localScale = new(0.84f, 1, 1);
        it.Picture(Art.Map.Home, scale: 1.14f);
        return Doors.OnMap(it, Sfx.Doorbell);
    }

    public static RoomNavigator Mall(SceneObject it)
    {
        it.Picture(Art.Map.Plot, (0, 0.04f));
        it.Picture(Art.Map.Mall);
        return Doors.OnMap(it, Sfx.ShopBell);
    }

    public static RoomNavigator Park(SceneObject it)
    {
        it.Picture(Icons.Fountain, scale: 0.9f);
        return Doors.OnMap(it, Sfx.Splash);
    }

    public static RoomNavigator Balloon(SceneObject it)
    {
        it.Picture(Art.Map.Balloon, scale: 0.82f);
        it.Picture(Art.Map.BalloonBasket, scale: 0.82f);
        return Doors.OnMap(it, Sfx.Gas);
    }

    // ---- places that open later: a barrier stands before them ----

    public static SpriteRenderer Farm(SceneObject it) => OpensLater(it, Art.Map.Farm, Sfx.Hen);

    public static SpriteRenderer School(SceneObject it)
    {
        var school = OpensLater(it, Art.Map.School, Sfx.SchoolBell);
        it.Picture(Art.Map.Flag, (0, 2.56f)).KeepsSwaying(4, seconds: 0.8f);
        return school;
    }

    public static SpriteRenderer Clinic(SceneObject it) => OpensLater(it, Art.Map.Clinic.Greyed(), Sfx.Beep);

    public static SpriteRenderer Studio(SceneObject it)
    {
        var studio = OpensLater(it, Art.Map.Studio, Sfx.TaDa, 0.95f);
        it.Picture(Art.Map.StudioDish, (0.63f, 1.58f), scale: 0.95f).KeepsSwaying(25, seconds: 4);
        return studio;
    }

    static SpriteRenderer OpensLater(SceneObject it, Sprite building, AudioClip sound, float scale = 1)
    {
        it.Picture(Art.Map.Plot, (0, 0.04f));
        var place = it.Picture(building, scale: scale).Says(sound);
        it.Picture(Icons.Construction, (0, -0.14f), scale: 0.5f);
        return place;
    }

    /// <summary>Nobody knows what is in there. It is ticklish.</summary>
    public static SpriteRenderer Circus(SceneObject it) =>
        Wrapped(it, it.Picture(Art.Map.Circus, (0, 0.04f), scale: 0.86f), 0, new(0.92f, 0.92f), Palette.VioletLight);

    public static SpriteRenderer Harbour(SceneObject it) =>
        Wrapped(it, it.Picture(Art.Map.Harbour, (0.15f, 0.04f)), -0.15f, new(0.92f, 0.98f), Palette.SkyLight);

    static SpriteRenderer Wrapped(SceneObject it, SpriteRenderer secret, float x, Vector2 size, Color cloth)
    {
        var wrap = it.Child("Wrap", (x, 0));
        wrap.transform.localScale = new(size, 1);
        wrap.Picture(Art.Map.Wrap, tint: cloth);
        wrap.Picture(Art.Map.WrapBow);
        wrap.Says(Sfx.Giggle);
        return secret;
    }

    // ---- countryside ----

    public static SpriteRenderer Windmill(SceneObject it)
    {
        var mill = it.Picture(Art.Map.Windmill, scale: 0.8f);
        it.Picture(Art.Map.WindmillSails, (0, 1.168f), scale: 0.8f).Whirls(-1 / 9f).FromTheStart();
        it.Says(Sfx.Wind);
        return mill;
    }

    public static SpriteRenderer SkyCottage(SceneObject it) => Cottage(it, Palette.SkyLight, Palette.VioletDark);

    public static SpriteRenderer CreamCottage(SceneObject it) => Cottage(it, Palette.Cream, Palette.Coral);

    public static SpriteRenderer RoseCottage(SceneObject it) => Cottage(it, Palette.Rooms.Shop.Wall, Palette.Teal);

    public static SpriteRenderer SunCottage(SceneObject it) => Cottage(it, Palette.SunLight, Palette.SkyDark);

    static SpriteRenderer Cottage(SceneObject it, Color wall, Color roof)
    {
        var cottage = it.Child("Cottage");
        cottage.transform.localScale = new(0.9f, 0.9f, 1);
        var house = cottage.Picture(Art.Map.Cottage, tint: wall);
        cottage.Picture(Art.Map.CottageRoof, tint: roof);
        cottage.Picture(Art.Map.CottageFront);
        cottage.Says(Sfx.Knock);
        return house;
    }

    public static SpriteRenderer Pond(SceneObject it)
    {
        var pond = it.Picture(Art.Map.Pond).Says(Sfx.Splash);
        it.Picture(Icons.Duck, (-0.3f, 0.1f), scale: 0.46f).Says(Sfx.Duck).KeepsWandering(0.2f, (-0.8f, -0.1f), (0.8f, 0.2f));
        it.Picture(Icons.Duck, (0.6f, -0.15f), scale: 0.34f, mirror: true)
            .Says(Sfx.Duck)
            .KeepsWandering(0.25f, (-0.8f, -0.2f), (0.8f, 0.1f));
        return pond;
    }

    /// <summary>The places where the map likes to come to rest, one for each screen.</summary>
    public static CameraSnap Stops(SceneObject it) =>
        it.Add(
            new CameraSnap
            {
                SnapPoints =
                [
                    .. Enumerable
                        .Range(0, 3)
                        .Select(screen => it.Child($"Stop {screen + 1}", (6.83f + screen * 13.66f, 3.84f)).Add(new SnapPoint())),
                ],
            }
        );
}
