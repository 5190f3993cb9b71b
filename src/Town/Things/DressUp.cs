namespace Town;

/// <summary>What hangs and lies about to be put on.</summary>
public static class DressUp
{
    public static Draggable SunHat(SceneObject it) => it.Draggable(Icons.WomansHat, 0.74f, Drop.Clothes);

    public static Draggable Crown(SceneObject it) => it.Draggable(Icons.Crown, 0.62f, Drop.LightMetal);

    public static Draggable GraduationCap(SceneObject it) => it.Draggable(Icons.GraduationCap, 0.64f, Drop.Clothes);

    public static Draggable HikingBoot(SceneObject it) => it.Draggable(Icons.HikingBoot, 0.55f, Drop.Clothes);

    public static Draggable FlatShoe(SceneObject it) => it.Draggable(Icons.FlatShoe, 0.6f, Drop.Clothes);

    public static Draggable HighHeel(SceneObject it) => it.Draggable(Icons.HighHeeledShoe, 0.6f, Drop.Wood);

    public static Draggable GreenShirt(SceneObject it) => it.Draggable(Icons.TShirt, 0.6f, Drop.Clothes);

    public static Draggable Handbag(SceneObject it) => it.Draggable(Icons.Handbag, 0.62f, Drop.Clothes);

    public static Draggable BalletShoes(SceneObject it) => it.Draggable(Icons.BalletShoes, 0.6f, Drop.Clothes);

    public static Draggable Slippers(SceneObject it) => it.Draggable(Icons.ThongSandal, 0.56f, Drop.Clothes);

    public static Draggable Sunglasses(SceneObject it) => it.Draggable(Icons.Sunglasses, 0.56f, Drop.Plastic);

    public static Draggable Coat(SceneObject it) => it.Draggable(Icons.Coat, 1.04f, Drop.Clothes, [KITCHEN_HANGS]);

    public static Draggable TopHat(SceneObject it) =>
        it.Draggable(Icons.TopHat, 0.68f, Drop.Clothes, [KITCHEN_HANGS])
            .Says(Sfx.TaDa)
            .OrComesHomeTo<KidsRoom>("CoatRail/Hook 2", "CoatRail/Hook 1");

    public static Draggable RunningShoe(SceneObject it) => it.Draggable(Icons.RunningShoe, 0.56f, Drop.Clothes).Says(Sfx.Squeak);

    public static Draggable RoseShirt(SceneObject it) => Hung(it, Clothes.TShirt(Palette.Rose));

    public static Draggable YellowJacket(SceneObject it) => Hung(it, Clothes.Jacket(Palette.Yellow));

    public static Draggable GreenTop(SceneObject it) => Hung(it, Clothes.TShirt(Palette.Green));

    /// <summary>As it looks on a hanger, with its hook at 0,0.</summary>
    static Draggable Hung(SceneObject it, Garment garment)
    {
        var look = it.Child("Look");
        look.transform.localScale = new(0.78f, 0.78f, 1);
        look.Picture(Art.Kids.Hanger, scale: 1 / 0.78f);
        Draw(look.Child("Front", (0, -1.04f)), garment.torso, garment.hips);
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            var sleeve = look.Child(side > 0 ? "Right sleeve" : "Left sleeve", (side * 0.27f, -0.26f));
            sleeve.transform.localScale = new(side, 1, 1);
            sleeve.transform.localRotation = side * 10;
            Draw(sleeve.Child("Lower", (0, -0.34f)), garment.forearms);
            Draw(sleeve, garment.upperArms);
        }
        return it.Draggable(Drop.Clothes, [KITCHEN_HANGS]);

        void Draw(SceneObject on, params ReadOnlySpan<Layer[]> parts)
        {
            foreach (var layers in parts)
            foreach (var layer in layers)
                on.Picture(layer.standing, tint: layer.color == Layer.Own ? Color.White : garment.colors[layer.color]);
        }
    }
}
