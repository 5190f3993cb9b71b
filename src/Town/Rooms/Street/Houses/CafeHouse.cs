namespace Town;

/// <summary>The cafe, from the street.</summary>
public static class CafeHouse
{
    /// <summary>Half the way of the knob that sets how the mug on the roof steams.</summary>
    const float Slide = 0.8f;

    internal static void Put(RoomPlan room, float x)
    {
        room.House<Cafe>(x, Cafe, CafeDoor, (1.3f, 0));
        var steam = room.root.Below<Norbel1SmokeExhaustSecond>();
        (steam.minWorldValue, steam.maxWorldValue) = (x - Slide, x + Slide);
    }

    public static SpriteRenderer Cafe(SceneObject it)
    {
        var walls = it.Picture(Art.Town.Cafe).Says(Sfx.Ding);
        var steam = it.Put(Effects.Steam, (0, 5.2f));
        (steam.loop, steam.rate, steam.lifetime) = (true, 16, ShortPuffs);
        it.Picture(Art.Town.CafeSteam, (0, 5.16f)).KeepsSwaying(3);
        it.Picture(Art.Town.CafeMug, (0, 4.12f)).Says(Sfx.Stir);
        SteamSlider(it.Child("Slider", (0, 4.02f)), steam);
        foreach (float x in (ReadOnlySpan<float>)[-1.4f, 0, 1.4f])
            it.Picture(Art.Town.RoundWindow, (x, 3.44f), scale: 0.9f)
                .Says(Sfx.Clink)
                .sceneObject.Picture(Art.Town.RoundWindowLit)
                .ShowsLightOf<Cafe>();
        it.ShopWindow((-0.76f, 0.42f), Icons.Croissant, Icons.Pretzel, Icons.Doughnut, Icons.BirthdayCake, Icons.Cupcake, Icons.Pie)
            .TakesLightOf<Cafe>();
        it.Awning((-0.74f, 2.7f), Palette.CoralDark);
        return walls;
    }

    const float ShortPuffs = 0.6f;

    /// <summary>Pulled to the right, the mug steams and hisses more and more.</summary>
    static void SteamSlider(SceneObject it, ParticleSystem steam)
    {
        it.Picture(Art.Town.SteamSlider);
        var gauge = it.Picture(Art.Town.SteamGauge, (Slide, 0));
        var knob = it.Picture(Art.Kitchen.CookerKnob, (-Slide, 0), scale: 1.7f);
        var hiss = it.Add(
            new ActionAudioControl
            {
                control = new()
                {
                    clip = Sfx.Kettle,
                    loop = true,
                    volume = 0,
                    lockController = true,
                },
            }
        );
        var track = it.Child("Track").Tappable((2.2f, 0.6f));
        track.clickSound = Sfx.Switch;
        it.Add(
            new Norbel1SmokeExhaustSecond
            {
                dragTrans = knob.transform,
                click = track,
                line = gauge.transform,
                audioControl = hiss,
                psControl = steam.Bursts(),
            }
        );
    }

    public static RoomNavigator CafeDoor(SceneObject it) => Doors.Shop(it, Palette.Coral);
}
