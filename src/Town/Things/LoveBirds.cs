namespace Town;

/// <summary>Two birds that are happy only when both sit in their nest.</summary>
public static class LoveBirds
{
    static SocketTag NestPlace => new() { name = nameof(NestPlace) };
    static KeyTag LoveBird => new() { name = nameof(LoveBird) };

    public static Draggable Nest(SceneObject it)
    {
        var look = it.Child("Look");
        look.Picture(Art.Living.Nest);
        var left = look.Slot("Left", (-0.24f, 0.12f), [NestPlace], size: (0.6f, 0.8f));
        look.Slot("Right", (0.24f, 0.12f), [NestPlace], size: (0.6f, 0.8f));
        look.Picture(Art.Living.NestFront);
        var nest = it.Draggable(Drop.Paper).Says(Sfx.Leaves);
        left.Holds(CoralBird);
        return nest;
    }

    public static Draggable CoralBird(SceneObject it) => Bird(it, Palette.CoralLight);

    public static Draggable BlueBird(SceneObject it) => Bird(it, Palette.Sky);

    /// <summary>Shows where a bird would sit.</summary>
    public static SpriteRenderer BirdGhost(SceneObject it) => it.Picture(Art.Living.LoveBird, tint: Color.White.WithAlpha(0.55f));

    static Draggable Bird(SceneObject it, Color colour)
    {
        var look = it.Child("Look");
        look.Picture(Art.Living.LoveBird, tint: colour);
        var alone = look.Picture(Art.Living.LoveBirdFace);
        var inLove = look.Picture(Art.Living.LoveBirdHappy);
        return it.Draggable(Drop.Clothes, [NestPlace])
            .Alive()
            .Previews([NestPlace], BirdGhost)
            .WhilePaired(LoveBird, NestPlace, alone.GivesWayTo(inLove), look.Emits(Effects.Hearts, (0, 0.5f)).Bursts(), it.Plays(Sfx.Kiss))
            .WhenTapped(it.Hops(0.1f), look.Plays(Sfx.Bird));
    }
}
