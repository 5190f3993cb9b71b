/*
 * Builds the town's animals from drawn parts and poses, on a scene object that the caller hands
 * in. Each method starts a PetRig with a fresh pet component and a body picture, hangs further
 * parts on it, adds poses that name those parts, and returns what the closing Lives call gives
 * back. The places of legs, tail and head count from the body, not from the ground. The dog, cat
 * and rabbit take shared movements from OnFourLegs, while the budgie and the snake spell out their
 * own.
 */
using static Town.PetRig;
using Drawn = Town.Art.Pets;

namespace Town;

/// <summary>The animals that people live with. They are drawn looking to the right.</summary>
public static class Pets
{
    /// <summary>Rusty, the dog.</summary>
    public static DefaultPet Dog(SceneObject it)
    {
        // The rig needs a variable of its own because the poses below name parts such as dog.tail,
        // and C# doesn't let an initializer read the variable it is filling. Tail and Head come
        // first, as the poses use what they make.
        var dog = new PetRig(it, new PetDog(), Drawn.DogBody, 0.42f)
            .BackLegs(Drawn.DogLeg, far: (-0.17f, -0.11f), near: (-0.26f, -0.12f))
            .FrontLegs(Drawn.DogLeg, far: (0.32f, -0.11f), near: (0.22f, -0.12f))
            .Tail(Drawn.DogTail, (-0.36f, 0.08f))
            .Head(Drawn.DogHead, (0.26f, 0.24f), Drawn.DogMouth, Drawn.DogEyelid, (-0.02f, 0.3f), (0.25f, 0.3f))
            .Neck((0, -0.06f), Collars.RedCollar)
            .Hat((0.1f, 0), 0.72f)
            .Snout((0.16f, 0.02f))
            .Dirt((-0.18f, 0.04f), (0.04f, -0.04f))
            .Voice(Sfx.Paws, Sfx.PetSnore, Sfx.Bark, Sfx.Bark.Up(2), Sfx.Pant);
        // Idle is given twice to make a movement between two positions: the tail goes from -12 to
        // 14 while the head tips by 3.
        return dog.Pose(Idle, (dog.tail, -12))
            .Pose(Idle, (dog.tail, 14), (dog.head, 3))
            .OnFourLegs(opensMouth: 0.1f)
            .Curls(Drawn.DogLegSit, Drawn.DogLegLie)
            .Lives(1.1f, 1.05f);
    }

    /// <summary>Pearl, the cat. She sits on whatever you need.</summary>
    public static DefaultPet Cat(SceneObject it)
    {
        // Each near leg stands about 0.1 behind its far twin and 0.01 lower, so that both stay in
        // sight: -0.25 against -0.16 at the back. PhoneAlley draws its cat from the same places by
        // hand, so a part moved here has to be moved there too.
        var cat = new PetRig(it, new PetCat(), Drawn.CatBody, 0.42f)
            .BackLegs(Drawn.CatLeg, far: (-0.16f, -0.11f), near: (-0.25f, -0.12f))
            .FrontLegs(Drawn.CatLeg, far: (0.3f, -0.11f), near: (0.2f, -0.12f))
            .Tail(Drawn.CatTail, (-0.34f, 0.06f))
            .Head(Drawn.CatHead, (0.2f, 0.22f), Drawn.CatMouth, Drawn.CatEyelid, (-0.02f, 0.27f), (0.26f, 0.27f))
            .Neck((0.02f, -0.04f), Collars.VioletCollar)
            .Hat((0.12f, 0), 0.68f)
            .Snout((0.14f, 0.02f))
            .Dirt((-0.16f, 0.02f), (0.04f, -0.05f))
            .Voice(Sfx.Paws.Up(2), Sfx.Purr, Sfx.Meow, Sfx.Meow.Up(3));
        return cat.Pose(Idle, (cat.tail, -16))
            .Pose(Idle, (cat.tail, 10))
            .OnFourLegs(opensMouth: 0.1f)
            .Curls(Drawn.CatLegSit, Drawn.CatLegLie)
            .Lives(1.05f, 1.05f);
    }

    /// <summary>Clover, the rabbit. Mud makes her cross until she has had a bath.</summary>
    public static DefaultPet Rabbit(SceneObject it)
    {
        // The component is made ahead of the rig because it is needed again below, for its
        // renderers and its two changes of face.
        var clover = new PetRabbit
        {
            defaultEyesSprite = Drawn.RabbitEyes,
            angryEyesSprite = Drawn.RabbitEyesAngry,
            defaultMouthSprite = Drawn.RabbitMouth,
            angryMouthSprite = Drawn.RabbitMouthAngry,
            defaultEyebrowSprite = Drawn.RabbitBrows,
            angryEyebrowSprite = Drawn.RabbitBrowsAngry,
        };
        // The mouth drawn here is the default one set above, and so are the eyes and brows added
        // below. The rabbit thus begins with her calm face before either event has been raised.
        var rabbit = new PetRig(it, clover, Drawn.RabbitBody, 0.28f)
            .BackLegs(Drawn.RabbitLegBack, far: (-0.07f, -0.07f), near: (-0.16f, -0.08f))
            .FrontLegs(Drawn.RabbitLeg, far: (0.28f, -0.07f), near: (0.18f, -0.08f))
            .Tail(Drawn.RabbitTail, (-0.34f, -0.02f))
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
            .Neck((0.04f, -0.06f), Collars.GreenCollar)
            .Hat((0.12f, 0), 0.6f)
            .Snout((0.14f, 0.02f))
            .Dirt((-0.16f, 0.08f), (0, 0))
            .Voice(Sfx.Paws.Up(-2), Sfx.PetSnore.Up(5), Sfx.Rabbit);
        // These renderers come out of the finished rig, so they can't be set in the initializer
        // above.
        clover.eyesRenderer = rabbit.Feature("Eyes", Drawn.RabbitEyes);
        clover.eyeborwsRenderer = rabbit.Feature("Brows", Drawn.RabbitBrows);
        clover.GotDirty.Calls(clover.SetToAngryVisualState);
        clover.GotClean.Calls(clover.SetToDefaultVisualState);
        // Sit tips the body by 30 and turns head and legs by -30, which leaves them level: 30 - 30
        // = 0. The tail has no turn of its own and tips along. Sleep likewise lowers the body by
        // 0.02 and lifts the back legs by 0.02, so the hind feet stay on the ground. Change such
        // pairs together.
        return rabbit
            .Pose(Idle, (rabbit.ears, -3))
            .Pose(Idle, (rabbit.ears, 5))
            .OnFourLegs(opensMouth: 0.03f)
            .Pose(
                Sit,
                (rabbit.body, 30, 0, 0.05f),
                (rabbit.head, -30),
                (rabbit.backRight, -30),
                (rabbit.backLeft, -30),
                (rabbit.frontRight, -30, 0, -0.02f),
                (rabbit.frontLeft, -30, 0, -0.02f),
                (rabbit.tail, 0, 0.04f, 0.08f)
            )
            .Pose(
                Sleep,
                (rabbit.body, 0, 0, -0.02f),
                (rabbit.head, -14, 0.06f, -0.14f),
                (rabbit.backRight, 0, 0, 0.02f),
                (rabbit.backLeft, 0, 0, 0.02f),
                (rabbit.frontRight, 0, 0, -0.1f, Drawn.RabbitLegLie),
                (rabbit.frontLeft, 0, 0, -0.1f, Drawn.RabbitLegLie),
                (rabbit.tail, 70, 0, -0.12f)
            )
            .Lives(0.9f, 1.2f);
    }

    /// <summary>Kiwi, the budgie. Imitates the phone until somebody answers.</summary>
    public static DefaultPet Budgie(SceneObject it)
    {
        // A bird has one pair of legs, made as back legs, so the poses below must not name front
        // ones. The dirt is placed on the head.
        var budgie = new PetRig(it, new PetBird(), Drawn.BudgieBody, 0.37f)
            .Tail(Drawn.BudgieTail, (-0.1f, -0.14f))
            .BackLegs(Drawn.BudgieLeg, far: (0.02f, -0.24f), near: (-0.06f, -0.25f), areBehindBody: true)
            .Head(Drawn.BudgieHead, (0, 0.18f), Drawn.BudgieMouth, Drawn.BudgieEyelid, (0, 0.22f), (0.22f, 0.22f))
            .Wing(Drawn.BudgieWing, (-0.04f, 0.04f))
            .Neck((0, 0), Collars.PinkCollar, isBirds: true)
            .Hat((0.08f, 0), 0.5f)
            .Snout((0.16f, 0.04f))
            .Dirt((-0.06f, 0.34f), (0.2f, 0.36f), isOnHead: true)
            .Voice(Sfx.Paws.Up(7), Sfx.PetSnore.Up(9), Sfx.Budgie, Sfx.Phone.Up(12));
        budgie.Feature("Beak", Drawn.BudgieBeak);
        var (body, head, tail, wing, right, left) = (budgie.body, budgie.head, budgie.tail, budgie.wing, budgie.backRight, budgie.backLeft);
        // When she sits or sleeps, the body sinks by 0.09 and the legs rise by 0.09 against it, so
        // the feet stay where they were. The two Run entries beat the wing between -70 and -10
        // while the body bobs between 0.14 and 0.08, with the legs tucked back at -40 in both.
        return budgie
            .Pose(Idle, (head, -5))
            .Pose(Idle, (head, 6), (tail, -6))
            .Pose(Sit, (body, 0, 0, -0.09f), (tail, -28), (left, 0, 0, 0.09f), (right, 0, 0, 0.09f))
            .Pose(Sleep, (body, -6, 0, -0.09f), (tail, -22), (head, -12, 0.04f, -0.06f), (left, 0, 0, 0.09f), (right, 0, 0, 0.09f))
            .Pose(Walk, (body, -6), (left, 30), (right, -25))
            .Pose(Walk, (body, 4, 0, 0.03f), (left, -25), (right, 30))
            .Pose(Run, (body, -20, 0, 0.14f), (wing, -70), (tail, -20), (head, 14), (left, -40), (right, -40))
            .Pose(Run, (body, -20, 0, 0.08f), (wing, -10), (tail, -20), (head, 14), (left, -40), (right, -40))
            .Pose(Jump, (body, 6, 0, 0.4f), (wing, -80), (tail, 10), (budgie.mouth, 0, 0, -0.06f), (left, -20), (right, 20))
            .Pose(Drag, (body, 0, 0, 0.2f), (wing, -50), (left, 20), (right, -20))
            .Lives(0.6f, 0.85f);
    }

    /// <summary>Ribbon, the snake. Wears a scarf: all of her.</summary>
    public static DefaultPet Snake(SceneObject it)
    {
        // There are no legs and no tail to move: the body is one picture, and only the head is a
        // part that can be posed apart from it.
        var snake = new PetRig(it, new PetSnake(), Drawn.SnakeIdle)
            .Head(Drawn.SnakeHead, (0.3f, 0.46f), Drawn.SnakeMouth, Drawn.SnakeEyelid, (-0.02f, 0.22f), (0.21f, 0.22f))
            .Neck((0, -0.02f))
            .Hat((0.08f, 0), 0.5f)
            .Snout((0.12f, 0.02f))
            .Dirt((-0.08f, 0.34f), (0.2f, 0.36f), isOnHead: true)
            .Voice(Sfx.Slither, Sfx.PetSnore.Up(-3), Sfx.Hiss, Sfx.Hiss.Up(3));
        var (body, head) = (snake.body, snake.head);
        // Most poses swap the whole body picture; the three zeros before it leave turn and place
        // alone. The head has to follow the neck of each drawing, so a new body picture needs a
        // new head place: asleep, it moves 0.46 back and 0.1 down. Run uses the two walking
        // pictures again with the head held differently.
        return snake
            .Pose(Idle, (head, -4))
            .Pose(Idle, (head, 5))
            .Pose(Sit, (body, 0, 0, 0, Drawn.SnakeSit), (head, 0, -0.14f, 0.2f))
            .Pose(Sleep, (body, 0, 0, 0, Drawn.SnakeSleep), (head, -6, -0.46f, -0.1f))
            .Pose(Walk, (body, 0, 0, 0, Drawn.SnakeWalk1), (head, -4, 0.1f, 0))
            .Pose(Walk, (body, 0, 0, 0, Drawn.SnakeWalk2), (head, 4))
            .Pose(Run, (body, 0, 0, 0, Drawn.SnakeWalk1), (head, -10, 0.12f, -0.02f))
            .Pose(Run, (body, 0, 0, 0, Drawn.SnakeWalk2), (head, 0, 0.04f, -0.02f))
            .Pose(Jump, (body, 0, 0, 0, Drawn.SnakeJump), (head, 0, -0.14f, 0.26f))
            .Pose(Drag, (body, 0, 0, 0, Drawn.SnakeDrag), (head, -20, -0.04f, -0.14f))
            .Lives(1.1f, 0.85f);
    }
}
