namespace Town;

/// <summary>The words that the games on the phone are written with.</summary>
static class PhoneGameAuthoring
{
    /// <summary>Holds all that a game shows, lit by itself, and is away until the phone has turned. x 0 is the middle, y 0 the lower edge.</summary>
    public static SceneObject Playfield(this SceneObject it, Sprite back)
    {
        it.KeepsColours();
        var field = it.Child("Playfield");
        field.Picture(back, (-6.83f, 0));
        field.SetActive(false);
        return field;
    }

    /// <summary>Night in the street doesn't reach the phone.</summary>
    public static void KeepsColours(this SceneObject it)
    {
        it.Shines();
        it.Add(new FlatLightPS { selfLight = 1 });
    }

    /// <summary>Gives a game its look of the shared screen, and the sounds that all have.</summary>
    public static void Dressed(this PhoneMiniGameBase game, Color main, Color clock, Sprite timer, Sprite points)
    {
        game.progressBarBg = Art.Games.TimeBar;
        game.progressBarFill = Art.Games.TimeBarFill.Recoloured("#FFFFFF", clock).Recoloured("#D9D3E3", clock);
        game.timerIcon = timer;
        game.scoreBg = Art.Ui.ButtonWide;
        game.scoreIcon = points;
        game.playButton = Art.Ui.ButtonRound.Recoloured("#FFFFFF", main);
        game.playAgainPanel = Art.Games.RetryPanel.Recoloured("#FFFFFF", main);
        game.playAgainButton = Art.Ui.ButtonRound.Recoloured("#FFFFFF", Palette.Leaf);
        game.exitButton = Art.Ui.ButtonRound.Recoloured("#FFFFFF", Palette.Coral);
        game.miniGameOpenedSound = Sfx.PowerUp;
        game.miniGameClosedSound = Sfx.PowerDown;
        game.startGameSound = Sfx.Ready;
        game.gameOverSound = Sfx.Gong;
        game.highScoreDefeatedSound = Tunes.WinSting;
    }

    public static void ShowsAfterwards(this PhoneMiniGameBase game, Action<SceneObject> draw)
    {
        var picture = game.sceneObject.Child("Afterwards");
        picture.SetActive(false);
        draw(picture);
        game.sceneObject.Add(new RetryPicture { picture = picture });
    }

    /// <summary>A part of the playfield that is only there while nobody plays.</summary>
    public static SceneObject BetweenGames(this PhoneMiniGameBase game)
    {
        var shown = game.minigameGameObject.Child("Between games");
        game.sceneObject.Add(new ShownBetweenGames { shown = shown });
        return shown;
    }
}

public sealed class ShownBetweenGames : Component
{
    [Needed]
    public SceneObject shown;

    protected override void Created()
    {
        var game = Get<PhoneMiniGameBase>(); // which ends with this
        game.OnGameStarted += () => shown.SetActive(false);
        game.OnGameStopped += () => shown.SetActive(true);
    }
}
