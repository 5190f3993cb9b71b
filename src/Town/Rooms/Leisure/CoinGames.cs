using System.Collections;
using static Game.ActionBasicProperty;

namespace Town;

/// <summary>The arcade's games that run as long as a coin lasts.</summary>
public static class CoinGames
{
    /// <summary>Swallows coins. What stands behind it may stay dark until one is in.</summary>
    internal static Socket CoinSlot(this SceneObject it, (float x, float y) at, float scale = 0.72f)
    {
        it.Picture(Art.Travel.CoinSlot, at, scale).Says(Sfx.Clink);
        return it.Slot("Coin slot", at, [Tags.CoinSlot], size: (1.1f, 1.1f)).Welcomes(Sfx.CoinIn);
    }

    // ---- basketball ----

    /// <summary>Balls lie in its tray. Those that fall through the <see cref="Net"/> before it count, for as long as the coin lasts.</summary>
    public static BasketBallArcadeGame BasketMachine(SceneObject it)
    {
        const float Display = 4.69f,
            Tray = 0.8f;

        it.Standing(Art.Arcade.BasketMachine, shadow: 3.8f).Says(Sfx.Net);
        var screen = it.Picture(Art.Arcade.BasketScreenOff);
        it.Picture(Art.Kids.Hoop, (0, 2.66f), 0.96f).Says(Sfx.Hoop);
        var game = new BasketBallArcadeGame
        {
            playTime = 30,
            timerText = it.Child("Timer").Shows((-0.64f, Display), 0.46f, Palette.Lime),
            scoreText = it.Child("Score").Shows((0.64f, Display), 0.46f, Palette.SunLight),
            onOffScreen = screen.BecomesUnsaved(Art.Arcade.BasketScreenOn),
            gameOverSound = it.Plays(Sfx.Cheer),
            gameOverParticle = it.Emits(Effects.Confetti, (0, 3)),
        };
        var tray = it.Surface((0, Tray), width: 2.6f, name: "Tray").NotForPeople();
        tray.sceneObject.Add(new ColliderSetBallVelocityZero());
        tray.sceneObject.Add(new RollsAside { reach = 1.1f });
        foreach (float x in (ReadOnlySpan<float>)[-1.05f, -0.5f, 0.95f])
            tray.Holds(Toys.Basketball, x);
        it.Picture(Art.Arcade.BasketMachineFront).Says(Sfx.Knock);
        game.coinSocket = it.CoinSlot((1.12f, 0.45f)).Swallows();
        return it.Add(game);
    }

    /// <summary>Hangs before the machine, so that balls are seen in it. Whatever comes through it is counted.</summary>
    public static BasketballCollision2 Net(SceneObject it)
    {
        const float Scale = 0.96f,
            Side = 0.42f,
            Behind = 15000;

        it.StandsAmongToys();
        var net = it.Picture(Art.Kids.HoopFront, scale: Scale);

        var inside = it.Child("Inside", (0, -0.1f));
        inside.Layer = Layers.Floor;
        inside.Add(new BoxCollider { isTrigger = true, size = new(0.7f, 0.5f) });
        inside.Add(new BallDetector { ballSortingOrder = (int)Behind });
        foreach (float x in (ReadOnlySpan<float>)[-Side, Side])
        {
            var side = it.Child(x < 0 ? "Left side" : "Right side", (x, -0.3f));
            side.Layer = Layers.ObjectWithSelf;
            side.Add(new BoxCollider { size = new(0.08f, 0.9f) });
            side.Add(new BasketballCollision { actionAudioControl = it.Plays(Sfx.Net) });
        }

        var below = it.Child("Below", (0, -0.75f));
        below.Add(new BoxCollider { isTrigger = true, size = new(0.8f, 0.1f) });
        below.Add(new BasketballCollision { actionAudioControl = it.Plays(Sfx.Hoop), detectTriggerCollision = true });
        return below.Add(new BasketballCollision2 { cooldownForBall = 1 });
    }

    // ---- moles ----

    /// <summary>Whack-a-mole: moles in helmets pop up and are tapped, for as long as the coin lasts.</summary>
    public static WhackAMole MoleMachine(SceneObject it)
    {
        const float Display = 3.74f,
            Step = 1.1f,
            Deep = 0.42f; // their helmets can be seen

        it.Standing(Art.Arcade.MoleMachine, shadow: 3.6f).Says(Sfx.Knock);
        var screen = it.Picture(Art.Arcade.MoleScreenOff);
        var game = new WhackAMole
        {
            playTime = 30,
            timerText = it.Child("Timer").Shows((-0.6f, Display), 0.46f, Palette.Lime),
            scoreText = it.Child("Score").Shows((0.6f, Display), 0.46f, Palette.SunLight),
            onOffScreen = screen.BecomesUnsaved(Art.Arcade.MoleScreenOn),
            endGameSound = it.Plays(Sfx.Cheer),
            endGameParticleTop = it.Emits(Effects.DustCloud, (0, 2.2f)),
        };
        ActionTransform[] upper = Row("Upper mole", Step + Deep);
        it.Picture(Art.Arcade.MoleStep, (0, Step)).Says(Sfx.Rustle);
        ActionTransform[] lower = Row("Lower mole", Deep);
        it.Picture(Art.Arcade.MoleStep).Says(Sfx.Rustle);
        game.endGameParticleBot = it.Emits(Effects.DustCloud, (0, 1.1f));
        game.moleActionTransforms = [.. upper, .. lower];
        game.coinSocket = it.CoinSlot((1.3f, 0.42f)).Swallows();
        return it.Add(game);

        ActionTransform[] Row(string name, float y) => [.. new[] { -0.92f, 0, 0.92f }.Select((x, i) => Mole($"{name} {i + 1}", (x, y)))];

        ActionTransform Mole(string name, (float x, float y) hole)
        {
            const float Up = 0.58f,
                Stays = 0.9f;

            var mole = it.Child(name, hole);
            var hit = mole.Picture(Art.Arcade.Mole).GrimacesAs(mole.Picture(Art.Arcade.MoleHit), seconds: 0.5f);
            var pops = mole.Add(
                new ActionTransform
                {
                    target = mole.transform,
                    property = new(0.16f, 0, Stays) { inEase = EaseType.BackOut },
                    m_transform = new(),
                }
            );
            pops.StaysMoved((0, Up)).m_transform.ExecuteEnded.Calls(pops.Revert);
            var helmet = mole.Child("Helmet", (0, 0.45f));
            helmet.TrafficTrigger((0.8f, 0.9f));
            helmet.Add(new UnderMallets { mole = mole.Tappable().TapsAtOnce(Sfx.Mole).WhenTapped(hit) });
            return pops;
        }
    }
}

/// <summary>Balls come down from the net one on the other: each rolls on to a free place, so that all can be seen.</summary>
public sealed class RollsAside : Component
{
    const float Settles = 0.1f,
        Apart = 0.5f,
        Speed = 2;

    /// <summary>To both sides.</summary>
    public float reach;

    PlacementCollider tray;

    protected override void Created() => tray = Get<PlacementCollider>();

    protected override void ContactBegan(Contact contact)
    {
        if (BallDetector.IsBall(contact.Other) && contact.Other.Get<Draggable>() is { } ball)
            StartRoutine(Roll(ball));
    }

    IEnumerator Roll(Draggable ball)
    {
        yield return Wait.Seconds(Settles);
        if (ball == null || !tray.IsHoldingMe(ball.sceneObject))
            yield break;
        float way = WayToFreePlace(ball);
        while (way != 0 && ball != null && tray.IsHoldingMe(ball.sceneObject))
        {
            float step = Math.Clamp(way, -Speed * Time.Step, Speed * Time.Step);
            ball.transform.Place += new Vector2(step, 0);
            way -= step;
            yield return Next.Tick;
        }
    }

    /// <summary>0 when it lies well, or when there is none.</summary>
    float WayToFreePlace(Draggable ball)
    {
        float x = ball.transform.Place.X;
        foreach (float way in (ReadOnlySpan<float>)[0, Apart, -Apart, 2 * Apart, -2 * Apart, 3 * Apart, -3 * Apart])
            if (MathF.Abs(x + way - transform.Place.X) <= reach && IsFree(ball, x + way))
                return way;
        return 0;
    }

    bool IsFree(Draggable ball, float x)
    {
        foreach (var other in sceneObject.AllBelow<Draggable>())
            if (other != ball && MathF.Abs(other.transform.Place.X - x) < Apart * 0.8f)
                return false;
        return true;
    }
}

/// <summary>A mallet taps the mole: when it comes down on it, and when the mole comes up below it.</summary>
public sealed class UnderMallets : Component
{
    const float Up = 0.3f;

    [Needed]
    public Clickable mole;
    float hole;
    bool isUp;

    protected override void Started() => hole = mole.transform.localPosition.Y;

    protected override void TriggerEntered(Collider mallet)
    {
        isUp = false;
        TriggerStays(mallet);
    }

    protected override void TriggerStays(Collider mallet)
    {
        bool wasUp = isUp;
        isUp = mole.transform.localPosition.Y > hole + Up;
        if (!isUp || wasUp)
            return;
        mole.PointerDown(transform.Place, -1, -1);
        mole.SimulateTap();
    }
}
