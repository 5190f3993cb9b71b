namespace Game;

/// <summary>One concern of a draggable, which makes its modules itself when it first needs them.</summary>
public abstract class DraggableModuleBase(Draggable draggable)
{
    protected readonly Draggable draggable = draggable;
}
