/*
 * Checks components that decide at the moment of a call: ActionConditions, which runs or reverts
 * the modules whose conditions hold, or hands on what they found; finders that look up a component
 * or another method's answer; and a marker meant for developers. Each test builds its things with
 * Thing, makes the call and reads the outcome from an EventLog, a log text or a field. Tests that
 * put things in a scene call World.Begin first.
 */
using static Game.ActionConditions;
using Module = Game.ActionConditions.Module;

namespace Tests;

/// <summary>Switchboards, and what is only known when a call is made.</summary>
public class ChoiceTests
{
    static SceneObject Thing(string name, Component part = null)
    {
        var thing = new SceneObject(name);
        if (part is not null)
            thing.Add(part);
        return thing;
    }

    [Test]
    public void Tells_each_module_whose_conditions_hold()
    {
        var log = new EventLog();
        Module When(RawConditions.Block holds, ModuleType type, string name)
        {
            var module = new Module { block = holds, type = type };
            module.executeEvents.Calls(log.Write, "+" + name);
            module.revertEvents.Calls(log.Write, "-" + name);
            return module;
        }
        // Modules are addressed by their place, counted from 0: bear only executes, cup does both,
        // place 2 is empty, and any has no conditions, so it holds without a target too.
        var choice = Thing("Gate")
            .Add(
                new ActionConditions
                {
                    modules =
                    [
                        When(If.Name.Is("Bear"), ModuleType.Execute, "bear"),
                        When(If.Name.Is("Cup"), ModuleType.ExecuteAndRevert, "cup"),
                        null,
                        When(new(), ModuleType.ExecuteAndRevert, "any"),
                    ],
                }
            );

        // Take also empties the log, so each text holds just what this one call wrote.
        string Told(Action what)
        {
            what();
            return string.Join(" ", log.Take());
        }
        Component bear = Thing("Bear").transform,
            cup = Thing("Cup").transform;
        Assert.That(Told(() => choice.Execute(bear)), Is.EqualTo("+bear +any"));
        Assert.That(Told(choice.ExecuteRevert), Is.EqualTo("-any"));
        Assert.That(Told(() => choice.Execute(cup)), Is.EqualTo("+cup +any"));
        // Place 1 becomes the only one that is on. Place 2 is null and place 4 is past the end,
        // and both calls leave that choice as it was, so any stays silent in the revert.
        choice.ModuleExclusiveActive(1);
        choice.ModuleExclusiveActive(2);
        choice.ModuleExclusiveActive(4);
        Assert.That(Told(() => choice.Revert(cup)), Is.EqualTo("-cup"), "places without a module change nothing");
        // Here true turns the modules off: any has no conditions and still stays silent.
        // ModuleToggleActive(0, false) then turns place 0 back on, so bear answers alone.
        choice.ModuleSetActiveAll(true);
        Assert.That(Told(choice.Execute), Is.Empty);
        choice.ModuleToggleActive(0, false);
        Assert.That(Told(() => choice.Execute(bear)), Is.EqualTo("+bear"));
    }

    [Test]
    public void Hands_on_by_what_the_conditions_hold()
    {
        var hook = Thing("Hook", new Socket());
        var ladle = hook.Child("Ladle");
        var tint = Thing("Lamp").Add(new ActionSpriteTint());
        var finder = Thing("Finder").Add(new DynamicGetComponent());
        // InSocket holds because of the hook around the ladle, and choice writes that hook, not
        // the ladle, into the field named target of each receiver. Body has no such field and
        // leaves a log text instead.
        Component[] receivers = [tint, finder, ladle.Add(new Body())];
        var choice = Thing("Gate")
            .Add(
                new ActionConditions { modules = Array.ConvertAll(receivers, one => new Module { block = If.InSocket, component = one }) }
            );

        using var told = new LogTexts();
        choice.Execute(ladle.transform);
        Assert.That((tint.target, finder.target), Is.EqualTo((hook.transform, hook.transform)));
        Assert.That(told, Is.EqualTo(new[] { "Body has no field with the name target on <b>Gate</b>" }));
    }

    /// <summary>
    /// The body is on the ladle alone. Parent and Children begin with the object itself, as the
    /// second and third cases show, and then go up from Look or down from Hook.
    /// </summary>
    [TestCase(DynamicGetComponent.GetComponentInType.Self, "Ladle")]
    [TestCase(DynamicGetComponent.GetComponentInType.Parent, "Ladle")]
    [TestCase(DynamicGetComponent.GetComponentInType.Children, "Ladle")]
    [TestCase(DynamicGetComponent.GetComponentInType.Parent, "Look")]
    [TestCase(DynamicGetComponent.GetComponentInType.Children, "Hook")]
    public void Finds_the_body_of_a_ladle(DynamicGetComponent.GetComponentInType where, string from)
    {
        World.Begin();
        var hook = Thing("Hook");
        var ladle = hook.Child("Ladle");
        var body = ladle.Add(new Body());
        ladle.Child("Look");
        Scenes.Active.Add(hook);
        var finder = new DynamicGetComponent
        {
            target = hook.Tree().First(thing => thing.name == from).transform,
            getComponentIn = where,
            serializableType = typeof(Body),
        };
        Assert.That(finder.GetObject(), Is.SameAs(body));
    }

    [Test]
    public void A_call_gets_what_another_call_answers_and_what_stands_in_another_scene()
    {
        World.Begin();
        var bear = Thing("Bear", new GuidComponent { sguid = new(1, 2) });
        bear.Add(new Body());
        Scenes.Active.Add(bear);
        var answer = Thing("Answer")
            .Add(
                new DynamicGetObject
                {
                    objectProvider = new() { targetObject = bear.Get<Body>(), methodName = nameof(ToString) },
                }
            );
        var elsewhere = new DynamicGetReference { crossSceneReference = new(bear.Get<GuidComponent>()), serializableType = typeof(Body) };

        var log = new EventLog();
        var bell = new FrameworkEvent();
        bell.Calls(log.Write, "nobody");
        // The listener exists only once Calls has added it. Its provider wins over the fixed word,
        // so the log gets the answer of ToString and not "nobody".
        bell.listeners[0].GetParameterFromArray(0).valueProvider = answer;
        bell.Invoke();
        Assert.That(log.Take(), Is.EqualTo(new[] { "Bear (Body)" }));
        Assert.That(elsewhere.GetObject(), Is.SameAs(bear.Get<Body>()));
        bear.DestroyNow();
        Assert.That(elsewhere.GetObject(), Is.Null);
    }

    [TestCase(true, "Box")]
    [TestCase(false, null, TestName = "Players never see markers")]
    public void A_marker_tells_developers_what_is_unfinished(bool isDeveloper, string shown)
    {
        World.Begin();
        App.HasDeveloperTools = isDeveloper;
        var marker = Thing("Box" + DirtyObjectMarker.SUBSTRING_FLAG, new DirtyObjectMarker());
        var touch = marker.Add(new Clickable { clickableCollider = marker.Add(new BoxCollider()) });
        var label = marker.Child("Label").Add(new TextRenderer());
        Scenes.Active.Add(marker);
        void Run(float seconds)
        {
            for (float left = seconds; left > 0; left -= Time.Step)
                World.Current.Tick();
        }
        Run(0.1f);
        // The marker has looked at the switch by now: turning it off doesn't remove a marker that
        // is there, and keeps the setting from reaching other tests.
        App.HasDeveloperTools = false;
        Assert.That(marker.IsGone, Is.EqualTo(!isDeveloper));
        if (!isDeveloper)
            return;

        // The finger stays down throughout. The label is hidden after 0.9 seconds, white after
        // 1.2, black after 3.2 and hidden again after 5.2; the tap that follows removes the whole
        // marker.
        touch.PointerDown(default, 1, 0);
        Run(0.9f);
        Assert.That(label.sceneObject.ActiveSelf, Is.False);
        Run(0.3f);
        Assert.That((label.sceneObject.ActiveSelf, label.text, label.color), Is.EqualTo((true, shown, Color.White)));
        Run(2);
        Assert.That(label.color, Is.EqualTo(Color.Black));
        Run(2);
        Assert.That(label.sceneObject.ActiveSelf, Is.False);
        touch.SimulateTap();
        Run(0.1f);
        Assert.That(marker.IsGone);
    }
}
