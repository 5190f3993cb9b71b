namespace Town;

public static partial class Screens
{
    /// <summary>Small, in the lower right corner of the main menu: what a parent tells when they write to us.</summary>
    public static UIVersion VersionLabel(SceneObject it)
    {
        it.Add(new Canvas { order = -1 }); // behind banners and the loading screen
        var text = it.Text("Version", (-52, 14), 16, Palette.VioletDeep);
        text.sceneObject.Add(new Area { anchorMin = new(1, 0), anchorMax = new(1, 0) });
        text.color = text.color.WithAlpha(0.6f);
        text.enabled = false;
        return text.sceneObject.Add(new UIVersion { Text = text });
    }
}
