namespace Town;

public static class Food
{
    public static Draggable Apple(SceneObject it) => it.Draggable(Icons.RedApple, 0.42f, Drop.Food);
    public static Draggable Cupcake(SceneObject it) => it.Draggable(Icons.Cupcake, 0.5f, Drop.Food);
    public static Draggable BirthdayCake(SceneObject it) => it.Draggable(Icons.BirthdayCake, 0.92f, Drop.Food);
    public static Draggable Popcorn(SceneObject it) => it.Draggable(Icons.Popcorn, 0.6f, Drop.Paper);
}

public static class Dishes
{
    public static Draggable Teapot(SceneObject it) => it.Draggable(Icons.Teapot, 0.62f, Drop.Glass);
}
