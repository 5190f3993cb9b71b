/*
 * Builds five pets, each in a method that takes a scene object and returns the finished Animal. A
 * method first hangs the drawn parts on a body at given positions, then adds poses and tricks to
 * the same animal and ends with Lives. Poses name the parts they move, so those parts have to be
 * attached before they are read. Dog, Cat and Rabbit go through OnFourLegs, and the first two also
 * share Curls; Budgie and Snake spell out their poses one by one. The class keeps no state, as
 * everything ends up in the animal.
 */
using static Game.AnimalPose;
using Drawn = Town.Art.Pets;

namespace Town;

/// <summary>The animals that people live with. They look to the right; every tap shows the next trick.</summary>
public static class Pets
{
    /// <summary>Rusty. He brings back whatever was thrown away.</summary>
    public static Animal Dog(SceneObject it)
    {
        // One leg drawing serves all four legs. The near leg of each pair stands a little behind
        // the far one and 0.01 lower: at the back x is -0.26 against -0.17, in front 0.22 against
        // 0.32.
        var dog = it.Animal(Drawn.DogBody, 0.42f)
            .BackLegs(Drawn.DogLeg, far: (-0.17f, -0.11f), near: (-0.26f, -0.12f))
            .FrontLegs(Drawn.DogLeg, far: (0.32f, -0.11f), near: (0.22f, -0.12f))
            .Tail(Drawn.DogTail, (-0.36f, 0.08f))
            .Neck(Drawn.DogCollar, (0.26f, 0.18f))
            .Head(Drawn.DogHead, (0.26f, 0.24f), Drawn.DogMouth, Drawn.DogEyelid, (-0.02f, 0.3f), (0.25f, 0.3f));
        // Curls supplies the Sit that the second trick shows, and also Sleep, which no trick here
        // uses. In this class a Jump trick passes no number after its sound, while the tricks of
        // other poses do.
        return dog.OnFourLegs(opensMouth: 0.1f)
            .Curls(Drawn.DogLegSit, Drawn.DogLegLie)
            .Trick(Jump, Sfx.Bark)
            .Trick(Sit, Sfx.Pant, 1.6f)
            .Lives(1.1f, 1.05f);
    }

    /// <summary>Pearl. She sits on whatever you need.</summary>
    public static Animal Cat(SceneObject it)
    {
        // The size equals the dog's and the legs stand within 0.02 of his, so the offsets in Curls
        // serve both animals. After moving legs here, look at both poses there.
        var cat = it.Animal(Drawn.CatBody, 0.42f)
            .BackLegs(Drawn.CatLeg, far: (-0.16f, -0.11f), near: (-0.25f, -0.12f))
            .FrontLegs(Drawn.CatLeg, far: (0.3f, -0.11f), near: (0.2f, -0.12f))
            .Tail(Drawn.CatTail, (-0.34f, 0.06f))
            .Neck(Drawn.CatCollar, (0.22f, 0.18f))
            .Head(Drawn.CatHead, (0.2f, 0.22f), Drawn.CatMouth, Drawn.CatEyelid, (-0.02f, 0.27f), (0.26f, 0.27f));
        // Both tricks show poses that come from Curls, so a change there is seen on the cat at
        // every tap.
        return cat.OnFourLegs(opensMouth: 0.1f)
            .Curls(Drawn.CatLegSit, Drawn.CatLegLie)
            .Trick(Sit, Sfx.Meow, 1.4f)
            .Trick(Sleep, Sfx.Purr, 2.8f)
            .Lives(1.05f, 1.05f);
    }

    /// <summary>Clover. A critic of carrots.</summary>
    public static Animal Rabbit(SceneObject it)
    {
        // Back and front legs have drawings of their own, unlike those of the dog and the cat.
        var rabbit = it.Animal(Drawn.RabbitBody, 0.28f)
            .BackLegs(Drawn.RabbitLegBack, far: (-0.07f, -0.07f), near: (-0.16f, -0.08f))
            .FrontLegs(Drawn.RabbitLeg, far: (0.28f, -0.07f), near: (0.18f, -0.08f))
            .Tail(Drawn.RabbitTail, (-0.34f, -0.02f))
            .Neck(Drawn.RabbitCollar, (0.18f, 0.18f))
            .Head(
                Drawn.RabbitHead,
                (0.14f, 0.24f),
                Drawn.RabbitMouth,
                Drawn.RabbitEyelid,
                (-0.01f, 0.26f),
                (0.25f, 0.26f),
                opensInFront: true
            )
            .Ears(Drawn.RabbitEars, (0.1f, 0.44f))
            .Feature("Eyes", Drawn.RabbitEyes)
            .Feature("Brows", Drawn.RabbitBrows);
        // Names are matched by position, not by name, so both lists must keep the same order.
        var (backRight, backLeft, frontRight, frontLeft) = (
            rabbit.backRightLeg,
            rabbit.backLeftLeg,
            rabbit.frontRightLeg,
            rabbit.frontLeftLeg
        );
        // Sit and Sleep are written out instead of using Curls: sitting raises the body by 0.05
        // where Curls lowers it by 0.09, and the back legs keep their drawing in both poses. Only
        // the front legs change theirs, and only for Sleep.
        return rabbit
            .OnFourLegs(opensMouth: 0.03f)
            .Pose(
                Sit,
                (rabbit.body, 30, 0, 0.05f),
                (rabbit.head, -30),
                (rabbit.neck, -18),
                (backRight, -30),
                (backLeft, -30),
                (frontRight, -30, 0, -0.02f),
                (frontLeft, -30, 0, -0.02f),
                (rabbit.tail, 0, 0.04f, 0.08f)
            )
            .Pose(
                Sleep,
                (rabbit.body, 0, 0, -0.02f),
                (rabbit.head, -14, 0.06f, -0.14f),
                (rabbit.neck, -20, 0, -0.06f),
                (backRight, 0, 0, 0.02f),
                (backLeft, 0, 0, 0.02f),
                (frontRight, 0, 0, -0.1f, Drawn.RabbitLegLie),
                (frontLeft, 0, 0, -0.1f, Drawn.RabbitLegLie),
                (rabbit.tail, 70, 0, -0.12f)
            )
            .Trick(Sit, Sfx.Rabbit, 1.2f)
            .Trick(Jump, Sfx.Jump)
            .Lives(0.9f, 1.2f);
    }

    /// <summary>Kiwi. Imitates the phone until somebody answers.</summary>
    public static Animal Budgie(SceneObject it)
    {
        // There is a single pair of legs, attached as back legs, so the front ones must not be
        // used in the poses.
        var budgie = it.Animal(Drawn.BudgieBody, 0.37f)
            .Tail(Drawn.BudgieTail, (-0.1f, -0.14f))
            .BackLegs(Drawn.BudgieLeg, far: (0.02f, -0.24f), near: (-0.06f, -0.25f), order: -1)
            .Neck(Drawn.BudgieCollar, (0, 0.18f))
            .Head(Drawn.BudgieHead, (0, 0.18f), Drawn.BudgieMouth, Drawn.BudgieEyelid, (0, 0.22f), (0.22f, 0.22f))
            .Feature("Beak", Drawn.BudgieBeak)
            .Wing(Drawn.BudgieWing, (-0.04f, 0.04f));
        // Here right and left are the back legs. The mouth is left out, as only Jump moves it.
        var (body, head, tail, wing, right, left) = (
            budgie.body,
            budgie.head,
            budgie.tail,
            budgie.wing,
            budgie.backRightLeg,
            budgie.backLeftLeg
        );
        // In Sit and Sleep the body's -0.09 and each leg's 0.09 add up to zero, so change them
        // together. Walk and Run are each given twice, as two steps: in Walk the legs trade
        // places, left 30 and right -25, then -25 and 30; in Run the wing goes from -70 to -10
        // while the legs stay at -40.
        return budgie
            .Pose(Sit, (body, 0, 0, -0.09f), (tail, -28), (left, 0, 0, 0.09f), (right, 0, 0, 0.09f))
            .Pose(Sleep, (body, -6, 0, -0.09f), (tail, -22), (head, -12, 0.04f, -0.06f), (left, 0, 0, 0.09f), (right, 0, 0, 0.09f))
            .Pose(Walk, (body, -6), (left, 30), (right, -25))
            .Pose(Walk, (body, 4, 0, 0.03f), (left, -25), (right, 30))
            .Pose(Run, (body, -20, 0, 0.14f), (wing, -70), (tail, -20), (head, 14), (left, -40), (right, -40))
            .Pose(Run, (body, -20, 0, 0.08f), (wing, -10), (tail, -20), (head, 14), (left, -40), (right, -40))
            .Pose(Jump, (body, 6, 0, 0.4f), (wing, -80), (tail, 10), (budgie.mouth, 0, 0, -0.06f), (left, -20), (right, 20))
            .Pose(Drag, (body, 0, 0, 0.2f), (wing, -50), (left, 20), (right, -20))
            .Trick(Jump, Sfx.Budgie)
            .Trick(Walk, Sfx.Phone.Up(12), 1.5f)
            .Lives(0.6f, 0.85f);
    }

    /// <summary>Ribbon. Wears a scarf: all of her.</summary>
    public static Animal Snake(SceneObject it)
    {
        // With isOnBody false, the head doesn't belong to the body, so each pose below has to
        // place it as well.
        var snake = it.Animal(Drawn.SnakeIdle)
            .Head(Drawn.SnakeHead, (0.3f, 0.46f), Drawn.SnakeMouth, Drawn.SnakeEyelid, (-0.02f, 0.22f), (0.21f, 0.22f), isOnBody: false);
        var (body, head) = (snake.body, snake.head);
        // Each pose swaps the whole body drawing and leaves the body's numbers at zero; only the
        // head gets numbers, to meet the new outline. A redrawn body therefore needs its head
        // entry checked. Walk and Run share the same two drawings and differ only in the head.
        return snake
            .Pose(Sit, (body, 0, 0, 0, Drawn.SnakeSit), (head, 0, -0.14f, 0.2f))
            .Pose(Sleep, (body, 0, 0, 0, Drawn.SnakeSleep), (head, -6, -0.46f, -0.1f))
            .Pose(Walk, (body, 0, 0, 0, Drawn.SnakeWalk1), (head, -4, 0.1f, 0))
            .Pose(Walk, (body, 0, 0, 0, Drawn.SnakeWalk2), (head, 4))
            .Pose(Run, (body, 0, 0, 0, Drawn.SnakeWalk1), (head, -10, 0.12f, -0.02f))
            .Pose(Run, (body, 0, 0, 0, Drawn.SnakeWalk2), (head, 0, 0.04f, -0.02f))
            .Pose(Jump, (body, 0, 0, 0, Drawn.SnakeJump), (head, 0, -0.14f, 0.26f))
            .Pose(Drag, (body, 0, 0, 0, Drawn.SnakeDrag), (head, -20, -0.04f, -0.14f))
            .Trick(Jump, Sfx.Hiss)
            .Trick(Sit, Sfx.Hiss.Up(3), 1.2f)
            .Lives(1.1f, 0.85f);
    }

    /// <summary>How dogs and cats sit, and lie down to sleep.</summary>
    static Animal Curls(this Animal it, Sprite sittingLeg, Sprite lyingLeg)
    {
        var (backRight, backLeft, frontRight, frontLeft) = (it.backRightLeg, it.backLeftLeg, it.frontRightLeg, it.frontLeftLeg);
        // In Sit the body's 30 is answered by -30 on the head and all legs, so each pair adds up
        // to zero; a new tilt needs the opposite number there too. The back legs use the sitting
        // drawing in both poses, and the front legs change to the lying one only in Sleep.
        return it.Pose(
                Sit,
                (it.body, 30, 0, -0.09f),
                (it.head, -30),
                (it.neck, -18),
                (backRight, -30, 0.08f, 0.07f, sittingLeg),
                (backLeft, -30, 0.08f, 0.07f, sittingLeg),
                (frontRight, -30, 0, -0.02f),
                (frontLeft, -30, 0, -0.02f),
                (it.tail, 40, 0, -0.1f)
            )
            .Pose(
                Sleep,
                (it.body, 0, 0, -0.2f),
                (it.head, -14, 0.06f, -0.18f),
                (it.neck, -20, 0, -0.06f),
                (backRight, 0, 0.02f, 0.1f, sittingLeg),
                (backLeft, 0, 0.02f, 0.1f, sittingLeg),
                (frontRight, 0, 0, -0.01f, lyingLeg),
                (frontLeft, 0, 0, -0.01f, lyingLeg),
                (it.tail, 70, 0, -0.12f)
            );
    }
}
