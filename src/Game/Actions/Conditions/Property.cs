using System.Collections.Concurrent;
using System.Globalization;
using Block = Game.RawConditions.Block;

namespace Game;

/// <summary>Something that conditions can ask of a thing, by the name that their texts call it.</summary>
public abstract class Property(string name, Property.Reader read)
{
    /// <summary>False when the thing has nothing that could be asked.</summary>
    /// <param name="asked">The thing; becomes the part of it, or around it, that was asked.</param>
    /// <param name="which">An index, or a component and its member.</param>
    public delegate bool Reader(ref Transform asked, string which, out object value);

    public readonly string name = name;
    public readonly Reader read = read;
    string which = "";

    protected Block Ask(string comparison, object value)
    {
        var word = Convert.ToString(value, CultureInfo.InvariantCulture);
        if (word.Contains(' '))
            throw new ContentException($"Conditions can't compare with \"{word}\": a space ends the word");
        return new([$"target {name} {comparison} {word} {which}".TrimEnd()]);
    }

    internal static T Which<T>(T property, string which)
        where T : Property
    {
        var one = (T)property.MemberwiseClone();
        one.which = which;
        return one;
    }

    // ---- the kinds, with the comparisons that each knows ----

    public sealed class Flag(string name, Reader read) : Property(name, read)
    {
        public static implicit operator Block(Flag flag) => flag.Ask("is", "true");

        public static Block operator !(Flag flag) => flag.Ask("is_not", "true");

        public static Block operator &(Flag a, Flag b) => (Block)a & b;

        public static Block operator |(Flag a, Flag b) => (Block)a | b;
    }

    public sealed class Number<T>(string name, Reader read) : Property(name, read)
        where T : struct
    {
        public static Block operator <(Number<T> number, T value) => number.Ask("<", value);

        public static Block operator >(Number<T> number, T value) => number.Ask(">", value);

        public Block Is(T value) => Ask("==", value);

        public Block IsNot(T value) => Ask("!=", value);
    }

    public sealed class Choice<T>(string name, Reader read, string same = "is", string other = "is_not") : Property(name, read)
        where T : struct, Enum
    {
        public Block Is(T value) => Ask(same, value.ToString("D"));

        public Block IsNot(T value) => Ask(other, value.ToString("D"));
    }

    /// <summary>Whole texts count capitals, parts of them don't.</summary>
    public sealed class Text(string name, Reader read) : Property(name, read)
    {
        public Block Is(string value) => Ask("is", value);

        public Block IsNot(string value) => Ask("is_not", value);

        public Block Has(string value) => Ask("has", value);

        public Block HasNot(string value) => Ask("has_not", value);
    }

    public sealed class Colour(string name, Reader read) : Property(name, read)
    {
        public Block Is(Color value) =>
            Ask("==", string.Create(CultureInfo.InvariantCulture, $"{value.R:0.##},{value.G:0.##},{value.B:0.##},{value.A:0.##}"));
    }

    // ---- where the answers come from ----

    /// <summary>Where a component is looked for: first on the thing itself.</summary>
    public enum Near
    {
        Self,
        Above,
        Below,
    }

    /// <summary>Whether there is such a component.</summary>
    public static Reader Has<T>(Near where = Near.Self)
        where T : Component =>
        (ref asked, _, out value) =>
        {
            value = RawConditions.GetComponent<T>(asked.sceneObject, out asked, where == Near.Above, where == Near.Below);
            return true;
        };

    public static Reader Of<T>(Func<T, object> value = null, Near where = Near.Self)
        where T : Component =>
        (ref asked, _, out answer) =>
        {
            var part = RawConditions.GetComponent<T>(asked.sceneObject, out asked, where == Near.Above, where == Near.Below);
            answer = part is null ? null : value(part);
            return answer is not null;
        };

    /// <summary>The first value that it holds, or the one at the given index. Whoever is wired to the holder hears that it was asked for.</summary>
    public static Reader Held<T>(Func<T, object> value = null) =>
        (ref asked, which, out answer) =>
        {
            var holder = RawConditions.GetComponent<DataHolderBase<T>>(asked.sceneObject, out asked);
            if (holder is null)
            {
                answer = null;
                return false;
            }
            var held = holder.GetValue(int.TryParse(which, CultureInfo.InvariantCulture, out int index) ? index : 0);
            answer = value is null ? held : value(held);
            return true;
        };

    /// <summary>Asks the system of the thing's particle entity, else the particle system on the thing itself.</summary>
    public static Reader OfParticles(Func<ParticleSystem, object> value) =>
        (ref asked, _, out answer) =>
        {
            var system = asked.Get<ParticleSystemEntity>() is { } entity ? entity.GeneratedParticleSystem : asked.Get<ParticleSystem>();
            answer = system is null ? null : value(system);
            return answer is not null;
        };

    public static Reader OfTown(Func<EnvironmentManager, object> value) =>
        (ref _, _, out answer) =>
        {
            answer = ManagerRunner.Find<EnvironmentManager>() is { } town ? value(town) : null;
            return answer is not null;
        };

    /// <summary>The public field or property "Component+member" of the thing.</summary>
    public static Reader OfMember<T>(Func<T, object> value = null) =>
        (ref asked, which, out answer) =>
        {
            answer = null;
            if (which == "")
                return false;
            var names = which.Split('+');
            var type = types.GetOrAdd(names[0], Find);
            if (!typeof(Component).IsAssignableFrom(type))
            {
                Debug.LogError(type.Name + " is not a subclass of Component!");
                return false;
            }
            if (asked.sceneObject.Get(type) is not { } part)
            {
                Debug.LogError("Instance of " + names[0] + " not found!");
                return false;
            }
            var field = type.GetField(names[1]);
            var property = field is null ? type.GetProperty(names[1]) : null;
            if (field is null && property is null)
            {
                Debug.LogError(names[1] + " is not a Field nor a Property on " + names[0]);
                return false;
            }
            var found = (T)(field is null ? property.GetValue(part) : field.GetValue(part));
            answer = value is null ? found : value(found);
            return answer is not null;
        };

    static readonly ConcurrentDictionary<string, Type> types = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Among the types of the engine and of whatever is built on it.</summary>
    static Type Find(string name)
    {
        var engine = typeof(Component).Assembly;
        var ours =
            from module in AppDomain.CurrentDomain.GetAssemblies()
            where module == engine || Array.Exists(module.GetReferencedAssemblies(), other => other.Name == engine.GetName().Name)
            from type in module.GetExportedTypes()
            where type.Name.Equals(name, StringComparison.OrdinalIgnoreCase)
            select type;
        return ours.FirstOrDefault() ?? throw new FormatException($"Nothing is called {name}, but a condition asks for it");
    }
}
