using System.Reflection;
using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// All that a town's authors wrote, by address:
/// a thing as saves bring it back, without what its slots hold, by its identifier; a whole one by its name, "Toys.Bear";
/// a room's halves by <see cref="SceneryOf"/> and <see cref="SavedOf"/>; a drawing by its source.
/// </summary>
public sealed class AuthoredContent : IAssetSource
{
    readonly Assembly town;
    readonly Dictionary<string, Func<SceneObject>> things = [];
    readonly Dictionary<string, (Room Room, Func<RoomPlan, SceneObject> Half)> scenes = [];
    Dictionary<string, Sprite> drawings;

    /// <summary>The pictures that each loaded scene came with.</summary>
    readonly Dictionary<string, string> pages = [];

    /// <param name="rooms">All of the town's, unless others are given.</param>
    public AuthoredContent(Assembly town, Room[] rooms = null)
    {
        this.town = town;
        foreach (var thing in Functions<Func<SceneObject, Component>>(town))
        {
            things[Template.IdOf(thing.Method).ToString()] = () => Template.Of(thing).Bare;
            things[$"{thing.Method.DeclaringType!.Name}.{thing.Method.Name}"] = () => Template.Of(thing).root;
        }
        foreach (var room in rooms ?? Room.In(town))
        {
            scenes[SceneryOf(room.name)] = (room, static plan => plan.StaticScene());
            scenes[SavedOf(room.name)] = (room, static plan => plan.SaveScene());
        }
    }

    public static string SceneryOf(string room) => $"{room}/Scenery";

    public static string SavedOf(string room) => $"{room}/Saved";

    /// <summary>Things are found by the shape of the functions that build them.</summary>
    public static IEnumerable<T> Functions<T>(Assembly town)
        where T : Delegate
    {
        var shape = typeof(T).GetMethod("Invoke")!;
        return from type in town.GetExportedTypes()
            from method in type.GetMethods(BindingFlags.Public | BindingFlags.Static)
            where
                !method.IsSpecialName
                && method.ReturnType.IsAssignableTo(shape.ReturnType)
                && !method.IsGenericMethod // thousands are pictures
                && method.GetParameters().Select(p => p.ParameterType).SequenceEqual(shape.GetParameters().Select(p => p.ParameterType))
                && !method.IsDefined(typeof(ExtensionAttribute))
            select method.CreateDelegate<T>();
    }

    public bool Has(string address) => things.ContainsKey(address) || scenes.ContainsKey(address) || Drawing(address) is not null;

    public Task<object> Load(string address) =>
        things.TryGetValue(address, out var make) ? Task.FromResult<object>(make())
        : scenes.TryGetValue(address, out var scene) ? Load(address, scene.Room, scene.Half)
        : Task.FromResult<object>(Drawing(address));

    /// <summary>A room's pictures come and go with its scenes.</summary>
    async Task<object> Load(string address, Room room, Func<RoomPlan, SceneObject> half)
    {
        var reading = Pages.Load(pages[address] = room.name);
        var plan = room.Plan;
        await reading.ConfigureAwait(false);
        return (SceneContent)(() => [half(plan)]);
    }

    public void Unload(string address, object asset)
    {
        if (pages.Remove(address, out var set))
            Pages.Release(set);
    }

    /// <summary>Sources may end with how the drawing was changed: "room/lamp grey".</summary>
    Sprite Drawing(string source)
    {
        if (!source.Contains('/') && !source.Contains(':'))
            return null;
        drawings ??= (
            from type in town.GetExportedTypes()
            from property in type.GetProperties(BindingFlags.Public | BindingFlags.Static)
            where property.PropertyType == typeof(Sprite)
            select (Sprite)property.GetValue(null)
        )
            .DistinctBy(sprite => sprite.source)
            .ToDictionary(sprite => sprite.source);
        return !drawings.TryGetValue(source.Split(' ')[0], out var plain) ? null
            : source == plain.source ? plain
            : Sprite.Of(source, plain.box);
    }
}
