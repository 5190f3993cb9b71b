namespace Town;

public static class Toys
{
    public static Draggable SoccerBall(SceneObject it) => it.Draggable(Icons.SoccerBall, 0.56f, Drop.Ball);
    public static Draggable Teddy(SceneObject it) => it.Draggable(Icons.TeddyBear, 0.9f, Drop.Clothes);
    public static Draggable RacingCar(SceneObject it) => it.Draggable(Icons.RacingCar, 0.78f, Drop.Plastic);
    public static Draggable Locomotive(SceneObject it) => it.Draggable(Icons.Locomotive, 0.88f, Drop.LightMetal);
    public static Draggable PuzzlePiece(SceneObject it) => it.Draggable(Icons.PuzzlePiece, 0.56f, Drop.Wood);
    public static Draggable Joystick(SceneObject it) => it.Draggable(Icons.Joystick, 0.6f, Drop.Plastic);
    public static Draggable Dinosaur(SceneObject it) => it.Draggable(Icons.TRex, 0.66f, Drop.Plastic);
    public static Draggable Unicorn(SceneObject it) => it.Draggable(Icons.Unicorn, 0.84f, Drop.Clothes);
    public static Draggable Kite(SceneObject it) => it.Draggable(Icons.Kite, 0.9f, Drop.Paper);
    public static Draggable Sailboat(SceneObject it) => it.Draggable(Icons.Sailboat, 0.66f, Drop.Wood);

    public static Draggable Balloon(SceneObject it)
    {
        var balloon = it.Draggable(Icons.Balloon, 1.04f, Drop.None);
        balloon.ignoreGravity = true;
        return balloon;
    }
}
