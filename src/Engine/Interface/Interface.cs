namespace Engine;

/// <summary>What lies over the room on the screen: buttons, menus, popups.</summary>
public static class Interface
{
    /// <summary>A finger at this place of the screen belongs to it and not to the room.</summary>
    public static bool IsUnder(Vector2 screenPlace) => false;
}
