using Drawn = Town.Art.Arcade;

namespace Town;

/// <summary>What sounds, shines and dances in the disco.</summary>
public static class DiscoThings
{
    static readonly Color[] bandColours = [Palette.Azure, Palette.Green, Palette.Sun, Palette.Pink];

    public static SpriteRenderer NeonNote(SceneObject it) => it.Picture(Drawn.NeonDance).Shines().Says(Sfx.Chime);

    /// <summary>Under the ceiling; the colours of its lamps are the music's.</summary>
    public static DiscoLamp Lamp(SceneObject it) => Spotlight(it, Color.White);

    public static DiscoLamp PinkLamp(SceneObject it) => Spotlight(it, Palette.Pink);

    public static DiscoLamp BlueLamp(SceneObject it) => Spotlight(it, Palette.Azure);

    static DiscoLamp Spotlight(SceneObject it, Color light)
    {
        it.Picture(Drawn.DiscoLamp, scale: 0.9f).Says(Sfx.Switch);
        var lens = it.Picture(Art.Toyshop.PaintLampLens, (0, -0.86f), 0.9f, tint: light).Shines();
        var beam = it.Picture(Art.Toyshop.PaintLampBeam, (0, -0.86f), tint: light).Shines();
        beam.transform.localScale = new(0.62f, 1.3f, 1);
        return it.Add(new DiscoLamp { pictures = [lens, beam] });
    }

    public static ActionSpriteAnimator Ball(SceneObject it)
    {
        var ball = it.Picture(Art.Studio.DiscoBall1).Shines();
        ball.Tappable().WhenTapped(ball.Plays(Sfx.Sparkle), it.Put(Effects.Sparkles).Bursts());
        return ball.Turning(0.25f, Art.Studio.DiscoBall1, Art.Studio.DiscoBall2, Art.Studio.DiscoBall3);
    }

    /// <summary>Pictures in turn while it is executed; the room doesn't keep that.</summary>
    static ActionSpriteAnimator Turning(this SpriteRenderer it, float every, params Sprite[] frames) =>
        it.sceneObject.Add(
            new ActionSpriteAnimator
            {
                target = it.transform,
                sprites = [.. frames, frames[^1]], // it goes on from the last one at once
                changeInterval = every,
                endBehaviour = ActionBaseAnimator.AnimCompleteActions.Loop,
            }
        );

    /// <summary>Opens its mouth when it is loud and for food, and sneezes when somebody touches its eyes.</summary>
    public static ActionTransformPunch Speaker(SceneObject it)
    {
        it.Standing(Drawn.Speaker, shadow: 1.9f).Says(Sfx.DropHeavy);
        var eyes = it.Picture(Drawn.SpeakerEyes, (0, 2.32f));
        eyes.Tappable().WhenTapped(eyes.Squashes(0.3f), it.Plays(Sfx.Sneeze));
        var opens = it.Picture(Drawn.SpeakerCone, (0, 0.96f), 0.8f).StretchesBriefly((0.25f, 0.25f), 0.2f);
        it.Eats((0, 0.7f), size: (1.4f, 1.4f), opens);
        return opens;
    }

    // ---- records and dance floor ----

    /// <summary>A tap on its button plays the next song. <see cref="DjDesk.Lights"/> says what else lights up with that.</summary>
    public static DjDesk DjDesk(SceneObject it)
    {
        const int Bands = 8;

        var dj = it.Stand("Dj", (0, 0.4f)).ReachesDown(0.3f).LooksOver(1.6f);
        it.Standing(Drawn.DjDesk, shadow: 4.8f).Says(Sfx.DropHeavy);
        var bands = new SpriteRenderer[Bands];
        for (int i = 0; i < Bands; i++)
            bands[i] = it.Picture(Drawn.DjBand, (-1.61f + i * 0.46f, 0.16f), tint: bandColours[i / 2]).Shines();
        List<ActionSpriteAnimator> records = [];
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            it.Picture(Drawn.DjDeck, (side * 1.4f, 1.18f)).Says(Sfx.Scratch.Up(side));
            records.Add(it.Picture(Drawn.DjRecord1, (side * 1.4f, 1.46f)).Turning(0.2f, Drawn.DjRecord1, Drawn.DjRecord2));
            it.Picture(Drawn.DjArm, (side * 1.4f + 0.56f, 1.6f));
        }
        var button = it.Picture(Drawn.DjButton, (0, 1.18f));
        var music = it.Add(
            new MusicChangesSpritesColor
            {
                audioClip = Tunes.JukeDance,
                loop = true,
                is3D = true,
                loudnessIntervals = [.. bandColours.Select(static _ => new LoudnessAudioControlBase.LoudnessInterval())],
                lightSpritesArray = bands,
                colorsArray = bandColours,
                renderersToSkip = 1,
                skippedRenderersColorOffset = 1,
                silentSoundColor = Palette.Violet,
            }
        );
        foreach (var record in records)
            music.While(record);
        var stand = it.Add(
            new DJStand
            {
                clickable = button.Tappable((1.1f, 0.8f), (0, 0.14f)).TapsAtLast(Sfx.Scratch).WhenTapped(button.Squashes(0.2f)),
                audioClips = [Tunes.JukeDance, Tunes.JukeRock, Tunes.JukeWaltz],
                audioController = music,
            }
        );
        it.PlaysAlone(music.Started, stand.TurnOff);
        return it.Add(
            new DjDesk
            {
                dj = dj,
                music = music,
                stand = stand,
            }
        );
    }

    /// <summary>Goes round while the music plays.</summary>
    internal static void While(this LoudnessAudioControlBase music, ActionSpriteAnimator turns)
    {
        music.Started.Calls(turns.Execute);
        music.Stopped.Calls(turns.Pause);
    }

    /// <summary>Whoever stands on it dances when there is music. Its tiles, from left to right, are its first parts.</summary>
    public static CharacterDanceMoves DanceFloor(SceneObject it)
    {
        const float Width = 9.6f,
            Depth = 1.1f,
            Reach = 4;

        it.Picture(Drawn.FloorFrame);
        Color[] colours = [Palette.Pink, Palette.Azure, Palette.Sun, Palette.Violet, Palette.Lime];
        for (int row = 2; row >= 0; row--)
        for (int column = 0; column < 8; column++)
            it.Picture(
                    Drawn.FloorTile,
                    (-4.2f + column * 1.2f, 0.08f + row * 0.38f),
                    tint: colours[(column + 3 * row) % colours.Length],
                    name: $"Tile {row} {column}"
                )
                .Shines(0.7f);

        var limits = it.Child("Limits", (0, Depth / 2));
        limits.Layer = Layers.IgnoreRaycast;
        var floor = it.Stand("Dancers", (0, 0.1f)).Reaches((Width, Reach), (0, Reach / 2)).ReachesDown();
        (floor.maxAcceptedItems, floor.discardOldestItem) = (-1, false);
        (floor.receiveData.snapAxisX, floor.receiveData.snapAxisY) = (ReceiveData.SnapAxisMode.None, ReceiveData.SnapAxisMode.None);
        return it.Add(
            new CharacterDanceMoves
            {
                characterSocket = floor,
                limiterCollider = limits.Add(new BoxCollider { isTrigger = true, size = new(Width, Depth) }),
                maxDistanceToDanceOnX = Width / 2 - 0.5f,
                danceMovesArray =
                [
                    Step(RightHandMove.Down, LeftHandMove.Up, SocketMove.MoveLeftRight),
                    Step(RightHandMove.Middle, LeftHandMove.Middle, SocketMove.BodyShake),
                    Step(RightHandMove.Up, LeftHandMove.Down, SocketMove.MoveLeftRight),
                    Step(RightHandMove.Up, LeftHandMove.Up, SocketMove.BodyShake),
                    Step(RightHandMove.Middle, LeftHandMove.Down, SocketMove.HeadShake),
                ],
            }
        );

        static DanceMove Step(RightHandMove right, LeftHandMove left, SocketMove body) =>
            new()
            {
                danceMovesDuration = 0.45f,
                _rightHandMove = right,
                _leftHandMove = left,
                _socketMove = body,
            };
    }

    // ---- drums ----

    /// <summary>Drums that play while somebody sits there with a stick in their hand.</summary>
    public static DrumsController Drums(SceneObject it)
    {
        it.Standing(Drawn.Podium, shadow: 5.2f).Says(Sfx.Knock);
        it.Picture(Art.Kids.Stool, (0, 0.3f));
        var seat = it.Seat("Stool", (0, 0.9f));
        var kit = it.Picture(Drawn.DrumKit, (0, 0.24f));
        // No higher: sticks must reach the hands behind it.
        Sounds(kit, (1.4f, 0.9f), (0, 0.45f), kit.Squashes(0.05f), it.Plays(Sfx.MiniDrum));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            Sounds(
                it.Child(side < 0 ? "Left cymbal" : "Right cymbal", (side * 1.3f, 1.7f)),
                (1.2f, 0.7f),
                default,
                kit.Wobbles(side * 2),
                it.Plays(Sfx.Clatter.Up(side * 2))
            );
        seat.ReachedOver(it.Zone((3.4f, 2.8f), (0, 1.5f))).ReachesDown(0.7f);
        // The drums take the first sound of their own thing: it must be the only one.
        var player = it.Child("Player");
        var beat = player.Add(
            new ActionAudioControl
            {
                target = player.transform,
                control = new()
                {
                    clip = Tunes.DrumSolo,
                    loop = true,
                    volume = 0,
                    lockController = true,
                },
            }
        );
        it.WhenVisited(beat);
        var notes = it.Emits(Effects.Notes, (0, 3), loop: true);
        notes.duration = 0.5f;
        var drums = player.Add(
            new DrumsController
            {
                socketDrum = seat,
                audioControl = beat,
                psEntity = notes,
                keyTag = Tags.DrumStick,
            }
        );
        var drumming = player.Add(new Drumming { drums = drums });
        drums.OnMusicPlay.Calls(notes.Play);
        drums.OnMusicPlay.Calls(drumming.Begin);
        drums.OnMusicStop.Calls(notes.Stop);
        drums.OnMusicStop.Calls(drumming.End);
        return drums;

        // Under a finger, and under a stick in a finger's hand.
        static void Sounds(IPlaced part, (float x, float y) size, (float x, float y) middle, params ActionBase[] does)
        {
            part.Tappable(size, middle).WhenTapped(does);
            part.transform.sceneObject.Zone(size, middle).WhenTouchedBy(nameof(DrumStick), does);
        }
    }

    public static Draggable DrumStick(SceneObject it)
    {
        it.IsMarked(Tags.DrumStick);
        return it.Draggable(Drawn.DrumStick, 1.2f, Drop.Wood).HeldByItsHandle().Says(Sfx.Tap);
    }

    // ---- fish and boombox ----

    public static Draggable PartyPopper(SceneObject it) =>
        it.Draggable(Icons.PartyPopper, 0.7f, Drop.Paper).Says(Sfx.Confetti).WhenTapped(it.Put(Effects.Confetti, (0, 0.5f)).Bursts());

    /// <summary>An aquarium. A tap on its ball makes the fish line up and dance.</summary>
    public static Norbel11_MakeFishesDance FishTank(SceneObject it)
    {
        const float Top = 1.16f,
            Middle = Top + 1.16f;

        it.Shadow(4.4f);
        var bar = it.Picture(Drawn.Bar).Says(Sfx.Knock);
        bar.transform.localScale = new(1.14f, 1, 1); // as wide as the tank
        it.Picture(Drawn.FishTank, (0, Top)).Tappable((4, 2), (0, 1)).WhenTapped(it.Plays(Sfx.Bubble)); // behind the fish, which answer themselves
        var water = it.Water((0, Middle), size: (3.8f, 1.8f), name: "Water");
        var line = it.Child("Stage", (0, Middle)).Child("Line");
        it.Picture(Drawn.FishTankGlass, (0, Top));
        it.Surface((0, 3.44f), width: 4, name: "Lid");
        FishMovement[] fish =
        [
            water.Swims(Icons.TropicalFish, (-1.3f, 0.3f), 0.62f, 0.6f, Sfx.Plop),
            water.Swims(Icons.Fish, (-0.7f, -0.4f), 0.6f, 0.8f, Sfx.Fish),
            water.Swims(Icons.Blowfish, (0.85f, -0.3f), 0.56f, 0.4f, Sfx.Bubbling),
            water.Swims(Icons.TropicalFish, (1.4f, 0.4f), 0.56f, 0.7f, Sfx.Plop),
        ];
        var ball = it.Picture(Drawn.FishBall, (0, Top + 2.26f)).Shines();
        var music = it.Plays(Sfx.FiddleLick);

        Curve across = new((0, 0), (0.25f, 1), (0.75f, -1), (1, 0)),
            up = new((0, 0), (0.125f, 1), (0.25f, 0), (0.375f, 1), (0.5f, 0), (0.625f, 1), (0.75f, 0), (0.875f, 1), (1, 0));
        var dance = line.FollowsCurves(
            2.4f,
            new()
            {
                type = ActionModuleTransformCurves.AnimationType.LocalPosition,
                value = new(0.3f, 0.24f),
                curveExecute = new() { curveX = across, curveY = up },
            }
        );
        dance.curves.ExecuteEnded.Calls(dance.Execute);
        return line.Add(
            new Norbel11_MakeFishesDance
            {
                discoBallClickable = ball.Tappable().TapsAtLast(Sfx.Sparkle).WhenTapped(ball.Squashes(), music),
                fishMovements = fish,
                fishQueueStartPosition = [new(-1.2f, 0), new(-0.4f, 0), new(0.4f, 0), new(1.2f, 0)],
                fishesQueueActionTransform = dance,
                WaterTransform = water.transform,
            }
        );
    }

    /// <summary>Three taps, three songs, to which it rolls its eyes and the arch behind it shines; the fourth one lets it sleep.</summary>
    public static LightsSincronizedWithMusic Boombox(SceneObject it)
    {
        const int Lights = 7;
        const float Top = 1.16f,
            Radius = 2.5f;

        it.Picture(Drawn.LightArch, (0, 2.44f));
        var lights = new SpriteRenderer[Lights];
        for (int i = 0; i < Lights; i++)
        {
            var (up, across) = MathF.SinCos(MathF.PI * (1 - i / (Lights - 1f)));
            lights[i] = it.Picture(Drawn.LightBall, (across * Radius, 2.44f + up * Radius), tint: Palette.Sun).Shines();
            lights[i].sceneObject.SetActive(false);
        }
        it.Standing(Drawn.Bar, shadow: 4).Says(Sfx.Knock);
        var box = it.Child("Boombox", (0, Top));
        box.Picture(Drawn.Boombox);
        var eyes = box.Child("Eyes", (0, 0.58f));
        eyes.Picture(Drawn.BoomboxEyes, (-0.66f, 0));
        eyes.Picture(Drawn.BoomboxEyes, (0.66f, 0));
        var notes = it.Put(Effects.Notes, (0, 2.8f));
        (notes.loop, notes.duration) = (true, 0.6f);
        var top = it.Surface((0, Top), width: 3.5f);
        top.Holds(Food.BubbleTea, 1.5f);
        top.Holds(Food.Lemonade, -1.5f);
        var music = it.Add(
            new LightsSincronizedWithMusic
            {
                speedMultiplyer = 80,
                waitTime = 0.15f,
                musicClickable = box.Tappable().TapsAtLast(Sfx.Button).WhenTapped(box.Squashes(0.06f), eyes.Wobbles(20)),
                musics = [Tunes.JukeWaltz, Tunes.JukeRock, Tunes.JukeDance],
                source = it.Add(
                    new AudioSource
                    {
                        spatialBlend = 1,
                        minDistance = 6,
                        maxDistance = 18,
                    }
                ),
                lights = lights,
                colors = [Palette.Azure, Palette.Sun, Palette.Pink, Palette.Lime, Palette.Orange, Palette.Violet, Palette.Red],
                particles = [notes],
            }
        );
        it.PlaysAlone(music.musicClickable.pointerTap, music.TurnOff);
        return music;
    }
}

/// <summary>Moves the arms of whoever drums, in turn.</summary>
public sealed class Drumming : Component
{
    /// <summary>Half a beat of the drums' tune.</summary>
    const float Strokes = 0.242f;

    [Needed]
    public DrumsController drums;
    CharacterController drummer;
    bool isRight;

    public void Begin()
    {
        if (drummer == drums.characterController)
            return;
        End();
        drummer = drums.characterController;
        drummer.FreezeLimbs();
        CallEvery(nameof(Strike), 0, Strokes);
    }

    public void End()
    {
        CancelCalls();
        if (drummer != null)
        {
            drummer.UnfreezeLimbs();
            drummer.SetHandsToDefault();
        }
        drummer = null;
    }

    void Strike()
    {
        const float Up = 100,
            Down = 50;

        isRight = !isRight;
        drummer.socketData.handRight.transform.parent.TurnTo(isRight ? -Down : -Up, Strokes * 0.7f);
        drummer.socketData.handLeft.transform.parent.TurnTo(isRight ? Up : Down, Strokes * 0.7f);
    }
}

/// <summary>What takes the colour of the music.</summary>
public sealed class DiscoLamp : Component
{
    public SpriteRenderer[] pictures;
}

/// <summary>Records, the music that they make, and all that it moves.</summary>
public sealed class DjDesk : Component
{
    [Needed]
    public MusicChangesSpritesColor music;

    [Needed]
    public DJStand stand;

    [Needed]
    public Socket dj;

    /// <summary>The floor takes whoever is let go above it, except behind the records.</summary>
    internal void StandsBehind(CharacterDanceMoves floor)
    {
        stand.characterDanceMoves = floor;
        var place = floor.sceneObject.Zone((3.4f, 2.6f), (0, 2.8f));
        place.sortingGroup.order = 1;
        dj.ReachedOver(place);
    }

    internal void Lights(params IEnumerable<SpriteRenderer> pictures) =>
        music.lightSpritesArray = [.. music.lightSpritesArray, .. pictures];

    /// <summary>Makes a speaker move in the loud passages.</summary>
    internal void Moves(ActionTransformPunch speaker)
    {
        foreach (var loud in music.loudnessIntervals[^2..])
            loud.LoudnessReachedInterval.Calls(speaker.Execute);
    }
}
