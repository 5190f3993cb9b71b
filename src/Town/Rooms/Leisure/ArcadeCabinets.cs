namespace Town;

/// <summary>The games that are played by whoever sits at them.</summary>
public static class ArcadeCabinets
{
    public static SpriteRenderer CarCabinet(SceneObject it)
    {
        var cabinet = it.Standing(Art.Arcade.CarCabinet, shadow: 3.4f);
        it.Picture(Art.Arcade.CarRoad, (0, 4.04f)).Shines();
        it.Picture(Art.Arcade.CarRoadLines, (0, 4.04f)).Shines();
        it.Picture(Art.Arcade.CarFront);
        it.Says(Sfx.Engine);
        return cabinet;
    }

    public static SpriteRenderer SaucerCabinet(SceneObject it)
    {
        var cabinet = it.Standing(Art.Arcade.UfoCabinet, shadow: 4.8f);
        it.Picture(Art.Arcade.UfoScreen, (0, 4.04f)).Shines();
        it.Picture(Art.Arcade.UfoShelf);
        it.Says(Sfx.Saucer);
        return cabinet;
    }
}
