using static Game.ActionBaseAnimator;

namespace Tests;

/// <summary>A flip-book of four pages, A to D, one a second; it stands on A.</summary>
public class AnimatorTests
{
    static readonly Sprite[] pages = [.. "ABCD".Select(letter => Sprite.Of("page:" + letter, default))];

    ActionSpriteAnimator book;
    SpriteRenderer picture;
    readonly List<string> told = [];

    [SetUp]
    public void Begin()
    {
        World.Begin();
        told.Clear();
        var thing = new SceneObject("book");
        picture = thing.Add(new SpriteRenderer());
        book = thing.Add(new ActionSpriteAnimator { sprites = pages });
        Scenes.Active.Add(thing);
        World.Current.Tick();
        book.OnAnimationStart += (_, _, _) => told.Add("start");
        book.OnAnimationEnd += (_, _, _) => told.Add("end");
        book.OnAnimationPause += (_, _, _) => told.Add("pause");
        book.OnAnimationExecute += (_, _, _) => told.Add("forwards");
        book.OnAnimationExecuteEnd += (_, _, _) => told.Add("forwards-done");
        book.OnAnimationRevert += (_, _, _) => told.Add("backwards");
        book.OnAnimationRevertEnd += (_, _, _) => told.Add("backwards-done");
        book.OnAnimationChange += (_, _, _) => told.Add(Page);
    }

    string Page => picture.sprite.source[5..];

    static void Run(float seconds)
    {
        for (int ticks = (int)MathF.Round(seconds / Time.Step); ticks > 0; ticks--)
            World.Current.Tick();
    }

    /// <summary>Does what the letters say: E = execute, R = revert, X = whichever is due, T = toggle, 0 = reset, a dot = a second goes by.</summary>
    void Do(string steps)
    {
        foreach (char step in steps)
            switch (step)
            {
                case 'E':
                    book.Execute();
                    break;
                case 'R':
                    book.Revert();
                    break;
                case 'X':
                    book.ExecuteRevert();
                    break;
                case 'T':
                    book.Toggle();
                    break;
                case '0':
                    book.ResetAnimation();
                    break;
                default:
                    Run(1.01f);
                    break;
            }
    }

    [TestCase(AnimCompleteActions.Stop, "E....", "forwards start B C D forwards-done end")]
    [TestCase(AnimCompleteActions.Stop, "E....X....", "forwards start B C D forwards-done end backwards start D C B A backwards-done end")]
    [TestCase(
        AnimCompleteActions.Stop,
        "E....E",
        "forwards start B C D forwards-done end forwards start",
        TestName = "Past its end nothing is left to show"
    )]
    [TestCase(
        AnimCompleteActions.Stop,
        "E....ER..",
        "forwards start B C D forwards-done end forwards start backwards start D C B",
        TestName = "Past its end it isn't stuck"
    )]
    [TestCase(AnimCompleteActions.Loop, "E.....", "forwards start B C D forwards-done forwards start end A B")]
    [TestCase(AnimCompleteActions.Loop, "R......", "backwards start D C B A backwards-done backwards start end D C")]
    [TestCase(AnimCompleteActions.PingPong, "E......", "forwards start B C D forwards-done backwards start end D C B")]
    [TestCase(AnimCompleteActions.Stop, "E.T..T.", "forwards start B pause start C")]
    [TestCase(
        AnimCompleteActions.Stop,
        "E.E.R.",
        "forwards start B forwards C backwards D backwards-done end",
        TestName = "A pass keeps its way"
    )]
    [TestCase(AnimCompleteActions.Stop, "E..0.", "forwards start B C end A")]
    public void Turns_its_pages(AnimCompleteActions end, string steps, string events)
    {
        book.endBehaviour = end;
        Do(steps);
        Assert.That(string.Join(" ", told), Is.EqualTo(events));
    }

    [TestCase("E.E.E.", "forwards start B forwards-done forwards start C forwards-done forwards start D forwards-done end")]
    [TestCase("R.", "backwards start D backwards-done")]
    public void Shows_only_the_next_page(string steps, string events)
    {
        book.stepByStep = true;
        Do(steps);
        Assert.That(string.Join(" ", told), Is.EqualTo(events));
    }

    [TestCase(AnimCompleteActions.Loop)]
    [TestCase(AnimCompleteActions.PingPong)]
    public void Never_stops_the_game(AnimCompleteActions end)
    {
        book.endBehaviour = end;
        book.changeInterval = 0;
        book.Execute();
        Run(0.5f);
        book.random = true;
        book.currentIndex = 3;
        Run(0.5f);
        book.sprites = [];
        Run(0.5f);
        book.ResetAnimation(updateVisualState: false);
        book.Execute();
        book.sprites = pages;
        Run(0.5f);
        Assert.That(told, Has.Count.LessThan(1000));
    }

    [TestCase(AnimCompleteActions.Loop, "R..", "backwards start A backwards-done backwards start end A backwards-done backwards start end")]
    [TestCase(AnimCompleteActions.Stop, "R..", "backwards start A backwards-done end")]
    public void A_single_page_is_turned_back_to_as_well(AnimCompleteActions end, string steps, string events)
    {
        (book.sprites, book.endBehaviour, book.rewindOnStart) = ([pages[0]], end, true);
        Do(steps);
        Assert.That(string.Join(" ", told), Is.EqualTo(events));
    }

    [Test]
    public void A_thing_that_stands_in_the_list_twice_is_shown_each_time()
    {
        SceneObject open = new("open"),
            shut = new("shut");
        var door = book.sceneObject.Add(new ActionGameObjectAnimator { gameObjects = [shut, open, shut] });
        for (int i = 0; i < 3; i++)
        {
            door.Display(i);
            Assert.That((shut.ActiveSelf, open.ActiveSelf), Is.EqualTo((i != 1, i == 1)));
        }
    }

    [Test]
    public void Begins_anew_after_it_was_put_away()
    {
        Do("E.");
        book.sceneObject.SetActive(false);
        Do("..");
        book.sceneObject.SetActive(true);
        Do("..");
        Assert.That(Page, Is.EqualTo("B"));
        Do("E.");
        Assert.That(Page, Is.EqualTo("C"));
    }

    [TestCase(3, 2, false, "34")]
    [TestCase(3, 2, true, "034")]
    [TestCase(1, -2, false, "01")]
    [TestCase(1, -2, true, "014")]
    [TestCase(2, 0, false, "2")]
    public void Neighbours_are_shown_with_it(int index, int additional, bool loop, string shown)
    {
        var things = Enumerable.Range(0, 5).Select(i => new SceneObject($"{i}")).ToArray();
        var animator = book.sceneObject.Add(
            new ActionGameObjectAnimator
            {
                gameObjects = things,
                additionalObjects = additional,
                additionalLoop = loop,
            }
        );
        animator.Display(index);
        Assert.That(string.Concat(things.Where(thing => thing.ActiveSelf).Select(thing => thing.name)), Is.EqualTo(shown));
    }
}
