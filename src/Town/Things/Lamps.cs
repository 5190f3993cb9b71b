namespace Town;

public static class Lamps
{
    /// <summary>A tap and it is off, another and it is on again.</summary>
    public static SpriteRenderer FloorLamp(SceneObject it)
    {
        it.Shadow(0.9f);
        return Lamp(it, Art.Room.LampOn, Art.Room.LampOff);
    }

    public static SpriteRenderer ToyShopLamp(SceneObject it) => Lamp(it, Art.Toyshop.LampOn, Art.Toyshop.LampOff);

    public static SpriteRenderer FairyLights(SceneObject it) => Lamp(it, Art.Kids.FairyLightsOn, Art.Kids.FairyLightsOff);

    static SpriteRenderer Lamp(SceneObject it, Sprite on, Sprite off)
    {
        var lamp = it.Picture(on);
        lamp.Swaps(it.Picture(off), Sfx.Switch);
        return lamp;
    }

    /// <summary>It blushes when something is held over it.</summary>
    public static SpriteRenderer MushroomLamp(SceneObject it)
    {
        SpriteRenderer on = it.Picture(Art.Kids.LampMushroomOn),
            off = it.Picture(Art.Kids.LampMushroomOff);
        on.Swaps(off, Sfx.Switch);
        it.Zone((1.2f, 1.4f), (0, 0.7f)).WhileHovered(on.TintsUnsaved(Palette.Pink), off.TintsUnsaved(Palette.Pink), it.Squashes());
        return on;
    }

    /// <summary>Swings when it is tapped.</summary>
    public static ActionSpriteSwap Pendant(SceneObject it)
    {
        var lamp = it.Picture(Art.Kitchen.PendantOn);
        Swings(lamp, Art.Kitchen.PendantOff);
        return lamp.Becomes(Art.Kitchen.PendantOff);
    }

    public static SpriteRenderer ShadeLamp(SceneObject it) => Swings(it.Picture(Art.Room.PendantLamp), Art.Room.PendantLamp);

    /// <summary>The shade is the lower half of the drawing; nobody touches the cord.</summary>
    static SpriteRenderer Swings(SpriteRenderer lamp, Sprite drawn)
    {
        var shade = drawn.box;
        lamp.Tappable((shade.Width, shade.Height / 2), (shade.Middle.X, shade.Bottom + shade.Height / 4))
            .WhenTapped(lamp.Wobbles(16, 2), lamp.Plays(Sfx.Creak));
        return lamp;
    }

    public static SpriteRenderer LampPost(SceneObject it)
    {
        it.Shadow(0.5f);
        var off = it.Picture(Art.Town.LampPostOff);
        it.WhileNight(off.Swaps(it.Picture(Art.Town.LampPostOn), Sfx.Switch));
        return off;
    }

    public static Clickable LightSwitch(SceneObject it) =>
        it.Tappable((0.7f, 0.8f))
            .WhenTapped(it.Plays(Sfx.Switch))
            .Switches(it.Picture(Art.Kitchen.LightSwitchOn).Becomes(Art.Kitchen.LightSwitchOff));

    /// <summary>A switch, and the lamps under the ceiling that it puts out.</summary>
    public static void Lights(this RoomPlan room, (float x, float y) at, params ReadOnlySpan<float> lamps)
    {
        var light = room.Put(LightSwitch, at);
        foreach (float x in lamps)
            light.Switches(room.Put(Pendant, (x, room.Height)));
    }
}
