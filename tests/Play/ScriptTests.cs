using Play;

namespace Tests;

/// <summary>What play scripts do and say, in a world with a toy box, a ball and a cat that anybody can drag about.</summary>
public class ScriptTests
{
    /// <summary>Follows the finger that meets it, and lies in whatever it is let go over.</summary>
    public class Toy : Component
    {
        [NotStored]
        public int taps;
        int finger;
        Vector2 from;

        protected override void Update()
        {
            foreach (var touch in Touches.Now)
            {
                var at = Camera.Main.ToWorld(touch.ScreenPlace);
                if (touch.Phase == TouchPhase.Began && Vector2.Distance(at, transform.Place) < 0.5f)
                    (finger, from) = (touch.Id, at);
                if (touch.Id != finger)
                    continue;
                transform.Place = at;
                if (touch.Phase != TouchPhase.Ended)
                    continue;
                if (at == from)
                    taps++;
                foreach (var other in scene.Roots.ToArray())
                    if (other != sceneObject && !other.Has<Camera>() && Vector2.Distance(other.transform.Place, at) < 0.5f)
                        transform.SetParent(other.transform);
            }
        }
    }

    public class Broken : Component
    {
        protected override void Update()
        {
            if (Keys.Down(Key.R))
                throw new InvalidOperationException("on purpose");
        }
    }

    static void Begin()
    {
        World.Begin();
        Put("Eye", 5).Add(new Camera());
        Put("Toy box", 25).Add(new Broken());
        Put("Ball", 3).Add(new Toy());
        Put("Cat", 7).Add(new Toy());
        var managers = new SceneObject("Managers");
        managers.Add(new ManagerRunner()).instanceManagers.Add(new InputManager());
        Scenes.Active.Add(managers);
        Button("Bell", 15, size: 0.5f);
        Button("Curtain", 15.5f, size: 1);
        Button("Mouse", 15, size: 0.3f).sortingGroup.order = -5;
        Button("cat", 17, size: 1); // two that differ by their case
        Button("Ghost", 19, size: 1).sceneObject.SetActive(false);
        Preferences.Set("starts", Preferences.Int("starts") + 1);
    }

    static SceneObject Put(string name, float x)
    {
        var thing = new SceneObject(name);
        thing.transform.Place = new(x, 3);
        Scenes.Active.Add(thing);
        return thing;
    }

    static Clickable Button(string name, float x, float size)
    {
        var thing = Put(name, x);
        var button = thing.Add(
            new Clickable
            {
                sortingGroup = thing.Add(new SortingGroup()),
                clickableCollider = thing.Add(new BoxCollider { size = new(size, size), isTrigger = true }),
            }
        );
        button.onPointerTap += _ => thing.transform.localRotation += 10;
        return button;
    }

    [TestCase("repeat 2 \n tap Bell \n end \n expect Bell.Transform.Rotation = 20", 0, "", TestName = "Finds the part that is not covered")]
    [TestCase("tap Mouse", 1, "test:1: tap Mouse: no finger reaches it: it is behind Curtain, Bell")]
    [TestCase("tap Ghost", 1, "test:1: tap Ghost: no finger reaches it: it is hidden")]
    [TestCase("tap cat \n tap Cat \n expect Cat.Toy.taps = 1 \n expect cat.Transform.Rotation = 10", 0, "")]
    [TestCase("drag ball to toy box \n expect Ball in Toy box", 0, "")]
    [TestCase(
        "drag Ball to 4 5 \n expect Ball.Transform.Place = 4 5 \n expect Toy Box/Ball.Toy.taps = 0",
        2,
        "test:3: expect Toy Box/Ball.Toy.taps = 0: there is no thing \"Toy Box/Ball\"; the nearest are Toy box, Ball, Bell"
    )]
    [TestCase("repeat 3 \n tap Cat # softly \n end \n expect Cat.Toy.taps = 3", 0, "")]
    [TestCase("expect Ball in Cat", 1, "test:1: expect Ball in Cat: it is in nothing")]
    [TestCase(
        "press 3 3 \n press 7 3 left \n move 3 5 1 \n move 7 5 1 left \n release \n release left \n expect Ball.Transform.Place = 3 5 \n expect Cat.Transform.Place = (7, 5)",
        0,
        ""
    )]
    [TestCase("wait 1 \n tab Cat", 2, "test:2: there is no command \"tab\"; the nearest are tap, app, wait")]
    [TestCase("tap Cat \n pause \n tap Cat \n resume \n expect Cat.Toy.taps = 2", 1, "test:5: expect Cat.Toy.taps = 2: it is 1")]
    [TestCase("key r", 1, "test: the game logged 1 error")]
    [TestCase("errors allowed \n key r", 0, "")]
    [TestCase("seed 3 \n repeat 5 \n drag any thing to anywhere \n end", 0, "")]
    public void Plays(string script, int exitCode, string says)
    {
        var output = new StringWriter { NewLine = "\n" };
        int ended = new ScriptRun(Begin, output).Play(script.Replace(" \n ", "\n"), "test");
        Assert.That(output.ToString().TrimEnd(), Is.EqualTo(says));
        Assert.That(ended, Is.EqualTo(exitCode));
    }

    [TestCase("room RunnerGame\nwait 1", TestName = "The start of this game covers the whole room")]
    [TestCase("seed 1\nroom Campsite\ntap Cabin\nwait 6", TestName = "The ride ends in another game while the picture slides")]
    public void Finds_something_by_chance_whatever_covers_the_room(string before)
    {
        Storage.StartEmpty();
        int ended = new ScriptRun(Town.Opening.Begin, TextWriter.Null).Play($"{before}\ntap any thing", "test");
        Assert.That(ended, Is.Zero);
    }

    [Test]
    public void The_log_stands_beside_the_output()
    {
        var (usual, output) = (Console.Out, new StringWriter());
        Console.SetOut(output);
        try
        {
            Log.Info("Only for developers");
        }
        finally
        {
            Console.SetOut(usual);
        }
        Assert.That(output.ToString(), Is.Empty);
    }

    [TestCase("date 2030-01-31 12:00\ndate +1\nrestart", "2030-02-01")]
    [TestCase("date 2030-01-31 12:00\ndate -31", "2029-12-31")]
    public void The_calendar_moves_and_stays_so_after_a_restart(string script, string expected)
    {
        Assert.That(new ScriptRun(Begin, TextWriter.Null).Play(script, "test"), Is.Zero);
        Assert.That($"{Device.Current.Now:yyyy-MM-dd}", Is.EqualTo(expected));
    }

    [Test]
    public void Shows_what_play_has_changed_and_restarts_on_the_same_saves()
    {
        Storage.StartEmpty();
        var output = new StringWriter { NewLine = "\n" };
        new ScriptRun(Begin, output).Play("tap Cat\ntree Cat\nrestart\ntree Cat", "test");
        Assert.That(output.ToString(), Is.EqualTo("Cat (7, 3)\n  . Toy taps=1\nCat (7, 3)\n  . Toy\n"));
        Assert.That(Preferences.Int("starts"), Is.EqualTo(2));
    }
}
