/*
 * Asks conditions about a slot with a toy in it and about a person, and checks the answers. A
 * condition comes as a text that RawConditions.Check reads, as a block put together from If, which
 * turns into such texts, or as a ConditionModule with fields to set. Hook builds the slot and toy
 * anew for each call, and Of picks one part of them by name. No test here runs a tick, so the
 * answers come from how things are built.
 */
namespace Tests;

public class ConditionTests
{
    /// <summary>A slot with a toy in it: slot "Hook" (tags KITCHEN_HANGS and SHELF) &gt; "Ladle" (0.25 heavy) &gt; "Look" (red).</summary>
    static SceneObject Hook()
    {
        var hook = new SceneObject("Hook");
        hook.Add(new Socket { tags = [SocketTagValues.KITCHEN_HANGS, SocketTagValues.SHELF] });
        var ladle = hook.Child("Ladle");
        ladle.Add(new Body { mass = 0.25f });
        // Switched off, so that questions about enabled have a no to find.
        ladle.Add(new Draggable { enabled = false });
        ladle.Add(new DataHolderInt { values = [3, 5] });
        ladle.Add(new DataHolderKeyTag { values = [new() { name = "Spoon" }, null] });
        // 0.251 is not quite 0.25, yet has to pass as equal to it when colours are compared.
        ladle.Child("Look").Add(new SpriteRenderer { sprite = Town.Art.Kitchen.Ladle, color = new(1, 0.5f, 0.251f) });
        return hook;
    }

    /// <summary>
    /// Takes the first match in the tree, the hook itself included, and throws if no part has the
    /// name.
    /// </summary>
    static SceneObject Of(string name) => Hook().Tree().First(thing => thing.name == name);

    /// <summary>
    /// A text reads: who, property, operator, value, then for some properties a place in a list or
    /// a Type+member. An unknown property or operator answers no, an empty text yes. Denying is not
    /// the reverse of asserting: a thing without weight fails != too. Of several tags one is
    /// enough, so the hook satisfies both is Shelf and is_not Shelf. Colours differ only if no part
    /// is shared, so (1, 0.5, 0.251, 1) fails != 1,0,0,0 by its red.
    /// </summary>
    [TestCase("Ladle", "target name is Ladle", true)]
    [TestCase("Ladle", "TARGET Name IS Ladle", true, TestName = "Only values count capitals")]
    [TestCase("Ladle", "target name is ladle", false)]
    [TestCase("Ladle", "target name has DL", true)]
    [TestCase("Ladle", "target name contains spoon", false)]
    [TestCase("Ladle", "target name has_not spoon", true)]
    [TestCase("Ladle", "source name is Ladle", false, TestName = "There is no source")]
    [TestCase("Ladle", "it name is Ladle", true, TestName = "Whatever is not the source is the target")]
    [TestCase("Ladle", "target name equals Ladle", false, TestName = "Unknown operator")]
    [TestCase("Ladle", "target taste is sweet", false, TestName = "Unknown property")]
    [TestCase("Ladle", "target is_socket is true", false)]
    [TestCase("Ladle", "target in_socket is true", true)]
    [TestCase("Hook", "target in_socket is true", true, TestName = "A socket is in itself")]
    [TestCase("Hook", "target has_socket is true", true)]
    [TestCase("Ladle", "target is_fooditem is_not true", true, TestName = "What nothing has yet")]
    [TestCase("Ladle", "target food_burned is_not true", false, TestName = "What isn't food is neither burned nor unburned")]
    [TestCase("Ladle", "target food_full is_not true", false, TestName = "What isn't food isn't bitten either")]
    [TestCase("Ladle", "target is_first_component_found_enabled is true", false)]
    [TestCase("Ladle", "target physics_weight < 0.3", true)]
    [TestCase("Ladle", "target physics_weight == 0.25", true)]
    [TestCase("Hook", "target physics_weight != 0.25", false, TestName = "What has no weight has no other either")]
    [TestCase("Hook", "target socket_count == 0", true)]
    [TestCase("Ladle", "target socket_count == 0", false)]
    [TestCase("Hook", "target socket_tag is Shelf", true)]
    [TestCase("Hook", "target socket_tag is_not Shelf", true, TestName = "Another of its tags is no shelf")]
    [TestCase("Look", "target renderer_color == 1,0.5,0.25,1", true)]
    [TestCase("Look", "target renderer_color == 1,0.5,0.25", false, TestName = "Parts that are left out are 0")]
    [TestCase("Look", "target renderer_color != 1,0,0,0", false, TestName = "Colours that share one part are not other ones")]
    [TestCase("Ladle", "target dataholder_int == 3", true)]
    [TestCase("Ladle", "target dataholder_int > 4 1", true)]
    [TestCase("Ladle", "target dataholder_int == 0 2", true, TestName = "Where nothing is held there is 0")]
    [TestCase("Ladle", "target dataholder_float == 0", false, TestName = "It holds no such numbers")]
    [TestCase("Ladle", "target dataholder_keytag is Spoon", true)]
    [TestCase("Ladle", "target dataholder_keytag has Spoon 1", false)]
    [TestCase("Ladle", "target _bool is true Draggable+ignoreGravity", false)]
    [TestCase("Ladle", "target _bool is_not true draggable+enabled", true)]
    [TestCase("Ladle", "target _float > 1 Body+gravityScale", false)]
    [TestCase("Ladle", "target _enum == 0 Body+type", true)]
    [TestCase("Hook", "target _array_length == 2 Socket+tags", true)]
    [TestCase("Ladle", "target _bool is true", false, TestName = "Which member?")]
    [TestCase("Ladle", "", true)]
    public void Answers(string who, string condition, bool expected) =>
        Assert.That(RawConditions.Check(null, Of(who), condition), Is.EqualTo(expected));

    /// <summary>
    /// The text stops short, heavy is no number, Spoon+isClean can't be found and the name of a
    /// Draggable is no bool. These throw, unlike the unknown words in Answers, which quietly say
    /// no. Check sits in a lambda so that the assertion runs it and can catch the exception.
    /// </summary>
    [TestCase("target name is")]
    [TestCase("target physics_weight > heavy")]
    [TestCase("target _bool is true Spoon+isClean")]
    [TestCase("target _bool is true Draggable+name")]
    public void A_text_that_makes_no_sense_is_no_answer(string condition) =>
        Assert.That(() => RawConditions.Check(null, Of("Ladle"), condition), Throws.Exception);

    /// <summary>
    /// Each pair is a block and the text expected of it. Enums turn into their numbers, so Baby
    /// reads 3 and Dynamic 0, and a colour given without alpha gets 1. At gives the place that ends
    /// the text, and Source moves both conditions inside it from target to source. A module can
    /// only join its conditions by and, so an or within is multiplied out: Food &amp; (Cooked |
    /// Plated) becomes two modules with Food in both.
    /// </summary>
    static readonly object[] words =
    [
        new object[] { (RawConditions.Block)If.InSocket, "target in_socket is true" },
        new object[] { !If.Food, "target is_fooditem is_not true" },
        new object[] { If.Weight > 0.5f, "target physics_weight > 0.5" },
        new object[] { If.Age.Is(CharacterAge.Baby), "target char_age is 3" },
        new object[] { If.SpriteColor.Is(new(1, 0.5f, 0)), "target renderer_color == 1,0.5,0,1" },
        new object[] { If.HeldInt.At(2) > 3, "target dataholder_int > 3 2" },
        new object[] { If.Own((Body it) => it.type).IsNot(BodyType.Dynamic), "target _enum != 0 Body+type" },
        new object[] { !If.Own((Draggable it) => it.ignoreGravity), "target _bool is_not true Draggable+ignoreGravity" },
        new object[] { If.Own((Socket it) => it.tags) > 1, "target _array_length > 1 Socket+tags" },
        new object[]
        {
            If.Food & !If.Burned | If.Source(If.Name.Has("cup") & If.Draggable),
            "target is_fooditem is true & target food_burned is_not true | source name has cup & source is_draggable is true",
        },
        new object[] { If.HeldInt.At(2) > 3 | !If.HeldBool.At(1), "target dataholder_int > 3 2 | target dataholder_bool is_not true 1" },
        new object[]
        {
            If.Food & (If.Cooked | If.Plated),
            "target is_fooditem is true & target food_cooked is true | target is_fooditem is true & target food_plated is true",
        },
    ];

    /// <summary>
    /// The signs between the texts are put in here for reading; the block itself keeps a list of
    /// modules, each with its list of conditions.
    /// </summary>
    [TestCaseSource(nameof(words))]
    public void Authors_words_become_texts(RawConditions.Block conditions, string text) =>
        Assert.That(string.Join(" | ", conditions.modules.Select(module => string.Join(" & ", module.conditions))), Is.EqualTo(text));

    [Test]
    public void One_module_is_enough_and_tells_by_what_it_holds()
    {
        var ladle = Of("Ladle");
        // The ladle is no socket, so the first module fails. The second holds, and its InSocket
        // leaves the hook as the result; the third would hold too but comes too late to decide.
        Assert.That((If.Socket | If.Draggable & If.InSocket | If.Draggable).Check(null, ladle, out var result));
        Assert.That(result.name, Is.EqualTo("Hook"));
        Assert.That((If.Draggable & If.Socket).Check(null, ladle), Is.False);
        // A block without modules holds, even with nobody to ask about.
        Assert.That(new RawConditions.Block().Check(null, null));
    }

    [Test]
    public void People_are_known_by_age_gender_and_what_they_do()
    {
        var leo = Template.Of(Town.People.Leo).root;
        var nose = leo.Tree().Last();
        Assert.That(
            (If.Character & If.Standing & If.Age.Is(CharacterAge.Child) & If.Gender.IsNot(CharacterGender.Female)).Check(null, nose),
            "each part of him is Leo"
        );
        Assert.That((If.Sitting | If.Age.Is(CharacterAge.Adult)).Check(null, leo), Is.False);

        // Each check flag switches on one question. Age passes if it is one of the list, and
        // rightHandFUll starts as false, which asks for an empty hand; setting it below turns the
        // same question round.
        var who = new ConditionModule
        {
            character = new()
            {
                checkAge = true,
                age = [CharacterAge.Baby, CharacterAge.Child],
                checkRightHand = true,
            },
        };
        Assert.That(who.Check(leo.transform), "a child with an empty hand");
        who.character.rightHandFUll = true;
        Assert.That(who.Check(leo.transform), Is.False);
        Assert.That(
            new ConditionModule { checkTags = true, socketTags = [SocketTagValues.SHELF] }.Check(leo.transform),
            Is.False,
            "he is no shelf"
        );
    }
}
