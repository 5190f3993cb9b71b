namespace Town;

/// <summary>Everybody who lives in the town. The first tap makes them laugh, the second shows what they always do.</summary>
public static class People
{
    /// <summary>Photographs everything, and looks for the glasses that are on her head.</summary>
    public static Person Mia(SceneObject it) => it.Woman(Palette.Skin.Peach, Hair.Bob(Palette.Hair.Brown),
            Clothes.TShirt(Palette.Sun), Clothes.Jeans(Palette.AzureDark), Shoes.Plain(Palette.Rose), Glasses.Round(Palette.CoralDeep).Up())
        .Habit(Sfx.Camera, left: new(60, 100), inLeft: Icons.Camera, size: 0.56f);

    /// <summary>Cooks, and tastes until nothing is left.</summary>
    public static Person Kofi(SceneObject it) => it.Man(Palette.Skin.Brown, Hair.Short(Palette.Hair.Black),
            Clothes.TShirt(Palette.CreamLight), Clothes.Jacket(Palette.LeafDeep), Clothes.Trousers(Palette.Dusk), Shoes.Plain(Palette.Cocoa))
        .Habit(Sfx.Slurp, right: ArmPose.ToMouth, inRight: Icons.Spoon, left: ArmPose.Hold, inLeft: Icons.Cooking, size: 0.74f);

    /// <summary>Reads aloud; snores louder than the train.</summary>
    public static Person Amina(SceneObject it) => it.Woman(Palette.Skin.Caramel, Hair.Bun(Palette.Hair.Grey),
            Clothes.TShirt(Palette.SkyLight), Clothes.Cardigan(Palette.Violet), Clothes.Skirt(Palette.Dusk), Shoes.Plain(Palette.Cocoa))
        .Voice(-0.11f).Habit(Sfx.Read, CharacterEmotionType.Wonder, right: ArmPose.Hold, inRight: Icons.OpenBook, size: 0.66f);

    /// <summary>Fishes, and always catches the same boot.</summary>
    public static Person Oskar(SceneObject it) => it.Man(Palette.Skin.Porcelain, Hair.Short(Palette.Hair.White).Beard(),
            Clothes.TShirt(Palette.Coral), Clothes.Trousers(Palette.Cocoa), Shoes.RainBoot(Palette.LeafDeep))
        .Voice(-0.11f).Habit(Sfx.Plop, CharacterEmotionType.Wonder, left: ArmPose.Hold, inLeft: Icons.HikingBoot, size: 0.54f);

    /// <summary>Plays records, and dances in her sleep.</summary>
    public static Person Hana(SceneObject it) => it.TeenGirl(Palette.Skin.Honey, Hair.Long(Palette.Hair.Ink),
            Clothes.TShirt(Palette.VioletDark), Clothes.Skirt(Palette.Rose), Shoes.Sneaker(Palette.CreamLight), Hats.Headphones(Palette.Sun))
        .Habit(Sfx.Scratch, CharacterEmotionType.Laugh, right: new(88, 10), left: new(88, 10), inLeft: Icons.OpticalDisk, size: 0.54f, wagging: 30);

    /// <summary>Skates. His plaster has a plaster.</summary>
    public static Person Jonas(SceneObject it) => it.TeenBoy(Palette.Skin.Deep, Hair.Curls(Palette.Hair.Blond),
            Clothes.Hoodie(Palette.Azure), Clothes.Jeans(Palette.Dusk), Shoes.Sneaker(Palette.Red), Glasses.Plaster, Glasses.SecondPlaster)
        .Habit(Sfx.Roll, right: ArmPose.Hold, inRight: Icons.Skateboard, size: 0.9f);

    /// <summary>Builds towers taller than he is.</summary>
    public static Person Leo(SceneObject it) => it.Boy(Palette.Skin.Caramel, Hair.Curls(Palette.Hair.Black),
            Clothes.TShirt(Palette.Orange), Clothes.Trousers(Palette.AzureDark), Shoes.Plain(Palette.Red))
        .Habit(Sfx.DropWood, CharacterEmotionType.Laugh, left: new(60, 30), inLeft: Icons.Brick, size: 0.54f);

    /// <summary>Collects snails; each of them has a name tag.</summary>
    public static Person Tilda(SceneObject it) => it.Girl(Palette.Skin.Peach, Hair.Pigtails(Palette.Hair.Ginger),
            Clothes.TShirt(Palette.Lime), Clothes.Skirt(Palette.Pink), Shoes.RainBoot(Palette.Sun), Hats.HearingAid(Palette.Azure))
        .Habit(Sfx.Squish, left: ArmPose.Hold, inLeft: Icons.Snail, size: 0.46f);

    /// <summary>Finds spoons hilarious.</summary>
    public static Person Nilo(SceneObject it) => it.Baby(Palette.Skin.Honey, Hair.Tuft(Palette.Hair.Brown), Clothes.DuckRomper(Palette.SunLight, Palette.Sun))
        .Habit(null, CharacterEmotionType.Laugh, left: ArmPose.Hold, inLeft: Icons.Spoon, size: 0.5f, wagging: 25);

    /// <summary>Yawns, and then Otto yawns too.</summary>
    public static Person Zuri(SceneObject it) => it.Baby(Palette.Skin.Deep, Hair.Puffs(Palette.Hair.Black), Clothes.DotsRomper(Palette.Pink, Palette.CreamLight)).Yawns();

    /// <summary>Yawns, and then Zuri yawns too.</summary>
    public static Person Otto(SceneObject it) => it.Baby(Palette.Skin.Porcelain, null, Clothes.Romper(Palette.Sky, Palette.CreamLight)).Yawns();

    /// <summary>Expects a baby. Her list of names reaches down to the floor.</summary>
    public static Person Rosa(SceneObject it) => it.Woman(Palette.Skin.Honey, Hair.Waves(Palette.Hair.Chestnut),
            Clothes.BellyDress(Palette.Red, Palette.Cream), Shoes.Strap(Palette.RedDark))
        .Arms(ArmPose.OnBelly, ArmPose.OnBelly).Habit(Sfx.Page, CharacterEmotionType.Wonder, right: ArmPose.Hold, inRight: Icons.Scroll, size: 0.7f);

    /// <summary>The doctor; she bandages teddies first.</summary>
    public static Person Samira(SceneObject it) => it.Woman(Palette.Skin.Caramel, null,
            Clothes.Blouse(Palette.SkyLight), Clothes.Trousers(Palette.TealDeep), Clothes.WhiteCoat(Palette.CreamLight), Shoes.Plain(Palette.CreamLight), Hats.Headscarf(Palette.Teal))
        .Habit(Sfx.Squeak, right: ArmPose.Hold, inRight: Icons.TeddyBear, size: 0.7f);

    /// <summary>The teacher, with chalk behind both ears.</summary>
    public static Person Ravi(SceneObject it) => it.Man(Palette.Skin.Brown, Hair.Side(Palette.Hair.Black).TrimmedBeard(),
            Clothes.Blouse(Palette.Cream), Clothes.Vest(Palette.CoralDeep), Clothes.Trousers(Palette.Dusk), Shoes.Plain(Palette.Cocoa), Glasses.Chalk)
        .OnWheels().Habit(Sfx.Chalk, left: new(80, 20), inLeft: Icons.Pencil, size: 0.4f, wagging: 15);

    /// <summary>Drives taxi and bus, and honks politely at ducks.</summary>
    public static Person Femi(SceneObject it) => it.Man(Palette.Skin.Deep, Hair.Buzz(Palette.Hair.Black),
            Clothes.Uniform(Palette.AzureDark), Clothes.Trousers(Palette.AzureDark), Shoes.Plain(Palette.Ink), Hats.Driver(Palette.AzureDark))
        .Habit(Sfx.Duck, CharacterEmotionType.Wonder, left: ArmPose.Hold, inLeft: Icons.Duck, size: 0.6f);

    /// <summary>Brings the pizza; one slice is always missing.</summary>
    public static Person Ines(SceneObject it) => it.Woman(Palette.Skin.Peach, Hair.LowBun(Palette.Hair.Black),
            Clothes.Checks(Palette.Red, Palette.CreamLight), Clothes.Jeans(Palette.Dusk), Shoes.Sneaker(Palette.CreamLight), Hats.Cap(Palette.Red))
        .Habit(Sfx.Bite, CharacterEmotionType.Normal, right: ArmPose.ToMouth, inRight: Icons.Pizza, size: 0.7f);

    /// <summary>Asks everybody the way.</summary>
    public static Person Santa(SceneObject it) => it.Man(Palette.Skin.Porcelain, Hair.Short(Palette.Hair.White).SantaBeard(),
            Clothes.Trousers(Palette.Red), Clothes.SantaCoat(Palette.Red), Shoes.SnowBoot(Palette.Ink), Hats.Santa)
        .Voice(-0.16f).Habit(null, CharacterEmotionType.Wonder, left: ArmPose.Hold, inLeft: Icons.WorldMap, size: 0.74f);

    /// <summary>Lives at the reef and is afraid of getting wet.</summary>
    public static Person Isla(SceneObject it) => it.TeenGirl(Palette.Skin.Brown, Hair.Flow(Palette.Hair.Ginger),
            Clothes.Sundress(Palette.TealLight, Palette.CreamLight), Shoes.Sandal(Palette.Sun))
        .Habit(Sfx.DripDrop, CharacterEmotionType.Wonder, left: new(100, 44), inLeft: Icons.Umbrella, size: 1.2f);

    static Person Yawns(this Person baby) => baby.Habit(Sfx.Yawn, CharacterEmotionType.Wonder, right: ArmPose.Cheer, left: ArmPose.Cheer, isAsleep: true);
}
