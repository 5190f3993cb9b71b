namespace Town;

/// <summary>
/// What the phone can call. Each is a thing of its own, marked <c>[Shareable(typeof(ShareableVehicleTaskTag), Name = "taxi_vehicle")]</c>:
/// that name is its task id.
/// </summary>
public static class PhoneTasks
{
    /// <summary>The colour of a task's tile, and who comes when it is called; null for nobody.</summary>
    sealed record Looks(Color Tile, Func<SceneObject, CharacterController> Driver);

    static readonly Dictionary<string, Looks> looks = [];

    /// <summary>In the order of their tiles. Those that somebody drives are among the contacts too.</summary>
    public static readonly PhoneSystemManagerData Data = new()
    {
        tasks =
        [
            .. Vehicle(PhoneVehicles.Taxi, Icons.Taxi, People.Femi),
            .. Vehicle(PhoneVehicles.Bus, PhoneVehicles.SmallBus),
            .. Vehicle(PhoneVehicles.Ambulance, Icons.Ambulance, People.Samira),
            .. Vehicle(PhoneVehicles.Car, PhoneVehicles.SmallCar, People.Mia),
            .. Vehicle(PhoneVehicles.PizzaCar, Icons.Pizza, People.Ines, ScreenType.Pizza, Palette.SunLight),
            Task(PhoneFruit.FruitGame, Icons.Watermelon, Palette.LeafLight),
            Task(PhoneSea.SeaGame, Icons.Duck, Palette.TealLight),
            Task(PhoneAlley.AlleyGame, Icons.CatFace, Palette.CoralLight),
            WithoutTile(Sleigh.SantasSleigh, Icons.Deer),
            // a wheel: nobody knows in what colour the garage sends them out
            WithoutTile(GarageCar.Car, Art.Shops.Wheel1),
            WithoutTile(GarageCar.Jeep, Art.Shops.Wheel1),
            WithoutTile(GarageCar.Racer, Art.Shops.Wheel1),
        ],
    };

    /// <summary>They carry a badge until they have been called once.</summary>
    public static readonly string[] New = ["fruit_game", "sea_game", "alley_game"];

    public static Color TileOf(string taskId) => looks.GetValueOrDefault(taskId)?.Tile ?? Palette.CreamLight;

    public static Func<SceneObject, CharacterController> DriverOf(string taskId) => looks.GetValueOrDefault(taskId)?.Driver;

    /// <param name="goTo">Where the player first chooses something for it.</param>
    static PhoneTaskInfo[] Vehicle(
        Func<SceneObject, ShareableVehicleTask> thing,
        Sprite icon,
        Func<SceneObject, CharacterController> driver = null,
        ScreenType goTo = ScreenType.None,
        Color? tile = null
    )
    {
        var contact = Task(thing, icon, tile, driver);
        (contact.screenType, contact.gotoScreenType) = (ScreenType.Contacts, goTo == ScreenType.None ? ScreenType.Contacts : goTo);
        var task = Task(thing, icon, tile, driver);
        contact.showIntermediaryScreen = task.showIntermediaryScreen = goTo != ScreenType.None;
        task.gotoScreenType = goTo;
        return driver is null ? [task] : [contact, task]; // what is stored for the sibling games is the first
    }

    /// <summary>Something else calls it.</summary>
    static PhoneTaskInfo WithoutTile(Func<SceneObject, ShareableVehicleTask> thing, Sprite icon)
    {
        var task = Task(thing, icon);
        task.screenType = ScreenType.None;
        return task;
    }

    static PhoneTaskInfo Task(
        Func<SceneObject, Component> thing,
        Sprite icon,
        Color? tile = null,
        Func<SceneObject, CharacterController> driver = null
    )
    {
        string id = ShareableAttribute.TagOf(thing);
        looks[id] = new(tile ?? Palette.CreamLight, driver);
        return new(thing)
        {
            taskId = id,
            Icon = icon,
            BannerIcon = icon,
            screenType = ScreenType.Mixed,
            showIntermediaryScreen = false,
        };
    }
}
