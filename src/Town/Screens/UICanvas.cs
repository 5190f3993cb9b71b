namespace Town;

public static partial class Screens
{
    /// <summary>What lies over the rooms, from behind to the front.</summary>
    public static Canvas UICanvas(SceneObject it)
    {
        foreach (var layer in (string[])["Menus", "Drawer", "Phone", "Over all"])
            it.Child(layer).Add(new Area { anchorMin = Vector2.Zero, anchorMax = Vector2.One });
        var curtain = it.Cover(Art.Ui.LoadingBack, "Curtain");
        curtain.catchesFingers = false;
        curtain.sceneObject.Add(new Curtain { cover = curtain });
        return it.Add(new Canvas());
    }
}

/// <summary>The loading screen goes at once; what it looked like fades away, so that the new room doesn't jump out at anybody.</summary>
public sealed class Curtain : Component
{
    [Needed]
    public Image cover;
    public float seconds = 0.3f;

    protected override void Created() => cover.Fade(0);

    protected override void Started() => ManagerRunner.Find<RoomManager>().OnLoadingScreenHide += Open;

    void Open()
    {
        cover.StopTweens();
        cover.Fade(1);
        cover.FadeTo(0, seconds);
    }
}
