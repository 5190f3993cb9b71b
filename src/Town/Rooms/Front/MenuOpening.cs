/*
 * Builds the opening of a main menu and the small movements that its figures repeat. Put sets up
 * the splash and a timeline that starts it, shows the arrow and then sets the decorations going.
 * DropsIn, Cheers, Jumps and Rolls make those decorations: each gets an animator with an empty
 * clip from Moving and fills in the keys. Key times are fractions of the clip's length, not
 * seconds.
 */
namespace Town;

/// <summary>How the main menu begins: a snapshot of the town grows until it fills the window, the title drops in, and friends jump for joy.</summary>
static class MenuOpening
{
    /// <param name="arrow">The door's; it appears when the town is there.</param>
    internal static void Put(RoomPlan room, SceneObject arrow, params Animations[] decorations)
    {
        const float Seconds = 1.3f;

        var splash = room.root.Child("Splash");
        splash.Add(new Canvas { order = 1 }); // before the menus, and before the plain picture that the game opens with
        splash.Cover(Art.Ui.LoadingBack, "Behind").catchesFingers = false;
        // Starts at a tenth of its size and tilted by -14, which is where the two steps of the
        // tween below take over.
        var snapshot = splash.Filling("Snapshot").sceneObject;
        (snapshot.transform.localScale, snapshot.transform.localRotation) = (new(0.1f, 0.1f, 1), -14);
        var frame = snapshot.Cover(null, "Frame");
        (frame.catchesFingers, frame.sceneObject.Get<Area>().sizeDelta) = (false, new(60));
        var town = snapshot.Filling("Town").sceneObject.Add(new RawImage { catchesFingers = false });
        var grows = snapshot.Add(
            new TweenAnimation
            {
                steps =
                [
                    new()
                    {
                        change = TweenAnimation.Change.Scale,
                        to = Vector3.One,
                        seconds = Seconds,
                        ease = Ease.InOutCubic,
                    },
                    new()
                    {
                        change = TweenAnimation.Change.Turn,
                        seconds = Seconds,
                        ease = Ease.OutBack,
                    },
                ],
            }
        );
        // Needs both the finished tween and the image, so it comes after them; the menu controller
        // in turn needs this.
        var playing = splash.Add(new SplashAnimation { _completedAnimation = grows, _rawImage = town });

        var menu = room
            .root.Child("Opening")
            .Add(
                new MenuAnimationController
                {
                    animations = decorations,
                    Arrow = arrow,
                    randomPlayIntervals = new(3, 8),
                    splashAnimation = playing,
                }
            );
        // Hides the arrow at once, before the timeline has played its first frame.
        arrow.SetActive(false);
        // Fractions of 1.3 seconds: the arrow appears at 0.6, after 0.78 seconds, the decorations
        // start after about 0.98, and the end is reported after about 1.24, shortly before the
        // snapshot has its full size.
        splash
            .Animator()
            .State("Opening", Seconds)
            .Calls(0, playing.Play)
            .Activates(arrow, (0, false), (0.6f, true))
            .Calls(0.75f, menu.PlayAllAnimations)
            .Calls(0.95f, menu.OnAnimationEnded);
    }

    /// <summary>Rises out of sight, and drops back with a bounce.</summary>
    internal static Animations DropsIn(SceneObject drawn, SceneObject written)
    {
        // One clip on the drawn title's animator moves both titles, which keeps them in step.
        var (decoration, clip) = Moving(drawn, 2.2f, cooldown: 60);
        decoration.playAtStart = decoration.manualPlay = true;
        Drops(drawn, 1);
        // The written title lives on a canvas, so the same 3.4 units have to be converted to
        // canvas units.
        Drops(written, Canvas.UnitsPerWorldUnit);
        return decoration;

        void Drops(SceneObject title, float unit) =>
            clip.Moves(
                title,
                (0, 0, 0),
                (0.1f, 0, 3.4f * unit),
                (0.6f, 0, 3.4f * unit),
                (0.78f, 0, 0),
                (0.86f, 0, 0.25f * unit),
                (1, 0, 0)
            );
    }

    /// <summary>Jumps so high that stars fly.</summary>
    internal static Animations Cheers(SceneObject friend)
    {
        var (decoration, clip) = Moving(friend, 1.1f, cooldown: 8);
        var top = friend.Add(new EasyAnimationEventCall());
        top.OnAnimation.Calls(friend.Put(Effects.Sparkles, (0, 2.6f)).Bursts().Execute);
        // The call at 0.3 coincides with the highest key, 0.33 seconds into the clip, so the stars
        // burst at the top of the jump. The second hop is half as high and has none.
        clip.Moves(friend, (0, 0, 0), (0.3f, 0, 0.5f), (0.55f, 0, 0), (0.75f, 0, 0.25f), (1, 0, 0)).Calls(0.3f, top.AnimationCall);
        return decoration;
    }

    internal static Animations Jumps(IPlaced animal, float height)
    {
        var (decoration, clip) = Moving(animal, 0.9f);
        // The second hop reaches 60 percent of the first: 0.3 is followed by 0.18.
        clip.Moves(animal, (0, 0, 0), (0.25f, 0, height), (0.5f, 0, 0), (0.75f, 0, height * 0.6f), (1, 0, 0));
        return decoration;
    }

    internal static Animations Rolls(IPlaced animal)
    {
        var (decoration, clip) = Moving(animal, 1.6f);
        // Moves and turns share their key times, so it makes one full turn on the way out, rests
        // from 0.4 to 0.6, and turns back on the way home.
        clip.Moves(animal, (0, 0, 0), (0.4f, 0.9f, 0), (0.6f, 0.9f, 0), (1, 0, 0))
            .Turns(animal, (0, 0), (0.4f, -360), (0.6f, -360), (1, 0));
        return decoration;
    }

    /// <summary>
    /// Returns the clip still empty; the caller must add the keys.
    /// </summary>
    static (Animations, ClipBuilder) Moving(IPlaced part, float seconds, float cooldown = 6)
    {
        var animator = part.transform.sceneObject.Animator();
        // An empty state that comes before "Move", so there is one in which the part stands still.
        animator.State("Rest");
        var clip = animator.State("Move", seconds);
        // The last state is "Move", added just above; another state added in between would be
        // picked instead.
        return (
            new()
            {
                animator = animator,
                clips = [animator.controller.states[^1]],
                cooldownTime = cooldown,
            },
            clip
        );
    }
}
