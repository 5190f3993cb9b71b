namespace Town;

/// <summary>Blackboards to draw on, and cheques to sign.</summary>
public static class Boards
{
    public static Blackboard Blackboard(SceneObject it) => Board(it, 0.66f, tools: (-1.4f, 0.6f));

    /// <summary>As wide as a classroom needs it.</summary>
    public static Blackboard SchoolBoard(SceneObject it) => Board(it, 1, tools: (-1.2f, 0.8f));

    /// <summary>Four chalks and a sponge lie on its ledge. Tap one, then draw.</summary>
    /// <param name="tools">Where the first one lies, and how far each is from the next.</param>
    static Blackboard Board(SceneObject it, float size, (float first, float apart) tools)
    {
        const float Thick = 0.009f,
            Sponge = 0.06f;
        var green = Color.Of("#37827A");

        it.Picture(Art.School.Board, scale: size);
        var board = it.Child("Slate", (0, 1.6f * size)).Slate(new Blackboard(), new Vector2(5.84f, 2.76f) * size, green);
        it.Picture(Art.School.BoardTray, scale: size);
        Tool("White chalk", 0, Color.White);
        Tool("Yellow chalk", 1, Color.Of("#FFE58A"));
        Tool("Red chalk", 2, Color.Of("#FF9A8F"));
        Tool("Blue chalk", 3, Color.Of("#B9E2FF"));
        var sponge = it.Child("Sponge", (tools.first + tools.apart * 4.5f, 0));
        sponge.Picture(Icons.Sponge, scale: 0.4f);
        Draws(
            sponge,
            new()
            {
                color = green,
                scale = Sponge,
                isSponge = true,
            }
        );
        return board;

        void Tool(string name, int number, Color color)
        {
            const float Lying = 90;

            var chalk = it.Child(name, (tools.first + number * tools.apart, 0.08f));
            chalk.transform.localRotation = Lying;
            chalk.Picture(Art.School.Chalk, scale: 0.9f, tint: color);
            var draws = Draws(chalk, new() { color = color, scale = Thick });
            draws.rotation = Lying;
            if (board.currentChalk.obj == null)
                board.currentChalk = draws.chalk;
        }

        BlackboardChalk Draws(SceneObject tool, Blackboard.Chalk chalk)
        {
            tool.Tappable().clickSound = Sfx.ClickIn;
            chalk.obj = tool.Add(new BlackboardChalk { board = board, chalk = chalk });
            return chalk.obj;
        }
    }

    /// <summary>Adds a slate to draw on, around this place. It has this colour while it is empty.</summary>
    internal static T Slate<T>(this SceneObject it, T board, Vector2 size, Color colour)
        where T : Blackboard
    {
        const int Across = 1024;

        var canvas = it.Child("Drawing");
        canvas.Add(new Canvas { placement = Canvas.Placement.InWorld });
        canvas.Add(new Area { sizeDelta = size });
        canvas.Add(new FlatLightReceiverUI());
        board.raw = canvas.Add(new RawImage { catchesFingers = false });
        board.boardColor = colour;
        (board.textureWidth, board.textureHeight) = (Across, (int)(Across * size.Y / size.X));
        (board.writeSound, board.eraseSound) = (it.Plays(Sfx.Chalk), it.Plays(Sfx.Wipe));
        it.Add(board);
        it.Add(new BoxCollider { isTrigger = true, size = size });
        it.Add(new SortingGroup());
        return board;
    }

    /// <summary>Covers the window until it is signed: what the price tags of a play shop show.</summary>
    public static Cheque Cheque(SceneObject it)
    {
        it.HearsFromAfar(Cheque);
        var (paper, pad) = Paper(it);
        paper.Image(Icons.Coin, (-372, -30), scale: 2.2f);
        var cheque = it.Add(new Cheque { pad = pad });
        cheque.Tells(cheque.signed, LivingRoomThings.ShopCounter, (EventSequencer thanks) => thanks.Play(true));
        return cheque;
    }

    /// <summary>A shop's cheque, with a picture of what is bought and its price. The shop shows and hides it.</summary>
    public static Canvas ShopCheque(SceneObject it)
    {
        it.HearsFromAfar(ShopCheque);
        var (paper, pad) = Paper(it);
        pad.hideAtStart = false;
        paper.Panel("icon", (270, 230), at: (-372, 76)).Shows(null);
        paper.Image(Icons.Coin, (-440, -194), scale: 0.9f);
        paper.Text("Price", (-340, -151), 84, Palette.WoodDark);
        return it.Get<Canvas>();
    }

    /// <summary>A sheet of paper that fills the window, and can be written on everywhere.</summary>
    static (SceneObject Paper, CheckSignature Pad) Paper(SceneObject it)
    {
        it.Add(new SortingGroup { sortingLayer = SortingLayer.Overlay });
        it.Add(new Canvas { placement = Canvas.Placement.BeforeCamera, sortingLayer = SortingLayer.Overlay });
        var paper = it.Filling("Paper");
        paper.Shows(Art.Ui.Panel, border: (60, 60), tint: Palette.Cream);
        var middle = paper.sceneObject.Panel("Middle", size: (1, 1)).sceneObject;
        middle.Image(Art.Mall.Cheque, (0, -340), scale: 2.2f);
        var ink = it.Filling("Ink");
        var pad = it.Add(
            new CheckSignature
            {
                raw = ink.sceneObject.Add(new RawImage()),
                penColor = Palette.Azure,
                penWidth = 0.006f,
                delay = 2,
                drawSound = it.Plays(Sfx.Scratch),
            }
        );
        return (middle, pad);
    }
}

/// <summary>Opens, waits for a signature and closes.</summary>
public sealed class Cheque : Component
{
    [Needed]
    public CheckSignature pad;

    /// <summary>It was signed.</summary>
    public FrameworkEvent signed;

    protected override void Created() => pad.OnFinished += Close;

    protected override void Destroyed() => pad.OnFinished -= Close;

    public void Open()
    {
        sceneObject.SetActive(true);
        pad.CleanBoard(countdown: true);
    }

    void Close()
    {
        sceneObject.SetActive(false);
        signed.Invoke();
    }
}
