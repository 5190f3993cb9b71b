using Town;

namespace Tests;

public class PeopleTests
{
    static IEnumerable<Func<SceneObject, Person>> Everybody =>
        from method in typeof(People).GetMethods()
        where method.ReturnType == typeof(Person)
        select method.CreateDelegate<Func<SceneObject, Person>>();

    static void Home(RoomPlan room) => room.Put(People.Mia, (5, 0.4f));

    static void Party(RoomPlan room) => room.Put(MiaWithPresent, (5, 0.4f));

    static Person MiaWithPresent(SceneObject it)
    {
        var mia = People.Mia(it);
        mia.figure.leftArm.grip.Holds(Props.Present);
        return mia;
    }

    /// <summary>Everything that is to be seen of somebody: which drawing, where, and in which colour.</summary>
    static string Look(Figure figure)
    {
        var all =
            from drawing in figure.sceneObject.AllBelow<SpriteRenderer>(inactive: true)
            where drawing.enabled && drawing.sprite is not null && drawing.sceneObject.ActiveSelf
            select $"{drawing.sprite.source} {drawing.order} {drawing.color} {drawing.Bounds.Middle:0.000}";
        return string.Join("\n", all.Order(StringComparer.Ordinal));
    }

    [TestCaseSource(nameof(Everybody))]
    public void Looks_the_same_after_sitting_lying_and_changing_clothes(Func<SceneObject, Person> who)
    {
        var figure = new SceneObject().Put(who).figure;
        var (before, state, clothes) = (Look(figure), figure.state, figure.wardrobe.ConvertAll(worn => worn.garment));

        foreach (var other in new[] { CharacterState.Sitting, CharacterState.Sleeping, CharacterState.Standing })
            figure.state = other;
        figure.Wear(Clothes.Raincoat(Palette.Sun));
        figure.Wear(Hats.Rain(Palette.Sun));
        Assert.That(Look(figure), Is.Not.EqualTo(before));
        figure.Undress();
        clothes.ForEach(figure.Wear);
        figure.state = state;

        Assert.That(Look(figure), Is.EqualTo(before));
    }

    [Test]
    public void A_jacket_hides_the_sleeves_below_it_and_a_hat_what_would_stick_out()
    {
        var kofi = new SceneObject().Put(People.Kofi).figure;
        var amina = new SceneObject().Put(People.Amina).figure;
        Assert.That(Look(kofi), Does.Not.Contain(Art.Character.ShirtUpper.source).And.Not.Contain("underwear"));
        kofi.TakeOff(kofi.wardrobe.Find(worn => worn.garment.isJacket).garment);
        Assert.That(Look(kofi), Does.Contain(Art.Character.ShirtUpper.source));

        Assert.That(Look(amina), Does.Contain(Art.Character.HairBunBack.source));
        amina.Wear(Hats.Chef(Palette.CreamLight));
        Assert.That(Look(amina), Does.Not.Contain(Art.Character.HairBunBack.source));
    }

    [Test]
    public void Laughs_at_the_first_tap_photographs_at_the_second_and_calms_down_even_when_picked_up()
    {
        using var room = TestRoom.Open(Home);
        var mia = Play.Things.Find("Mia").Get<Person>();
        room.Run(1);
        var camera = mia.habit.props[0];
        var (face, arm) = (mia.figure.face, mia.figure.leftArm);

        room.Finger.Tap(mia.sceneObject);
        Assert.That(face.emotion, Is.EqualTo(CharacterEmotionType.Laugh));
        room.Run(3);
        room.Finger.Tap(mia.sceneObject);
        room.Run(0.2f);
        Assert.That((face.emotion, camera.enabled), Is.EqualTo((CharacterEmotionType.Smile, true)));

        room.Finger.Drag(mia.sceneObject, new Vector2(8, 3));
        room.Run(2);
        Assert.That((face.emotion, camera.enabled, arm.pose), Is.EqualTo((CharacterEmotionType.Smile, false, ArmPose.Rest)));
    }

    [Test]
    public void Keeps_in_hand_what_was_given_and_moves_it_along()
    {
        using var room = TestRoom.Open(Party);
        float before = Play.Things.Find("Present").transform.Place.X;
        room.Finger.Drag(Play.Things.Find("MiaWithPresent"), new Vector2(8, 0.6f));
        room.Run(1);
        room.LeaveAndReturn();

        var present = Play.Things.Find("Present");
        Assert.That(present.transform.Place.X - before, Is.EqualTo(3).Within(0.5f));
        Assert.That(present.Above<Person>(), Is.Not.Null);
    }

    static void Parlour(RoomPlan room)
    {
        room.Put(Furniture.Sofa, (5, 1.26f));
        room.Put(People.Mia, (9, 0.4f));
        room.Put(People.Isla, (2, 0.4f));
    }

    [Test]
    public void Sits_on_a_sofa_until_somebody_else_wants_the_seat()
    {
        using var room = TestRoom.Open(Parlour);
        static Person Who(string name) => Play.Things.Find(name).Get<Person>();
        room.Finger.Drag(Who("Mia").sceneObject, new Vector2(5, 3.4f));
        room.Run(1);
        Assert.That(Who("Mia").state, Is.EqualTo(CharacterState.Sitting));
        room.LeaveAndReturn();
        Assert.That(Who("Mia").state, Is.EqualTo(CharacterState.Sitting));
        room.Finger.Drag(Who("Isla").sceneObject, new Vector2(5, 3.4f));
        room.Run(1);
        Assert.That((Who("Isla").state, Who("Mia").state), Is.EqualTo((CharacterState.Sitting, CharacterState.Standing)));
    }
}
