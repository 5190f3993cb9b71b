namespace Game;

/// <summary>Shows one of four ways to a sibling game: a door inside this app, a door to that app, "coming soon", or its store button.</summary>
public class AppNavigationController : AppStatusController
{
    public AppNavigator appNavigator;
    public RoomNavigator roomNavigator;
    public SceneObject comingSoonGameObject,
        goToStoreGameObject;

    public event Action OnRoomNavigatorActivated,
        OnAppNavigatorActivated,
        OnComingSoonActivated,
        OnStoreNavigatorActivate;

    public FrameworkEvent RoomNavigatorActivated,
        AppNavigatorActivated,
        ComingSoonActivated,
        StoreNavigatorActivate;

    protected override void Started()
    {
        base.Started();
        RefreshItems();
    }

    public void RefreshItems()
    {
        if (AppManager.IsActiveGame(BundleId))
            ActivateRoomNavigator();
        else if (IsAppInstalled)
            ActivateAppNavigator();
        else if (!IsAppPublished)
            ActivateComingSoon();
        else
            ActivateStoreNavigator();
    }

    public void ActivateRoomNavigator()
    {
        if (roomNavigator != null)
            ShowOnly(roomNavigator.sceneObject, OnRoomNavigatorActivated, RoomNavigatorActivated);
    }

    public void ActivateAppNavigator()
    {
        if (appNavigator != null)
            ShowOnly(appNavigator.sceneObject, OnAppNavigatorActivated, AppNavigatorActivated);
    }

    public void ActivateComingSoon()
    {
        if (comingSoonGameObject != null)
            ShowOnly(comingSoonGameObject, OnComingSoonActivated, ComingSoonActivated);
    }

    /// <summary>It needs the app navigator, which names the app whose page opens.</summary>
    public void ActivateStoreNavigator()
    {
        if (appNavigator != null)
            ShowOnly(goToStoreGameObject, OnStoreNavigatorActivate, StoreNavigatorActivate);
    }

    /// <summary>Shows the parental gate, and behind it the app's store page.</summary>
    public void DisplayStoreWindow() => AppManager.ShowParentalControl(appNavigator.goToApp.GameId);

    void ShowOnly(SceneObject shown, Action told, FrameworkEvent wired)
    {
        ReadOnlySpan<SceneObject> ways =
        [
            roomNavigator.OrNull()?.sceneObject,
            appNavigator.OrNull()?.sceneObject,
            comingSoonGameObject,
            goToStoreGameObject,
        ];
        foreach (var way in ways)
            if (way != null)
                way.SetActive(way == shown);
        told.RaiseThen(wired);
    }
}
