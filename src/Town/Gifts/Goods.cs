namespace Town;

/// <summary>What the pretend shop sells besides looks. It waits in its room at home; what the truck also has comes to the street if the player is there first.</summary>
public static class Goods
{
    /// <summary>Where a price tag hangs on its stand.</summary>
    internal const float PriceHeight = 1.26f;

    public static Draggable Panda(SceneObject it) => it.Draggable(Icons.Panda, 0.9f, Drop.Clothes).Alive().Says(Sfx.Yawn).Delivered();

    public static Draggable Keyboard(SceneObject it) =>
        it.Draggable(Icons.MusicalKeyboard, 0.9f, Drop.Plastic).Says(Sfx.MusicBox).Delivered();

    public static Draggable Cactus(SceneObject it) => it.Draggable(Icons.Cactus, 0.9f, Drop.Heavy).Says(Sfx.Hiccup).Delivered();

    public static Draggable Parasol(SceneObject it) => it.Draggable(Icons.UmbrellaOnGround, 1.6f, Drop.Wood).Says(Sfx.Swoosh).Delivered();

    public static Draggable Suitcase(SceneObject it) => it.Draggable(Icons.Luggage, 0.9f, Drop.Plastic).Says(Sfx.Knock).Delivered();

    public static Draggable Samovar(SceneObject it) => it.Draggable(Icons.Teapot, 1.2f, Drop.Metal).Says(Sfx.Kettle).Delivered();

    public static Draggable LongNeck(SceneObject it) => it.Draggable(Icons.Sauropod, 1.2f, Drop.Clothes).Says(Sfx.Yawn.Up(-8)).Delivered();

    public static Draggable MoonFace(SceneObject it) => it.Draggable(Icons.FullMoonFace, 0.9f, Drop.Clothes).Says(Sfx.Snore).Delivered();

    public static Draggable Whale(SceneObject it) =>
        it.Draggable(Icons.SpoutingWhale, 1, Drop.Clothes).Alive().Says(Sfx.Splash).Delivered();

    public static Draggable Pumpkin(SceneObject it) => it.Draggable(Icons.JackOLantern, 0.9f, Drop.Heavy).Says(Sfx.Giggle).Delivered();

    public static Draggable Octopus(SceneObject it) => it.Draggable(Icons.Octopus, 0.9f, Drop.Clothes).Alive().Says(Sfx.Squish).Delivered();

    /// <summary>Purchases know it by its name. It sparkles when it arrives, and in the shop it has a price.</summary>
    static Draggable Delivered(this Draggable it)
    {
        it.keyTag = TagOf(it.sceneObject.FirstName());
        it.sceneObject.Add(new DataHolderTransform { values = [PriceTag(it).transform] });
        var arrives = it.sceneObject.Add(new DraggableSkinEvents());
        arrives.OnItemBought.Calls(it.sceneObject.Put(Effects.Sparkles, (0, 0.5f)).Bursts().Execute);
        arrives.OnItemBought.Calls(it.sceneObject.Plays(Sfx.GiftTake).Execute);
        return it;
    }

    /// <summary>It takes every touch: nothing can be carried away that isn't paid for.</summary>
    static Clickable PriceTag(Draggable it)
    {
        const float Size = 0.64f;

        var box = ((BoxCollider)it.draggableCollider).Bounds;
        var stand = it.sceneObject.Child("Price", (box.Right + 0.3f, box.Bottom));
        stand.transform.localScale = new(Size, Size, 1);
        stand.Picture(Art.Mall.PriceStand);
        var tag = stand.Child("pricetag", (0, PriceHeight));
        tag.Picture(Art.Mall.PriceTag, tint: Palette.CreamLight);
        tag.Picture(Icons.Coin, (0, -0.74f), 0.42f);
        stand.SetActive(false);
        var seen = Rect.Between(new(-0.4f, -1), new(0.4f, 0));
        var whole = Rect.Between(tag.transform.ToLocal(new(box.Left, box.Bottom)), tag.transform.ToLocal(new(box.Right, box.Top)));
        return tag.Tappable(seen.With(whole)).WhenTapped(tag.Wobbles()).TapsAtLast(Sfx.Rustle);
    }

    static KeyTag TagOf(string name) => new() { name = name };

    /// <summary>In the furniture shop, by the day of its round.</summary>
    internal static DailySkinItem[] ForSale() =>
        [
            Good(Panda, Icons.Panda, day: 0, price: 12, at: -3.5f),
            Good(Keyboard, Icons.MusicalKeyboard, day: 0, price: 15, at: 3.2f),
            Good(Samovar, Icons.Teapot, day: 1, price: 9, at: 2.6f),
            Good(Cactus, Icons.Cactus, day: 0, price: 5, at: -2.6f),
            Good(LongNeck, Icons.Sauropod, day: 2, price: 14, at: 2.2f),
            Good(MoonFace, Icons.FullMoonFace, day: 3, price: 8, at: 2.9f),
            Good(Whale, Icons.SpoutingWhale, day: 4, price: 11, at: 3.6f),
            Good(Pumpkin, Icons.JackOLantern, day: 5, price: 6, at: 3.4f),
            Good(Parasol, Icons.UmbrellaOnGround, day: 5, price: 13, at: -2.4f),
            Good(Octopus, Icons.Octopus, day: 6, price: 8, at: 3.4f),
            Good(Suitcase, Icons.Luggage, day: 6, price: 10, at: 0.8f),
        ];

    static DailySkinItem Good(Func<SceneObject, Draggable> thing, Sprite icon, int day, int price, float at) =>
        new()
        {
            item = Template.Of(thing).root,
            icon = icon,
            keyTag = TagOf(Template.OriginalNameOf(thing.Method)),
            price = price,
            day = day,
            localPosition = new(at, 0.36f),
        };

    /// <summary>What was bought waits for the player in these rooms.</summary>
    internal static DraggableSkinData UnboxedInRooms() =>
        new()
        {
            draggableSkinData =
            [
                Ware<LivingRoom>(Panda, Icons.Panda, (43.4f, 0.6f)),
                Ware<LivingRoom>(Keyboard, Icons.MusicalKeyboard, (44.4f, 0.6f)),
                Ware<LivingRoom>(Cactus, Icons.Cactus, (45.4f, 0.6f)),
                Ware<Kitchen>(Samovar, Icons.Teapot, (28, 0.5f)),
                Ware<KidsRoom>(LongNeck, Icons.Sauropod, (28.6f, 0.5f)),
                Ware<Bedroom>(MoonFace, Icons.FullMoonFace, (24.6f, 0.5f)),
                Ware<Bathroom>(Whale, Icons.SpoutingWhale, (14.8f, 0.5f)),
                Ware<Garden>(Pumpkin, Icons.JackOLantern, (28.2f, 0.5f)),
                Ware<Garden>(Parasol, Icons.UmbrellaOnGround, (29.8f, 0.5f)),
                Ware<LaundryRoom>(Octopus, Icons.Octopus, (20.6f, 0.5f)),
                Ware<LaundryRoom>(Suitcase, Icons.Luggage, (22, 0.5f)),
            ],
        };

    static DraggableData Ware<TRoom>(Func<SceneObject, Draggable> thing, Sprite icon, (float x, float y) at)
        where TRoom : IRoom =>
        new()
        {
            prefabReference = new(AuthoredContent.AddressOf(thing.Method)),
            keyTag = TagOf(Template.OriginalNameOf(thing.Method)),
            roomName = Room.Of<TRoom>().name,
            position = new(at.x, at.y),
            UnboxSpriteReference = icon,
        };
}
