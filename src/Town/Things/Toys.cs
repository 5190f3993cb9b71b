namespace Town;

public static class Toys
{
    public static Draggable SoccerBall(SceneObject it) => it.Draggable(Icons.SoccerBall, 0.56f, Drop.Ball);
    public static Draggable Teddy(SceneObject it) => it.Draggable(Icons.TeddyBear, 0.9f, Drop.Clothes).WhenTapped(it.Sounds(Sfx.Squeak), it.Squashes());
    public static Draggable RacingCar(SceneObject it) => it.Draggable(Icons.RacingCar, 0.78f, Drop.Plastic);
    public static Draggable Locomotive(SceneObject it) => it.Draggable(Icons.Locomotive, 0.88f, Drop.LightMetal);
    public static Draggable PuzzlePiece(SceneObject it) => it.Draggable(Icons.PuzzlePiece, 0.56f, Drop.Wood);
    public static Draggable Joystick(SceneObject it) => it.Draggable(Icons.Joystick, 0.6f, Drop.Plastic);
    public static Draggable Dinosaur(SceneObject it) => it.Draggable(Icons.TRex, 0.66f, Drop.Plastic);
    public static Draggable Planet(SceneObject it) => it.Draggable(Icons.RingedPlanet, 0.72f, Drop.Plastic);

    /// <summary>Wherever it takes a seat, it sparkles.</summary>
    public static Draggable Unicorn(SceneObject it) => it.Draggable(Icons.Unicorn, 0.84f, Drop.Clothes).WhileSeated(it.Put(Effects.Sparkles, (0, 0.4f)).Bursts(), it.Sounds(Sfx.Sparkle));
    public static Draggable Kite(SceneObject it) => it.Draggable(Icons.Kite, 0.9f, Drop.Paper);
    public static Draggable Sailboat(SceneObject it) => it.Draggable(Icons.Sailboat, 0.66f, Drop.Wood);
    public static Draggable RedArch(SceneObject it) => Block(it, Art.Kids.BlockArch, Palette.Red);
    public static Draggable LimeArch(SceneObject it) => Block(it, Art.Kids.BlockArch, Palette.Lime);
    public static Draggable OrangeArch(SceneObject it) => Block(it, Art.Kids.BlockArch, Palette.Orange);
    public static Draggable AzureCube(SceneObject it) => Block(it, Art.Kids.BlockCube, Palette.Azure);
    public static Draggable YellowCube(SceneObject it) => Block(it, Art.Kids.BlockCube, Palette.Yellow);
    public static Draggable RedCube(SceneObject it) => Block(it, Art.Kids.BlockCube, Palette.Red);
    public static Draggable PurpleCube(SceneObject it) => Block(it, Art.Kids.BlockCube, Palette.Purple);
    public static Draggable AzureRoof(SceneObject it) => Block(it, Art.Kids.BlockRoof, Palette.Azure);

    static Draggable Block(SceneObject it, Sprite shape, Color colour)
    {
        it.Child("Look").Picture(shape, tint: colour);
        return it.Draggable(Drop.Wood);
    }

    public static Draggable Plank(SceneObject it) => it.Draggable(Art.Kids.Plank, sound: Drop.Wood);
    public static Draggable PaperBall(SceneObject it) => it.Draggable(Art.Kids.PaperBall, sound: Drop.Paper);
    public static Draggable Castle(SceneObject it) => it.Draggable(Icons.Castle, 1, Drop.Plastic);
    public static Draggable Sauropod(SceneObject it) => it.Draggable(Icons.Sauropod, 1, Drop.Plastic);
    public static Draggable Rocket(SceneObject it) => it.Draggable(Icons.Rocket, 0.88f, Drop.LightMetal);
    public static Draggable Robot(SceneObject it) => it.Draggable(Icons.Robot, 0.58f, Drop.Metal);
    public static Draggable Helicopter(SceneObject it) => it.Draggable(Icons.Helicopter, 0.64f, Drop.Plastic);
    public static Draggable FireEngine(SceneObject it) => it.Draggable(Icons.FireEngine, 0.78f, Drop.LightMetal);
    public static Draggable Abacus(SceneObject it) => it.Draggable(Icons.Abacus, 0.58f, Drop.Wood);
    public static Draggable LadyBeetle(SceneObject it) => it.Draggable(Icons.LadyBeetle, 0.52f, Drop.Plastic);
    public static Draggable NestingDolls(SceneObject it) => it.Draggable(Icons.NestingDolls, 0.78f, Drop.Wood);
    public static Draggable Basketball(SceneObject it) => it.Draggable(Icons.Basketball, 0.66f, Drop.Ball);
    public static Draggable Duck(SceneObject it) => it.Draggable(Icons.Duck, 0.6f, Drop.Ball);
    public static Draggable HatchingChick(SceneObject it) => it.Draggable(Icons.HatchingChick, 0.5f, Drop.Plastic);
    public static Draggable Koala(SceneObject it) => it.Draggable(Icons.Koala, 0.78f, Drop.Clothes);
    public static Draggable Rabbit(SceneObject it) => it.Draggable(Icons.Rabbit, 0.8f, Drop.Clothes);
    public static Draggable Penguin(SceneObject it) => it.Draggable(Icons.Penguin, 0.7f, Drop.Clothes);
    public static Draggable Drum(SceneObject it) => it.Draggable(Icons.Drum, 0.88f, Drop.Metal);
    public static Draggable Trumpet(SceneObject it) => it.Draggable(Icons.Trumpet, 0.74f, Drop.LightMetal);
    public static Draggable Maracas(SceneObject it) => it.Draggable(Icons.Maracas, 0.7f, Drop.Wood);
    public static Draggable Bead(SceneObject it) => it.Draggable(Icons.NazarAmulet, 0.34f, Drop.Glass);
    public static Draggable Skateboard(SceneObject it) => it.Draggable(Icons.Skateboard, 0.88f, Drop.Wood);
    public static Draggable RollerSkate(SceneObject it) => it.Draggable(Icons.RollerSkate, 0.58f, Drop.Plastic);
    public static Draggable FlyingDisc(SceneObject it) => it.Draggable(Icons.FlyingDisc, 0.5f, Drop.Plastic);
    public static Draggable Yarn(SceneObject it) => it.Draggable(Icons.Yarn, 0.45f, Drop.Clothes);
    public static Draggable Bone(SceneObject it) => it.Draggable(Icons.Bone, 0.46f, Drop.Wood);

    public static Draggable KickScooter(SceneObject it) => it.Draggable(Icons.KickScooter, 1.04f, Drop.LightMetal);
    public static Draggable CarouselHorse(SceneObject it) => it.Draggable(Icons.CarouselHorse, 0.8f, Drop.Wood);
    public static Draggable YoYo(SceneObject it) => it.Draggable(Icons.YoYo, 0.56f, Drop.Plastic);
    public static Draggable LongDrum(SceneObject it) => it.Draggable(Icons.LongDrum, 0.76f, Drop.Wood);
    public static Draggable Accordion(SceneObject it) => it.Draggable(Icons.Accordion, 0.74f, Drop.Wood);
    public static Draggable Saxophone(SceneObject it) => it.Draggable(Icons.Saxophone, 0.76f, Drop.LightMetal);
    public static Draggable Masks(SceneObject it) => it.Draggable(Icons.PerformingArts, 0.76f, Drop.Paper);

    /// <summary>On a long string; it never comes down by itself.</summary>
    public static Draggable FlyingKite(SceneObject it)
    {
        var look = it.Child("Look");
        var cord = look.Picture(Art.Outdoors.Cord, (0, 0.2f), turn: -14);
        cord.transform.localScale = new(0.6f, 2.6f, 1);
        look.Picture(Icons.Kite);
        var kite = it.Draggable(Drop.Paper);
        kite.ignoreGravity = true;
        return kite;
    }

    public static Draggable Balloon(SceneObject it)
    {
        var balloon = it.Draggable(Icons.Balloon, 1.04f, Drop.None);
        balloon.ignoreGravity = true;
        return balloon;
    }
}
