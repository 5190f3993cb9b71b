namespace Town;

public static partial class Screens
{
    /// <summary>What lies over the rooms, from behind to the front.</summary>
    public static Canvas UICanvas(SceneObject it)
    {
        var menus = it.Filling("Menus").sceneObject;
        menus.Put(Menus.MainMenuBar);
        menus.TiedTo((0, 1), "Top left").Put(Menus.MapMenu);
        menus.TiedTo((1, 0), "Bottom right").Put(Menus.WaitingGift, at: (-63, 0));
        Menus.ResetMenu(BeforeCamera(menus, "Reset", SortingLayer.Overlay));

        // Whoever is carried stays in front of the drawer.
        var drawer = BeforeCamera(it, "Drawer", SortingLayer.Panels);
        drawer.Get<Canvas>().isLifeSize = true; // with the people in it
        drawer.Put(Menus.PeopleDrawer);
        var phone = it.Filling("Phone").sceneObject;
        var bar = phone.Put(PhoneParts.NavigatorBar);
        var screens = phone.Put(PhoneParts.Phone);
        screens.vehicleNavigationUI = bar;
        screens.sceneObject.SetActive(false); // it wakes when it is first opened
        it.Filling("Over all");
        it.Filling("Gift Menu Holder");
        var curtain = it.Cover(Art.Ui.LoadingBack, "Curtain");
        curtain.catchesFingers = false;
        curtain.sceneObject.Add(new Curtain { cover = curtain });
        return it.Add(new Canvas());
    }

    static SceneObject BeforeCamera(SceneObject on, string name, int layer)
    {
        var canvas = on.WorldCanvas(name, sortingLayer: layer);
        canvas.placement = Canvas.Placement.BeforeCamera;
        return canvas.sceneObject;
    }
}

/// <summary>The loading screen goes at once; what it looked like fades away, so that the new room doesn't jump out at anybody.</summary>
public sealed class Curtain : Component
{
    [Needed]
    public Image cover;
    public float seconds = 0.3f;

    RoomManager rooms;

    protected override void Created() => cover.Fade(0);

    protected override void Started()
    {
        rooms = ManagerRunner.Find<RoomManager>();
        rooms.OnLoadingScreenHide += Open;
    }

    void Open()
    {
        cover.StopTweens();
        cover.color = Nightfall.LightFor(rooms.CurrentRoom, isSky: true).WithAlpha(1);
        cover.FadeTo(0, seconds);
    }
}
