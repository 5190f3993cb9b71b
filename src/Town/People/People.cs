namespace Town;

/// <summary>Everybody who lives in the town. Each exists once; a tap opens their menu and shows what they always do.</summary>
public static class People
{
    /// <summary>Photographs everything, and looks for the glasses that are on her head.</summary>
    [Shareable]
    public static CharacterController Mia(SceneObject it) =>
        it.Woman(Palette.Skin.Peach, Hair.Bob(Palette.Hair.Brown))
            .Wears(Clothes.TShirt, Palette.Sun)
            .Wears(Clothes.Jeans, Palette.AzureDark)
            .Wears(Shoes.Shoe, Palette.Rose)
            .WearsOnHair(Glasses.RoundGlasses, Palette.CoralDeep)
            .Habit(Sfx.Camera, left: new(130, 90))
            .InLeft(Icons.Camera, 0.56f, at: (-0.16f, -0.1f));

    /// <summary>Cooks, and tastes until nothing is left.</summary>
    [Shareable]
    public static CharacterController Kofi(SceneObject it) =>
        it.Man(Palette.Skin.Brown, Hair.Short(Palette.Hair.Black))
            .Wears(Clothes.TShirt, Palette.CreamLight)
            .Wears(Clothes.Jacket, Palette.LeafDeep)
            .Wears(Clothes.Trousers, Palette.Dusk)
            .Wears(Shoes.Shoe, Palette.Cocoa)
            .Habit(Sfx.Slurp, right: ArmPose.Hold, left: ArmPose.ToMouth)
            .InRight(Icons.Cooking, 0.74f)
            .InLeft(Icons.Spoon, 0.5f, at: (-0.06f, -0.2f));

    /// <summary>Reads aloud; snores louder than the train.</summary>
    [Shareable]
    public static CharacterController Amina(SceneObject it) =>
        it.Woman(Palette.Skin.Caramel, Hair.Bun(Palette.Hair.Grey))
            .Wears(Clothes.TShirt, Palette.SkyLight)
            .Wears(Clothes.Cardigan, Palette.Violet)
            .Wears(Clothes.Skirt, Palette.Dusk)
            .Wears(Shoes.Shoe, Palette.Cocoa)
            .Voice(-0.11f)
            .Habit(Sfx.Read, right: ArmPose.Hold)
            .InRight(Icons.OpenBook, 0.66f);

    /// <summary>Fishes, and always catches the same boot.</summary>
    [Shareable]
    public static CharacterController Oskar(SceneObject it) =>
        it.Man(Palette.Skin.Porcelain, Hair.Short(Palette.Hair.White).Beard())
            .Wears(Clothes.TShirt, Palette.Coral)
            .Wears(Clothes.Trousers, Palette.Cocoa)
            .Wears(Shoes.RainBoot, Palette.LeafDeep)
            .Voice(-0.11f)
            .Habit(Sfx.Plop, left: ArmPose.Hold)
            .InLeft(Icons.HikingBoot, 0.6f);

    /// <summary>Plays records, and dances in her sleep.</summary>
    [Shareable]
    public static CharacterController Hana(SceneObject it) =>
        it.TeenGirl(Palette.Skin.Honey, Hair.Long(Palette.Hair.Ink))
            .Wears(Clothes.TShirt, Palette.VioletDark)
            .Wears(Clothes.Skirt, Palette.Rose)
            .Wears(Shoes.Sneaker, Palette.CreamLight)
            .Wears(Hats.Earphones, Palette.Sun)
            .Habit(Sfx.Scratch, right: new(88, 10), left: new(88, 10), wagging: 30)
            .InLeft(Icons.OpticalDisk, 0.54f);

    /// <summary>Skates. His plaster has a plaster.</summary>
    [Shareable]
    public static CharacterController Jonas(SceneObject it) =>
        it.TeenBoy(Palette.Skin.Deep, Hair.Curls(Palette.Hair.Blond))
            .Wears(Clothes.Hoodie, Palette.Azure)
            .Wears(Clothes.Jeans, Palette.Dusk)
            .Wears(Shoes.Sneaker, Palette.Red)
            .Has(Layer.Icon(Icons.AdhesiveBandage, 0.09f, 0.26f, x: 0.33f))
            .Has(Layer.Icon(Icons.AdhesiveBandage, 0.17f, 0.22f, x: 0.25f, turn: -90))
            .Habit(Sfx.Roll, right: ArmPose.Hold)
            .InRight(Icons.Skateboard, 0.9f);

    /// <summary>Builds towers taller than he is.</summary>
    [Shareable]
    public static CharacterController Leo(SceneObject it) =>
        it.Boy(Palette.Skin.Caramel, Hair.Curls(Palette.Hair.Black))
            .Wears(Clothes.TShirt, Palette.Orange)
            .Wears(Clothes.Trousers, Palette.AzureDark)
            .Wears(Shoes.Shoe, Palette.Red)
            .Habit(Sfx.DropWood, left: new(60, 30))
            .InLeft(Icons.Package, 0.5f)
            .InLeft(Icons.Drum, 0.5f)
            .InLeft(Icons.WrappedGift, 0.46f)
            .InLeft(Icons.AlarmClock, 0.42f)
            .InLeft(Icons.TeddyBear, 0.46f);

    /// <summary>Collects snails; each of them has a name tag.</summary>
    [Shareable]
    public static CharacterController Tilda(SceneObject it) =>
        it.Girl(Palette.Skin.Peach, Hair.Pigtails(Palette.Hair.Ginger))
            .Wears(Clothes.TShirt, Palette.Lime)
            .Wears(Clothes.Skirt, Palette.Pink)
            .Wears(Shoes.RainBoot, Palette.Sun)
            .Has(Art.Character.HearingAid, Palette.Azure)
            .Habit(Sfx.Squish, left: ArmPose.Hold)
            .InLeft(Icons.Snail, 0.46f);

    /// <summary>Finds spoons hilarious.</summary>
    [Shareable]
    public static CharacterController Nilo(SceneObject it)
    {
        it.HearsFromAfar(Nilo);
        return it.Baby(Palette.Skin.Honey, Hair.Tuft(Palette.Hair.Brown))
            .Wears(Clothes.DuckRomper, Palette.SunLight, Palette.Sun)
            .Mood(CharacterEmotionType.Laugh)
            .Habit(Sfx.LaughBaby, left: ArmPose.Hold, wagging: 25)
            .InLeft(Icons.Spoon, 0.5f);
    }

    /// <summary>Yawns, and then Otto yawns too.</summary>
    [Shareable]
    public static CharacterController Zuri(SceneObject it) =>
        it.Baby(Palette.Skin.Deep, Hair.Puffs(Palette.Hair.Black)).Wears(Clothes.DotsRomper, Palette.Pink, Palette.CreamLight).Yawns();

    /// <summary>Yawns, and then Zuri yawns too.</summary>
    [Shareable]
    public static CharacterController Otto(SceneObject it) =>
        it.Baby(Palette.Skin.Porcelain, Hair.Bald(Palette.Hair.Blond)).Wears(Clothes.Romper, Palette.Sky, Palette.CreamLight).Yawns();

    /// <summary>Expects a baby. Her list of names reaches down to the floor.</summary>
    [Shareable]
    public static CharacterController Rosa(SceneObject it) =>
        it.Woman(Palette.Skin.Honey, Hair.Waves(Palette.Hair.Chestnut))
            .Wears(Clothes.BellyDress, Palette.Red, Palette.Cream)
            .Wears(Shoes.StrapShoe, Palette.RedDark)
            .Habit(Sfx.Page, right: ArmPose.Hold)
            .InRight(Icons.Scroll, 0.7f);

    /// <summary>The doctor; she bandages teddies first.</summary>
    [Shareable]
    public static CharacterController Samira(SceneObject it) =>
        it.Woman(Palette.Skin.Caramel, Hair.Headscarf(Palette.Teal))
            .Wears(Clothes.Blouse, Palette.SkyLight)
            .Wears(Clothes.Trousers, Palette.TealDeep)
            .Wears(Clothes.WhiteCoat, Palette.CreamLight)
            .Wears(Shoes.Shoe, Palette.CreamLight)
            .Habit(Sfx.Squeak, right: ArmPose.Hold)
            .InRight(Icons.TeddyBear, 0.7f);

    /// <summary>Brushes his teeth between two patients, and between two words.</summary>
    [Shareable]
    public static CharacterController Dentist(SceneObject it) =>
        it.Man(Palette.Skin.Honey, Hair.Curls(Palette.Hair.Grey).Moustache())
            .Wears(Clothes.TShirt, Palette.TealLight)
            .Wears(Clothes.Trousers, Palette.CreamLight)
            .Wears(Clothes.WhiteCoat, Palette.CreamLight)
            .Wears(Shoes.Shoe, Palette.Teal)
            .Habit(Sfx.BrushTeeth, right: ArmPose.ToMouth, wagging: 12)
            .InRight(Icons.Toothbrush, 0.5f);

    /// <summary>Sings every baby to sleep, and yawns before it does.</summary>
    [Shareable]
    public static CharacterController Midwife(SceneObject it) =>
        it.Woman(Palette.Skin.Deep, Hair.LowBun(Palette.Hair.Black))
            .Wears(Clothes.TShirt, Palette.VioletLight)
            .Wears(Clothes.Trousers, Palette.VioletDark)
            .Wears(Shoes.Sneaker, Palette.CreamLight)
            .Habit(Sfx.Hum, left: ArmPose.Hold, wagging: 10)
            .InLeft(Icons.BabyBottle, 0.56f);

    /// <summary>The teacher, with chalk behind both ears.</summary>
    [Shareable]
    public static CharacterController Ravi(SceneObject it) =>
        it.Man(Palette.Skin.Brown, Hair.Side(Palette.Hair.Black).TrimmedBeard())
            .Wears(Clothes.Blouse, Palette.Cream)
            .Wears(Clothes.Vest, Palette.CoralDeep)
            .Wears(Clothes.Trousers, Palette.Dusk)
            .Wears(Shoes.Shoe, Palette.Cocoa)
            .Has(Art.Character.Chalk)
            .Habit(Sfx.Chalk, left: new(80, 20), wagging: 15)
            .InLeft(Icons.Crayon, 0.36f);

    /// <summary>Kicks whatever is round, and says sorry to the globe.</summary>
    [Shareable]
    public static CharacterController Striker(SceneObject it) =>
        it.Boy(Palette.Skin.Honey, Hair.Short(Palette.Hair.Chestnut))
            .Wears(Clothes.TShirt, Palette.Red)
            .Wears(Clothes.Shorts, Palette.CreamLight)
            .Wears(Shoes.Sneaker, Palette.Ink)
            .Habit(Sfx.Ball, left: ArmPose.Hold)
            .InLeft(Icons.SoccerBall, 0.46f);

    /// <summary>Catches everything, every cold too.</summary>
    [Shareable]
    public static CharacterController Goalkeeper(SceneObject it) =>
        it.Girl(Palette.Skin.Deep, Hair.Puffs(Palette.Hair.Black))
            .Wears(Clothes.TShirt, Palette.Sun)
            .Wears(Clothes.Joggers, Palette.Azure)
            .Wears(Shoes.Sneaker, Palette.Red)
            .Habit(Sfx.Sneeze, right: ArmPose.Cheer, left: ArmPose.Cheer);

    /// <summary>Drives taxi and bus, and honks politely at ducks.</summary>
    [Shareable]
    public static CharacterController Femi(SceneObject it) =>
        it.Man(Palette.Skin.Deep, Hair.Buzz(Palette.Hair.Black))
            .Wears(Clothes.Uniform, Palette.AzureDark)
            .Wears(Clothes.Trousers, Palette.AzureDark)
            .Wears(Shoes.Shoe, Palette.Ink)
            .Wears(Hats.DriversCap, Palette.AzureDark)
            .Habit(Sfx.Duck, left: ArmPose.Hold)
            .InLeft(Icons.Duck, 0.66f);

    /// <summary>Brings the pizza; one slice is always missing.</summary>
    [Shareable]
    public static CharacterController Ines(SceneObject it) =>
        it.Woman(Palette.Skin.Peach, Hair.LowBun(Palette.Hair.Black))
            .Wears(Clothes.Checks, Palette.Red, Palette.CreamLight)
            .Wears(Clothes.Jeans, Palette.Dusk)
            .Wears(Shoes.Sneaker, Palette.CreamLight)
            .Wears(Hats.Cap, Palette.Red)
            .Habit(Sfx.Bite, right: ArmPose.ToMouth)
            .InRight(Icons.Pizza, 0.6f);

    /// <summary>Stacks burgers until no mouth is large enough, not even his own.</summary>
    [Shareable]
    public static CharacterController BurgerCook(SceneObject it) =>
        it.Man(Palette.Skin.Caramel, Hair.Buzz(Palette.Hair.Brown).Moustache())
            .Wears(Clothes.TShirt, Palette.CreamLight)
            .Wears(Clothes.Trousers, Palette.Dusk)
            .Wears(Clothes.Apron, Palette.Leaf)
            .Wears(Shoes.Shoe, Palette.Ink)
            .Wears(Hats.ChefsHat)
            .Habit(Sfx.Yum, right: ArmPose.ToMouth)
            .InRight(Icons.Hamburger, 0.56f);

    /// <summary>Reads the newspaper in the cafe, and only the funny pages.</summary>
    [Shareable]
    public static CharacterController NewsReader(SceneObject it) =>
        it.Man(Palette.Skin.Deep, Hair.Curls(Palette.Hair.Grey).TrimmedBeard())
            .Wears(Clothes.Blouse, Palette.SkyLight)
            .Wears(Clothes.Cardigan, Palette.TealDeep)
            .Wears(Clothes.Trousers, Palette.Dusk)
            .Wears(Shoes.Shoe, Palette.Cocoa)
            .Voice(-0.11f)
            .Habit(Sfx.LaughMan, right: ArmPose.Hold)
            .InRight(Icons.Newspaper, 0.66f);

    /// <summary>Has her birthday on every day that there is cake.</summary>
    [Shareable]
    public static CharacterController BirthdayGirl(SceneObject it) =>
        it.Girl(Palette.Skin.Honey, Hair.Plaits(Palette.Hair.Black))
            .Wears(Clothes.Dress, Palette.Violet)
            .Wears(Shoes.StrapShoe, Palette.Sun)
            .Habit(Sfx.TaDa, left: ArmPose.Hold)
            .InLeft(Icons.BirthdayCake, 0.6f);

    /// <summary>Asks everybody the way.</summary>
    [Shareable]
    public static CharacterController Santa(SceneObject it) =>
        it.Man(Palette.Skin.Porcelain, Hair.Short(Palette.Hair.White).SantaBeard())
            .Wears(Clothes.Trousers, Palette.Red)
            .Wears(Clothes.SantaCoat, Palette.Red)
            .Wears(Shoes.SnowBoot, Palette.Ink)
            .Wears(Hats.SantaHat)
            .Voice(-0.16f)
            .Habit(Sfx.WonderMan, left: ArmPose.Hold)
            .InLeft(Icons.WorldMap, 0.74f);

    /// <summary>Hammers on, whatever happens.</summary>
    [Shareable]
    public static CharacterController Builder(SceneObject it) =>
        it.Man(Palette.Skin.Honey, Hair.Short(Palette.Hair.Ginger))
            .Wears(Clothes.TShirt, Palette.Orange)
            .Wears(Clothes.Trousers, Palette.Dusk)
            .Wears(Shoes.Shoe, Palette.Cocoa)
            .Wears(Hats.Cap, Palette.Sun)
            .Habit(Sfx.Hammer, left: ArmPose.Hold, wagging: 25)
            .InLeft(Icons.Hammer, 0.58f);

    /// <summary>Hears what an engine needs, and tells it a joke meanwhile.</summary>
    [Shareable]
    public static CharacterController Mechanic(SceneObject it) =>
        it.Woman(Palette.Skin.Brown, Hair.Puffs(Palette.Hair.Black))
            .Wears(Clothes.TShirt, Palette.Sun)
            .Wears(Clothes.Dungarees, Palette.Azure)
            .Wears(Shoes.Shoe, Palette.Cocoa)
            .Habit(Sfx.Ratchet, left: ArmPose.Hold, wagging: 25)
            .InLeft(Icons.Wrench, 0.6f);

    /// <summary>Looks for the sky, indoors too.</summary>
    [Shareable]
    public static CharacterController Pilot(SceneObject it) =>
        it.Man(Palette.Skin.Honey, Hair.Side(Palette.Hair.Chestnut).Moustache())
            .Wears(Clothes.TShirt, Palette.CreamLight)
            .Wears(Clothes.Jacket, Palette.Cocoa)
            .Wears(Clothes.Trousers, Palette.Dusk)
            .Wears(Shoes.Shoe, Palette.Ink)
            .Habit(Sfx.Engine, right: ArmPose.Cheer, left: ArmPose.Cheer)
            .InLeft(Icons.SmallAirplane, 0.6f);

    /// <summary>Knows every hen by name, and they know her.</summary>
    [Shareable]
    public static CharacterController Farmer(SceneObject it) =>
        it.Woman(Palette.Skin.Caramel, Hair.Plaits(Palette.Hair.Chestnut))
            .Wears(Clothes.Checks, Palette.Coral, Palette.CreamLight)
            .Wears(Clothes.Dungarees, Palette.Azure)
            .Wears(Shoes.RainBoot, Palette.LeafDeep)
            .Wears(Hats.CowboyHat)
            .Habit(Sfx.Hen, left: ArmPose.Hold)
            .InLeft(Icons.Chicken, 0.7f);

    /// <summary>Mends every machine of the arcade, and has to play each for an hour to be sure.</summary>
    [Shareable]
    public static CharacterController ArcadeKeeper(SceneObject it) =>
        it.Woman(Palette.Skin.Honey, Hair.Bob(Palette.Azure))
            .Wears(Clothes.TShirt, Palette.Sun)
            .Wears(Clothes.Dungarees, Palette.Violet)
            .Wears(Shoes.Sneaker, Palette.Pink)
            .Habit(Sfx.Point, right: ArmPose.Hold, wagging: 25)
            .InRight(Icons.Joystick, 0.5f);

    /// <summary>Drives faster than any car, as long as it stands still.</summary>
    [Shareable]
    public static CharacterController Racer(SceneObject it) =>
        it.Girl(Palette.Skin.Deep, Hair.Puffs(Palette.Hair.Black))
            .Wears(Clothes.TShirt, Palette.Lime)
            .Wears(Clothes.Jeans, Palette.AzureDark)
            .Wears(Shoes.Sneaker, Palette.Red)
            .Habit(Sfx.Horn, right: ArmPose.Hold, left: ArmPose.Hold)
            .InRight(Icons.RacingCar, 0.6f);

    /// <summary>The hairdresser; her own hair is another experiment.</summary>
    [Shareable]
    public static CharacterController Hairdresser(SceneObject it) =>
        it.Woman(Palette.Skin.Deep, Hair.Afro(Palette.Pink))
            .Wears(Clothes.TShirt, Palette.CreamLight)
            .Wears(Clothes.Jeans, Palette.Dusk)
            .Wears(Shoes.Sneaker, Palette.Sun)
            .Habit(Sfx.Snip, right: ArmPose.Hold, wagging: 20)
            .InRight(Icons.Scissors, 0.52f);

    /// <summary>Sells pets their food, and tastes it first.</summary>
    [Shareable]
    public static CharacterController PetSeller(SceneObject it) =>
        it.Man(Palette.Skin.Honey, Hair.Curls(Palette.Hair.Brown).TrimmedBeard())
            .Wears(Clothes.TShirt, Palette.Sun)
            .Wears(Clothes.Dungarees, Palette.LeafDeep)
            .Wears(Shoes.Shoe, Palette.Cocoa)
            .Habit(Sfx.Crunch, left: ArmPose.ToMouth)
            .InLeft(Icons.Bone, 0.5f);

    /// <summary>Knows every price, and forgets it at once.</summary>
    [Shareable]
    public static CharacterController Cashier(SceneObject it) =>
        it.Man(Palette.Skin.Deep, Hair.Curls(Palette.Hair.Black))
            .Wears(Clothes.TShirt, Palette.Rose)
            .Wears(Clothes.Trousers, Palette.Dusk)
            .Wears(Shoes.Shoe, Palette.Cocoa)
            .Habit(Sfx.Till, left: ArmPose.Hold)
            .InLeft(Icons.Receipt, 0.5f);

    /// <summary>Lets everybody taste, and never stops at one.</summary>
    [Shareable]
    public static CharacterController MarketCook(SceneObject it) =>
        it.Woman(Palette.Skin.Honey, Hair.Bun(Palette.Hair.Ink))
            .Wears(Clothes.TShirt, Palette.Lime)
            .Wears(Clothes.Trousers, Palette.Dusk)
            .Wears(Shoes.Shoe, Palette.Cocoa)
            .Wears(Hats.Cap, Palette.Red)
            .Habit(Sfx.Yum, right: ArmPose.ToMouth)
            .InRight(Icons.CheeseWedge, 0.46f);

    /// <summary>Sells clothes. Everything suits you, she says.</summary>
    [Shareable]
    public static CharacterController DressSeller(SceneObject it) =>
        it.Woman(Palette.Skin.Brown, Hair.Bun(Palette.Hair.Black))
            .Wears(Clothes.Blouse, Palette.Cream)
            .Wears(Clothes.Skirt, Palette.Dusk)
            .Wears(Clothes.Jacket, Palette.Rose)
            .Wears(Shoes.Shoe, Palette.Cocoa)
            .Habit(Sfx.WonderWoman, right: ArmPose.Hold)
            .InRight(Icons.Mirror, 0.6f);

    /// <summary>Builds chairs for everybody, and sits on none.</summary>
    [Shareable]
    public static CharacterController Carpenter(SceneObject it) =>
        it.Man(Palette.Skin.Honey, Hair.Short(Palette.Hair.Chestnut))
            .Wears(Clothes.TShirt, Palette.Teal)
            .Wears(Clothes.Trousers, Palette.Dusk)
            .Wears(Shoes.Shoe, Palette.Cocoa)
            .Wears(Hats.Cap, Palette.Sun)
            .Habit(Sfx.Saw, right: ArmPose.Hold, wagging: 20)
            .InRight(Icons.CarpentrySaw, 0.6f);

    /// <summary>Sews a friend for everybody who has none.</summary>
    [Shareable]
    public static CharacterController Seamstress(SceneObject it) =>
        it.Woman(Palette.Skin.Porcelain, Hair.LowBun(Palette.Hair.Ginger))
            .Wears(Clothes.Blouse, Palette.CreamLight)
            .Wears(Clothes.LongSkirt, Palette.Teal)
            .Wears(Shoes.Shoe, Palette.Cocoa)
            .Habit(Sfx.Hum, right: ArmPose.Hold, wagging: 12)
            .InRight(Icons.SewingNeedle, 0.5f);

    /// <summary>Sells cocoa, and is his own best customer.</summary>
    [Shareable]
    public static CharacterController CocoaSeller(SceneObject it) =>
        it.Man(Palette.Skin.Peach, Hair.Short(Palette.Hair.Blond).Moustache())
            .Wears(Clothes.Jumper, Palette.Red, Palette.CreamLight)
            .Wears(Clothes.Trousers, Palette.Dusk)
            .Wears(Shoes.SnowBoot, Palette.Cocoa)
            .Wears(Hats.FurHat, Palette.Azure)
            .Habit(Sfx.Slurp, left: ArmPose.ToMouth)
            .InLeft(Icons.HotBeverage, 0.5f);

    /// <summary>Tries every flavour again each morning, to be on the safe side.</summary>
    [Shareable]
    public static CharacterController IceCreamSeller(SceneObject it) =>
        it.Woman(Palette.Skin.Caramel, Hair.Curls(Palette.Hair.Chestnut))
            .Wears(Clothes.TShirt, Palette.Pink)
            .Wears(Clothes.Dungarees, Palette.TealLight)
            .Wears(Shoes.Shoe, Palette.Coral)
            .Habit(Sfx.Slurp.Up(2), left: ArmPose.ToMouth)
            .InLeft(Icons.SoftIceCream, 0.5f);

    /// <summary>Waves at every train, and at those that don't come.</summary>
    [Shareable]
    public static CharacterController PlatformGuard(SceneObject it) =>
        it.Woman(Palette.Skin.Brown, Hair.LowBun(Palette.Hair.Black))
            .Wears(Clothes.Uniform, Palette.Teal)
            .Wears(Clothes.Trousers, Palette.Dusk)
            .Wears(Shoes.Shoe, Palette.Ink)
            .Wears(Hats.DriversCap, Palette.Teal)
            .Habit(Sfx.TrainWhistle, left: ArmPose.Hold)
            .InLeft(Icons.TriangularFlag, 0.56f);

    /// <summary>Knows when the train comes. The hens told him.</summary>
    [Shareable]
    public static CharacterController StationMaster(SceneObject it) =>
        it.Man(Palette.Skin.Honey, Hair.Short(Palette.Hair.Grey).Moustache())
            .Wears(Clothes.Checks, Palette.Leaf, Palette.CreamLight)
            .Wears(Clothes.Dungarees, Palette.Azure)
            .Wears(Shoes.RainBoot, Palette.Cocoa)
            .Wears(Hats.DriversCap, Palette.Coral)
            .Habit(Sfx.Hen, left: ArmPose.Hold)
            .InLeft(Icons.AlarmClock, 0.54f);

    /// <summary>Counts aloud, and begins again at three.</summary>
    [Shareable]
    public static CharacterController Coach(SceneObject it) =>
        it.Woman(Palette.Skin.Brown, Hair.LowBun(Palette.Hair.Black))
            .Wears(Clothes.TShirt, Palette.Sun)
            .Wears(Clothes.Joggers, Palette.Azure)
            .Wears(Shoes.Sneaker, Palette.CreamLight)
            .Habit(Sfx.Referee, right: ArmPose.ToMouth)
            .InRight(Icons.Stopwatch, 0.44f);

    /// <summary>Knows all stories about bears, and believes none.</summary>
    [Shareable]
    public static CharacterController Ranger(SceneObject it) =>
        it.Man(Palette.Skin.Caramel, Hair.Short(Palette.Hair.Chestnut).TrimmedBeard())
            .Wears(Clothes.Checks, Palette.LeafDark, Palette.CreamLight)
            .Wears(Clothes.Trousers, Palette.Cocoa)
            .Wears(Shoes.SnowBoot, Palette.Wood)
            .Wears(Hats.BucketHat, Palette.LeafDeep)
            .Habit(Sfx.Owl, left: ArmPose.Hold)
            .InLeft(Icons.Flashlight, 0.5f);

    /// <summary>Has found the formula for everything, and lost the paper.</summary>
    [Shareable]
    public static CharacterController Scientist(SceneObject it) =>
        it.Woman(Palette.Skin.Brown, Hair.Afro(Palette.Hair.Grey))
            .Wears(Clothes.TShirt, Palette.Lime)
            .Wears(Clothes.WhiteCoat)
            .Wears(Clothes.Trousers, Palette.Violet)
            .Wears(Shoes.Sneaker, Palette.Sun)
            .Habit(Sfx.WonderWoman, left: ArmPose.Hold)
            .InLeft(Icons.Scroll, 0.56f);

    /// <summary>Paints everybody with a crown, himself first.</summary>
    [Shareable]
    public static CharacterController Painter(SceneObject it) =>
        it.Man(Palette.Skin.Honey, Hair.Curls(Palette.Hair.Ginger).Moustache())
            .Wears(Clothes.Stripes, Palette.CreamLight, Palette.Azure)
            .Wears(Clothes.Dungarees, Palette.Cream)
            .Wears(Shoes.Shoe, Palette.Coral)
            .Wears(Hats.Beret, Palette.Coral)
            .Habit(Sfx.Wipe, left: ArmPose.Hold, right: ArmPose.Hold, wagging: 14)
            .InLeft(Icons.Paintbrush, 0.6f)
            .InRight(Icons.ArtistPalette, 0.6f);

    /// <summary>Keeps the fire in the hut on the mountain, and falls asleep over it.</summary>
    [Shareable]
    public static CharacterController HutKeeper(SceneObject it) =>
        it.Man(Palette.Skin.Peach, Hair.Short(Palette.Hair.Grey).Beard())
            .Wears(Clothes.Jumper, Palette.Leaf, Palette.CreamLight)
            .Wears(Clothes.Trousers, Palette.Cocoa)
            .Wears(Shoes.Slipper, Palette.Coral)
            .Voice(-0.11f)
            .Habit(Sfx.Yawn, right: ArmPose.Hold)
            .InRight(Icons.Candle, 0.54f);

    /// <summary>Teaches skiing, and how to fall.</summary>
    [Shareable]
    public static CharacterController SkiTeacher(SceneObject it) =>
        it.Woman(Palette.Skin.Brown, Hair.Plaits(Palette.Hair.Black))
            .Wears(Clothes.Jumper, Palette.Azure, Palette.CreamLight)
            .Wears(Clothes.Trousers, Palette.Dusk)
            .Wears(Shoes.SnowBoot, Palette.Coral)
            .Wears(Hats.WoollyHat, Palette.Sun)
            .Habit(Sfx.Whee, right: ArmPose.Cheer, left: ArmPose.Cheer)
            .InLeft(Icons.Skis, 0.9f);

    /// <summary>Directs everybody, also those who only came for a juice.</summary>
    [Shareable]
    public static CharacterController Director(SceneObject it) =>
        it.Woman(Palette.Skin.Brown, Hair.Bob(Palette.Hair.Black))
            .Wears(Clothes.Blouse, Palette.Coral)
            .Wears(Clothes.Trousers, Palette.Dusk)
            .Wears(Shoes.Shoe, Palette.Ink)
            .Wears(Hats.Beret, Palette.Red)
            .Habit(Sfx.Announce, right: ArmPose.ToMouth)
            .InRight(Icons.Megaphone, 0.6f);

    /// <summary>Presents every show. He has won each of them, too.</summary>
    [Shareable]
    public static CharacterController Showmaster(SceneObject it) =>
        it.Man(Palette.Skin.Honey, Hair.Side(Palette.Hair.Blond).Moustache())
            .Wears(Clothes.Blouse, Palette.CreamLight)
            .Wears(Clothes.Vest, Palette.Violet)
            .Wears(Clothes.Trousers, Palette.VioletDark)
            .Wears(Shoes.Shoe, Palette.Ink)
            .Habit(Sfx.TaDa, right: ArmPose.Hold)
            .InRight(Icons.Microphone, 0.56f);

    /// <summary>Drums on everything. The library has asked him not to come again.</summary>
    [Shareable]
    public static CharacterController Drummer(SceneObject it) =>
        it.TeenBoy(Palette.Skin.Brown, Hair.Afro(Palette.Hair.Black))
            .Wears(Clothes.Tank, Palette.Sun)
            .Wears(Clothes.Jeans, Palette.Dusk)
            .Wears(Shoes.Sneaker, Palette.Azure)
            .Habit(Sfx.MiniDrum, right: new(88, 10), left: new(88, 10), wagging: 30)
            .InLeft(Icons.Drum, 0.56f);

    /// <summary>Tries every toy before she sells it, and keeps the best.</summary>
    [Shareable]
    public static CharacterController ToySeller(SceneObject it) =>
        it.Woman(Palette.Skin.Honey, Hair.Pigtails(Palette.Hair.Brown))
            .Wears(Clothes.Stripes, Palette.Sun, Palette.CreamLight)
            .Wears(Clothes.Dungarees, Palette.Coral)
            .Wears(Shoes.Sneaker, Palette.Azure)
            .Habit(Sfx.Squeak, left: ArmPose.Hold, wagging: 20)
            .InLeft(Icons.YoYo, 0.5f);

    /// <summary>Counts everything in the bank twice, her own fingers too. There are eleven.</summary>
    [Shareable]
    public static CharacterController Teller(SceneObject it) =>
        it.Woman(Palette.Skin.Brown, Hair.Bun(Palette.Hair.Chestnut))
            .Wears(Clothes.Blouse, Palette.CreamLight)
            .Wears(Clothes.Vest, Palette.LeafDeep)
            .Wears(Clothes.Skirt, Palette.Dusk)
            .Wears(Shoes.Shoe, Palette.Ink)
            .Habit(Sfx.Coin, right: ArmPose.Hold, left: new(88, 10), wagging: 20)
            .InRight(Icons.Coin, 0.46f);

    /// <summary>Sneaks everywhere, even to breakfast. All that she has ever taken is a nap.</summary>
    [Shareable]
    public static CharacterController Sneaker(SceneObject it) =>
        it.TeenGirl(Palette.Skin.Peach, Hair.Ponytail(Palette.Hair.Ginger))
            .Wears(Clothes.Stripes, Palette.CreamLight, Palette.Dusk)
            .Wears(Clothes.Trousers, Palette.DuskDark)
            .Wears(Shoes.Sneaker, Palette.Ink)
            .Wears(Glasses.HeroMask, Palette.Ink)
            .Habit(Sfx.Step, right: new(70, 40), left: new(70, 40), wagging: 15);

    /// <summary>Guards the vault. With his eyes shut he hears better.</summary>
    [Shareable]
    public static CharacterController Watchman(SceneObject it) =>
        it.Man(Palette.Skin.Caramel, Hair.Side(Palette.Hair.Grey).Moustache())
            .Wears(Clothes.Uniform, Palette.Dusk)
            .Wears(Clothes.Trousers, Palette.Dusk)
            .Wears(Shoes.Shoe, Palette.Ink)
            .Wears(Hats.DriversCap, Palette.Dusk)
            .Habit(Sfx.Snore, right: ArmPose.Hold)
            .InRight(Icons.Flashlight, 0.56f);

    static CharacterController Yawns(this CharacterController baby) => baby.Habit(Sfx.Yawn, right: ArmPose.Cheer, left: ArmPose.Cheer);
}
