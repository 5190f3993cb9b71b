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
        var choice = Thing("Gate").Add(new ActionConditions
        {
            modules = [When(If.Name.Is("Bear"), ModuleType.Execute, "bear"), When(If.Name.Is("Cup"), ModuleType.ExecuteAndRevert, "cup"), null, When(new(), ModuleType.ExecuteAndRevert, "any")],
        });

        string Told(Action what)
        {
            what();
            return string.Join(" ", log.Take());
        }
        Component bear = Thing("Bear").transform, cup = Thing("Cup").transform;
        Assert.That(Told(() => choice.Execute(bear)), Is.EqualTo("+bear +any"));
        Assert.That(Told(choice.ExecuteRevert), Is.EqualTo("-any"));
        Assert.That(Told(() => choice.Execute(cup)), Is.EqualTo("+cup +any"));
        choice.ModuleExclusiveActive(1);
        choice.ModuleExclusiveActive(2);
        choice.ModuleExclusiveActive(4);
        Assert.That(Told(() => choice.Revert(cup)), Is.EqualTo("-cup"), "places without a module change nothing");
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
        Component[] receivers = [tint, finder, ladle.Add(new Body())];
        var choice = Thing("Gate").Add(new ActionConditions { modules = Array.ConvertAll(receivers, one => new Module { block = If.InSocket, component = one }) });

        var told = new List<string>();
        void Hear(LogLevel level, string text, EngineObject about) => told.Add(text);
        Log.Written += Hear;
        choice.Execute(ladle.transform);
        Log.Written -= Hear;
        Assert.That((tint.target, finder.target), Is.EqualTo((hook.transform, hook.transform)));
        Assert.That(told, Is.EqualTo(new[] { "Body has no field with the name target on <b>Gate</b>" }));
    }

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
        var finder = new DynamicGetComponent { target = hook.Tree().First(thing => thing.name == from).transform, getComponentIn = where, serializableType = typeof(Body) };
        Assert.That(finder.GetObject(), Is.SameAs(body));
    }
}
