namespace Town;

/// <summary>The layers of a burger. They stack in any order and to any height, between the two halves of the bun.</summary>
public static class Burgers
{
    static KeyTag Layer => new() { name = "BurgerLayer" };

    public static Draggable BunBottom(SceneObject it) =>
        it.Edible(Art.Kitchen.BunBottom).Stacks(Layer, 0, Sfx.Plop, isBottom: true).Says(Sfx.Squish);

    public static Draggable Patty(SceneObject it) => Filling(it, Art.Kitchen.Patty, 0.15f, note: 0);

    public static Draggable FishFillet(SceneObject it) => Filling(it, Art.Cafe.FishFillet, 0.15f, note: 1);

    public static Draggable CheeseSlice(SceneObject it) => Filling(it, Art.Kitchen.CheeseSlice, 0.12f, note: 2);

    public static Draggable TomatoSlice(SceneObject it) => Filling(it, Art.Kitchen.TomatoSlice, 0.12f, note: 4);

    public static Draggable SaladLeaf(SceneObject it) => Filling(it, Art.Kitchen.SaladLeaf, 0.1f, note: 5);

    public static Draggable BunTop(SceneObject it) =>
        it.Edible(Art.Kitchen.BunTop).Stacks(Layer, 0.1f, Sfx.Plop.Up(7), isTop: true).Says(Sfx.Squish);

    static Draggable Filling(SceneObject it, Sprite picture, float height, int note) =>
        it.Edible(picture).Stacks(Layer, height, Sfx.Plop.Up(note)).Says(Sfx.Squish.Up(note));
}
