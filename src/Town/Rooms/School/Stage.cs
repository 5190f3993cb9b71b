using static Game.Norbel9StageThemes.theme;

namespace Town;

/// <summary>The school's stage: four shows, a curtain to change them behind, and a game of football in one.</summary>
public static class Stage
{
    /// <summary>How high people stand on it, and how much higher the sets that aren't seen hang.</summary>
    const float Boards = 0.84f,
        Away = 12;

    /// <summary>The painted walls, one for each show.</summary>
    public static GuidComponent Walls(SceneObject it)
    {
        it.HearsFromAfar(Walls);
        Sprite[] walls = [Art.School.SetSchool, Art.School.SetSports, Art.School.SetMusic, Art.School.SetFairy];
        foreach (var (i, wall) in walls.Index())
            it.Child($"Wall {i + 1}", (0, i == 0 ? 0 : Away)).Picture(wall, (0, 1.08f));
        return it.Get<GuidComponent>();
    }

    public static Norbel9StageController Theatre(SceneObject it)
    {
        it.Picture(Art.School.StageFloor);
        var football = it.Add(new Norbel9FootballGame());
        Norbel9StageThemes[] themes =
        [
            Show(it, School, Lesson, Sfx.StageSchool),
            Show(it, Sports, set => Match(set, football), Sfx.StageSports),
            Show(it, Music, Concert, Sfx.StageMusic),
            Show(it, Fairy, Tale, Sfx.StageFairy),
        ];

        var curtain = Curtain(it);
        it.Picture(Art.School.StageArch);
        var rope = Rope(it, curtain);
        Mask(it, curtain);
        var speaker = Speaker(it, out var notes);
        return it.Add(
            new Norbel9StageController
            {
                ropeClickable = rope,
                curtainAnimator = curtain,
                themesStaticGuid = Occasions.Afar(Walls),
                footballGame = football,
                speakerClickable = speaker,
                speakerParticles = [notes],
                themes = themes,
                keyTagToIgnore = Tags.StageProp,
                onStageYPosition = SchoolHall.StageFoot,
                outsideYPosition = SchoolHall.StageFoot + Away,
            }
        );
    }

    // ---- the shows ----

    /// <summary>All that can be put somewhere on a set, and its ground.</summary>
    static Norbel9StageThemes Show(SceneObject it, Norbel9StageThemes.theme name, Action<SceneObject> furnish, AudioClip music)
    {
        var set = it.Child(name.ToString(), (0, name == School ? 0 : Away));
        set.Add(new TransformSaver());
        furnish(set);
        return new()
        {
            themeName = name,
            saveTransform = set.transform,
            sockets = [.. set.AllBelow<Socket>(inactive: true).Where(static socket => socket.sceneObject.Above<Draggable>() == null)],
            colliders = [.. set.AllBelow<PlacementCollider>(inactive: true).Select(static surface => surface.Get<Collider>())],
            acAudioControl = set.Add(
                new ActionAudioControl
                {
                    control = new()
                    {
                        clip = music,
                        loop = true,
                        volume = name == Music ? 0 : 0.5f,
                        lockController = true,
                    },
                    isOn = name == Music, // that one is only heard or not
                }
            ),
        };
    }

    static PlacementCollider LayGround(SceneObject set) => set.Surface((0, Boards), width: 8.6f, name: "Ground");

    static void Lesson(SceneObject set)
    {
        ClassroomThings.StageDesk(set.Child("Left desk", (-2.4f, Boards))).Holds(Food.Apple, 0.5f);
        ClassroomThings.StageDesk(set.Child("Right desk", (2.4f, Boards))).Holds(Props.AlarmClock, -0.5f);
        LayGround(set);
    }

    static void Match(SceneObject set, Norbel9FootballGame game)
    {
        const float Keeper = 3.1f,
            Post = 3.3f,
            Player = 1.55f,
            Ball = 0.7f;

        foreach (float x in (ReadOnlySpan<float>)[-Post, Post])
            set.Picture(Art.School.Goal, (x, Boards), 1.2f, mirror: x > 0).Says(Sfx.Net);
        game.socketGoalieLeft = set.Stand("Left keeper", (-Keeper, Boards), width: 1.2f);
        game.socketGoalieRight = set.Stand("Right keeper", (Keeper, Boards), width: 1.2f);
        game.collisionLeft = Goal(-Keeper);
        game.collisionRight = Goal(Keeper);
        game.socketBallLeft = Spot("Left ball", -Ball);
        game.socketBallRight = Spot("Right ball", Ball);
        game.socketCharacterLeft = set.Stand("Left player", (-Player, Boards));
        game.socketCharacterRight = set.Stand("Right player", (Player, Boards));
        (game.leftPosPass, game.rightPosPass) = (SchoolHall.StageMiddle - Ball, SchoolHall.StageMiddle + Ball);
        game.shootImpulseValue = 6;
        game.passAudioControl = set.Plays(Sfx.Ball);
        game.shootAudioControl = set.Plays(Sfx.Bat);
        LayGround(set).Holds(StageBall, 0, up: BallRadius);

        Socket Spot(string name, float x)
        {
            set.Picture(Art.School.BallSpot, (x, Boards - 0.04f));
            return set.Slot(name, (x, Boards + BallRadius), [Tags.StageBall], size: (0.9f, 0.9f));
        }

        Norbel9GoalieCollision Goal(float x)
        {
            set.Picture(Art.School.GoalFront, (MathF.Sign(x) * Post, Boards), 1.2f, mirror: x > 0).order = 1; // over the keeper
            var goal = set.Child(x < 0 ? "Left goal" : "Right goal", (x, Boards + 0.8f));
            goal.Layer = Layers.ObjectWithSelf;
            goal.Add(new BoxCollider { size = new(0.5f, 1.6f) });
            var collision = goal.Add(new Norbel9GoalieCollision());
            collision.onGoalEnd.Calls(set.Plays(Sfx.Cheer).Execute);
            return collision;
        }
    }

    static void Concert(SceneObject set)
    {
        set.Picture(Art.Room.Piano, (-2.6f, Boards), 0.9f).Says(Sfx.PianoRag);
        set.Surface((-2.6f, Boards + 1.6f), width: 2.4f, name: "Piano");
        set.Picture(Art.School.Podium, (0.1f, Boards)).Says(Sfx.TaDa);
        set.Surface((0.1f, Boards + 0.44f), width: 1.8f, name: "Podium");
        var ground = LayGround(set);
        ground.Holds(StageDrum, 2);
        ground.Holds(StageGuitar, 3.1f);
    }

    static void Tale(SceneObject set)
    {
        set.Picture(Art.School.StorySeat0, (-2.6f, Boards), 0.9f).Says(Sfx.Squish);
        set.Seat("Toadstool", (-2.6f, Boards + 0.52f));
        set.Picture(Art.School.FairyThrone, (0, Boards)).Says(Sfx.Sparkle);
        set.Seat("Throne", (0, Boards + 0.58f));
        var dragon = set.Picture(Icons.Dragon, (2.7f, Boards), 1.2f);
        dragon.Tappable().WhenTapped(dragon.Squashes(0.08f), set.Put(Effects.Smoke, (2.2f, Boards + 1)).Bursts(), set.Plays(Sfx.Sneeze));
        LayGround(set).Holds(CrystalBall, -1.3f);
    }

    // ---- what belongs to a set, and goes and comes with it ----

    const float BallRadius = 0.26f;

    /// <summary>Turns round its middle while it is played with.</summary>
    public static Draggable StageBall(SceneObject it)
    {
        it.Child("Look").Picture(Icons.SoccerBall.Centred(), scale: 0.56f);
        it.Add(new ActionPhysics2D { modules = [new() { type = ActionPhysics2D.Module.Type.AddForce, mode = ForceMode.Impulse }] });
        return Prop(it)
            .Draggable(Drop.Ball, [Tags.StageBall])
            .NotForHands() // or the players would catch it
            .WhenTapped(it.Hops(0.5f), it.Plays(Sfx.Bounce));
    }

    public static Draggable StageDrum(SceneObject it) => Prop(it).Draggable(Icons.Drum, 0.9f, Drop.Metal).Says(Sfx.DrumRoll);

    public static Draggable StageGuitar(SceneObject it) => Prop(it).Draggable(Icons.Guitar, 1.1f, Drop.Wood).Says(Sfx.Strum);

    public static Draggable CrystalBall(SceneObject it) => Prop(it).Draggable(Icons.CrystalBall, 0.6f, Drop.Glass).Says(Sfx.Sparkle);

    static SceneObject Prop(SceneObject it)
    {
        it.IsMarked(Tags.StageProp);
        return it;
    }

    // ---- the curtain ----

    /// <summary>Closes, and opens again by itself.</summary>
    static ActionGameObjectAnimator Curtain(SceneObject it)
    {
        Sprite[] frames = [Art.School.Curtain1, Art.School.Curtain2, Art.School.Curtain3, Art.School.Curtain4];
        var curtain = it.Child("Curtain", (0, 5.56f));
        var looks = frames.Select(
            (frame, i) =>
            {
                var look = curtain.Child($"Curtain {i + 1}");
                look.Picture(frame, (-5.6f, 0));
                look.Picture(frame, (5.6f, 0), mirror: true);
                look.SetActive(i == 0);
                return look;
            }
        );
        var moves = curtain.Add(new ActionGameObjectAnimator { gameObjects = [.. looks], changeInterval = 0.13f });
        var opens = curtain.Add(new EventDelayer());
        opens.After(0.4f, moves.Revert);
        moves.animationExecute.Calls(it.Plays(Sfx.Curtain).Execute);
        moves.animationExecuteEnd.Calls(opens.StartDelay, 0);
        moves.animationRevert.Calls(it.Plays(Sfx.Curtain.Up(2)).Execute);
        moves.animationRevertEnd.Calls(it.Plays(Sfx.Applause).Execute);
        return moves;
    }

    /// <summary>Pulled, it brings the next show. Not while the curtain moves: a set could be cleared before it is seen.</summary>
    static Clickable Rope(SceneObject it, ActionGameObjectAnimator curtain)
    {
        var rope = it.Child("Rope", (6.6f, 6.48f));
        rope.Picture(Art.School.CurtainRope).transform.localScale = new(1, 1.3f, 1);
        var tassel = rope.Picture(Art.School.CurtainTassel, (0, -3.64f));
        var pull = rope.Child("Pull", (0, -4.1f)).Tappable((0.9f, 1.4f)).IsPulled(Sfx.Lever);
        pull.touched.Calls(tassel.Squashes().Execute);
        pull.WhenTapped(rope.StretchesBriefly((0, 0.08f), 0.4f));
        pull.pointerTap.Calls(curtain.Execute);
        curtain.animationExecute.Sets(() => pull.clickableCollider.enabled, false);
        curtain.animationRevertEnd.Sets(() => pull.clickableCollider.enabled, true);
        return pull;
    }

    /// <summary>The lucky sun over the stage sleeps while there is nothing to see.</summary>
    static void Mask(SceneObject it, ActionGameObjectAnimator curtain)
    {
        var mask = it.Child("Mask", (0, 5.86f));
        mask.transform.localScale = new(0.7f, 0.7f, 1);
        mask.Picture(Art.School.StageMask);
        SceneObject awake = mask.Picture(Art.School.StageMaskAwake).sceneObject,
            asleep = mask.Picture(Art.School.StageMaskAsleep).sceneObject;
        asleep.SetActive(false);
        curtain.animationExecuteEnd.Calls(awake.SetActive, false);
        curtain.animationExecuteEnd.Calls(asleep.SetActive, true);
        curtain.animationRevert.Calls(awake.SetActive, true);
        curtain.animationRevert.Calls(asleep.SetActive, false);
        mask.Tappable().WhenTapped(mask.StretchesBriefly((0.1f, 0.25f), 0.9f), it.Plays(Sfx.Yawn));
    }

    static Clickable Speaker(SceneObject it, out ActionParticleSystemControl notes)
    {
        var speaker = it.Child("Speaker", (-5, Boards - 0.04f));
        Sprite[] frames = [Art.School.StageSpeaker1, Art.School.StageSpeaker2, Art.School.StageSpeaker3];
        var looks = frames.Select((frame, i) => speaker.Picture(frame).sceneObject).ToArray();
        foreach (var look in looks[1..])
            look.SetActive(false);
        speaker.Add(
            new ActionGameObjectAnimator
            {
                gameObjects = looks,
                changeInterval = 0.25f,
                endBehaviour = ActionBaseAnimator.AnimCompleteActions.Loop,
            }
        );
        var music = speaker.Put(Effects.Notes, (0, 1.2f));
        (music.loop, music.duration) = (true, 1.2f);
        notes = music.Bursts();
        return speaker.Tappable().TapsAtOnce(Sfx.Switch);
    }
}
