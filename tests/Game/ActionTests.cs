/*
 * Checks the actions that move, scale, turn, tint, push or call things, along with a few helpers
 * for looking around and snapping. Each test begins a new world with a bare thing in it, sets up
 * an action or a module directly and advances time with Run. Listen makes a module write its
 * events into a shared list, and Told reads and empties that list, so each check covers what
 * happened since the one before. Some helpers, such as the snap, aren't driven by the world and
 * are called in a loop instead.
 */
using static Game.ActionModule;
using static Game.ActionModuleTransformCurves;

namespace Tests;

/// <summary>What actions do to a thing, and in which order they tell it.</summary>
public class ActionTests
{
    /// <summary>
    /// A single white pixel; how large a picture is in the world comes from the rectangle given
    /// with the sprite.
    /// </summary>
    static readonly Texture white = new(1, 1, [255, 255, 255, 255]);

    SceneObject thing;
    readonly List<string> told = [];

    /// <summary>
    /// The list is cleared because the same test object may serve several tests. The last tick lets
    /// the world take in the new thing before a test works on it.
    /// </summary>
    [SetUp]
    public void Begin()
    {
        World.Begin();
        told.Clear();
        thing = new("thing");
        Scenes.Active.Add(thing);
        Run(0);
    }

    /// <summary>
    /// Rounds to whole ticks and adds one, so a movement as long as the given time has ended when
    /// it returns. Run(0) is a single tick.
    /// </summary>
    static void Run(float seconds)
    {
        for (int ticks = (int)MathF.Round(seconds / Time.Step) + 1; ticks > 0; ticks--)
            World.Current.Tick();
    }

    /// <summary>Four units wide and two high.</summary>
    void Paint() => thing.Add(new SpriteRenderer { sprite = Sprite.Of(white, new(-2, -1, 4, 2)) });

    /// <summary>
    /// Hands the module back, so it can be wrapped around a new module where that is created. Call
    /// it once per module: a second call would write each event twice.
    /// </summary>
    T Listen<T>(T module)
        where T : ActionModule
    {
        module.OnExecuteStart += () => told.Add("start");
        module.OnExecuteEnd += () => told.Add("end");
        module.OnRevertStart += () => told.Add("back");
        module.OnRevertEnd += () => told.Add("home");
        module.OnHalted += () => told.Add("halted");
        return module;
    }

    /// <summary>
    /// Emptying the list is part of the job. A check that leaves it out passes its events on to the
    /// next one.
    /// </summary>
    string Told()
    {
        var all = string.Join(" ", told);
        told.Clear();
        return all;
    }

    // ---- moving ----

    /// <param name="steps">E = executed, R = reverted, each to its end.</param>
    [TestCase(AnimateType.Simple, "E", 1, 0)]
    [TestCase(AnimateType.Simple, "ER", 0, 5)]
    [TestCase(AnimateType.AccumulativeOffset, "EEE", 3, 0)]
    [TestCase(AnimateType.AccumulativeOffset, "EEERE", 3, 0)]
    [TestCase(AnimateType.Shifting, "ER", 1, 5)]
    [TestCase(AnimateType.Shifting, "ERER", 1, 5)]
    [TestCase(AnimateType.ChangeBy, "EE", 12, 10)]
    [TestCase(AnimateType.ChangeBy, "EER", 11, 10)]
    public void Moves_a_step_further_or_comes_back(AnimateType type, string steps, float x, float y)
    {
        // Far from all the targets, which shows whether a type goes to a fixed place or starts
        // from where the thing is.
        thing.transform.localPosition = new(10, 10, 0);
        var action = thing.Add(new ActionTransform { property = new(0.2f) });
        action.m_transform.doPosition = true;
        // All fields are filled, and the type decides which are used. Simple goes to the offset
        // (1, 0) and back to the origin (0, 5). Accumulative goes one offset further each time, so
        // "EEERE" gives 1, 2, 3, 2, 3. Shifting comes back to origin plus offset, (1, 5). ChangeBy
        // starts from the present place: 10 becomes 11, then 12, and a revert takes one off again.
        action.m_transform.position = new()
        {
            animationType = type,
            offset = new(1, 0),
            origin = new(0, 5),
            difference = new(1, 0),
        };
        foreach (char step in steps)
        {
            if (step == 'E')
                action.Execute();
            else
                action.Revert();
            // As long as the movement, so each step has ended before the next one begins.
            Run(0.2f);
        }
        Assert.That(thing.transform.Place, Is.EqualTo(new Vector2(x, y)));
    }

    /// <summary>
    /// The picture is 4 by 2 and the given value (3, 1). As a factor it is used as it stands, or
    /// its first number for both axes. As a size it is divided by the picture's: 3 / 4 = 0.75 for
    /// the width and 1 / 2 = 0.5 for the height. With StretchOnly a factor of 0.5 would shrink the
    /// thing, so it stays at 1.
    /// </summary>
    [TestCase(ScaleType.UniformScale, SizingType.ShrinkAndStretch, 3, 3)]
    [TestCase(ScaleType.FreeScale, SizingType.ShrinkAndStretch, 3, 1)]
    [TestCase(ScaleType.UniformWidthSize, SizingType.ShrinkAndStretch, 0.75f, 0.75f)]
    [TestCase(ScaleType.UniformHeightSize, SizingType.ShrinkAndStretch, 0.5f, 0.5f)]
    [TestCase(ScaleType.UniformHeightSize, SizingType.StretchOnly, 1, 1)]
    [TestCase(ScaleType.FixedSize, SizingType.ShrinkAndStretch, 0.75f, 0.5f)]
    public void Is_scaled_by_a_factor_or_to_a_size(ScaleType type, SizingType sizing, float x, float y)
    {
        Paint();
        new ActionModuleTransformScale
        {
            scaleType = type,
            sizeType = sizing,
            scale = new(3, 1, 0),
        }.Execute(thing.transform, 0.1f, 0);
        Run(0.1f);
        Assert.That((thing.transform.localScale.X, thing.transform.localScale.Y), Is.EqualTo((x, y)));
    }

    [Test]
    public void Turns_clockwise_and_back_the_other_way_round()
    {
        // Only the way back is set here; the quarter turn to -90 comes from the module's own
        // defaults.
        var turn = new ActionModuleTransformRotation { origin = 30 };
        turn.Execute(thing.transform, 0.1f, 0);
        Run(0.1f);
        Assert.That(thing.transform.localRotation, Is.EqualTo(-90).Within(0.001f));
        // No thing is passed, so the module must still know the one it turned before. It goes back
        // to its origin of 30, not to the 0 at which the thing began.
        turn.Revert(null, 0.1f, 0);
        Run(0.1f);
        Assert.That(thing.transform.localRotation, Is.EqualTo(30).Within(0.001f), "the target is remembered");
    }

    [Test]
    public void Several_movements_are_told_as_one()
    {
        // The movement takes 0.2 seconds after a delay of 0.1, so its end is due at 0.3. The check
        // after 0.25 finds nothing yet, and the one after another 0.05 finds the end.
        var action = thing.Add(new ActionTransform { property = new(0.2f, 0.1f) });
        var module = Listen(action.m_transform);
        (module.doPosition, module.doScale) = (true, true);
        action.Execute();
        Assert.That(Told(), Is.EqualTo("start"));
        Run(0.25f);
        Assert.That(Told(), Is.Empty);
        Run(0.05f);
        Assert.That(Told(), Is.EqualTo("end"));

        // ExecuteRevert switches to the other state. The action is on, so the first call reverts
        // it; the second comes halfway back and executes it again, so "home" is never told.
        action.ExecuteRevert();
        Run(0.1f);
        action.ExecuteRevert();
        Run(0.3f);
        Assert.That(Told(), Is.EqualTo("back start end"), "what is given up has no end");

        // Silences the Execute that follows with its start and its end; the Revert after it is
        // heard again.
        action.NoEventsNextRound();
        action.Execute();
        Run(0.3f);
        action.Revert();
        Run(0.3f);
        Assert.That(Told(), Is.EqualTo("back home"));

        // Halting without finishing leaves out the end. Halting with finish tells the end at once,
        // without a tick, and then that it was halted.
        action.Execute();
        Run(0.15f);
        action.Halt(finish: false);
        Run(0.3f);
        action.Execute();
        action.Halt(finish: true);
        Assert.That(Told(), Is.EqualTo("start halted start end halted"));

        // A disabled action ignores the call altogether: no event is told, and it stays on as the
        // last Execute left it.
        action.enabled = false;
        action.Revert();
        Assert.That((Told(), action.isOn), Is.EqualTo(("", true)), "switched off");
    }

    // ---- a fast finger ----

    static readonly Dictionary<string, Func<SceneObject, ActionBase>> knocks = new()
    {
        ["wobble"] = it => it.Wobbles(),
        ["squash"] = it => it.Squashes(),
        ["hop"] = it => it.Hops(),
        ["tremble"] = it => it.Trembles(),
        ["drawn jump"] = it =>
            it.Add(
                new ActionTransformCurves
                {
                    property = new(0.5f),
                    curves = new()
                    {
                        modules =
                        [
                            new()
                            {
                                // The curve for the height rises from 0 to 1 and falls back to 0,
                                // so a jump that runs to its end leaves the thing where it
                                // started.
                                type = AnimationType.LocalPosition,
                                value = new(2, 4),
                                curveExecute = new() { curveY = new((0, 0), (0.5f, 1), (1, 0)) },
                            },
                        ],
                    },
                }
            ),
    };

    /// <summary>
    /// Each knock has to start from the place of rest, not from wherever the last one had got to.
    /// Otherwise a little of every interrupted knock would remain, and thirty of them would carry
    /// the thing away.
    /// </summary>
    [TestCaseSource(nameof(Knocks))]
    public void Comes_to_rest_where_it_was_however_often_it_is_tapped(string knock)
    {
        thing.transform.localPosition = new(2, 3, 0);
        var action = knocks[knock](thing);
        for (int i = 0; i < 30; i++)
        {
            action.Execute();
            // The pauses run from 0 to 0.24 seconds and repeat after seven taps, so the knocks are
            // interrupted at different points, sometimes after a single tick.
            Run(i % 7 * 0.04f);
        }
        Run(2);
        Assert.That(
            (thing.transform.localPosition, thing.transform.localRotation, thing.transform.localScale),
            Is.EqualTo((new Vector3(2, 3, 0), 0f, Vector3.One))
        );
    }

    /// <summary>
    /// Gives the runner the names instead of the functions, so a new entry in the dictionary
    /// becomes a test case of its own and is shown by its name.
    /// </summary>
    static string[] Knocks => [.. knocks.Keys];

    // ---- a save in the middle ----

    [Test]
    public void A_drawn_movement_goes_on_where_it_was_saved()
    {
        var curves = Listen(
            new ActionModuleTransformCurves { modules = [new() { type = AnimationType.LocalPosition, value = new(4, 0) }] }
        );
        // Four units in one second; it is saved after about a quarter of the way.
        curves.Execute(thing.transform, 1, 0);
        Run(0.25f);
        float saved = thing.transform.Place.X;
        curves.BeforeSave(null);
        // The game plays on after the save, so the thing is well past the saved place when the
        // load comes. The load has to bring it back.
        Run(0.5f);
        curves.AfterLoad(null);
        World.Current.Tick();
        Assert.That(thing.transform.Place.X, Is.EqualTo(saved).Within(0.1f));
        // About three quarters of a second remain from the saved place. After 0.6 the end must not
        // have come, and another 0.2 must bring it. Had the movement gone on from where it was
        // before the load, it would have ended sooner. Taking it up again tells a second start.
        Run(0.6f);
        Assert.That(Told(), Is.EqualTo("start start"));
        Run(0.2f);
        Assert.That(Told(), Is.EqualTo("end"));

        // A revert without length puts the thing back at once. The next Execute then has to begin
        // at the beginning and not at the saved moment.
        curves.Revert(thing.transform, 0, 0);
        Run(0);
        curves.Execute(thing.transform, 1, 0);
        World.Current.Tick();
        Assert.That(thing.transform.Place.X, Is.LessThan(0.2f), "the next time it begins at its beginning");
    }

    // ---- tints ----

    SpriteRenderer Picture(SceneObject on, Color colour)
    {
        // Attached without keeping its place in the world, so the picture sits right on the thing
        // it belongs to.
        var part = new SceneObject("picture");
        part.transform.SetParent(on.transform, keepPlace: false);
        return part.Add(new SpriteRenderer { color = colour });
    }

    /// <summary>
    /// The pictures begin in opaque red, and the tint is green at half strength. ColorOnly keeps
    /// the alpha of 1, and AlphaOnly keeps the red. The last case repeats AlphaOnly on a thing that
    /// receives light, where the result must be the same.
    /// </summary>
    [TestCase(ActionModuleSpriteTint.Mode.ColorAndAlpha, false, 0, 1, 0, 0.5f)]
    [TestCase(ActionModuleSpriteTint.Mode.ColorOnly, false, 0, 1, 0, 1)]
    [TestCase(ActionModuleSpriteTint.Mode.AlphaOnly, false, 1, 0, 0, 0.5f)]
    [TestCase(ActionModuleSpriteTint.Mode.AlphaOnly, true, 1, 0, 0, 0.5f)]
    public void Tints_its_own_pictures_and_not_those_of_what_it_holds(
        ActionModuleSpriteTint.Mode mode,
        bool isLit,
        float red,
        float green,
        float blue,
        float alpha
    )
    {
        // Both the toy and what it holds are draggables, and this is where the recursive tint has
        // to stop: the held picture lies below the toy too but must stay red. They are disabled,
        // since they are needed for being there and not for what they do.
        var toy = thing.Add(new Draggable { enabled = false });
        SpriteRenderer first = Picture(thing, new(1, 0, 0)),
            second = Picture(thing, new(1, 0, 0));
        var held = new SceneObject("held");
        held.transform.SetParent(toy.transform);
        held.Add(new Draggable { enabled = false });
        var other = Picture(held, new(1, 0, 0));
        if (isLit)
            thing.Add(new FlatLightReceiver());

        var tint = Listen(
            new ActionModuleSpriteTint
            {
                recursive = true,
                mode = mode,
                executeValue = new(0, 1, 0, 0.5f),
            }
        );
        tint.Execute(thing.transform, 0.1f, 0);
        Run(0.2f);
        Assert.That(
            (first.color, second.color, other.color),
            Is.EqualTo((new Color(red, green, blue, alpha), new Color(red, green, blue, alpha), new Color(1, 0, 0)))
        );
        // Two pictures change, but the module tells one start and one end.
        Assert.That(Told(), Is.EqualTo("start end"));
    }

    [Test]
    public void A_tint_that_swings_without_any_length_doesnt_stop_the_game()
    {
        Picture(thing, Color.White);
        Picture(thing, Color.White);
        // With a duration of 0 a swing is over as soon as it begins. If the swings followed one
        // another within a tick, the first tick would never return.
        var tint = Listen(new ActionModuleSpriteTint { recursive = true, loopOptions = ActionModuleSpriteTint.LoopOptions.Yoyo });
        tint.Execute(thing.transform, 0, 0);
        Run(0.1f);
        // The swings go on, so several events are told, but their number stays limited by the
        // ticks that have passed.
        Assert.That(told, Has.Count.InRange(10, 60));
        tint.Halt(finish: false);
        // Halting tells an event itself; it is cleared away so that the check below finds just
        // what comes after the halt.
        told.Clear();
        Run(0.1f);
        Assert.That(Told(), Is.Empty);
    }

    // ---- particles ----

    [Test]
    public void Particles_begin_late_and_end_early()
    {
        var particles = thing.Add(
            new ParticleSystem
            {
                sprites = [Sprite.Of(white, new(0, 0, 1, 1))],
                burst = 5,
                rate = 60,
                duration = 0.5f,
                lifetime = 1,
            }
        );
        var control = Listen(new ActionModuleParticleSystemControl());
        // The duration is 0.1 seconds and the delay of the particles 0.3. The module has told its
        // end by 0.2, when no particle has appeared yet. At 0.4 there are the burst of 5 and about
        // 6 more from a tenth of a second at a rate of 60.
        control.Execute(thing.transform, new(0.1f, 0.3f));
        Run(0.2f);
        Assert.That((Told(), particles.particleCount), Is.EqualTo(("start end", 0)));
        Run(0.2f);
        Assert.That(particles.particleCount, Is.InRange(6, 20));
        // Emission lasts half a second from 0.3, so it is over at 0.8, while particles that live
        // for one second are still in the air. They are gone by the last check, around 2.
        Run(0.6f);
        Assert.That((particles.isEmitting, particles.isPlaying), Is.EqualTo((false, true)), "what flies goes on");
        Run(1);
        Assert.That(particles.isPlaying, Is.False);

        control.Execute(thing.transform, new(0, 0.3f));
        // Comes before any tick, while the particles wait out their delay. The start has been told
        // already, but no particle may follow.
        control.Halt();
        Run(0.5f);
        Assert.That((Told(), particles.isPlaying), Is.EqualTo(("start halted", false)), "what waits to begin doesn't");
    }

    [Test]
    public void The_oldest_particles_make_room()
    {
        var particles = thing.Add(
            new ParticleSystem
            {
                sprites = [Sprite.Of(white, new(0, 0, 1, 1))],
                burst = 40,
                lifetime = 9,
                most = 100,
            }
        );
        // Fifty bursts of 40 ask for 2000 particles that live for nine seconds each. The count
        // must stop at the limit of 100.
        for (int i = 0; i < 50; i++)
        {
            particles.Play();
            World.Current.Tick();
        }
        Assert.That(particles.particleCount, Is.EqualTo(100));
    }

    // ---- sums, kicks, calls ----

    [TestCase(ActionMath.MathOperation.Add, 1.8f, 1.8f, ActionMath.ResultRounding.Ceil, 4)]
    [TestCase(ActionMath.MathOperation.Substract, 1, 3, ActionMath.ResultRounding.None, -2)]
    [TestCase(ActionMath.MathOperation.Divide, 7, 2, ActionMath.ResultRounding.Floor, 3)]
    [TestCase(ActionMath.MathOperation.Divide, 7, 0, ActionMath.ResultRounding.None, 0)]
    [TestCase(ActionMath.MathOperation.Mod, -7, 4, ActionMath.ResultRounding.None, -3)]
    [TestCase(ActionMath.MathOperation.Mod, 7, 0, ActionMath.ResultRounding.None, 0)]
    public void Computes(ActionMath.MathOperation operation, float a, float b, ActionMath.ResultRounding rounding, float result)
    {
        // The rounding applies to the result: 1.8 + 1.8 = 3.6 becomes 4, and 7 / 2 = 3.5 becomes
        // 3. The remainder keeps the sign of the first value, so -7 and 4 give -3. Dividing by
        // zero, or taking the remainder by it, gives 0 and not infinity or NaN.
        var math = thing.Add(new ActionMath { operation = operation, rounding = rounding });
        math.SetFirstValue(a);
        math.SetSecondValue(b);
        math.Execute();
        Assert.That(math.GetLastResult(), Is.EqualTo(result));
    }

    [Test]
    public void Pushes_the_first_body_below_it()
    {
        // The body sits on a child, so the push has to search below its own thing. It begins as
        // kinematic and must have become dynamic afterwards.
        var body = thing.Child("ball").Add(new Body { type = BodyType.Kinematic, gravityScale = 0 });
        var push = new ActionPhysics2D.Module
        {
            type = ActionPhysics2D.Module.Type.SetVelocity,
            value1 = new(2, 3),
            value2 = new(2, 3),
        };
        // The sum serves as a witness: it is switched on if the module has raised its event.
        push.events.Calls(thing.Add(new ActionMath()).Execute);
        thing.Add(new ActionPhysics2D { modules = [push] }).Execute();
        Assert.That((body.velocity, body.type, thing.Get<ActionMath>().isOn), Is.EqualTo((new Vector2(2, 3), BodyType.Dynamic, true)));
    }

    [Test]
    public void A_halted_punch_leaves_its_target_where_it_is()
    {
        // Unlike the knocks above, which may run out and come to rest, this one is stopped in the
        // air without finishing. The thing must neither fall back nor go on for the next second.
        var punch = thing.Hops(1, 1);
        punch.Execute();
        Run(0.3f);
        var height = thing.transform.Place.Y;
        punch.Halt(finish: false);
        Run(1);
        Assert.That(thing.transform.Place.Y, Is.EqualTo(height).And.GreaterThan(0.1f));
    }

    [TestCase(-30, 30, 1, 30)]
    [TestCase(-180, 180, 1, 45)]
    [TestCase(0, 180, 1, 45)]
    [TestCase(0, 180, -1, 0)]
    public void Looks_up_and_down_within_its_limits(float lowest, float highest, float y, float expected)
    {
        var goal = new SceneObject("goal").transform;
        // One to the right and one up or down, so the direction is 45 or -45 degrees. Limits of
        // -30 to 30 cut 45 down to 30, and limits of 0 to 180 raise -45 to 0.
        goal.Place = new(1, y);
        var look = new ModuleDraggableLookAt();
        for (int i = 0; i < 120; i++)
            look.LookAt(goal, thing.transform, new(lowest, highest));
        Assert.That(thing.transform.Rotation, Is.EqualTo(expected).Within(0.1f));
    }

    [Test]
    public void Two_bells_answer_each_other()
    {
        SceneObject door = new("door"),
            counter = new("counter");
        Scenes.Active.Add(door);
        Scenes.Active.Add(counter);
        // The keys differ in case and length on purpose: "ring" has to find the receiver "RING
        // loudly" but not "sing". The event of the first sender is the one that is watched.
        var caller = door.Add(new ActionReaction { senders = [new() { key = "ring" }, new() { key = "Ring" }] });
        var answer = counter.Add(new ActionReaction { receivers = [new() { key = "RING loudly", delay = 0.2f }, new() { key = "sing" }] });
        ActionMath asked = door.Add(new ActionMath()),
            rung = counter.Add(new ActionMath());
        caller.senders[0].events.Calls(asked.Execute);
        answer.receivers[0].events.Calls(rung.Execute);
        Run(0);

        caller.SendReaction(counter, "ring");
        // The sender's own event comes at once, the receiver's after its delay of 0.2 seconds.
        Assert.That((asked.isOn, rung.isOn), Is.EqualTo((true, false)));
        Run(0.2f);
        Assert.That(rung.isOn);

        // Switched off again, so that it would show if the unknown key set off the sender after
        // all.
        asked.Revert();
        caller.SendReaction(counter, "shout");
        Assert.That(asked.isOn, Is.False, "nobody answers to that");
    }

    [Test]
    public void Things_that_call_each_other_for_ever_dont_end_the_game()
    {
        ActionMath one = thing.Add(new ActionMath()),
            other = thing.Add(new ActionMath());
        // Added twice, so each round calls the other action two times and the calls multiply as
        // well as nest.
        one.OnExecuted.Calls(other.Execute);
        one.OnExecuted.Calls(other.Execute);
        other.OnExecuted.Calls(one.Execute);
        // A real stack overflow can't be caught in .NET and would end the process, so the chain
        // has to be broken by an ordinary exception before that.
        Assert.That(one.Execute, Throws.Exception);
    }

    // ---- looking around ----

    [TestCase(ModuleHierarchyExplorer.Find.Parent, "", false, false, "Big House")]
    [TestCase(ModuleHierarchyExplorer.Find.NthParent, "", false, false, "street")]
    [TestCase(ModuleHierarchyExplorer.Find.ParentByName, "house", false, false, "Big House")]
    [TestCase(ModuleHierarchyExplorer.Find.ParentByName, "house", true, false, null)]
    [TestCase(ModuleHierarchyExplorer.Find.ChildByName, "BULB", false, false, null)]
    [TestCase(ModuleHierarchyExplorer.Find.ChildByName, "BULB", false, true, "bulb")]
    [TestCase(ModuleHierarchyExplorer.Find.ChildByName, "lamp/bulb", true, false, "bulb")]
    [TestCase(ModuleHierarchyExplorer.Find.SiblingByName, "gar", false, false, "garden")]
    [TestCase(ModuleHierarchyExplorer.Find.SiblingByIndex, "", false, false, "garden")]
    public void Finds_what_is_around_it(ModuleHierarchyExplorer.Find find, string name, bool strict, bool recursive, string found)
    {
        // Builds thing / street / Big House, and in the house a garden and a room with lamp /
        // bulb. The search starts at the room, the house's second child. Its second parent is
        // therefore the street, and the bulb is no direct child: it takes a recursive search or
        // the path "lamp/bulb". Without strict comparison part of a name is enough, in any case,
        // so "house" finds "Big House".
        var house = Below(thing.transform, "street", "Big House");
        Below(house, "garden");
        Below(house, "room", "lamp", "bulb");
        var explorer = new ModuleHierarchyExplorer
        {
            find = find,
            byName = name,
            strictCompare = strict,
            recursive = recursive,
            nth = 2,
        };
        Assert.That(explorer.GetTransform(house.Child(1))?.sceneObject.name, Is.EqualTo(found));

        // Hangs the names below one another as a chain and returns the last, so the result can
        // serve as the parent of the next call.
        static Transform Below(Transform at, params string[] path)
        {
            foreach (var name in path)
            {
                var part = new SceneObject(name).transform;
                part.SetParent(at);
                at = part;
            }
            return at;
        }
    }

    [Test]
    public void A_part_is_drawn_to_its_anchor_follows_it_and_is_released()
    {
        var hand = new SceneObject("hand").transform;
        Scenes.Active.Add(hand.sceneObject);
        hand.Place = new(3, 4);
        // The offset (0, 1) is the point of the part that is held to the anchor. With the hand at
        // (3, 4) the part therefore comes to rest at (3, 3).
        var snap = new ModuleDraggableSnap([], new(0, 1));
        snap.OnLockEnd += (_, _) => told.Add("arrived");
        snap.Lock(thing.transform, hand);
        // The snap is driven by these calls and not by ticks. It draws the part nearer over
        // several of them, and the arrival must be told once although the updates go on.
        for (int i = 0; i < 60; i++)
            snap.Update();
        Assert.That((Told(), Vector2.Distance(thing.transform.Place, new(3, 3)) < 0.1f), Is.EqualTo(("arrived", true)));
        hand.Place = new(-9, 0);
        snap.Update();
        // Once it has arrived, the part no longer glides: a single update puts it exactly at the
        // new place, (-9, 0) minus the offset.
        Assert.That(thing.transform.Place, Is.EqualTo(new Vector2(-9, -1)));
        snap.Unlock();
        // The way back after the release is run by the world's ticks and ends at the part's own
        // local zero.
        Run(0.2f);
        Assert.That(thing.transform.localPosition, Is.EqualTo(Vector3.Zero));
    }
}
