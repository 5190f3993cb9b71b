namespace Town;

public static class Plants
{
    public static Draggable Basil(SceneObject it) => it.Draggable(Art.Kitchen.HerbBasil, sound: Drop.Glass).Says(Sfx.Sneeze);
    public static Draggable Chives(SceneObject it) => it.Draggable(Art.Kitchen.HerbChives, sound: Drop.Glass).Says(Sfx.Rustle);
    public static Draggable Sunflower(SceneObject it) => it.Draggable(Icons.Sunflower, 1.2f, Drop.Paper).Says(Sfx.Giggle);
    public static Draggable Lettuce(SceneObject it) => it.Draggable(Icons.LeafyGreen, 0.6f, Drop.Food).Says(Sfx.Leaves);
    public static Draggable Beans(SceneObject it) => it.Draggable(Icons.Beans, 0.46f, Drop.Food);
}
