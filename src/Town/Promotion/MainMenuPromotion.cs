namespace Town;

/// <summary>Switches the banners on a moment after the main menu has opened, and takes all promotion away when it is left or paused.</summary>
public sealed class MainMenuPromotion : Component
{
    public float delaySeconds = 1;

    RoomManager rooms;
    bool hasBegun;

    protected override void Started()
    {
        rooms = ManagerRunner.Find<RoomManager>();
        rooms.OnLoadingScreenShow += Hide;
        rooms.OnLoadingScreenHide += ShowAgain;
        CallLater(nameof(Begin), delaySeconds);
    }

    protected override void Destroyed()
    {
        if (rooms == null)
            return;
        rooms.OnLoadingScreenShow -= Hide;
        rooms.OnLoadingScreenHide -= ShowAgain;
    }

    void Begin()
    {
        hasBegun = !rooms.IsLoadingRoom;
        ShowAgain();
    }

    void ShowAgain()
    {
        if (!hasBegun || rooms.CurrentRoom.OrNull()?.RoomType != Room.RoomTypes.MainMenu)
            return;
        ShowOthers(true);
    }

    void Hide()
    {
        if (!hasBegun)
            return;
        ShowOthers(false);
        CrossPromoSystem.Instance.PromotionScreenSystem.Close();
        CrossPromoSystem.Instance.CarouselScreenSystem.Close();
    }

    static void ShowOthers(bool areShown)
    {
        var promotion = CrossPromoSystem.Instance;
        promotion.CarouselBannerSystem.Show = promotion.HorizontalBannerSystem.Show = areShown;
    }
}
