using System.Reflection;
using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// Loads what a town's authors wrote, by address:
/// a thing as saves bring it back, without what its slots hold, by its identifier; a whole one by its name, "Toys.Bear";
/// a room's halves by <see cref="SceneryOf"/> and <see cref="SavedOf"/>; a drawing by its source.
/// </summary>
public sealed class AuthoredContent : IAssetSource
{
    readonly Assembly town;
    readonly Dictionary<string, Func<SceneObject>> things = [];
    readonly Dictionary<string, (Room Room, Func<RoomPlan, SceneObject> Half)> scenes = [];

    /// <param name="rooms">All of the town's, unless others are given.</param>
    public AuthoredContent(Assembly town, Room[] rooms = null)
    {
        this.town = town;
        Renew();
        foreach (var room in rooms ?? Room.In(town))
        {
            scenes[SceneryOf(room.name)] = (room, static plan => plan.StaticScene());
            scenes[SavedOf(room.name)] = (room, static plan => plan.SaveScene());
        }
    }

    /// <summary>Finds the things, also those that were written since.</summary>
    public void Renew()
    {
        foreach (var thing in Functions<Func<SceneObject, Component>>(town))
        {
            things[BareAddressOf(thing.Method)] = () => Template.Of(thing).Bare;
            things[AddressOf(thing.Method)] = () => Template.Of(thing).root;
        }
    }

    public static string AddressOf(MethodInfo thing) => $"{thing.DeclaringType!.Name}.{thing.Name}";

    public static string BareAddressOf(MethodInfo thing) => Template.IdOf(thing).ToString();

    public static string SceneryOf(string room) => $"{room}/Scenery";

    public static string SavedOf(string room) => $"{room}/Saved";

    /// <summary>All public functions of the town with the signature of this delegate type, such as those that build things.</summary>
    public static IEnumerable<T> Functions<T>(Assembly town)
        where T : Delegate
    {
        var shape = typeof(T).GetMethod("Invoke")!;
        return from type in town.GetExportedTypes()
            from method in type.GetMethods(BindingFlags.Public | BindingFlags.Static)
            where
                !method.IsSpecialName // the getters of thousands of pictures
                && method.ReturnType.IsAssignableTo(shape.ReturnType)
                && !method.IsGenericMethod
                && method.GetParameters().Select(p => p.ParameterType).SequenceEqual(shape.GetParameters().Select(p => p.ParameterType))
                && !method.IsDefined(typeof(ExtensionAttribute))
            select method.CreateDelegate<T>();
    }

    public bool Has(string address) => things.ContainsKey(address) || scenes.ContainsKey(address) || Drawing(address) is not null;

    /// <summary>Everything comes with its pictures, which are read while it is built.</summary>
    public async Task<object> Load(string address)
    {
        var reading = Pages.Load(PicturesOf(address));
        try
        {
            var asset = Make(address);
            await reading.ConfigureAwait(false);
            return asset;
        }
        catch when (!reading.IsFaulted) // then it is still the game's own thread
        {
            Pages.Release(PicturesOf(address));
            throw;
        }
    }

    public void Unload(string address, object asset) => Pages.Release(PicturesOf(address));

    string PicturesOf(string address) => scenes.TryGetValue(address, out var scene) ? scene.Room.name : address;

    object Make(string address)
    {
        if (things.TryGetValue(address, out var make))
            return make();
        if (!scenes.TryGetValue(address, out var scene))
            return Drawing(address);
        var plan = scene.Room.Plan;
        return (SceneContent)Build;

        SceneObject[] Build()
        {
            var half = scene.Half(plan);
            Template.LetGoUnused();
            return [half];
        }
    }

    /// <summary>"room/lamp-on" is <c>Art.Room.LampOn</c>, "icon:yarn" is <c>Icons.Yarn</c>. A source may end with how the drawing was changed: "room/lamp grey".</summary>
    Sprite Drawing(string source)
    {
        string plain = source.Split(' ')[0];
        if (plain.Replace("-", "").Split('/', ':') is not [var folder, [var first, ..] name] || !folder.All(char.IsAsciiLetterOrDigit))
            return null;
        var property = town.GetType($"{town.GetName().Name}.{(folder == "icon" ? "Icons" : $"Art+{folder}")}", false, ignoreCase: true)
            ?.GetProperty(char.IsDigit(first) ? "_" + name : name, BindingFlags.Public | BindingFlags.Static | BindingFlags.IgnoreCase);
        return property?.GetValue(null) is Sprite drawing && drawing.source == plain ? Sprite.Of(source, drawing.box) : null;
    }
}
