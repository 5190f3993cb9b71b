namespace Tests;

public class DataHelperTests
{
    [TestCase(1, "axbc")]
    [TestCase(3, "abcx")]
    [TestCase(-1, "abcx")]
    public void Inserting_outside_an_array_appends(int index, string result) =>
        Assert.That(new string("abc".ToCharArray().Insert('x', index)), Is.EqualTo(result));

    [TestCase(0.125f, 2, 0.12f)]
    [TestCase(0.375f, 2, 0.38f)]
    [TestCase(-2.5f, 0, -2)]
    public void Ties_round_to_the_even_neighbour(float value, int decimals, float rounded) =>
        Assert.That(value.Simplify(decimals), Is.EqualTo(rounded));

    [TestCase(1.5f, 2, 150)]
    [TestCase(-0.257f, 2, -25)]
    [TestCase(3, 1, 30)]
    [TestCase(0.00001f, 5, 1)]
    public void A_float_is_cut_to_its_digits(float value, int decimals, int digits) =>
        Assert.That(Randomizer.NormalizeFloat(value, decimals), Is.EqualTo(digits));

    [TestCase(1, 3)]
    [TestCase(3, -2)]
    [TestCase(7, 7)]
    public void A_randomizer_draws_each_number_once_and_never_hangs(int from, int to)
    {
        var numbers = new Randomizer(from, to);
        var all = Enumerable.Range(Math.Min(from, to), Math.Abs(to - from) + 1).ToArray();
        Assert.That(all.Select(_ => numbers.GetRandom()).ToArray(), Is.EquivalentTo(all));
        Assert.Throws<InvalidOperationException>(() => numbers.GetRandom());
        numbers.Reset();
        for (int i = 0, last = numbers.GetRandom(); i < 50; i++, last = numbers.LastNumber)
            Assert.That(numbers.GetSemi() == last, Is.EqualTo(from == to));
    }

    [TestCase(false, new[] { 10, 21, 30 })]
    [TestCase(true, new[] { 10, 21, 22, 24, 30 })]
    public void Equal_elements_of_a_sorted_list_are_found_and_removed(bool onlyFirst, int[] left)
    {
        var byTens = Comparer<int>.Create(static (a, b) => a / 10 - b / 10);
        List<int> list = [10, 20, 21, 22, 24, 30];
        Assert.That(list.BinarySearchRange(25, byTens), Is.EqualTo(new[] { 21, 20, 22, 24 }));
        Assert.That(list.BinarySearchRange(5, byTens), Is.Empty);
        list.BinarySearchRemove(25, byTens, static number => number % 2 == 0, onlyFirst);
        Assert.That(list, Is.EqualTo(left));
    }

    [TestCase(0, 1, true)]
    [TestCase(-2, 0.3f, true)]
    [TestCase(2, 1.5f, false)]
    public void A_box_lies_in_a_tent_or_sticks_out(float x, float y, bool isInside)
    {
        World.Begin();
        SceneObject tent = new("Tent"),
            box = new("Box");
        var canvas = tent.Add(new PolygonCollider { points = [new(-3, 0), new(3, 0), new(0, 5)] });
        box.transform.Place = new(x, y);
        Assert.That(box.Add(new BoxCollider { size = new(0.4f) }).IsInsideCollider(canvas), Is.EqualTo(isInside));
    }

    [Test]
    public void A_top_level_json_array_is_read() =>
        Assert.That(
            JsonHelper.GetJsonArray<LanguageObject.Entry>("""[{"key":"a"},{"key":"b"}]""").Select(one => one.key),
            Is.EqualTo(new[] { "a", "b" })
        );

    [Test]
    public void A_listener_made_from_values_calls_with_them_or_with_what_the_event_passes()
    {
        World.Begin();
        var lamp = new SceneObject("Lamp");
        var listener = new FrameworkEventListener { targetObject = lamp, methodName = nameof(lamp.SetActive) };
        var switched = new FrameworkEvent<bool> { listeners = [listener] };
        Assert.That((listener.CreateFromValues(false), listener.CreateFromValues(3L)), Is.EqualTo((true, false)));
        Assert.That(new FrameworkEventListener(lamp, "Show", "", [lamp, DayOfWeek.Monday, typeof(int)]).GetSize(), Is.EqualTo(3));
        listener.SetRemap(0, 1);
        switched.Invoke(true);
        Assert.That(lamp.ActiveSelf, Is.False, "the event has no second argument");
        listener.SetRemap(0, 0);
        switched.Invoke(true);
        Assert.That(lamp.ActiveSelf, Is.True);
    }

    /// <summary>Counts what it is told.</summary>
    public sealed class Bell : Component
    {
        public static int struck;
        public int heard;
        public event Action<Component> Rang;
        public event Action Silent;

        public static void Strike() => struck++;

        public void Hear(EngineObject sender) => heard += sender == this ? 1 : 100;

        public void Ring(Component sender) => Rang?.Invoke(sender);

        public void Rest() => Silent?.Invoke();
    }

    [Test]
    public void A_listener_can_call_a_static_method()
    {
        World.Begin();
        Bell.struck = 0;
        var bell = new SceneObject("Bell").Add(new Bell());
        new FrameworkEvent { listeners = [new() { targetObject = bell, methodName = nameof(Bell.Strike) }] }.Invoke();
        Assert.That(Bell.struck, Is.EqualTo(1));
    }

    [Test]
    public void An_event_found_by_name_is_heard_as_often_as_it_was_subscribed_to()
    {
        World.Begin();
        var it = new SceneObject("Bells");
        Bell first = it.Add(new Bell()),
            second = it.Add(new Bell());
        var ear = it.Add(new RuntimeEventListener());
        ear.WhenEventCalled.Passes(first.Hear);

        ear.UnsubscribeToEvent(first, nameof(Bell.Rang));
        ear.SubscribeToEvent(first, nameof(Bell.Rang));
        ear.SubscribeToEvent(first, nameof(Bell.Rang));
        ear.SubscribeToEvent(second, nameof(Bell.Rang));
        first.Ring(first);
        Assert.That(first.heard, Is.EqualTo(2));
        ear.UnsubscribeToEvent(first, nameof(Bell.Rang));
        first.Ring(first);
        first.Ring(null);
        Assert.That(first.heard, Is.EqualTo(3));
        second.Ring(first);
        Assert.That(first.heard, Is.EqualTo(4));
        ear.SubscribeToEvent(first, nameof(Bell.Silent));
        first.Rest();
        Assert.That(first.heard, Is.EqualTo(4), "nobody sent it");
    }

    [Test]
    public void A_listener_without_an_event_hears_nothing()
    {
        World.Begin();
        var it = new SceneObject("Bell");
        var ear = it.Add(new EventListener { targetObject = it.Add(new Bell()) });
        Assert.DoesNotThrow(ear.GetData);
        ear.StartListen();
    }
}
