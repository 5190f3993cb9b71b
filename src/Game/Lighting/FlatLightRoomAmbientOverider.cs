/*
 * Whenever a room loads, reads the stored darkness of the named room and writes the matching
 * colour of the manager's indoor gradient to the sprites. Created must come first, since it
 * fetches the gradient and subscribes.
 */
namespace Game;

/// <summary>Colours sprites with the indoor light that another room was left in.</summary>
public sealed class FlatLightRoomAmbientOverider : RoomAmbientReader
{
    public event Action OnAmbientOveride;
    public FrameworkEvent AmbientOveride;

    /// <summary>Without any, the sprite on its own object.</summary>
    public SpriteRenderer[] renderersToChange;

    RoomManager _roomManager;
    Gradient defaultColorGradientForFlatLights;

    protected override void Created()
    {
        base.Created();
        // Null when no room was named or no runner was found; the sprites then keep their colours.
        if (managerRunner == null)
            return;
        managerRunner.FillManager(ref _roomManager);
        _roomManager.OnRoomLoaded += RoomLoaded;
        defaultColorGradientForFlatLights = managerRunner.GetManager<EnvironmentManager>().flatLightManager.data.inside;
        if (renderersToChange.Length == 0)
            renderersToChange = [Get<SpriteRenderer>()];
    }

    protected override void Destroyed() => _roomManager.OrNull()?.OnRoomLoaded -= RoomLoaded;

    void RoomLoaded(Room loaded) => OverrideSpriteRendererColor(GetAmbientValue());

    public void OverrideSpriteRendererColor(float value)
    {
        foreach (var renderer in renderersToChange)
        {
            if (renderer == null)
                continue;
            renderer.ownColor = defaultColorGradientForFlatLights.At(value);
            // Raised for each sprite, not once a pass: three sprites and one empty slot give three
            // calls.
            OnAmbientOveride.RaiseThen(AmbientOveride);
        }
    }
}
