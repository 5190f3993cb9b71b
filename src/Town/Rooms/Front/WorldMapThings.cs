namespace Town;

/// <summary>What stands on the map between its buildings.</summary>
public static class WorldMapThings
{
    /// <summary>The way back to the street.</summary>
    public static RoomNavigator Balloon(SceneObject it)
    {
        it.Picture(Art.Map.Balloon, scale: 0.82f);
        it.Picture(Art.Map.BalloonBasket, scale: 0.82f);
        return Doors.OnMap(it, Sfx.Gas);
    }

    // ---- countryside ----

    public static SpriteRenderer Windmill(SceneObject it)
    {
        var mill = it.Picture(Art.Map.Windmill, scale: 0.8f);
        it.Picture(Art.Map.WindmillSails, (0, 1.168f), scale: 0.8f).KeepsTurning(-9);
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
