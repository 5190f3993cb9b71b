namespace Town;

/// <summary>The gifts of the second week: larger than life, each in a room of its own, where nothing is seen of it before its day.</summary>
public static class Presents
{
    /// <summary>Wobbles and glitters at a tap.</summary>
    public static Draggable MirrorBall(SceneObject it)
    {
        var ball = it.Draggable(Icons.MirrorBall, 1.7f, Drop.Glass);
        var glitter = it.Put(Effects.Sparkles, (0, 0.9f)).Bursts();
        return ball.WhenTapped(glitter, it.Wobbles(20, 1.4f), it.Plays(Sfx.Sparkle)).Given();
    }

    /// <summary>A stone head that yawns.</summary>
    public static Draggable StoneHead(SceneObject it) => it.Draggable(Icons.Moai, 2, Drop.Heavy).Says(Sfx.Yawn.Up(-7)).Given();

    /// <summary>A tap shows another picture in it, most often a cake.</summary>
    public static Draggable CrystalBall(SceneObject it)
    {
        var look = it.Child("Look");
        look.Picture(Icons.CrystalBall, scale: 1.5f);
        var future = look.Picture(Icons.BirthdayCake, (0, 0.66f), scale: 0.5f);
        var next = future.ShowsInTurn([Icons.BirthdayCake, Icons.Rocket, Icons.Frog, Icons.RedHeart, Icons.BirthdayCake, Icons.Crown]);
        return it.Draggable(Drop.Glass).WhenTapped(next, it.Plays(Sfx.Sparkle.Up(-5))).Given();
    }

    public static Draggable Snowman(SceneObject it) => it.Draggable(Icons.Snowman, 1.8f, Drop.Clothes).Says(Sfx.Hiccup).Given();

    public static Draggable Trophy(SceneObject it)
    {
        var cup = it.Draggable(Icons.Trophy, 1.5f, Drop.Metal);
        var confetti = it.Put(Effects.Confetti, (0, 1.2f)).Bursts();
        return cup.WhenTapped(confetti, it.Hops(), it.Plays(Sfx.TaDa)).Given();
    }

    public static Draggable Flamingo(SceneObject it) => it.Draggable(Icons.Flamingo, 1.9f, Drop.Plastic).Says(Sfx.Goose.Up(5)).Given();

    public static Draggable Castle(SceneObject it) => it.Draggable(Icons.Castle, 2.1f, Drop.Plastic).Says(Sfx.TaDa.Up(-3)).Given();

    static Draggable Given(this Draggable it) => it.ComesAsGift(Sfx.Bigger);
}
