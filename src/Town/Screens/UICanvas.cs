namespace Town;

public static partial class Screens
{
    /// <summary>What lies over the rooms, from behind to the front.</summary>
    public static Canvas UICanvas(SceneObject it)
    {
        foreach (var layer in (string[])["Menus", "Drawer", "Phone", "Over all"])
            it.Child(layer).Add(new Area { anchorMin = Vector2.Zero, anchorMax = Vector2.One });
        return it.Add(new Canvas());
    }
}
