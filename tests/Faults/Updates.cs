/*
 * Checks that an update of the rooms leaves a child's saves as they should be. HarmOf starts the
 * running executable twice for an entry of the table, and both runs share one save folder. In the
 * child, RunStage plays the old rooms in the stage "before"; in any other stage it opens the new
 * rooms on those saves and prints a census. The parent takes the last line printed and compares it
 * with the expected text. The stages have to run one after the other, while different updates may
 * run side by side.
 */
using System.Diagnostics;

/// <summary>
/// Updates of the town under a child's saves. Each version runs in a process of its own, since two versions of one thing can't exist in one.
/// </summary>
static class Updates
{
    /// <summary>
    /// Name is also the key by which the child process finds its entry again, so two entries must
    /// not share one. Expected has to equal the census to the letter: rooms in the order of the
    /// plans, and names sorted within each.
    /// </summary>
    sealed record Update(string Name, Action<RoomPlan> Before, Action<Visit> Play, Action<RoomPlan> After, string Expected);

    static readonly Update[] all =
    [
        new(
            "things and furniture are renamed",
            Old.Den,
            static visit =>
            {
                // One of two plums leaves, so after the renaming one Damson has to be found in
                // each room.
                visit.Carry("Plum 2", "Porch");
                // Carrying the plum has opened the porch, where the kite begins, so this trip goes
                // the opposite way.
                visit.Carry("Kite", "Den");
            },
            New.DenWithNewNames,
            "Den: Damson Kite Teapot Trolley Yoyo; Porch: Damson"
        ),
        new(
            "a shelf is put before the first one",
            Old.Den,
            static visit => visit.Carry("Teapot", "Porch"),
            New.DenWithAnotherShelf,
            "Den: Cart Plum Plum Yoyo; Porch: Kite Teapot"
        ),
        new(
            "a room is renewed in which somebody from the drawer has undressed",
            Old.Den,
            static visit =>
            {
                // The shirt is expected to stay in the den after the update, while Mia herself is
                // not in the expected list.
                visit.Fetch("Mia");
                visit.TakeOff("TShirt", of: "Mia");
            },
            New.DenWithAnotherShelf,
            "Den: Cart Plum Plum TShirt Teapot Yoyo; Porch: Kite"
        ),
        new("a container is gone", Old.Den, LoadCartAnd(static visit => visit.Carry("Cart", "Porch")), New.DenWithoutCart, Unloaded),
        new(
            "a container on its way is gone",
            Old.Den,
            LoadCartAnd(static visit => visit.Send("Cart", "Porch")),
            New.DenWithoutCart,
            Unloaded
        ),
        new(
            "a shareable container is gone",
            Old.DenWithMaid,
            static visit =>
            {
                // The maid stands in the place of the cart here: the teapot rides on her to the
                // porch, and the new den has neither of them.
                Visit.Put("Teapot", on: "Maid");
                visit.Carry("Maid", "Porch");
            },
            New.DenWithoutCart,
            Unloaded
        ),
    ];

    /// <summary>
    /// The teapot left the den on a container that the new version no longer has. It must be back
    /// in the den, neither lost nor left in the porch.
    /// </summary>
    const string Unloaded = "Den: Plum Plum Teapot Yoyo; Porch: Kite";

    /// <summary>
    /// Puts the teapot on the cart before the cart leaves. How it leaves is up to the caller: Carry
    /// follows it to the porch, while Send only enters it for the next save, so that the game
    /// closes with the cart still on its way.
    /// </summary>
    static Action<Visit> LoadCartAnd(Action<Visit> leave) =>
        visit =>
        {
            Visit.Put("Teapot", on: "Cart");
            leave(visit);
        };

    public static int Count => all.Length;

    /// <summary>A line for each update that did harm.</summary>
    public static IEnumerable<string> Run() => all.AsParallel().AsOrdered().Select(HarmOf).OfType<string>();

    /// <summary>
    /// Returns null for an update without harm, which OfType in Run then drops.
    /// </summary>
    static string HarmOf(Update update)
    {
        // Run handles updates in parallel, so each needs a folder of its own. Both stages get the
        // same one, as the second reads what the first has saved.
        var saves = Storage.PassingFolder();
        Stage("before");
        var found = Stage("after");
        Directory.Delete(saves, recursive: true);
        return found == update.Expected ? null : $"{update.Name}: {found}";

        string Stage(string stage)
        {
            using var game = Process.Start(
                new ProcessStartInfo(Environment.ProcessPath!, ["--update", update.Name, stage, saves])
                {
                    RedirectStandardOutput = true,
                    RedirectStandardError = true,
                }
            )!;
            // Errors are drained in the background. If nobody read them, the child could block on
            // a full pipe while ReadToEnd below waits for its output to end.
            game.BeginErrorReadLine();
            var lines = game.StandardOutput.ReadToEnd().Trim().Split('\n');
            game.WaitForExit();
            // Just the last line counts, so the child may print other things before its census. A
            // child that prints nothing gives an empty string, which equals no expected text.
            return lines[^1].Trim();
        }
    }

    /// <summary>Plays the old version, or prints what the new one finds.</summary>
    public static int RunStage(string name, string stage, string saves)
    {
        // Has to be set before a Visit is made, because the constructor already begins the game on
        // the saves.
        Storage.Root = saves;
        var update = Array.Find(all, update => update.Name == name);
        if (stage == "before")
        {
            var visit = new Visit([update.Before, Old.Porch]);
            update.Play(visit);
            visit.Close();
            return 0;
        }

        // What an update sends home has arrived after one walk. From then on nothing may be amiss.
        var first = new Visit([update.After, Old.Porch]);
        first.Census();
        first.Close();
        string error = null;
        // Subscribed after the first walk, so errors from that walk don't count. The first error
        // is kept, and its line breaks become spaces because the parent reads a single line.
        Log.Written += (level, text, _) => error ??= level == LogLevel.Error ? text.ReplaceLineEndings(" ") : null;
        var census = new Visit([update.After, Old.Porch]).Census();
        // An error makes the line differ from the expected text even if the census is right, so it
        // is reported as harm.
        Console.WriteLine(error is null ? census : $"{census}, and {error}");
        return 0;
    }

    /// <summary>
    /// Shared by Cart, Maid and Trolley, so that a renamed container differs from the old one in
    /// nothing but its method.
    /// </summary>
    static Draggable Carrier(SceneObject it)
    {
        var carrier = it.Draggable(Art.Cafe.PizzaTray);
        it.Surface((0, 0.1f), width: 1.5f);
        return carrier;
    }

    static PlacementCollider Board(SceneObject it) => it.Surface((0, 0), width: 3);

    /// <summary>
    /// The rooms as they were when the child played. The method names matter: the census lists
    /// them, visits look things up by them, and Formerly in New refers to them, as in "Old.Plum".
    /// </summary>
    static class Old
    {
        public static Draggable Plum(SceneObject it) => it.Draggable(Icons.SoccerBall, 0.5f);

        public static Draggable Teapot(SceneObject it) => it.Draggable(Icons.Brick, 0.5f);

        public static Draggable Yoyo(SceneObject it) => it.Draggable(Icons.TeddyBear, 0.5f);

        public static Draggable Cart(SceneObject it) => Carrier(it);

        [Shareable]
        public static Draggable Maid(SceneObject it) => Carrier(it);

        public static PlacementCollider Shelf(SceneObject it) => Board(it);

        /// <summary>
        /// What the versions of the den have in common. The new versions call it too, so a change
        /// here alters both sides of an update.
        /// </summary>
        public static void Furnish(RoomPlan room)
        {
            room.Put(Shelf, (4, 3)).Holds(Teapot);
            room.Put(Plum, (6, 0.6f));
            room.Put(Plum, (7, 0.6f));
            room.Put(Yoyo, (8, 0.6f));
        }

        public static void Den(RoomPlan room)
        {
            Furnish(room);
            room.Put(Cart, (10, 0.6f));
        }

        /// <summary>
        /// The room goes by the name Den in visits and in the census, although its method is called
        /// otherwise.
        /// </summary>
        [Formerly("Den")]
        public static void DenWithMaid(RoomPlan room)
        {
            Furnish(room);
            room.Put(Maid, (10, 0.6f));
        }

        public static void Porch(RoomPlan room) => room.Put(Toys.Kite, (5, 0.8f));
    }

    static class New
    {
        [Formerly("Old.Plum")]
        static Draggable Damson(SceneObject it) => it.Draggable(Icons.SoccerBall, 0.5f);

        [Formerly("Old.Cart")]
        static Draggable Trolley(SceneObject it) => Carrier(it);

        [Formerly("Old.Shelf")]
        static PlacementCollider Ledge(SceneObject it) => Board(it);

        /// <summary>Must not be reset: the kite would go home.</summary>
        [Formerly("Den")]
        public static void DenWithNewNames(RoomPlan room)
        {
            room.Put(Ledge, (4, 3)).Holds(Old.Teapot);
            room.Put(Damson, (6, 0.6f));
            room.Put(Damson, (7, 0.6f));
            room.Put(Old.Yoyo, (8, 0.6f));
            room.Put(Trolley, (10, 0.6f));
        }

        [Formerly("Den")]
        public static void DenWithAnotherShelf(RoomPlan room)
        {
            // Put before the old furniture, so the shelf that holds the teapot is now the second
            // of its kind in the room.
            room.Put(Old.Shelf, (10, 3));
            Old.Den(room);
        }

        /// <summary>
        /// Follows both the den with the cart and the one with the maid; nothing in it takes the
        /// place of either.
        /// </summary>
        [Formerly("Den")]
        public static void DenWithoutCart(RoomPlan room) => Old.Furnish(room);
    }
}
