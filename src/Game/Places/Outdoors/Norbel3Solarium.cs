namespace Game;

/// <summary>The older tanning bed: the tan is there at once, and a delayed event that is copied onto its bearer takes it away.</summary>
public sealed class Norbel3Solarium : Component
{
    /// <inheritdoc cref="Norbel3SolariumV2.colorsWhite"/>
    [Needed]
    public Color[] colorsWhite,
        colorsBlack;

    /// <inheritdoc cref="Norbel3SolariumV2.blackCheck"/>
    public Color blackCheck;

    /// <inheritdoc cref="Norbel3SolariumV2.colorSprite"/>
    [Needed]
    public SpriteRenderer colorSprite;

    [Needed]
    public Socket socket_;

    /// <summary>Ends the tan.</summary>
    public EventDelayerCopier delayer;

    List<Color> tempColors = [];
    int curIndex;

    /// <summary>Who lies in the bed.</summary>
    CharacterController car;

    /// <summary>Who got a tan last.</summary>
    CharacterController tanned;

    protected override void Started()
    {
        car = GetChararacter();
        SetColorRange(isblack: false);
    }

    public void SetColorRange(bool isblack)
    {
        if (car == null)
        {
            tempColors = [.. colorsWhite];
            return;
        }
        var skin = car.sceneObject.Below<FlatLightReceiver>()?.GetOriginalColor(car.Head) ?? default;
        tempColors = skin == default ? [SunTan.DefaultShade] : SunTan.Suiting(skin, isblack ? colorsBlack : colorsWhite);
        Choose(0);
    }

    /// <param name="recieve">Somebody was laid in the bed; otherwise somebody left it.</param>
    public void UpdateSocket(bool recieve)
    {
        bool isDark = false;
        if (recieve && GetChararacter() is { } character)
        {
            car = character;
            float difference = SunTan.Difference(car.skinColor, blackCheck);
            Log.Info($"{difference} col= {car.skinColor} check= {blackCheck}", this);
            isDark = difference <= 0;
        }
        SetColorRange(isDark);
    }

    public void ChangeColors(bool changeUp)
    {
        if (tempColors.Count > 0)
            Choose((curIndex + (changeUp ? 1 : -1) + tempColors.Count) % tempColors.Count);
    }

    void Choose(int index)
    {
        curIndex = index;
        colorSprite.ownColor = tempColors[index];
    }

    public void SetColors()
    {
        if (socket_.Count == 0 || car == null || delayer == null)
            return;
        // All copies share one counter: the next tan ends the last one, or that would stay for ever.
        EndTan(tanned);
        EndTan(car);
        tanned = car;
        delayer.CopyDelay();
        car.SetSkinColor(colorSprite.ownColor, save: false);
        SetColorRange(isblack: false);
    }

    static void EndTan(CharacterController of)
    {
        if (of == null || of.Get<EventDelayer>() is not { } running)
            return;
        running.StopDelay(0);
        running.Destroy();
        of.ResetSkinColor();
    }

    public void GetCharacterColor()
    {
        if (GetChararacter() is { } character)
            Log.Info(SunTan.Brightness(character.skinColor).ToString(), this);
    }

    public CharacterController GetChararacter() => socket_.Count == 0 ? null : socket_.sceneObject.Below<CharacterController>();
}
