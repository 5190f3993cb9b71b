namespace Town;

/// <summary>What the toy shop sells.</summary>
public static class NewToys
{
    public static Draggable Rocket(SceneObject it) => Toys.Rocket(it).ForSale();

    public static Draggable Robot(SceneObject it) => Toys.Robot(it).ForSale();

    public static Draggable Dinosaur(SceneObject it) => Toys.Dinosaur(it).ForSale();

    public static Draggable Sailboat(SceneObject it) => Toys.Sailboat(it).ForSale();

    public static Draggable NestingDolls(SceneObject it) => Toys.NestingDolls(it).ForSale();

    public static Draggable Teddy(SceneObject it) => Toys.Teddy(it).ForSale();

    public static Draggable Kite(SceneObject it) => Toys.Kite(it).ForSale();

    public static Draggable CarouselHorse(SceneObject it) => Toys.CarouselHorse(it).ForSale();

    public static Draggable Basketball(SceneObject it) => Toys.Basketball(it).ForSale();

    public static Draggable RacingCar(SceneObject it) => Toys.RacingCar(it).ForSale();

    public static Draggable YoYo(SceneObject it) => Toys.YoYo(it).ForSale();

    public static Draggable PuzzlePiece(SceneObject it) => Toys.PuzzlePiece(it).ForSale();

    public static Draggable Trumpet(SceneObject it) => Toys.Trumpet(it).ForSale();

    public static Draggable SoccerBall(SceneObject it) => Toys.SoccerBall(it).ForSale();

    public static Draggable Joystick(SceneObject it) => Toys.Joystick(it).ForSale();
}
