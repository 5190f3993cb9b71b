using System.Text;

namespace Tests;

public class UtilityTests
{
    [TestCase("", 23, 23)]
    [TestCase("abc", 781547, 781547)]
    [TestCase("SaveData", 21989602327550, -630227970)]
    [TestCase("FrameworkUtilityFramework.Utility.FrameworkEvent", -7762486625741285869, -1829218797)]
    public void Names_have_the_same_number_in_every_build(string name, long wide, int narrow) =>
        Assert.That((name.GetInt64Hash(), name.GetInt32Hash()), Is.EqualTo((wide, narrow)));

    [TestCase(typeof(SGUID), "GameGame.SGUID")]
    [TestCase(typeof(Dictionary<,>), "SystemPrivateCoreLibSystem.Collections.Generic.Dictionary`2")]
    [TestCase(typeof(Nested), "TestsTests.UtilityTests+Nested")]
    public void Types_are_found_by_their_number(Type type, string text)
    {
        Assert.That(type.GetTypeID(), Is.EqualTo(text.GetInt64Hash()));
        Assert.That(TypeExtensions.GetTypeFromID(type.GetTypeID()), Is.EqualTo(type));

        // What a save keeps of it is the number alone.
        var stream = new MemoryStream();
        SerializationUtils.Serialize(stream, (SerializableType)type);
        stream.Position = 0;
        SerializableType loaded = typeof(int);
        SerializationUtils.Deserialize(stream, ref loaded);
        Assert.That(loaded.SerializedType, Is.EqualTo(type));
    }

    [Test]
    public void Arguments_of_wired_calls_survive_a_save()
    {
        Assert.That(SavedAndLoaded(new EnumValueHolder { value = Styles.Bold | Styles.Tall }).value, Is.EqualTo(Styles.Bold | Styles.Tall));
        Assert.That(SavedAndLoaded(new TypeValueHolder { value = typeof(Nested) }).value, Is.EqualTo(typeof(Nested)));
        Assert.That(
            (SavedAndLoaded(new EnumValueHolder()).value, SavedAndLoaded(new TypeValueHolder()).value),
            Is.EqualTo(((Enum)null, (Type)null))
        );

        static T SavedAndLoaded<T>(T holder)
        {
            var stream = new MemoryStream();
            SerializationUtils.Serialize(stream, holder);
            stream.Position = 0;
            return SerializationUtils.Deserialize<T>(stream);
        }
    }

    [Test]
    public void An_argument_that_an_update_has_renamed_is_empty()
    {
        var stream = new MemoryStream();
        SerializationUtils.Serialize(stream, new EnumValueHolder { value = Styles.Bold });
        var bytes = stream.ToArray();
        bytes[bytes.AsSpan().IndexOf(Encoding.Unicode.GetBytes("Bold"))] = (byte)'C';
        Assert.That(SerializationUtils.Deserialize<EnumValueHolder>(new MemoryStream(bytes)).value, Is.Null);
    }

    [Flags]
    public enum Styles
    {
        Bold = 1,
        Wide = 2,
        Tall = 4,
    }

    public class Nested;

    class Hidden;

    [Test]
    public void Types_that_could_not_be_found_again_have_no_number()
    {
        Assert.That(new[] { typeof(Hidden), typeof(List<int>), typeof(int[]) }.Select(type => type.GetTypeID()), Is.All.Zero);
        Assert.That(TypeExtensions.GetTypeFromID(1), Is.Null);
    }

    [Test]
    public void No_two_types_share_a_number()
    {
        var types = new[] { typeof(World), typeof(SGUID), typeof(string) }.SelectMany(one => one.Assembly.GetExportedTypes());
        Assert.That(types.GroupBy(type => type.GetTypeID()).Where(same => same.Count() > 1), Is.Empty);
    }

    [Test]
    public void Developers_hear_what_they_log_warnings_and_errors_but_no_traces()
    {
        var told = new List<string>();
        void Hear(LogLevel level, string text, EngineObject about) => told.Add($"{level} {text} {about?.name}");
        Log.Written += Hear;
        Debug.Log("here");
        Debug.LogFramework("trace");
        Debug.LogFrameworkWarning("trace");
        Debug.Assert(false, "trace");
        Debug.LogErrorCat("a", null, 3);
        Debug.LogWarningFormat(new SceneObject("cup"), "{0} of {1}", 1, 2);
        Debug.LogFrameworkError("Disk full", color: "red");
        Log.Written -= Hear;
        Assert.That(told.Take(3), Is.EqualTo(new[] { "Info here ", "Error a3 ", "Warning 1 of 2 cup" }));
        Assert.That(told[3], Does.Match(@"^Error \[\d\d:\d\d:\d\d\] <color=red>### Disk full</color> $"));
        Assert.That(told, Has.Count.EqualTo(4));
    }

    [Test]
    public void The_town_says_which_game_it_is()
    {
        World.Begin();
        Assert.That(GameInformations.Instance, Is.Null);
        Assets.Add(
            new MadeContent
            {
                ["GameInformations"] = static () =>
                    new GameInformations { GameId = 2005, DateOfBuild = new DateTime(2025, 1, 2).ToBinary() },
            }
        );
        Assert.That(GameInformations.Instance.GameId, Is.EqualTo(2005));
        Assert.That(GameInformations.Instance.BuildDate, Is.EqualTo(new DateTime(2025, 1, 2)));
    }
}
