namespace Town;

/// <summary>What the maps of the sibling games are made of: those of the street and of the metro.</summary>
static class GameMaps
{
    /// <summary>The picture by which a game is known on every map.</summary>
    internal static Sprite IconOf(int app) =>
        app switch
        {
            Apps.Town => Icons.House,
            Apps.Farm => Icons.Tractor,
            Apps.Snow => Icons.Snowman,
            Apps.Harbour => Icons.Sailboat,
            Apps.Circus => Icons.CircusTent,
            _ => Icons.TropicalFish,
        };

    /// <summary>
    /// Makes a map of a thing that has a place of its own in the room: it lies before everything there while its canvas is enabled, which it
    /// isn't at first.
    /// </summary>
    /// <returns>The middle of the sheet.</returns>
    internal static SceneObject IsMap(this SceneObject it, out Button close)
    {
        it.LiesBeforeAll();
        it.Add(
            new Canvas
            {
                placement = Canvas.Placement.BeforeCamera,
                sortingLayer = SortingLayer.Overlay,
                enabled = false,
            }
        );
        it.Filling("Behind").sceneObject.Add(new Image { color = Color.Clear }); // no finger reaches the room
        var sheet = it.Panel("Sheet", size: (844, 544)).sceneObject;
        sheet.Image(Art.Travel.MapPanel);
        close = sheet.CloseButton((393, 232));
        return sheet;
    }

    /// <summary>Before the loose things of the room too, and before whatever lies there already.</summary>
    internal static void LiesBeforeAll(this SceneObject it) => it.Add(new SortingGroup { sortingLayer = SortingLayer.Overlay });

    /// <summary>A round place on a map that can be pressed.</summary>
    internal static Button GamePlace(this SceneObject on, int app, (float x, float y) at, out Image frame, out Image icon)
    {
        frame = on.Panel(Apps.GameNameOf(app), size: (104, 110), at).Shows(Art.Travel.MapMarker, tint: Palette.Sky);
        var place = frame.sceneObject;
        place.Image(Art.Travel.MapMarkerPlate, (0, 3)).catchesFingers = false;
        icon = place.Image(IconOf(app), (0, -23), 0.6f);
        icon.catchesFingers = false;
        return frame.Pressable();
    }
}
