namespace Town;

public static class Lamps
{
    static Color Warm => new(1, 0.85f, 0.3f);

    /// <summary>The picture of a lamp that is on: it shines, warms what is near its bulb and lightens an indoor room by so much.</summary>
    public static SpriteRenderer IsLit(this SpriteRenderer lamp, (float x, float y) bulb = default, float lightens = 0)
    {
        var light = lamp.Shines().sceneObject.Child("Light", bulb);
        light.CastsLight(Warm, radius: 4.5f);
        if (lightens > 0)
            light.Lightens(lightens);
        return lamp;
    }

    /// <summary>A lantern that is lit at night, and by a tap.</summary>
    public static void Lantern(this SceneObject it, (float x, float y) at) =>
        it.WhileNight(it.Picture(Art.Outdoors.LanternOff, at).Swaps(it.Picture(Art.Outdoors.LanternOn, at).IsLit((0, -0.4f)), Sfx.Switch));

    /// <summary>A tap and it is off, another and it is on again.</summary>
    public static SpriteRenderer FloorLamp(SceneObject it)
    {
        it.Shadow(0.9f);
        return Lamp(it, Art.Room.LampOn, Art.Room.LampOff, bulb: (0, 2.3f), lightens: 0.1f);
    }

    public static SpriteRenderer ToyShopLamp(SceneObject it) =>
        Lamp(it, Art.Toyshop.LampOn, Art.Toyshop.LampOff, bulb: (0, -2), lightens: 0.35f);

    public static SpriteRenderer FairyLights(SceneObject it) =>
        Lamp(it, Art.Kids.FairyLightsOn, Art.Kids.FairyLightsOff, bulb: (2.4f, -2), lightens: 0.25f);

    static SpriteRenderer Lamp(SceneObject it, Sprite on, Sprite off, (float x, float y) bulb, float lightens)
    {
        var lamp = it.Picture(on).IsLit(bulb, lightens);
        lamp.Swaps(it.Picture(off), Sfx.Switch);
        return lamp;
    }

    /// <summary>It blushes when something is held over it.</summary>
    public static SpriteRenderer MushroomLamp(SceneObject it)
    {
        SpriteRenderer on = it.Picture(Art.Kids.LampMushroomOn).IsLit((0, 0.6f), lightens: 0.2f),
            off = it.Picture(Art.Kids.LampMushroomOff);
        on.Swaps(off, Sfx.Switch);
        it.Zone((1.2f, 1.4f), (0, 0.7f)).WhileHovered(on.TintsUnsaved(Palette.Pink), off.TintsUnsaved(Palette.Pink), it.Squashes());
        return on;
    }

    /// <summary>Off until its action is executed. Swings when it is tapped.</summary>
    public static ActionSpriteSwap Pendant(SceneObject it) =>
        Swings(it.Picture(Art.Kitchen.PendantOff), Art.Kitchen.PendantOff).LightsUp(Art.Kitchen.PendantOn, bulb: (0, -4));

    /// <summary>A lamp that a switch can put on; it is off until its action is executed.</summary>
    internal static ActionSpriteSwap LightsUp(this SpriteRenderer lamp, Sprite on, (float x, float y) bulb)
    {
        var (lit, receiver, light) = (lamp.Becomes(on), lamp.Receiver(), lamp.sceneObject.Child("Light", bulb));
        light.CastsLight(Warm, radius: 4.5f);
        light.SetActive(false);
        lit.OnExecuteEnd.Calls(light.SetActive, true);
        lit.OnExecuteEnd.Sets(() => receiver.SelfLight, 1);
        lit.OnRevertEnd.Calls(light.SetActive, false);
        lit.OnRevertEnd.Sets(() => receiver.SelfLight, 0);
        return lit;
    }

    public static SpriteRenderer ShadeLamp(SceneObject it) =>
        Swings(it.Picture(Art.Room.PendantLamp).IsLit((0, -3), lightens: 0.45f), Art.Room.PendantLamp);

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
        it.WhileNight(off.Swaps(it.Picture(Art.Town.LampPostOn).IsLit((0, 1.5f)), Sfx.Switch));
        return off;
    }

    /// <summary>With its lamps on, the room stays cosy at night; with them off it is dim even by day.</summary>
    public static LightswitchController WallSwitch(SceneObject it)
    {
        var lights = it.Add(new LightswitchController { lightsOnSound = Sfx.Switch, lightsOffSound = Sfx.Switch.Up(-4) });
        SpriteRenderer on = it.Picture(Art.Kitchen.LightSwitchOn),
            off = it.Picture(Art.Kitchen.LightSwitchOff);
        on.Lightens(0.55f);
        off.Darkens(0.4f);
        var flips = on.GivesWayTo(off.Shines(0.6f));
        lights.TurnedOff.Calls(flips.Execute);
        lights.TurnedOn.Calls(flips.Revert);
        it.Tappable((0.7f, 0.8f)).WhenTapped(it.Squashes(0.08f)).pointerDown.Calls(lights.ToggleLights);
        return lights;
    }

    /// <summary>A switch, and the lamps under the ceiling that it puts out.</summary>
    public static void Lights(this RoomPlan room, (float x, float y) at, params ReadOnlySpan<float> lamps)
    {
        var ceiling = room.root.Child("Ceiling lamps", (0, room.Height));
        foreach (float x in lamps)
            ceiling.Put(Pendant, (x, 0));
        room.Put(WallSwitch, at).Switches(ceiling, room);
    }
}
