namespace Town;

/// <summary>Everybody who lives in the town. The first tap makes them laugh, the second shows what they always do.</summary>
public static class People
{
    /// <summary>Photographs everything, and looks for the glasses that are on her head.</summary>
    public static Person Mia(SceneObject it) =>
        it.Woman(
                Palette.Skin.Peach,
                Hair.Bob(Palette.Hair.Brown),
                Clothes.TShirt(Palette.Sun),
                Clothes.Jeans(Palette.AzureDark),
                Shoes.Plain(Palette.Rose),
                Glasses.Round(Palette.CoralDeep).Up()
            )
            .Habit(Sfx.Camera, left: new(130, 90))
            .InLeft(Icons.Camera, 0.56f, at: (-0.16f, -0.1f));

    /// <summary>Cooks, and tastes until nothing is left.</summary>
    public static Person Kofi(SceneObject it) =>
        it.Man(
                Palette.Skin.Brown,
                Hair.Short(Palette.Hair.Black),
                Clothes.TShirt(Palette.CreamLight),
                Clothes.Jacket(Palette.LeafDeep),
                Clothes.Trousers(Palette.Dusk),
                Shoes.Plain(Palette.Cocoa)
            )
            .Habit(Sfx.Slurp, right: ArmPose.Hold, left: ArmPose.ToMouth)
            .InRight(Icons.Cooking, 0.74f)
            .InLeft(Icons.Spoon, 0.5f, at: (-0.06f, -0.2f));

    /// <summary>Reads aloud; snores louder than the train.</summary>
    public static Person Amina(SceneObject it) =>
        it.Woman(
                Palette.Skin.Caramel,
                Hair.Bun(Palette.Hair.Grey),
                Clothes.TShirt(Palette.SkyLight),
                Clothes.Cardigan(Palette.Violet),
                Clothes.Skirt(Palette.Dusk),
                Shoes.Plain(Palette.Cocoa)
            )
            .Voice(-0.11f)
            .Habit(Sfx.Read, CharacterEmotionType.Wonder, right: ArmPose.Hold)
            .InRight(Icons.OpenBook, 0.66f);

    /// <summary>Fishes, and always catches the same boot.</summary>
    public static Person Oskar(SceneObject it) =>
        it.Man(
                Palette.Skin.Porcelain,
                Hair.Short(Palette.Hair.White).Beard(),
                Clothes.TShirt(Palette.Coral),
                Clothes.Trousers(Palette.Cocoa),
                Shoes.RainBoot(Palette.LeafDeep)
            )
            .Voice(-0.11f)
            .Habit(Sfx.Plop, CharacterEmotionType.Wonder, left: ArmPose.Hold)
            .InLeft(Icons.HikingBoot, 0.6f);

    /// <summary>Plays records, and dances in her sleep.</summary>
    public static Person Hana(SceneObject it) =>
        it.TeenGirl(
                Palette.Skin.Honey,
                Hair.Long(Palette.Hair.Ink),
                Clothes.TShirt(Palette.VioletDark),
                Clothes.Skirt(Palette.Rose),
                Shoes.Sneaker(Palette.CreamLight),
                Hats.Headphones(Palette.Sun)
            )
            .Habit(Sfx.Scratch, CharacterEmotionType.Laugh, right: new(88, 10), left: new(88, 10), wagging: 30)
            .InLeft(Icons.OpticalDisk, 0.54f);

    /// <summary>Skates. His plaster has a plaster.</summary>
    public static Person Jonas(SceneObject it) =>
        it.TeenBoy(
                Palette.Skin.Deep,
                Hair.Curls(Palette.Hair.Blond),
                Clothes.Hoodie(Palette.Azure),
                Clothes.Jeans(Palette.Dusk),
                Shoes.Sneaker(Palette.Red),
                Glasses.Plaster,
                Glasses.SecondPlaster
            )
            .Habit(Sfx.Roll, right: ArmPose.Hold)
            .InRight(Icons.Skateboard, 0.9f);

    /// <summary>Builds towers taller than he is.</summary>
    public static Person Leo(SceneObject it) =>
        it.Boy(
                Palette.Skin.Caramel,
                Hair.Curls(Palette.Hair.Black),
                Clothes.TShirt(Palette.Orange),
                Clothes.Trousers(Palette.AzureDark),
                Shoes.Plain(Palette.Red)
            )
            .Habit(Sfx.DropWood, CharacterEmotionType.Laugh, left: new(60, 30))
            .InLeft(Icons.Package, 0.5f)
            .InLeft(Icons.Drum, 0.5f)
            .InLeft(Icons.WrappedGift, 0.46f)
            .InLeft(Icons.AlarmClock, 0.42f)
            .InLeft(Icons.TeddyBear, 0.46f);

    /// <summary>Collects snails; each of them has a name tag.</summary>
    public static Person Tilda(SceneObject it) =>
        it.Girl(
                Palette.Skin.Peach,
                Hair.Pigtails(Palette.Hair.Ginger),
                Clothes.TShirt(Palette.Lime),
                Clothes.Skirt(Palette.Pink),
                Shoes.RainBoot(Palette.Sun),
                Hats.HearingAid(Palette.Azure)
            )
            .Habit(Sfx.Squish, left: ArmPose.Hold)
            .InLeft(Icons.Snail, 0.46f);

    /// <summary>Finds spoons hilarious.</summary>
    public static Person Nilo(SceneObject it) =>
        it.Baby(Palette.Skin.Honey, Hair.Tuft(Palette.Hair.Brown), Clothes.DuckRomper(Palette.SunLight, Palette.Sun))
            .Mood(CharacterEmotionType.Laugh)
            .Arms(ArmPose.Reach, ArmPose.Reach)
            .Habit(null, CharacterEmotionType.Laugh, left: ArmPose.Hold, wagging: 25)
            .InLeft(Icons.Spoon, 0.5f);

    /// <summary>Yawns, and then Otto yawns too.</summary>
    public static Person Zuri(SceneObject it) =>
        it.Baby(Palette.Skin.Deep, Hair.Puffs(Palette.Hair.Black), Clothes.DotsRomper(Palette.Pink, Palette.CreamLight)).Yawns();

    /// <summary>Yawns, and then Zuri yawns too.</summary>
    public static Person Otto(SceneObject it) =>
        it.Baby(Palette.Skin.Porcelain, null, Clothes.Romper(Palette.Sky, Palette.CreamLight)).Yawns();

    /// <summary>Expects a baby. Her list of names reaches down to the floor.</summary>
    public static Person Rosa(SceneObject it) =>
        it.Woman(
                Palette.Skin.Honey,
                Hair.Waves(Palette.Hair.Chestnut),
                Clothes.BellyDress(Palette.Red, Palette.Cream),
                Shoes.Strap(Palette.RedDark)
            )
            .Arms(ArmPose.OnBelly, ArmPose.OnBelly)
            .Habit(Sfx.Page, CharacterEmotionType.Wonder, right: ArmPose.Hold)
            .InRight(Icons.Scroll, 0.7f);

    /// <summary>The doctor; she bandages teddies first.</summary>
    public static Person Samira(SceneObject it) =>
        it.Woman(
                Palette.Skin.Caramel,
                null,
                Clothes.Blouse(Palette.SkyLight),
                Clothes.Trousers(Palette.TealDeep),
                Clothes.WhiteCoat(Palette.CreamLight),
                Shoes.Plain(Palette.CreamLight),
                Hats.Headscarf(Palette.Teal)
            )
            .Habit(Sfx.Squeak, right: ArmPose.Hold)
            .InRight(Icons.TeddyBear, 0.7f);

    /// <summary>The teacher, with chalk behind both ears.</summary>
    public static Person Ravi(SceneObject it) =>
        it.Man(
                Palette.Skin.Brown,
                Hair.Side(Palette.Hair.Black).TrimmedBeard(),
                Clothes.Blouse(Palette.Cream),
                Clothes.Vest(Palette.CoralDeep),
                Clothes.Trousers(Palette.Dusk),
                Shoes.Plain(Palette.Cocoa),
                Glasses.Chalk
            )
            .OnWheels()
            .Habit(Sfx.Chalk, left: new(80, 20), wagging: 15)
            .InLeft(Icons.Crayon, 0.36f);

    /// <summary>Drives taxi and bus, and honks politely at ducks.</summary>
    public static Person Femi(SceneObject it) =>
        it.Man(
                Palette.Skin.Deep,
                Hair.Buzz(Palette.Hair.Black),
                Clothes.Uniform(Palette.AzureDark),
                Clothes.Trousers(Palette.AzureDark),
                Shoes.Plain(Palette.Ink),
                Hats.Driver(Palette.AzureDark)
            )
            .Habit(Sfx.Duck, CharacterEmotionType.Wonder, left: ArmPose.Hold)
            .InLeft(Icons.Duck, 0.66f);

    /// <summary>Brings the pizza; one slice is always missing.</summary>
    public static Person Ines(SceneObject it) =>
        it.Woman(
                Palette.Skin.Peach,
                Hair.LowBun(Palette.Hair.Black),
                Clothes.Checks(Palette.Red, Palette.CreamLight),
                Clothes.Jeans(Palette.Dusk),
                Shoes.Sneaker(Palette.CreamLight),
                Hats.Cap(Palette.Red)
            )
            .Habit(Sfx.Bite, CharacterEmotionType.Normal, right: ArmPose.ToMouth)
            .InRight(Icons.Pizza, 0.6f);

    /// <summary>Asks everybody the way.</summary>
    public static Person Santa(SceneObject it) =>
        it.Man(
                Palette.Skin.Porcelain,
                Hair.Short(Palette.Hair.White).SantaBeard(),
                Clothes.Trousers(Palette.Red),
                Clothes.SantaCoat(Palette.Red),
                Shoes.SnowBoot(Palette.Ink),
                Hats.Santa
            )
            .Voice(-0.16f)
            .Habit(null, CharacterEmotionType.Wonder, left: ArmPose.Hold)
            .InLeft(Icons.WorldMap, 0.74f);

    /// <summary>Lives at the reef and is afraid of getting wet.</summary>
    public static Person Isla(SceneObject it) =>
        it.TeenGirl(
                Palette.Skin.Brown,
                Hair.Flow(Palette.Hair.Ginger),
                Clothes.Sundress(Palette.TealLight, Palette.CreamLight),
                Shoes.Sandal(Palette.Sun)
            )
            .Habit(Sfx.DripDrop, CharacterEmotionType.Wonder, left: new(98, 44))
            .InLeft(Icons.Umbrella, 1.9f, at: (0, -0.24f));

    /// <summary>Hammers on, whatever happens.</summary>
    public static Person Builder(SceneObject it) =>
        it.Man(
                Palette.Skin.Honey,
                Hair.Short(Palette.Hair.Ginger),
                Clothes.TShirt(Palette.Orange),
                Clothes.Trousers(Palette.Dusk),
                Shoes.Plain(Palette.Cocoa),
                Hats.Cap(Palette.Sun)
            )
            .Habit(Sfx.Hammer, left: ArmPose.Hold, wagging: 25)
            .InLeft(Icons.Hammer, 0.58f);

    static Person Yawns(this Person baby) =>
        baby.Habit(Sfx.Yawn, CharacterEmotionType.Wonder, right: ArmPose.Cheer, left: ArmPose.Cheer, closesEyes: true);
}
