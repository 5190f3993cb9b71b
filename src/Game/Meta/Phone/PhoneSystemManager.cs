namespace Game;

/// <summary>Runs the phone. This is as much of it as the menus need.</summary>
public abstract class PhoneSystemManager : ManagerBase
{
    public PhoneUI phoneUI;

    public override int Order => ManagerOrder.PHONE_SYSTEM_MANAGER;

    public abstract void ShowPhoneUI();
    public abstract void HidePhoneUI();
}
