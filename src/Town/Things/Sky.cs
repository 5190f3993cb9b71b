namespace Town;

public static class Sky
{
    /// <summary>A tap, and it giggles.</summary>
    public static Clickable Sun(SceneObject it)
    {
        it.Picture(Art.Ui.SunRays).Spins(-6);
        var sun = it.Child("Face");
        sun.Picture(Art.Ui.Sun);
        sun.Picture(Art.Ui.SunEyes).Sways(rise: 0.04f);
        return sun.Says(Sfx.Giggle);
    }

    /// <summary>Clouds of a room wander to the right and come back at its left end: so far right, so high, so large.</summary>
    public static void Clouds(this RoomPlan room, params ReadOnlySpan<(float x, float y, float size)> clouds)
    {
        foreach (var (x, y, size) in clouds)
            room.Picture(Art.Street.Cloud, (x, y), size).Drifts(0.08f + 0.06f * size, from: -2, to: room.Width + 2);
    }
}
