/*
 * Finds the app whose BundleId equals the device's appIdentifier and gives its nameLocalizationKey
 * to the text and mesh found below this object.
 */
namespace Game;

/// <summary>Makes a text the name of whichever sibling game is running.</summary>
public sealed class LocalizationGameNameKeyChanger : Component
{
    [Needed]
    public AppInfo appInfo;

    protected override void Created()
    {
        var (text, mesh) = (sceneObject.Below<LocalizedText>(), sceneObject.Below<LocalizedTextMesh>());
        foreach (var app in appInfo.appInfo)
        {
            if (app.BundleId != Device.Current.appIdentifier)
                continue;
            // Key's setter also calls OnLocalize, so the words change at once.
            if (text != null)
                text.Key = app.nameLocalizationKey;
            if (mesh != null)
                mesh.Key = app.nameLocalizationKey;
        }
    }
}
