namespace Town;

public static partial class Screens
{
    /// <summary>The name of the running game: the one that was drawn, or written on a board where people read other letters.</summary>
    /// <returns>Both, of which one is seen.</returns>
    public static (SceneObject Drawn, SceneObject Written) Title(this RoomPlan room, (float x, float y) at)
    {
        const float Size = 0.92f;

        var holder = room.root.Child("Drawn title", at);
        holder.Add(new FitsTheView { width = Art.Ui.Title.box.Width * Size });
        var drawn = holder.Picture(Art.Ui.Title, scale: Size).KeepsSwaying(1, seconds: 3);
        var canvas = room.root.Child("Title");
        canvas.Add(new Canvas { order = -1 }); // behind the loading screen
        var place = canvas.TiedTo((0.5f, 1), "Place");
        place.transform.localPosition = new(0, (at.y - room.Height) * Canvas.UnitsPerWorldUnit, 0);
        place.transform.localScale = new(Size, Size, 1);

        // Only one of the two is shown, and either answers.
        var sign = holder.Child("Touch");
        sign.transform.localScale = new(Size, Size, 1);
        var touch = sign.Tappable(Art.Ui.TitleSign.box);
        touch.clickSound = Sfx.TaDa;
        touch.WhenTapped(drawn.Squashes(0.03f), place.Squashes(0.03f));

        // It moves within its place, which follows the window.
        var board = place.Child("Board");
        board.Add(new FitsTheView { width = Art.Ui.TitleSign.box.Width * Size });
        board.Image(Art.Ui.TitleSign).catchesFingers = false;

        var name = board
            .Child("Name", (0, 143))
            .Add(
                new Label
                {
                    outlineColor = Palette.VioletDeep,
                    style = new()
                    {
                        size = 160,
                        outline = 10,
                        lineSpacing = 0.8f,
                    },
                }
            );
        name.sceneObject.Add(
            new LocalizedTitle
            {
                Text = name,
                key = Texts.AppNameTown,
                OriginalTitle = "Norbel\nTown",
                OriginalTitleImage = drawn.sceneObject,
            }
        );
        name.sceneObject.Add(new LocalizationGameNameKeyChanger { appInfo = Apps.All });
        name.sceneObject.Add(new Fitting { text = name, room = new(520, 230) });
        return (holder, board);
    }
}

/// <summary>Shrinks something in the middle of the view when the window is too narrow for it.</summary>
public sealed class FitsTheView : Component
{
    /// <summary>The rest of the view is for what hangs at its sides.</summary>
    const float Share = 0.66f;

    public float width;

    protected override void LateUpdate()
    {
        float scale = MathF.Min(1, Camera.Main.Seen.Width * Share / width);
        if (scale != transform.localScale.X)
            this.SetLocalScale(scale);
    }
}

/// <summary>Makes a text smaller when it would be cut off: some languages need many letters.</summary>
public sealed class Fitting : Component
{
    [Needed]
    public Label text;
    public Vector2 room;

    protected override void LateUpdate()
    {
        var part = room / Vector2.Max(text.Box.Size, room);
        transform.localScale = new(MathF.Min(part.X, part.Y));
    }
}
