namespace Town;

/// <summary>The tables of the arcade: air hockey and pool.</summary>
public static class ArcadeTables
{
    public static SpriteRenderer Hockey(SceneObject it)
    {
        var table = it.Standing(Art.Arcade.HockeyTable, shadow: 6);
        it.Picture(Art.Arcade.HockeyFront);
        it.Says(Sfx.Puck);
        return table;
    }

    public static SpriteRenderer Pool(SceneObject it)
    {
        var table = it.Standing(Art.Arcade.PoolTable, shadow: 6);
        it.Picture(Art.Arcade.PoolFront);
        it.Says(Sfx.Pool);
        return table;
    }
}
