namespace Game;

/// <summary>The menu of the map: a button back to the main menu, which drops in from above.</summary>
public sealed class MenuWorld : BaseMenuItem
{
    const float DropHeight = 150,
        DropSeconds = 0.8f;

    public ContextMenuUIButton resetMenuButton,
        backMenuButton;

    RoomManager roomManager;

    public void Init(MenuManager menuManager)
    {
        if (ManagerRunner.FindManagerRunner(scene).FillManager(ref roomManager) && backMenuButton != null)
            backMenuButton.OnTap += GoBack;
    }

    void GoBack(ContextMenuBase button, int index) => roomManager.SaveUnloadAndGoToMainMenu();

    public override void Show()
    {
        base.Show();
        transform.StopTweens();
        transform.localPosition = new(transform.localPosition.X, DropHeight, 0);
        this.MoveToY(0, DropSeconds, Ease.OutBounce);
    }
}
