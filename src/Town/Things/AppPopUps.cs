namespace Town;

/// <summary>The small windows about sibling games that aren't here yet.</summary>
public static class AppPopUps
{
    /// <summary>A tap on any of these opens one. Each stands for its game: it has an <see cref="AppNavigationController"/> above it.</summary>
    public static StreetPopUpHandler OpensStreetPopUps(this SceneObject it, params Clickable[] signs) =>
        it.Add(
            new StreetPopUpHandler
            {
                clickables = signs,
                popUpWindow = Template.Of(AboutAGame).root,
                sound = it.Plays(Sfx.Notice),
                canvas = it.WorldCanvas("Popups"),
                PopupAnimation = new()
                {
                    WaitTime = 2,
                    AnimationDuration = 0.5f,
                    EndScale = Vector2.One,
                    offsetFromCameraBounds = new(1.8f, 1.5f),
                },
            }
        );

    /// <summary>The family's sign on a card, and what will be there some day.</summary>
    public static StreetPopUp AboutAGame(SceneObject it)
    {
        it.Image(Art.Ui.Panel, scale: 0.7f);
        var sign = it.Panel("Sign", size: (200, 90));
        sign.sceneObject.Image(Art.Street.Sign, (0, 8), scale: 1.2f);
        var icon = sign.sceneObject.Image(Icons.House, (0, 12), scale: 0.7f);
        Image[] samples = [it.Image(Icons.Sparkles, (-78, 20), 0.6f), it.Image(Icons.Sparkles, (78, 20), 0.6f, mirror: true)];
        var words = it.Text("Words", (0, -38), 28, Palette.VioletDeep, width: 250, lines: 1);
        var ok = it.RoundButton("OK", Art.Ui.MarkConfirm, Palette.Leaf, (0, -100), 0.8f);
        return it.Add(
            new StreetPopUp
            {
                OkButton = ok,
                Icon = icon,
                SampleImages = [.. samples],
                GameName = words.sceneObject.Add(new LocalizedText { Text = words, key = Texts.ComingSoon }),
                NorbelSign = new() { sign = sign.sceneObject },
            }
        );
    }
}
