namespace Game;

/// <summary>The scenery of a metro station: departure board, sign, line map and the lock of a door. <see cref="MetroHandler"/> runs the train.</summary>
public sealed class MetroStationStatic : Component
{
    const float IconHeight = 0.77f;

    /// <summary>The countdown.</summary>
    [Needed]
    public TextRenderer timerTextMesh;

    /// <summary>Its number gives way to the countdown.</summary>
    public DoorWithDigitsPin doorWithDigitsPin;

    [Needed]
    public MetroCanvas metroCanvas;

    /// <summary>The number of this station: that of its game, without the first two digits.</summary>
    [Needed]
    public TextRenderer currentStationIndicator;
    public StreetPopUpHandler streetPopUpHandler;
    public SpriteRenderer gameIconSpriteRenderer;

    /// <summary>Hidden until the ticket machine is tapped.</summary>
    [Needed]
    public SceneObject metroBoard;

    AppIconLoader iconLoader;
    int gameId;

    protected override void Started()
    {
        gameId = GameInformations.Instance.GameId;
        currentStationIndicator.text = $"{gameId}"[2..];
        LoadIcon();
        metroBoard.SetActive(false);
    }

    public void ActivateMetroBoard() => metroBoard.SetActive(true);

    public void SetTimerText(string text) => timerTextMesh.text = text;

    public void ShowDoorPassword()
    {
        if (doorWithDigitsPin != null)
            doorWithDigitsPin.ShowDigits();
    }

    public void HideDoorPassword()
    {
        if (doorWithDigitsPin != null)
            doorWithDigitsPin.HideDigits();
    }

    public void LoadIcon() => iconLoader ??= new();

    /// <summary>For an icon that was loaded; until then the sign shows the one it was drawn with.</summary>
    public void SetIcon(Sprite sprite)
    {
        gameIconSpriteRenderer.transform.localScale = new(new Vector2(CalculateNewIconScale(sprite)), 1);
        gameIconSpriteRenderer.sprite = sprite;
    }

    public static float CalculateNewIconScale(Sprite sprite) => IconHeight / sprite.box.Height;
}
