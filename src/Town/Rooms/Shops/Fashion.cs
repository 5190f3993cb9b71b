namespace Town;

/// <summary>What the clothes shop sells.</summary>
public static class Fashion
{
    public static Draggable TopHat(SceneObject it) => Hats.TopHat(it).ForSale();

    public static Draggable Crown(SceneObject it) => Hats.Crown(it).ForSale();

    public static Draggable Sunglasses(SceneObject it) => Glasses.Sunglasses(it).ForSale();

    public static Draggable Mitten(SceneObject it) => Scarves.Mitten(it).ForSale();

    public static Draggable Scarf(SceneObject it) => Scarves.Scarf(it).ForSale();

    public static Draggable Sneaker(SceneObject it) => Shoes.Sneaker(it).ForSale();

    public static Draggable Sandal(SceneObject it) => Shoes.Sandal(it).ForSale();

    public static Draggable RainBoot(SceneObject it) => Shoes.RainBoot(it).ForSale();

    public static Draggable SnowBoot(SceneObject it) => Shoes.SnowBoot(it).ForSale();

    public static Draggable StrapShoe(SceneObject it) => Shoes.StrapShoe(it).ForSale();

    public static Draggable Slipper(SceneObject it) => Shoes.Slipper(it).ForSale();

    public static Draggable Handbag(SceneObject it) => Props.Handbag(it).ForSale();

    public static Draggable Backpack(SceneObject it) => Finds.Backpack(it).ForSale();

    public static Outfit Jeans(SceneObject it) => Clothes.Jeans(it).ForSale();

    public static Outfit Tutu(SceneObject it) => Clothes.Tutu(it).ForSale();

    public static Outfit Hero(SceneObject it) => Clothes.Hero(it).ForSale();

    public static Draggable WizardsHat(SceneObject it) => Hats.WizardsHat(it).ForSale();
}
