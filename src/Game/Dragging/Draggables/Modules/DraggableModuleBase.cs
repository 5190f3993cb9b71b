namespace Game;

/// <summary>A plain object to which a draggable delegates one of its concerns.</summary>
[NotStored]
public abstract class DraggableModuleBase
{
    protected Draggable draggable;
    protected ManagerRunner managerRunner;

    /// <summary>Null outside the running game.</summary>
    protected Room CurrentRoom => managerRunner != null ? managerRunner.GetManager<RoomManager>()?.CurrentRoom : null;

    public virtual void Initialize(Draggable draggable)
    {
        this.draggable = draggable;
        managerRunner = ManagerRunner.FindManagerRunner();
    }
}
