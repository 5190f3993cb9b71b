using System.Globalization;
using System.Reflection;

namespace Play;

/// <summary>Reads the public fields and properties of components as text: for the script lines <c>tree</c> and <c>expect</c>.</summary>
static class Values
{
    const BindingFlags Public = BindingFlags.Instance | BindingFlags.Public;

    /// <summary>What belongs to every component says nothing about this one.</summary>
    static readonly HashSet<string> common = [.. typeof(Component).GetMembers(Public).Select(member => member.Name)];

    static readonly Dictionary<Type, MemberInfo[]> shown = [];

    /// <summary>The values that differ from what its author made, as far as they can be written in a word.</summary>
    public static IEnumerable<string> Changed(Component of)
    {
        if (!shown.TryGetValue(of.GetType(), out var members))
            shown[of.GetType()] = members = [
                .. Members(of.GetType()).Where(member => !common.Contains(member.Name) && IsWord(TypeOf(member))),
            ];
        var authored = Authored(of) ?? Activator.CreateInstance(of.GetType(), nonPublic: true);
        return from member in members
            let now = Text(Read(member, of))
            where now != "" && now != Text(Read(member, authored))
            select $"{member.Name}={now}";
    }

    /// <summary>The same component as it stands in its thing's template, or in the plan of the room; null when there is none.</summary>
    static Component Authored(Component of)
    {
        var way = new Stack<string>();
        for (var at = of.transform; at is not null; at = at.parent)
        {
            var top =
                at.Get<SaveableObject>() is { } saved ? Template.Find(saved.sguid)?.root
                : at.parent == null && Player.Rooms.OrNull()?.CurrentRoom.OrNull() is { } room && room.name == at.sceneObject.name
                    ? room.Plan.root
                : null;
            if (top is not null)
            {
                foreach (var name in way)
                    top = top?.transform.Children.FirstOrDefault(child => child.sceneObject.name == name)?.sceneObject;
                return top is null ? null : Alike(top).ElementAtOrDefault(Alike(of.sceneObject).IndexOf(of));
            }
            way.Push(at.sceneObject.name);
        }
        return null;

        List<Component> Alike(SceneObject on) => [.. on.Components.Where(part => part.GetType() == of.GetType())];
    }

    public static IEnumerable<MemberInfo> Members(Type type) =>
        type.GetFields(Public)
            .Concat<MemberInfo>(
                type.GetProperties(Public).Where(property => property.CanRead && property.GetIndexParameters().Length == 0)
            );

    static Type TypeOf(MemberInfo member) => member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    static bool IsWord(Type type) =>
        type.IsPrimitive
        || type.IsEnum
        || type == typeof(string)
        || type == typeof(Vector2)
        || type == typeof(Vector3)
        || type == typeof(Color)
        || type == typeof(SceneObject)
        || type.IsSubclassOf(typeof(EngineObject));

    /// <summary>Null when it can't be told now: some things only know themselves in a scene.</summary>
    public static object Read(MemberInfo member, object of)
    {
        try
        {
            return member is FieldInfo field ? field.GetValue(of) : ((PropertyInfo)member).GetValue(of);
        }
        catch (TargetInvocationException)
        {
            return null;
        }
    }

    public static string Text(object value) =>
        value switch
        {
            null or EngineObject { IsGone: true } => "",
            float number => Number(number),
            double number => Number(number),
            Vector2 at => $"({Number(at.X)}, {Number(at.Y)})",
            Vector3 at => $"({Number(at.X)}, {Number(at.Y)}, {Number(at.Z)})",
            Color color => $"({Number(color.R)}, {Number(color.G)}, {Number(color.B)}, {Number(color.A)})",
            SceneObject thing => Things.NameOf(thing),
            Component part => Things.NameOf(part.sceneObject),
            EngineObject asset => asset.name,
            _ => Convert.ToString(value, CultureInfo.InvariantCulture),
        };

    static string Number(double value) => Math.Round(value, 2).ToString(CultureInfo.InvariantCulture);

    /// <summary>Numbers may differ by a hair, and vectors may be written without brackets.</summary>
    public static bool AreSame(string a, string b)
    {
        var (left, right) = (Words(a), Words(b));
        return left.Length == right.Length
            && left.Zip(right)
                .All(pair =>
                    pair.First.Equals(pair.Second, StringComparison.OrdinalIgnoreCase)
                    || Script.IsNumber(pair.First, out float one)
                        && Script.IsNumber(pair.Second, out float other)
                        && MathF.Abs(one - other) < 0.015f
                );

        static string[] Words(string text) => text.Split([' ', ',', '(', ')'], StringSplitOptions.RemoveEmptyEntries);
    }
}
