namespace Town;

public static class Lamps
{
    /// <summary>A tap and it is off, another and it is on again.</summary>
    public static SpriteRenderer FloorLamp(SceneObject it)
    {
        it.Shadow(0.9f);
        var on = it.Picture(Art.Room.LampOn);
        on.Swaps(it.Picture(Art.Room.LampOff), Sfx.Switch);
        return on;
    }

    public static SpriteRenderer Pendant(SceneObject it) => it.Picture(Art.Kitchen.PendantOn);

    public static SpriteRenderer ShadeLamp(SceneObject it) => it.Picture(Art.Room.PendantLamp);

    public static SpriteRenderer FairyLights(SceneObject it)
    {
        var on = it.Picture(Art.Kids.FairyLightsOn);
        on.Swaps(it.Picture(Art.Kids.FairyLightsOff), Sfx.Switch);
        return on;
    }

    public static SpriteRenderer LightSwitch(SceneObject it)
    {
        var on = it.Picture(Art.Kitchen.LightSwitchOn);
        on.Swaps(it.Picture(Art.Kitchen.LightSwitchOff), Sfx.Switch);
        return on;
    }
}
