namespace Town;

/// <summary>What hangs and lies about to be put on.</summary>
public static class DressUp
{
    public static Draggable SunHat(SceneObject it) => it.Draggable(Icons.WomansHat, 0.74f, Drop.Clothes);
    public static Draggable Crown(SceneObject it) => it.Draggable(Icons.Crown, 0.62f, Drop.LightMetal);
    public static Draggable GraduationCap(SceneObject it) => it.Draggable(Icons.GraduationCap, 0.64f, Drop.Clothes);
    public static Draggable HikingBoot(SceneObject it) => it.Draggable(Icons.HikingBoot, 0.6f, Drop.Clothes);
    public static Draggable FlatShoe(SceneObject it) => it.Draggable(Icons.FlatShoe, 0.6f, Drop.Clothes);
    public static Draggable HighHeel(SceneObject it) => it.Draggable(Icons.HighHeeledShoe, 0.6f, Drop.Wood);
    public static Draggable GreenShirt(SceneObject it) => it.Draggable(Icons.TShirt, 0.6f, Drop.Clothes);
    public static Draggable Handbag(SceneObject it) => it.Draggable(Icons.Handbag, 0.62f, Drop.Clothes);
    public static Draggable BalletShoes(SceneObject it) => it.Draggable(Icons.BalletShoes, 0.6f, Drop.Clothes);
    public static Draggable Sunglasses(SceneObject it) => it.Draggable(Icons.Sunglasses, 0.56f, Drop.Plastic);

    /// <summary>Three hang in it, the rest lies on its two shelves.</summary>
    public static Wardrobe Wardrobe(SceneObject it)
    {
        it.Standing(Art.Kids.Wardrobe, shadow: 3);
        foreach (float x in (ReadOnlySpan<float>)[-0.84f, 0, 0.84f])
            it.Picture(Art.Kids.Hanger, (x, 2.76f));
        var wardrobe = it.Add(new Wardrobe { shoes = it.Surface((0, 1), width: 2.4f, name: "Shoes"), bags = it.Surface((0, 0.2f), width: 2.4f, name: "Bags") });
        it.Picture(Art.Kids.WardrobeFront);
        it.Picture(Art.Kids.ArrowButton, (-1.76f, 1.7f), mirror: true).Says(Sfx.Rustle);
        it.Picture(Art.Kids.ArrowButton, (1.76f, 1.7f)).Says(Sfx.Rustle);
        return wardrobe;
    }
}

public sealed class Wardrobe : Component
{
    public PlacementCollider shoes, bags;
}
