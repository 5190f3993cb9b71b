namespace Town;

public static class Plants
{
    public static Draggable Basil(SceneObject it) => it.Draggable(Art.Kitchen.HerbBasil, sound: Drop.Glass).Says(Sfx.Sneeze);
    public static Draggable Chives(SceneObject it) => it.Draggable(Art.Kitchen.HerbChives, sound: Drop.Glass).Says(Sfx.Rustle);
}
