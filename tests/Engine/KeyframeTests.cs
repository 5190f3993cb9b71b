/*
 * Checks the Animator by building states on a template and playing them on copies. Begin makes a
 * puppet with an arm and a Bell, each test adds its states to the template, and only then does
 * Wake copy it, since the copies are what plays. Player.Run moves time on, after which the tests
 * read the state name, the arm or what the copy's Bell heard.
 */
namespace Tests;

public class KeyframeTests
{
    readonly Play.Player player = new();

    public sealed class Bell : Component
    {
        /// <summary>
        /// Left out of copying, so every copy starts with an empty list of its own.
        /// </summary>
        [NotStored]
        public List<string> heard = [];

        public void Ring(string how) => heard.Add(how);

        /// <summary>
        /// Called as a clip event, this changes the state while the events of the old one are still
        /// being told.
        /// </summary>
        public void Restart() => Get<Animator>().Play("Rest");

        /// <summary>
        /// Not public on purpose: the last test expects an event that calls it to be reported as a
        /// mistake.
        /// </summary>
        internal void Secret() { }
    }

    static readonly Sprite Awake = Sprite.Of("test/awake", new(0, 0, 1, 1)),
        Asleep = Sprite.Of("test/asleep", new(0, 0, 1, 1));

    Animator template;
    SpriteRenderer arm;
    Bell bell;

    [SetUp]
    public void Begin()
    {
        World.Begin();
        var root = new SceneObject("Puppet");
        arm = root.Child("Arm", (1, 0)).Add(new SpriteRenderer { sprite = Awake });
        bell = root.Add(new Bell());
        template = root.Animator();
        template.State("Rest").OnTrigger("Rest");
    }

    (Animator Animator, SpriteRenderer Arm, List<string> Heard) Wake()
    {
        var copy = template.sceneObject.Copy();
        return (copy.Get<Animator>(), copy.Below<SpriteRenderer>(), copy.Get<Bell>().heard);
    }

    [Test]
    public void A_copy_moves_its_own_parts_and_they_rest_when_the_clip_is_over()
    {
        template
            .State("Wave", 1)
            .OnTrigger("Wave")
            .With(Interpolation.Linear)
            .Moves(arm, (0, 0, 0), (1, 0, 2))
            .Shows(arm, (0, Awake), (0.4f, Asleep))
            .Then("Rest");
        var (waving, still) = (Wake(), Wake());

        waving.Animator.SetTrigger("Wave");
        player.Run(0.5f);
        // Keys are time, x, y: halfway from y = 0 to y = 2 is 1. The sprite changed at 0.4, so it
        // is Asleep by now.
        Assert.That(waving.Arm.transform.localPosition.Y, Is.EqualTo(1).Within(0.01));
        Assert.That((waving.Arm.sprite, still.Arm.sprite, still.Arm.transform.localPosition.Y), Is.EqualTo((Asleep, Awake, 0f)));

        player.Run(0.6f);
        Assert.That((waving.Animator.StateName, waving.Arm.sprite), Is.EqualTo(("Rest", Awake)));
        // Rest has no keys of its own, so the arm returns to the place and sprite it was built
        // with.
        Assert.That(waving.Arm.transform.localPosition, Is.EqualTo(new Vector3(1, 0, 0)));
    }

    [TestCase("Rest Up", "Up")]
    [TestCase("Up Rest", "Rest")]
    [TestCase("Up Rest Up", "Up")]
    [TestCase("Down", "Rest", TestName = "A trigger that leads nowhere from here does nothing yet")]
    [TestCase("Down Up", "Down", TestName = "A trigger waits for the state that it leaves")]
    public void Triggers_of_one_tick_are_followed_in_order(string triggers, string state)
    {
        template.State("Up").OnTrigger("Up");
        // Down can only be reached from Up. In "Down Up" the first trigger finds no way out of
        // Rest and waits; Up is then followed, and the waiting Down after it.
        template.State("Down").OnTrigger("Down", from: "Up");
        var animator = Wake().Animator;
        foreach (var trigger in triggers.Split(' '))
            animator.SetTrigger(trigger);
        player.Run(0.1f);
        Assert.That(animator.StateName, Is.EqualTo(state));
    }

    [Test]
    public void A_bool_blends_from_the_pose_that_was_reached()
    {
        template.State("Up", blendSeconds: 1).When("IsUp", true).Turns(arm, (0, 90));
        template.State("Down", blendSeconds: 1).When("IsUp", false, from: "Up");
        var (animator, turned, _) = Wake();
        animator.SetBool("IsUp", true);
        player.Run(0.5f);
        animator.SetBool("IsUp", false);
        player.Run(0.5f);
        // Half of the first blend reaches 45 degrees. The second starts from there, not from 90,
        // and half of its way to 0 leaves 22.5.
        Assert.That(turned.transform.localRotation, Is.EqualTo(22.5f).Within(0.5));
    }

    [Test]
    public void Events_come_once_in_every_round_and_not_from_before_a_jump()
    {
        // Added out of order, yet told by time. At the wrap, "end" at 1 comes before the "start"
        // of the next round.
        template.State("Ring", 1, loops: true).Calls(1, bell.Ring, "end").Calls(0, bell.Ring, "start").Calls(0.5f, bell.Ring, "middle");
        var (animator, _, heard) = Wake();
        animator.Play("Ring");
        player.Run(1.6f);
        // The jump skips "start" and "middle"; 0.75 + 0.3 passes only the end and the next start.
        animator.Play("Ring", 0.75f);
        player.Run(0.3f);
        Assert.That(string.Join(' ', heard), Is.EqualTo("start middle end start middle end start"));
    }

    [Test]
    public void An_event_that_changes_the_state_ends_the_old_clip()
    {
        // Both events fall on 0.5. The first leaves the state, so the second must stay silent.
        template.State("Ring", 1).Calls(0.5f, bell.Restart).Calls(0.5f, bell.Ring, "too late");
        var (animator, _, heard) = Wake();
        animator.Play("Ring");
        player.Run(1);
        Assert.That(heard, Is.Empty);
    }

    [Test]
    public void Missing_states_and_operations_are_found_before_it_plays()
    {
        template.State("Ring", 1).Calls(0.5f, bell.Secret).Then("Nowhere");
        Assert.That(((IChecksItself)template).Mistakes(), Has.Exactly(2).Items.And.Some.Contains("Nowhere").And.Some.Contains("Secret"));
    }
}
