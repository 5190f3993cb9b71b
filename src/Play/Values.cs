using System.Globalization;
using System.Reflection;

namespace Play;

/// <summary>What components tell of themselves, as text: for looking at the game and for comparing it with what is expected.</summary>
static class Values
{
    const BindingFlags Public = BindingFlags.Instance | BindingFlags.Public;

    /// <summary>What belongs to every component says nothing about this one.</summary>
    static readonly HashSet<string> common = [.. typeof(Component).GetMembers(Public).Select(member => member.Name)];

    static readonly Dictionary<Type, (MemberInfo Member, string Fresh)[]> told = [];

    /// <summary>Where it differs from a new one of its kind, as far as that can be written in a word.</summary>
    public static IEnumerable<string> Changed(Component of)
    {
        if (!told.TryGetValue(of.GetType(), out var members))
        {
            var fresh = Activator.CreateInstance(of.GetType(), nonPublic: true);
            told[of.GetType()] = members = [.. from member in Members(of.GetType())
                                               where !common.Contains(member.Name) && IsWord(TypeOf(member))
                                               select (member, Text(Read(member, fresh)))];
        }
        return from one in members
               let now = Text(Read(one.Member, of))
               where now != one.Fresh && now != ""
               select $"{one.Member.Name}={now}";
    }

    public static IEnumerable<MemberInfo> Members(Type type)
        => type.GetFields(Public).Concat<MemberInfo>(type.GetProperties(Public).Where(property => property.CanRead && property.GetIndexParameters().Length == 0));

    static Type TypeOf(MemberInfo member) => member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    static bool IsWord(Type type)
        => type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Color)
        || type == typeof(SceneObject) || type.IsSubclassOf(typeof(EngineObject));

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

    public static string Text(object value) => value switch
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
        return left.Length == right.Length && left.Zip(right).All(pair => pair.First.Equals(pair.Second, StringComparison.OrdinalIgnoreCase)
            || Script.IsNumber(pair.First, out float one) && Script.IsNumber(pair.Second, out float other) && MathF.Abs(one - other) < 0.015f);

        static string[] Words(string text) => text.Split([' ', ',', '(', ')'], StringSplitOptions.RemoveEmptyEntries);
    }
}
