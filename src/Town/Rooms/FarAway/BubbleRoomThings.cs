using Drawn = Town.Art.Reef;

namespace Town;

/// <summary>What stands in the room behind the bubbles.</summary>
public static class BubbleRoomThings
{
    /// <summary>The door to the reef: a bubble with the reef in it.</summary>
    public static RoomNavigator BubbleToReef(SceneObject it)
    {
        it.Shadow(1.8f);
        var bubble = it.Child("Bubble", (0, 1.84f)).KeepsSwaying(rise: 0.1f, seconds: 2.5f);
        bubble.Bubble(1.35f, Palette.SunLight, ReefThings.Coral);
        var area = Rect.Around(new(0, 1.84f), new(2.2f, 2.4f));
        return Doors.SquashesAtTap(Doors.Leads(it, new RoomNavigator(), Sfx.Bubble, area, signHeight: 0.125f)); // on the sand
    }

    /// <summary>A window on the sea. Each tap shows another animal.</summary>
    public static SpriteRenderer WhaleWindow(SceneObject it) =>
        Window(it, 0.95f, (Icons.Whale, 0.86f), (Icons.SpoutingWhale, 0.86f), (Icons.Fish, 0.4f));

    public static SpriteRenderer SquidWindow(SceneObject it) =>
        Window(it, 1, (Icons.Squid, 0.6f), (Icons.Octopus, 0.66f), (Icons.Shark, 0.8f));

    static SpriteRenderer Window(SceneObject it, float scale, params (Sprite Shown, float Scale)[] guests)
    {
        var window = it.Picture(Drawn.SeaWindow, scale: scale);
        it.TakesTurns((-0.1f, -0.35f), [.. guests.Select(one => (one.Shown, one.Scale, Sfx.Whale.Up(one.Scale > 0.7f ? 0 : 7)))]);
        return window;
    }

    /// <summary>A small book, which opens when it is tapped.</summary>
    public static BubbleRoomHelper Book(SceneObject it)
    {
        it.Shadow(1.6f);
        it.Picture(Drawn.BookStand, scale: 1.4f);
        var small = it.Picture(Drawn.Book1, (0, 1.8f), scale: 1.4f, name: "Small book");
        var opens = small.sceneObject.Add(
            new ActionSpriteAnimator
            {
                target = small.transform,
                sprites = [Drawn.Book1, Drawn.Book2, Drawn.Book3],
                changeInterval = 0.2f,
            }
        );
        var helper = it.Add(new BubbleRoomHelper { smallBook = opens });
        var tap = small.Tappable().TapsAtLast(Sfx.Page);
        tap.pointerTap.Calls(opens.Execute);
        tap.pointerTap.Calls(helper.DisableInputs);
        return helper;
    }

    /// <summary>Opens the large book when the small one is tapped. It lies before everything, as large as the window, and a tap shuts it.</summary>
    public static void Shows(this BubbleRoomHelper book, Clickable open)
    {
        book.bigBook = open.transform;
        book.smallBook.animationExecuteEnd.Calls(open.sceneObject.SetActive, true);
        book.smallBook.animationExecuteEnd.Calls(book.SetupBook);
        open.pointerTap.Calls(book.ResetBook);
        open.pointerTap.Calls(book.smallBook.ResetAnimation, true);
        open.pointerTap.Calls(open.sceneObject.SetActive, false);
    }

    /// <summary>The open page, which shows in pictures what the keys are for.</summary>
    public static Clickable OpenBook(SceneObject it)
    {
        it.LiesBeforeAll();
        Page(it);
        var shuts = it.Tappable((30, 20)).TapsAtOnce(Sfx.Page.Up(-3));
        shuts.shouldIgnoreBackground = true;
        it.SetActive(false);
        return shuts;
    }

    /// <summary>A key in the lock, something in the shell, and where that belongs.</summary>
    static void Page(SceneObject book)
    {
        book.Picture(Drawn.BigBook);
        book.Picture(Puzzles.KeyOf(Palette.SkyDark), (-3.4f, 0.9f), 0.9f);
        book.Picture(Drawn.KeyLock, (-1.4f, 0.3f), 0.9f);
        book.Picture(Drawn.ClamBack, (-2.3f, -2.1f), 0.9f);
        book.Picture(Icons.Cloud, (-2.3f, -1.6f), 0.9f);
        book.Picture(Drawn.ClamFront, (-2.3f, -2.1f), 0.9f);
        book.Picture(Drawn.PuzzleBoard, (2.3f, -0.1f), 0.6f);
        book.Picture(Icons.TropicalFish, (1.05f, 0.5f), 0.8f);
        book.Picture(Icons.Sun, (2.3f, 0.5f), 0.8f);
        book.Picture(Icons.Rose, (3.55f, 0.5f), 0.8f);
        book.Picture(Icons.Cloud, (2.3f, -1.9f), 1);
        book.Picture(Icons.BackhandIndexPointingUp, (2.9f, -2.3f), 0.7f);
    }

    public static PlacementCollider PearlShelf(SceneObject it)
    {
        it.Picture(Drawn.PearlShelf);
        return it.Surface((0, 0.08f), width: 2.8f);
    }

    /// <summary>Every knob sings another note and blows a bubble. What falls into a pipe is blown out, and hops from note to note.</summary>
    public static SpriteRenderer Organ(SceneObject it)
    {
        const float Scale = 1.25f;

        it.Shadow(4);
        var organ = it.Picture(Drawn.BubbleOrgan, scale: Scale).Says(Sfx.BubbleOrgan.Up(-5));
        (float x, float top)[] pipes = [(-1.2f, 1.9f), (-0.6f, 2.3f), (0, 2.66f), (0.6f, 2.3f), (1.2f, 1.9f)];
        int[] notes = [0, 4, 7, 9, 12];
        for (int i = 0; i < pipes.Length; i++)
        {
            var (x, top) = pipes[i];
            it.Surface((x * Scale, top * Scale), width: 0.6f * Scale, name: $"Pipe {i + 1}")
                .Bounces((1.3f, 6), it.Plays(Sfx.BubbleOrgan.Up(notes[i])));
            it.Child($"Knob {i + 1}", (x * Scale, 0.62f * Scale))
                .Tappable((0.7f, 0.7f))
                .WhenTapped(
                    organ.Squashes(0.03f),
                    it.Plays(Sfx.BubbleOrgan.Up(notes[i])),
                    it.Put(Effects.Bubbles, (x * Scale, top * Scale)).Bursts()
                );
        }
        return organ;
    }

    // ---- what lies in the sand ----

    public static Draggable CrystalBall(SceneObject it) => it.Draggable(Icons.CrystalBall, 0.74f, Drop.Glass).Says(Sfx.Sparkle);

    public static Draggable Bell(SceneObject it) => it.Draggable(Icons.Bell, 0.6f, Drop.Metal).Says(Sfx.SchoolBell);

    public static Draggable Blowfish(SceneObject it) => it.Draggable(Icons.Blowfish, 0.8f, Drop.Ball).Alive().Says(Sfx.BlowUp).Hovers();

    public static Draggable Jellyfish(SceneObject it) =>
        it.Draggable(Icons.Jellyfish, 0.8f, Drop.Clothes).Alive().Says(Sfx.Squish).Hovers();

    public static Draggable Maracas(SceneObject it) => it.Draggable(Icons.Maracas, 0.7f, Drop.Wood).Says(Sfx.ShakeCan);

    public static Draggable Drum(SceneObject it) => it.Draggable(Icons.LongDrum, 0.8f, Drop.Wood).Says(Sfx.MiniDrum);
}
