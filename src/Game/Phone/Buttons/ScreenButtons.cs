namespace Game;

/// <summary>Opens a screen of the phone.</summary>
public class CustomScreenUIButton : PhoneSystemUIButton
{
    public PhoneScreen screenInfo;

    protected override void OnPointerClick(Touch eventData)
    {
        base.OnPointerClick(eventData);
        if (screenInfo == null)
            Debug.LogWarning("Custom screen button has no screen defined!", sceneObject);
        else
            phoneUI.ShowCustomScreen(screenInfo.screenType);
    }
}

/// <summary>One screen back; from the first one, out of the phone.</summary>
public sealed class BackUIButton : PhoneSystemUIButton
{
    protected override void OnPointerClick(Touch eventData)
    {
        base.OnPointerClick(eventData);
        if (phoneUI.ActiveScreen.OrNull() is { isDefaultScreen: true } or { screenType: ScreenType.InstalledGames })
            phoneUI.Hide();
        else if (phoneSystemManager.HasActiveTask)
            phoneUI.ShowCustomScreen(ScreenType.InstalledGames);
        else
            phoneUI.ShowDefaultScreen();
    }
}

public sealed class HomeUIButton : PhoneSystemUIButton
{
    protected override void OnPointerClick(Touch eventData)
    {
        base.OnPointerClick(eventData);
        phoneUI.ShowDefaultScreen();
    }
}
