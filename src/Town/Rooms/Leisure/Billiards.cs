namespace Town;

/// <summary>The pool table, and all its shots.</summary>
public static class Billiards
{
    /// <summary>Where everything lies before the first shot. The cue ball is the last one.</summary>
    static readonly (float x, float y)[] homes =
    [
        (0.7f, 1.56f),
        (0.99f, 1.72f),
        (0.99f, 1.39f),
        (1.28f, 1.89f),
        (1.28f, 1.56f),
        (1.28f, 1.23f),
        (-1.1f, 1.56f),
    ];

    const int Yellow = 0,
        Blue = 1,
        Red = 2,
        Green = 3,
        Purple = 4,
        Orange = 5,
        Cue = 6;

    /// <summary>A tap on the cue ball plays the next shot; after the last one all balls come back. A mouse lives in the middle pocket.</summary>
    public static PoolTable GreenTable(SceneObject it)
    {
        it.Standing(Art.Arcade.PoolTable, shadow: 6).Says(Sfx.Knock);
        var hole = it.Child("Hole", (0, 0.6f));
        hole.Add(new SortingGroup { clip = Rect.Between(new(-0.5f, 0), new(0.5f, 2)) });
        var mouse = hole.Picture(Art.Arcade.PoolMouse, (0, -0.3f));

        Color[] colours = [Palette.Sun, Palette.Azure, Palette.Red, Palette.Green, Palette.Purple, Palette.Orange];
        var balls = new SceneObject[homes.Length];
        List<SpriteRenderer> seen = [];
        for (int i = 0; i < Cue; i++)
        {
            balls[i] = it.Child($"Ball {i + 1}", homes[i]);
            seen.Add(balls[i].Picture(Art.Arcade.PoolBall, tint: colours[i]));
            seen.Add(balls[i].Picture(Art.Arcade.PoolBallShine));
        }
        balls[Cue] = it.Child("Cue ball", homes[Cue]);
        seen.Add(balls[Cue].Picture(Art.Arcade.PoolCueBall));
        var tap = balls[Cue].Tappable((0.8f, 0.8f)).TapsAtOnce(Sfx.Pool);
        tap.shouldIgnoreBackground = true; // many push it, and the room would slide away under the shot

        it.Picture(Art.Arcade.PoolFront).Says(Sfx.Knock);
        var aims = it.Child("Aim");
        var rod = aims.Child("Cue");
        rod.Picture(Art.Arcade.PoolCue);
        var stroke = rod.Add(
            new ActionTransform
            {
                target = rod.transform,
                property = new(0.3f),
                m_transform = new(),
            }
        );
        stroke.StaysMoved((-0.5f, 0)).m_transform.ExecuteEnded.Calls(stroke.Revert);
        rod.SetActive(false);

        var table = new PoolTable
        {
            cueBallClickable = tap,
            cueRodParent = aims.transform,
            cueRodTransform = rod.transform,
            animator = it.Animator(),
            breakBallsSound = it.Plays(Sfx.PoolBreak),
            ballsHitSound = it.Plays(Sfx.Pool),
            ballInPocketSound = it.Plays(Sfx.Hole),
            mouseThrowBallSound = it.Plays(Sfx.Mouse),
            mouseNotThrowBallSound = it.Plays(Sfx.Giggle),
            balls = [.. seen],
            defaultBallSorting = new int[seen.Count],
        };
        var calls = it.Add(new PoolEventTransmitter { mainScript = table });
        var shots = new PoolShots(table.animator, calls, balls, homes, mouse);
        shots.Wait("Ready", 3);
        table.poolAnimations = [Corners(shots), MouseAtHome(shots)];
        return it.Add(table);
    }

    /// <summary>Three shots, and the white one follows the last ball down.</summary>
    static PoolTable.PoolAnimation Corners(PoolShots shots) =>
        shots.Series(
            "Corners",
            shot =>
                shot.Rolls(Cue, 0, 0.1f, (0.4f, 1.56f))
                    .Rolls(Cue, 0.1f, 0.7f, (-0.5f, 1.35f))
                    .Rolls(Yellow, 0.1f, 0.8f, (0.2f, 1.96f), (-0.6f, 1.7f))
                    .Rolls(Blue, 0.1f, 0.75f, (1.7f, 1.98f), (2.1f, 1.66f))
                    .Rolls(Red, 0.1f, 0.85f, (0.7f, 1.14f), (0.1f, 1.3f))
                    .Pockets(Green, 0.1f, 0.35f, (2.5f, 2.1f))
                    .Rolls(Purple, 0.1f, 0.8f, (2.22f, 1.5f), (1.5f, 1.4f))
                    .Rolls(Orange, 0.1f, 0.8f, (1.9f, 1.12f), (1.2f, 1.9f))
                    .Sounds(0.1f, nameof(PoolTable.PlayBreakBallsSound)),
            shot =>
                shot.Rolls(Cue, 0, 0.15f, (-0.18f, 1.32f))
                    .Rolls(Cue, 0.15f, 0.5f, (0.1f, 1.3f))
                    .Pockets(Red, 0.15f, 0.6f, (2.5f, 1.06f))
                    .Sounds(0.15f, nameof(PoolTable.PlayBallsHitSound)),
            shot =>
                shot.Rolls(Cue, 0, 0.25f, (1.82f, 1.6f))
                    .Pockets(Blue, 0.25f, 0.4f, (2.5f, 2.1f))
                    .Pockets(Cue, 0.3f, 0.7f, (2.5f, 2.1f))
                    .Sounds(0.25f, nameof(PoolTable.PlayBallsHitSound))
        );

    /// <summary>What falls into the middle pocket is thrown back once. The second ball the mouse keeps.</summary>
    static PoolTable.PoolAnimation MouseAtHome(PoolShots shots) =>
        shots.Series(
            "Mouse",
            shot =>
                shot.Rolls(Cue, 0, 0.12f, (0.4f, 1.56f))
                    .Rolls(Cue, 0.12f, 0.5f, (-0.9f, 1.8f))
                    .Rolls(Yellow, 0.12f, 0.5f, (1.6f, 1.98f), (2.1f, 1.5f))
                    .Rolls(Blue, 0.12f, 0.5f, (0.5f, 1.98f), (0.3f, 1.8f))
                    .Pockets(Red, 0.12f, 0.35f, (0, 1.04f))
                    .Rolls(Purple, 0.12f, 0.5f, (1.9f, 1.3f))
                    .Rolls(Orange, 0.12f, 0.5f, (0.9f, 1.2f))
                    .Sounds(0.12f, nameof(PoolTable.PlayBreakBallsSound))
                    .MouseRises(0.5f, 0.95f)
                    .Sounds(0.6f, nameof(PoolTable.PlayMouseThrowBackSound))
                    .ComesBack(Red, 0.62f, 0.85f, (-0.4f, 1.4f)),
            shot =>
                shot.Rolls(Cue, 0, 0.14f, (-0.56f, 1.52f))
                    .Rolls(Cue, 0.14f, 0.5f, (-0.7f, 1.7f))
                    .Pockets(Red, 0.14f, 0.3f, (0, 1.04f))
                    .Sounds(0.14f, nameof(PoolTable.PlayBallsHitSound))
                    .MouseRises(0.45f, 0.9f)
                    .Sounds(0.55f, nameof(PoolTable.PlayMouseNotThrowBackSound))
        );
}

/// <summary>
/// Writes the shots of a pool table. Each begins where the last one of its series has left the balls; times are parts of a shot, places
/// those of the table. How the cue is held follows from the way of the cue ball, which is the last of the balls.
/// </summary>
sealed class PoolShots(Animator animator, PoolEventTransmitter calls, SceneObject[] balls, (float x, float y)[] homes, SpriteRenderer mouse)
{
    const float Seconds = 3,
        FromBall = 0.24f;

    /// <summary>What one ball does in one shot.</summary>
    sealed class Way
    {
        public Vector2 at;
        public bool isGone;
        public readonly List<(float Time, Vector2 Place)> rolls = [];
        public readonly List<(float Time, float Size)> sizes = [];
    }

    readonly Way[] ways = new Way[balls.Length];
    ClipBuilder clip;

    /// <summary>All balls lie where they belong; at the end the first tap counts.</summary>
    public void Wait(string name, float seconds) =>
        animator.State(name, seconds).Calls(0.99f, calls.CallMethod, nameof(PoolTable.SetColliderEnabled));

    public PoolTable.PoolAnimation Series(string name, params Action<PoolShots>[] shots)
    {
        var series = new PoolTable.PoolAnimation
        {
            cueRodPositions = new Vector2[shots.Length],
            cueRodRotations = new float[shots.Length],
            animationTriggers = new string[shots.Length],
        };
        for (int i = 0; i < ways.Length; i++)
            ways[i] = new() { at = new(homes[i].x, homes[i].y) };
        for (int shot = 0; shot < shots.Length; shot++)
        {
            string trigger = series.animationTriggers[shot] = $"{name} {shot + 1}";
            clip = animator.State(trigger, Seconds).OnTrigger(trigger).With(Interpolation.Linear);
            var from = ways[^1].at;
            shots[shot](this);
            var aim = Vector2.Normalize(ways[^1].rolls[1].Place - from);
            series.cueRodPositions[shot] = from - aim * FromBall;
            series.cueRodRotations[shot] = aim.Angle();
            Write();
            if (shot < shots.Length - 1)
                clip.Calls(0.98f, calls.CallMethod, nameof(PoolTable.SetColliderEnabled));
            else
                clip.Calls(0.97f, calls.CallMethod, nameof(PoolTable.CurrentAnimationEnded)).Then("Ready");
        }
        return series;
    }

    void Write()
    {
        for (int i = 0; i < ways.Length; i++)
        {
            var (way, home) = (ways[i], new Vector2(homes[i].x, homes[i].y));
            if (way.rolls.Count == 0)
                way.rolls.Add((0, way.at));
            if (way.sizes.Count == 0)
                way.sizes.Add((0, way.isGone ? 0 : 1));
            clip.Moves(balls[i], [.. way.rolls.Select(key => (key.Time, key.Place.X - home.X, key.Place.Y - home.Y))]);
            clip.Scales(balls[i], [.. way.sizes.Select(static key => (key.Time, key.Size, key.Size))]);
            way.rolls.Clear();
            way.sizes.Clear();
        }
    }

    /// <summary>Rolls from corner to corner, slower and slower.</summary>
    public PoolShots Rolls(int ball, float from, float to, params ReadOnlySpan<(float x, float y)> path)
    {
        const int Steps = 8;

        var way = ways[ball];
        Span<Vector2> corners = [way.at, .. path.ToArray().Select(static point => new Vector2(point.x, point.y))];
        float length = 0;
        for (int i = 1; i < corners.Length; i++)
            length += Vector2.Distance(corners[i - 1], corners[i]);
        float before = 0;
        for (int i = 1; i < corners.Length; i++)
        {
            float leg = Vector2.Distance(corners[i - 1], corners[i]);
            for (int step = i == 1 ? 0 : 1; step <= Steps; step++)
            {
                float part = (float)step / Steps,
                    done = (before + leg * part) / length;
                way.rolls.Add((from + (to - from) * (1 - MathF.Sqrt(1 - done)), Vector2.Lerp(corners[i - 1], corners[i], part)));
            }
            before += leg;
        }
        way.at = corners[^1];
        return this;
    }

    /// <summary>Rolls into a pocket and is gone.</summary>
    public PoolShots Pockets(int ball, float from, float to, (float x, float y) pocket)
    {
        const float Fall = 0.04f;

        Rolls(ball, from, to, pocket);
        ways[ball].sizes.AddRange([(0, 1), (to - Fall, 1), (to + Fall, 0)]);
        ways[ball].isGone = true;
        return Sounds(to, nameof(PoolTable.PlayBallInPocketSound));
    }

    /// <summary>Flies out of its pocket again, before everything else.</summary>
    public PoolShots ComesBack(int ball, float from, float to, (float x, float y) place)
    {
        const int InFront = 1;

        var way = ways[ball];
        way.sizes.AddRange([(from, 0), (from + 0.02f, 1)]);
        var (start, end) = (way.at, new Vector2(place.x, place.y));
        for (float part = 0; part <= 1; part += 0.125f)
            way.rolls.Add((from + (to - from) * part, Vector2.Lerp(start, end, part) + new Vector2(0, 3 * part * (1 - part))));
        (way.at, way.isGone) = (end, false);
        clip.Calls(from, calls.SetSorting, InFront)
            .Calls(from, calls.SetSortingBall, 2 * ball)
            .Calls(from, calls.SetSortingBall, 2 * ball + 1)
            .Calls(to, calls.CallMethod, nameof(PoolTable.SetDefaultBallSorting));
        return Sounds(to, nameof(PoolTable.PlayBallsHitSound));
    }

    public PoolShots MouseRises(float from, float to)
    {
        const float Up = 0.42f;

        clip.Moves(mouse, (0, 0, 0), (from, 0, 0), (from + 0.06f, 0, Up), (to - 0.06f, 0, Up), (to, 0, 0));
        return this;
    }

    /// <summary>Calls one of the table's operations.</summary>
    public PoolShots Sounds(float time, string operation)
    {
        clip.Calls(time, calls.CallMethod, operation);
        return this;
    }
}
