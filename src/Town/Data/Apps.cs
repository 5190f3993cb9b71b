using System.Reflection;
using System.Text;

namespace Town;

/// <summary>
/// The town and its sibling games. All are this one program: opening another saves, and begins again under its identifier, with its
/// managers and rooms. A room says which apps have it with <see cref="InAppAttribute"/>.
/// </summary>
public static class Apps
{
    public const int Town = 2002,
        Farm = 2001,
        Snow = 2012,
        Harbour = 2003,
        Circus = 2004,
        Lagoon = 1001,
        Sky = 1002,
        Rosehall = 1003,
        Surprise = 1004;

    enum State
    {
        Installed,
        InStore,
        ComingSoon,
    }

    sealed record Entry(int Id, string Identifier, string Name, string NameKey, State State);

    static readonly Entry[] entries =
    [
        new(Town, "norbel.world", "Norbel Town", Texts.AppNameTown, State.Installed),
        new(Farm, "norbel.home", "Norbel Farm", Texts.AppNameFarm, State.Installed),
        new(Snow, "norbel.snow", "Norbel Snow Village", Texts.AppNameSnow, State.Installed),
        new(Harbour, "norbel.harbour", "Norbel Harbour", Texts.AppNameHarbour, State.InStore),
        new(Circus, "norbel.circus", "Norbel Circus", Texts.AppNameCircus, State.ComingSoon),
        new(Lagoon, "peltrane.ondrel", "Ondrel", Texts.AppNameOndrel, State.Installed),
        new(Sky, "peltrane.skylad", "Skylad", Texts.AppNameSkylad, State.Installed),
        new(Rosehall, "peltrane.rosehall", "Rosehall", Texts.AppNameRosehall, State.InStore),
        new(Surprise, "soontobeadded2", "A surprise", Texts.AppNameSurprise, State.ComingSoon),
    ];

    public static AppInfo All =>
        new() { appInfo = [.. entries.Select(static app => new AppInfoData { GameId = app.Id, nameLocalizationKey = app.NameKey })] };

    /// <summary>The identifiers of those that come with the game.</summary>
    public static IEnumerable<string> Installed => from app in entries where app.State == State.Installed select app.Identifier;

    /// <summary>The number of the app that is running.</summary>
    public static int Running => IdOf(Device.Current.appIdentifier) ?? Town;

    /// <summary>Null when there is no such app.</summary>
    public static int? IdOf(string identifier) => Array.Find(entries, app => app.Identifier == identifier)?.Id;

    public static string IdentifierOf(int app) => Array.Find(entries, entry => entry.Id == app).Identifier;

    /// <summary>As saves and the sticker book know it.</summary>
    public static string GameNameOf(int app) => GameNameOf(Array.Find(entries, entry => entry.Id == app));

    static string GameNameOf(Entry app) => app.Name.Replace(" ", "");

    /// <summary>Under water: these apps have saves and people of their own, since nobody has legs there.</summary>
    public static bool IsLagoon(int app) => app < 2000;

    /// <summary>Lets a controller stand for this app.</summary>
    public static T StandsFor<T>(this T controller, int app)
        where T : AppStatusController
    {
        (controller.appInfoData, controller.currentSelectedIndex) = (All, Array.FindIndex(entries, entry => entry.Id == app));
        return controller;
    }

    // ---- rooms and saves ----

    /// <summary>The rooms of all apps; those for developers only where the developer's tools are.</summary>
    public static Room[] AllRooms =>
        Array.FindAll(Room.In(typeof(Apps).Assembly), static room => App.HasDeveloperTools || !room.IsForDevelopers);

    /// <summary>Each app has a main menu of its own, in which it begins.</summary>
    public static Room[] RoomsOf(int app) => Array.FindAll(AllRooms, room => AppsWith(room).Contains(app));

    /// <summary>The first app that has this room.</summary>
    public static int HomeOf(Room room) => AppsWith(room)[0];

    static int[] AppsWith(Room room) => room.Author.Method.DeclaringType!.GetCustomAttribute<InAppAttribute>()?.Apps ?? [Town];

    internal static SaveManager SaveManagerOf(int app) =>
        new()
        {
            SharingInfo = new() { GamesData = [.. entries.Select(SaveInfoOf)] },
            CurrentListIndex = Array.FindIndex(entries, entry => entry.Id == app),
            shareablesSetupsDatabase = ShareableAttribute.SetupsIn(typeof(Apps).Assembly, one => IsLagoon(one.GameId) == IsLagoon(app)),
        };

    static SharingInfo.SaveInfo SaveInfoOf(Entry app)
    {
        var info = new SharingInfo.SaveInfo { Identifier = app.Identifier, GameName = GameNameOf(app) };
        if (app.Id != Town)
            info.UniqueSaveFileName = $"GameData.{app.Identifier}.json";
        if (IsLagoon(app.Id))
            info.RoomsAndPeopleFolder = "LagoonData";
        return info;
    }

    // ---- the catalogue ----

    public static AppSettings Settings() =>
        new()
        {
            DevelopmentFileClient = Hosting.Client,
            ReleaseFileClient = Hosting.Client,
            AppGroup = "Apps",
        };

    /// <summary>What the catalogue knows until it has read the hosted list.</summary>
    internal static FileAsset BuiltInList()
    {
        var records =
            from app in entries
            select Json.Write(
                new MinimalGameData
                {
                    id = app.Id,
                    name = app.Name,
                    identifier = app.Identifier,
                    is_published = app.State != State.ComingSoon,
                    url_scheme = app.Identifier,
                }
            );
        return new("data", Encoding.UTF8.GetBytes($"[{string.Join(',', records)}]"));
    }
}

/// <summary>The apps that have this room: <c>[InApp(Apps.Farm)]</c>. Without it a room is the town's.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class InAppAttribute(params int[] apps) : Attribute
{
    public int[] Apps => apps;
}
