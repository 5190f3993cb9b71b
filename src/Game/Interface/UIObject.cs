namespace Game;

/// <summary>Something on a canvas that is shown and hidden by its scale.</summary>
public class UIObject : Component
{
    public bool HideOnStart,
        HideWhenFocusLost;

    /// <summary>Only in the main menu, and only together with <see cref="HideWhenNotInMainMenu"/>.</summary>
    public bool ShowWhenFocusGained;

    /// <summary>It hides when the main menu is left or paused.</summary>
    public bool HideWhenNotInMainMenu;

    public delegate void ToggleDelegate();

    public event ToggleDelegate ShowEvent,
        HideEvent;

    public Vector3 DefaultScale { get; private set; }
    public bool IsHidden => transform.localScale == Vector3.Zero;
    protected RoomManager RoomManager { get; private set; }

    protected override void Created()
    {
        DefaultScale = transform.localScale;
        if (HideOnStart)
            Hide();
        App.Paused += FocusLost;
        App.Resumed += FocusGained;
    }

    protected override async void Started()
    {
        if (!HideWhenNotInMainMenu)
            return;
        RoomManager = (await ManagerRunner.WaitForRunner()).GetManager<RoomManager>();
        if (RoomManager != null)
            RoomManager.OnRoomBeforeSave += HideWithMainMenu;
    }

    protected override void Destroyed()
    {
        App.Paused -= FocusLost;
        App.Resumed -= FocusGained;
    }

    /// <summary>At scale 1, whatever it had before.</summary>
    public virtual void Show()
    {
        if (!IsHidden)
            return;
        transform.localScale = Vector3.One;
        ShowEvent?.Invoke();
    }

    public virtual void Hide()
    {
        if (IsHidden)
            return;
        transform.localScale = Vector3.Zero;
        HideEvent?.Invoke();
    }

    static bool IsMainMenu(Room room) => room != null && room.RoomType == Room.RoomTypes.MainMenu;

    void HideWithMainMenu(Room room)
    {
        if (IsMainMenu(room))
            Hide();
    }

    void FocusLost()
    {
        if (HideWhenFocusLost)
            Hide();
    }

    void FocusGained()
    {
        if (ShowWhenFocusGained && RoomManager != null && IsMainMenu(RoomManager.CurrentRoom))
            Show();
    }
}
