namespace Town;

/// <summary>Kinds of places and of things that only this town has.</summary>
public static class Tags
{
    /// <summary>Where fruit grows.</summary>
    public static SocketTag Twig => new() { name = nameof(Twig) };

    /// <summary>Where cakes of sand become a castle.</summary>
    public static SocketTag CastleGround => new() { name = nameof(CastleGround) };

    /// <summary>Where animals and dolls wear hats. Nothing happens there to the hair of whoever carries them.</summary>
    public static SocketTag OtherHead => new() { name = nameof(OtherHead) };

    /// <summary>Where small animals run.</summary>
    public static SocketTag HamsterWheel => new() { name = nameof(HamsterWheel) };

    /// <summary>Where cushions lie on top of each other.</summary>
    public static SocketTag Pile => new() { name = nameof(Pile) };

    /// <summary>Where shopping baskets lie in each other.</summary>
    public static SocketTag BasketPile => new() { name = nameof(BasketPile) };

    /// <summary>The puzzle on a door.</summary>
    public static SocketTag DoorPiece => new() { name = nameof(DoorPiece) };

    /// <summary>Where food is speared.</summary>
    public static SocketTag Fork => new() { name = nameof(Fork) };

    /// <summary>Where the pieces of the puzzle behind the bubbles go.</summary>
    public static SocketTag PuzzleBoard => new() { name = nameof(PuzzleBoard) };

    /// <summary>Where its keys are turned.</summary>
    public static SocketTag PuzzleKey => new() { name = nameof(PuzzleKey) };

    /// <summary>Where the keys of the sea chest are turned.</summary>
    public static SocketTag SeaLock => new() { name = nameof(SeaLock) };

    /// <summary>Where only the garden rabbit goes.</summary>
    public static SocketTag RabbitHole => new() { name = nameof(RabbitHole) };

    /// <summary>Where his cage stands.</summary>
    public static SocketTag RabbitTrap => new() { name = nameof(RabbitTrap) };

    /// <summary>Where a fairy sits and sleeps.</summary>
    public static SocketTag FairyPlace => new() { name = nameof(FairyPlace) };

    /// <summary>Where a bird wears its collar: in its middle, under head and wing.</summary>
    public static SocketTag BirdsNeck => new() { name = nameof(BirdsNeck) };

    /// <summary>What a campfire burns.</summary>
    public static SocketTag Firewood => new() { name = nameof(Firewood) };

    /// <summary>Where droppings are picked up.</summary>
    public static SocketTag PooScoop => new() { name = nameof(PooScoop) };

    /// <summary>What cleaning robots swallow.</summary>
    public static SocketTag Litter => new() { name = nameof(Litter) };

    /// <summary>Where a camera takes its paper from.</summary>
    public static SocketTag PhotoPaper => new() { name = nameof(PhotoPaper) };

    /// <summary>Where only mice go.</summary>
    public static SocketTag MouseHole => new() { name = nameof(MouseHole) };

    /// <summary>Where darts stick.</summary>
    public static SocketTag Dart => new() { name = nameof(Dart) };

    /// <summary>Where the water of a shower takes its colour from.</summary>
    public static SocketTag HairTint => new() { name = nameof(HairTint) };

    /// <summary>Where films are put in.</summary>
    public static SocketTag Disc => new() { name = nameof(Disc) };

    /// <summary>Where balloons are tied up.</summary>
    public static SocketTag Knot => new() { name = nameof(Knot) };

    /// <summary>Where balloons that are full get another shape.</summary>
    public static SocketTag Shaper => new() { name = nameof(Shaper) };

    /// <summary>Where nappies lie on top of each other, and where that tray stands.</summary>
    public static SocketTag NappyTray => new() { name = nameof(NappyTray) };
    public static SocketTag NappyMat => new() { name = nameof(NappyMat) };

    /// <summary>Where balloons are blown up.</summary>
    public static SocketTag Nozzle => new() { name = nameof(Nozzle) };

    /// <summary>Where fish swim.</summary>
    public static SocketTag Pond => new() { name = nameof(Pond) };

    /// <summary>Where bait is put, and where the fish hangs that it has tempted.</summary>
    public static SocketTag Hook => new() { name = nameof(Hook) };
    public static SocketTag Catch => new() { name = nameof(Catch) };

    /// <summary>Where toppings lie.</summary>
    public static SocketTag Dough => new() { name = nameof(Dough) };

    /// <summary>Where buns are filled, and where the fillings go.</summary>
    public static SocketTag BurgerBoard => new() { name = nameof(BurgerBoard) };
    public static SocketTag Bun => new() { name = nameof(Bun) };

    /// <summary>Where the pieces of a pizza belong.</summary>
    public static SocketTag PizzaTray => new() { name = nameof(PizzaTray) };

    /// <summary>Where a car is charged and pumped up.</summary>
    public static SocketTag CarPlug => new() { name = nameof(CarPlug) };

    /// <summary>Where play money is put in.</summary>
    public static SocketTag MoneySlot => new() { name = nameof(MoneySlot) };

    /// <summary>Where skateboards ride up and down.</summary>
    public static SocketTag SkatingRamp => new() { name = nameof(SkatingRamp) };

    /// <summary>Where the small ball lies on a racket.</summary>
    public static SocketTag RacketBall => new() { name = nameof(RacketBall) };

    /// <summary>Where a baseball lies in the glove and on the bat.</summary>
    public static SocketTag Baseball => new() { name = nameof(Baseball) };

    /// <summary>Where golf clubs swing.</summary>
    public static SocketTag GolfTee => new() { name = nameof(GolfTee) };

    /// <summary>Where insects are caught.</summary>
    public static SocketTag Meadow => new() { name = nameof(Meadow) };

    /// <summary>Where coins go.</summary>
    public static SocketTag CoinSlot => new() { name = nameof(CoinSlot) };

    /// <summary>Where cloth and cotton are sewn together.</summary>
    public static SocketTag Sewing => new() { name = nameof(Sewing) };

    /// <summary>Where flowers are eaten.</summary>
    public static SocketTag Flower => new() { name = nameof(Flower) };

    /// <summary>Where fruit is mixed.</summary>
    public static SocketTag Mixer => new() { name = nameof(Mixer) };

    /// <summary>Where the blender's cup stands.</summary>
    public static SocketTag Blender => new() { name = nameof(Blender) };

    /// <summary>Where sticks turn into candy floss, or wait for it.</summary>
    public static SocketTag CandyStick => new() { name = nameof(CandyStick) };

    /// <summary>Where cones stand, and what stands on them.</summary>
    public static SocketTag IceCone => new() { name = nameof(IceCone) };
    public static SocketTag Scoop => new() { name = nameof(Scoop) };

    /// <summary>Where jelly is made.</summary>
    public static SocketTag SweetDish => new() { name = nameof(SweetDish) };

    /// <summary>Where the penguin keeps its balls.</summary>
    public static SocketTag GumBall => new() { name = nameof(GumBall) };

    /// <summary>Where a ray makes things large and small.</summary>
    public static SocketTag GrowingPlace => new() { name = nameof(GrowingPlace) };

    /// <summary>What monsters are made of.</summary>
    public static SocketTag GemSlot => new() { name = nameof(GemSlot) };

    /// <summary>Where containers stand to be filled, tipped over and washed.</summary>
    public static SocketTag ChuteStand => new() { name = nameof(ChuteStand) };
    public static SocketTag StoveFunnel => new() { name = nameof(StoveFunnel) };
    public static SocketTag Disinfector => new() { name = Norbel5DisinfectionContainerSocketAnimationDurationSetter.SocketTagName };

    public static KeyTag Cotton => new() { name = Norbel11_SewingMachine.COTTON_BALL_KEY_TAG };
    public static KeyTag Fabric => new() { name = Norbel11_SewingMachine.SEWING_FABRIC_KEY_TAG };

    /// <summary>Where things ride, what a magnet lifts, and where old things are held.</summary>
    public static SocketTag Belt => new() { name = nameof(Belt) };
    public static SocketTag Iron => new() { name = nameof(Iron) };
    public static SocketTag Vice => new() { name = nameof(Vice) };

    /// <summary>Where the recycler puts what is too large for other places.</summary>
    public static SocketTag Recycled => new() { name = nameof(Recycled) };

    /// <summary>The parts of small robots, which stand on each other, and what says that they can be painted.</summary>
    public static KeyTag BotPart => new() { name = nameof(BotPart) };
    public static KeyTag BareMetal => new() { name = nameof(BareMetal) };
    public static KeyTag Paintable => new() { name = nameof(Paintable) };

    // What the toy workshop uses up, and what it needs for that.
    public static KeyTag Can => new() { name = nameof(Can) };
    public static KeyTag Parcel => new() { name = nameof(Parcel) };
    public static KeyTag Socks => new() { name = nameof(Socks) };
    public static KeyTag Hammer => new() { name = nameof(Hammer) };
    public static KeyTag Saw => new() { name = nameof(Saw) };
    public static KeyTag Screwdriver => new() { name = nameof(Screwdriver) };
    public static KeyTag Brush => new() { name = nameof(Brush) };

    /// <summary>Where plates stand upright.</summary>
    public static SocketTag DishRack => new() { name = nameof(DishRack) };

    /// <summary>What lies on top of its like, and is washed.</summary>
    public static KeyTag DrumStick => new() { name = nameof(DrumStick) };
    public static KeyTag Plate => new() { name = nameof(Plate) };

    /// <summary>What no scanner lets pass.</summary>
    public static KeyTag Skunk => new() { name = nameof(Skunk) };

    // What the parts of a car are for the garage.
    public static KeyTag CarWheel => new() { name = nameof(CarWheel) };
    public static KeyTag CarPaint => new() { name = nameof(CarPaint) };
    public static KeyTag CarDirt => new() { name = nameof(CarDirt) };
    public static KeyTag CarFaults => new() { name = nameof(CarFaults) };

    /// <summary>What shops sell.</summary>
    public static KeyTag Goods => new() { name = nameof(Goods) };

    public static KeyTag Ketchup => new() { name = nameof(Ketchup) };
    public static KeyTag Mustard => new() { name = nameof(Mustard) };

    /// <summary>What has another look once it is heated.</summary>
    public static KeyTag Microwaveable => new() { name = nameof(Microwaveable) };

    /// <summary>No plate takes two.</summary>
    public static KeyTag Candle => new() { name = nameof(Candle) };

    /// <summary>What a sleeper may keep in hand, where the bed allows it.</summary>
    public static KeyTag Cuddly => new() { name = nameof(Cuddly) };

    /// <summary>What mice smell from afar, until it is washed.</summary>
    public static KeyTag Cheese => new() { name = nameof(Cheese) };
    public static KeyTag Washed => new() { name = nameof(Washed) };

    /// <summary>Discs of all kinds, and the film on each.</summary>
    public static KeyTag Film => new() { name = nameof(Film) };
    public static KeyTag SpaceFilm => new() { name = nameof(SpaceFilm) };
    public static KeyTag SeaFilm => new() { name = nameof(SeaFilm) };
    public static KeyTag MeadowFilm => new() { name = nameof(MeadowFilm) };

    /// <summary>The towel that is washed with the clothes.</summary>
    public static KeyTag WiperTowel => new() { name = nameof(WiperTowel) };

    public static KeyTag MendsPipes => new() { name = nameof(MendsPipes) };

    /// <summary>What looks where it swims.</summary>
    public static KeyTag Swimmer => new() { name = nameof(Swimmer) };

    /// <summary>What the watering can tilts over.</summary>
    public static KeyTag Thirsty => new() { name = nameof(Thirsty) };

    /// <summary>Pots that only take such seeds, and those seeds.</summary>
    public static KeyTag Magic => new() { name = nameof(Magic) };

    /// <summary>What can be sprayed on, and wiped.</summary>
    public static KeyTag Canvas => new() { name = nameof(Canvas) };

    /// <summary>What paints whole walls.</summary>
    public static KeyTag WallPaint => new() { name = nameof(WallPaint) };

    // What people play with in the sports yard.
    public static KeyTag PingPongRacket => new() { name = nameof(PingPongRacket) };
    public static KeyTag BaseballGlove => new() { name = nameof(BaseballGlove) };
    public static KeyTag BaseballBat => new() { name = nameof(BaseballBat) };
    public static KeyTag ThrownBall => new() { name = nameof(ThrownBall) };

    /// <summary>What full containers tip over.</summary>
    public static KeyTag Stove => new() { name = nameof(Stove) };

    /// <summary>What flying saucers are shot down with.</summary>
    public static KeyTag WaterPistol => new() { name = nameof(WaterPistol) };

    /// <summary>What makes pets dirty when they step in it.</summary>
    public static KeyTag Mud => new() { name = nameof(Mud) };

    /// <summary>What washes pets when they step in it.</summary>
    public static KeyTag Water => new() { name = nameof(Water) };

    /// <summary>What washing powder trickles into.</summary>
    public static KeyTag SoapTray => new() { name = nameof(SoapTray) };

    /// <summary>What the bucket is turned over on.</summary>
    public static KeyTag Sand => new() { name = nameof(Sand) };

    /// <summary>What belongs into a pond.</summary>
    public static KeyTag Fish => new() { name = nameof(Fish) };

    public static KeyTag FishingRod => new() { name = nameof(FishingRod) };

    /// <summary>Whoever is there can fish.</summary>
    public static KeyTag FishingPlace => new() { name = nameof(FishingPlace) };

    /// <summary>Boats to fish from.</summary>
    public static KeyTag Kayak => new() { name = nameof(Kayak) };

    /// <summary>Where the ball of the school's stage lies before a player.</summary>
    public static SocketTag StageBall => new() { name = nameof(StageBall) };

    /// <summary>What goes and comes with a set of the school's stage.</summary>
    public static KeyTag StageProp => new() { name = nameof(StageProp) };

    /// <summary>What the copier copies: it knows paper by the end of the name.</summary>
    public static KeyTag DrawingPaperKey => new() { name = nameof(DrawingPaperKey) };
    public static KeyTag PhotoPaperKey => new() { name = nameof(PhotoPaperKey) };

    /// <summary>What is read on the seat before the giant book.</summary>
    public static KeyTag StoryBook => new() { name = nameof(StoryBook) };

    /// <summary>Books to which the pictures above the reading chair answer.</summary>
    public static KeyTag YellowBook => new() { name = nameof(YellowBook) };
    public static KeyTag PurpleBook => new() { name = nameof(PurpleBook) };
    public static KeyTag PinkBook => new() { name = nameof(PinkBook) };

    /// <summary>Where banknotes are counted.</summary>
    public static SocketTag Banknote => new() { name = nameof(Banknote) };

    /// <summary>Where the seals of a safe belong.</summary>
    public static SocketTag Seal => new() { name = nameof(Seal) };

    /// <summary>The lock of a safe, and its key.</summary>
    public static SocketTag SafeKeyhole => new() { name = nameof(SafeKeyhole) };

    public static KeyTag SafeKey => new() { name = nameof(SafeKey) };
}
