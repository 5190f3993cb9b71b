namespace Game;

/// <summary>Keeps fingers off the main menu's play button while the reset button is held.</summary>
public sealed class PlayButtonController : Component
{
    ManagerRunner managerRunner;
    MenuReset menuReset;

    public Collider PlayButtonCollider => field != null ? field : field = Get<Collider>();

    protected override void Started()
    {
        managerRunner = ManagerRunner.FindManagerRunner();
        menuReset = ManagerRunner.Find<MenuManager>()?.menuReset;
        if (menuReset == null)
            return;
        menuReset.OnResetBegin += Lock;
        menuReset.OnResetInterrupted += Unlock;
        menuReset.OnResetEnd += Unlock;
        managerRunner.OnFocus += Unlock;
    }

    protected override void Destroyed()
    {
        if (menuReset == null)
            return;
        menuReset.OnResetBegin -= Lock;
        menuReset.OnResetInterrupted -= Unlock;
        menuReset.OnResetEnd -= Unlock;
        managerRunner.OnFocus -= Unlock;
    }

    void Lock() => PlayButtonCollider.enabled = false;

    void Unlock() => PlayButtonCollider.enabled = true;
}
