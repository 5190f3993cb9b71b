namespace Tests;

public class DataHolderTests
{
    static T On<T>(T holder)
        where T : Component => new SceneObject("Thing").Add(holder);

    [TestCase(new[] { 1, 2, 3 }, 0, ExpectedResult = "2 3 1 2")]
    [TestCase(new[] { 1, 2, 3 }, -1, ExpectedResult = "1 2 3 1")]
    [TestCase(new[] { 1, 2 }, 5, ExpectedResult = "1 2 1 2", TestName = "Some were removed")]
    [TestCase(new[] { 7 }, 0, ExpectedResult = "7 7 7 7")]
    [TestCase(new int[0], 0, ExpectedResult = "0 0 0 0")]
    public string Values_come_in_turn_and_each_is_told(int[] values, int currentIndex)
    {
        var holder = On(new DataHolderInt { values = [.. values], currentIndex = currentIndex });
        var heard = On(new DataHolderInt());
        holder.ValueRequested.Passes(heard.AddValue, -1);

        int[] given = [holder.GetValue(), holder.GetValue(), holder.GetValue(), holder.GetValue()];
        Assert.That(heard.values, Is.EqualTo(values.Length == 0 ? [] : given));
        return string.Join(" ", given);
    }

    [Test]
    public void Two_remembered_numbers_on_one_thing_have_a_saver_each()
    {
        var thing = new SceneObject("Board");
        DataHolderInt[] numbers = [thing.Remembers(1), thing.Remembers(2)];
        Assert.That(thing.All<DataholderIntSaver>().Select(saver => saver.Target), Is.EqualTo(numbers));
    }

    [Test]
    public void By_chance_comes_any_but_the_last()
    {
        var holder = On(new DataHolderString { values = ["a", "b", "c"] });
        var last = "a";
        for (int i = 0; i < 100; i++)
            Assert.That(last, Is.Not.EqualTo(last = holder.GetRandomValue()));
    }

    [TestCase("SetValue 9 1", "1 9", "ValueChanged")]
    [TestCase("SetValue 9 2", "1 2 9", "ValueAdded CountChanged")]
    [TestCase("SetValue 9 3", "1 2", "refused")]
    [TestCase("SetValue 9 -1", "1 2", "refused")]
    [TestCase("AddValue 9 -1", "1 2 9", "ValueAdded CountChanged")]
    [TestCase("AddValue 9 0", "9 1 2", "ValueAdded CountChanged")]
    [TestCase("AddValue 9 3", "1 2", "refused")]
    [TestCase("RemoveValue 1", "1", "ValueRemoved CountChanged")]
    [TestCase("RemoveValue 5", "1 2", "")]
    [TestCase("RemoveCurrentValue", "2", "ValueRemoved CountChanged")]
    [TestCase("IncrementValue 1 3", "1 5", "ValueChanged")]
    [TestCase("IncrementValue 2 3", "1 2", "")]
    public void Changes_are_told_and_impossible_ones_refused(string call, string left, string told)
    {
        var holder = On(new DataHolderInt { values = [1, 2] });
        var log = new EventLog(holder);
        var words = call.Split(' ');
        var method = typeof(DataHolderInt).GetMethod(words[0])!;
        object[] arguments =
        [
            .. words[1..].Select(word => (object)int.Parse(word)),
            .. words[0] == "SetValue" ? [true] : Array.Empty<object>(),
        ];

        string result = "";
        try
        {
            method.Invoke(holder, System.Reflection.BindingFlags.DoNotWrapExceptions, null, arguments, null);
        }
        catch (ArgumentOutOfRangeException)
        {
            result = "refused";
        }
        Assert.That(string.Join(" ", holder.values), Is.EqualTo(left));
        Assert.That(result + string.Join(" ", log.Take().Select(line => line.Replace("Thing.", ""))), Is.EqualTo(told));
    }

    [TestCase(2, 5, 0, 3, DataHolderInt.ClampType.Clamp, 3, 1)]
    [TestCase(2, 5, 3, 0, DataHolderInt.ClampType.Loop, 0, 1)]
    [TestCase(2, -5, 0, 3, DataHolderInt.ClampType.Loop, 3, 1)]
    [TestCase(2, 5, 0, 3, DataHolderInt.ClampType.PingPong, 3, -1)]
    [TestCase(2, -5, 0, 3, DataHolderInt.ClampType.PingPong, 0, 1)]
    [TestCase(1, 1, 3, 0, DataHolderInt.ClampType.PingPong, 2, 1)]
    [TestCase(9, 0, 0, 3, DataHolderInt.ClampType.Clamp, 9, 1)]
    public void Counting_stays_within_its_bounds(int from, int by, int one, int other, DataHolderInt.ClampType type, int to, int direction)
    {
        var holder = On(new DataHolderInt { values = [from] });
        holder.IncrementAndClampValue(0, by, one, other, type);
        Assert.That((holder.values[0], holder.direction), Is.EqualTo((to, direction)));
    }

    [Test]
    public void What_is_equal_is_found()
    {
        var grey = On(new DataHolderColor { values = [new(0.5f, 0.5f, 0.5f)] });
        Assert.That((grey.ValueExists(new(0.504f, 0.5f, 0.5f)), grey.ValueExists(new(0.51f, 0.5f, 0.5f))), Is.EqualTo((true, false)));

        var tags = On(new DataHolderKeyTag { values = [null, new() { name = "Ball" }] });
        Assert.That(
            (tags.ValueExists(new() { name = "Ball" }), tags.ValueExists(new() { name = "Brush" }), tags.ValueExists(null)),
            Is.EqualTo((true, false, false))
        );

        var dough = On(new DataHolderString { values = [null, "Dough"] });
        Assert.That(
            (dough.ValueExists("OUGH", contains: true), dough.ValueExists("Doug"), dough.ValueExists("Dough")),
            Is.EqualTo((true, false, true))
        );
    }

    [Test]
    public void Numbers_read_the_same_in_every_country()
    {
        Assert.That(On(new DataHolderVector2 { values = [new(1, -2.5f)] }).GetValueAsString(), Is.EqualTo("(1.0, -2.5)"));
        Assert.That(
            On(new DataHolderColor { values = [new(1, 0.5f, 0)] }).GetValueAsString(),
            Is.EqualTo("RGBA(1.000, 0.500, 0.000, 1.000)")
        );
        Assert.That(On(new DataHolderFloat { values = [0.5f] }).GetValueAsString(), Is.EqualTo("0.5"));
        Assert.That(On(new DataHolderString()).GetValueAsString(), Is.Empty);
    }

    [Test]
    public void Values_are_taken_over_from_things_that_hold_the_same_kind()
    {
        var source = On(new DataHolderInt { values = [4, 5] });
        var holder = On(new DataHolderInt());
        holder.TransferValue(source.transform, 1, saveValue: true, saveToIndex: -1);
        holder.TransferValue(source.transform, 9, saveValue: true, saveToIndex: 0);
        holder.TransferValue(source.transform, 0, saveValue: false, saveToIndex: 0);
        holder.TransferValue(On(new DataHolderFloat { values = [1] }).transform, 0, saveValue: true, saveToIndex: 0);
        Assert.That((holder.values, source.currentIndex), Is.EqualTo((new[] { 0, 5 }, 0)));
    }

    [Test]
    public void Of_some_things_one_is_shown()
    {
        var things = Enumerable.Range(0, 3).Select(i => new SceneObject($"{i}")).ToArray();
        var holder = On(new DataHolderTransform { values = [.. things.Select(thing => thing.transform)] });
        holder.SetActiveExclusive(1, true);
        Assert.That(things.Select(thing => thing.ActiveSelf), Is.EqualTo(new[] { false, true, false }));
        holder.SetActiveRandomExclusive(false);
        Assert.That(things.Count(thing => thing.ActiveSelf), Is.EqualTo(2));
    }

    [Test]
    public void The_nearest_and_the_furthest_place_count_from_the_thing()
    {
        var holder = On(new DataHolderVector2 { values = [new(10, 0), new(1, 0), new(-3, 0)] });
        Assert.That(
            (holder.GetClosest(), holder.GetFurthest(), holder.IsInRange(1, 1)),
            Is.EqualTo((new Vector2(1, 0), new Vector2(10, 0), true))
        );
        holder.transform.localPosition = new(9, 0, 0);
        Assert.That(
            (holder.GetClosest(), holder.GetFurthest(), holder.IsInRange(1, 1)),
            Is.EqualTo((new Vector2(10, 0), new Vector2(-3, 0), false))
        );
    }

    [TestCase(47, ExpectedResult = "047")]
    [TestCase(1234, ExpectedResult = "234")]
    [TestCase(-5, ExpectedResult = "000")]
    public string Digits_show_a_number(int number) => Show(Display(3), number);

    [Test]
    public void A_digit_without_a_picture_shows_0()
    {
        var display = Display(2);
        display.digitalNumberSprites = display.digitalNumberSprites[..5];
        Assert.That((Show(display, 42), Show(display, 47)), Is.EqualTo(("42", "40")));
    }

    static string Show(IntToSpritesConverter display, int number)
    {
        display.ShowNumber(number);
        return Read(display);
    }

    static string Read(IntToSpritesConverter display) =>
        string.Concat(display.digitalNumberSpriteRenderers.Reverse().Select(place => place.sprite.source));

    static IntToSpritesConverter Display(int places) =>
        new()
        {
            digitalNumberSprites = [.. Enumerable.Range(0, 10).Select(i => Sprite.Of($"{i}", default))],
            digitalNumberSpriteRenderers = [.. Enumerable.Range(0, places).Select(_ => On(new SpriteRenderer()))],
        };

    [Test]
    public void A_countdown_rests_and_goes_on()
    {
        var world = World.Begin();
        var host = new SceneObject("Oven");
        Scenes.Active.Add(host);
        var display = Display(1);
        display.host = host.Add(new Clickable());
        int finished = 0;
        display.CountDownFinished += () => finished++;

        display.StartCountDown(5);
        Assert.That(Shown(2.5f), Is.EqualTo("5 4 3"));
        Assert.That((display.PauseCountDown(), Shown(2)), Is.EqualTo((3, "3")));
        display.ResumeCountDown();
        Assert.That((Shown(3.9f), finished), Is.EqualTo(("3 2 1 0", 0)));
        Assert.That((Shown(0.2f), finished), Is.EqualTo(("0", 1)));

        string Shown(float seconds)
        {
            var all = new List<string> { Read(display) };
            for (int i = 0; i < seconds * 60; i++)
            {
                world.Tick();
                all.Add(Read(display));
            }
            return string.Join(" ", all.Where((digit, i) => i == 0 || digit != all[i - 1]));
        }
    }

    [Test]
    public void A_full_container_tells_so_at_the_next_write()
    {
        var container = new SimpleContainer { maximum = 10, current = 12 };
        int full = 0;
        container.OnFull += () => full++;
        container.Current = 5;
        container.Current = 15;
        Assert.That((full, container.Current, container.Percent, container.isFull), Is.EqualTo((1, 15f, 1f, true)));
    }
}
