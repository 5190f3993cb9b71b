namespace Game;

/// <summary>Brings it home after it was eaten or used up.</summary>
public sealed class DraggableRespawnModule(Draggable draggable) : DraggableModuleBase(draggable)
{
    /// <summary>Whether it was still in its place.</summary>
    public event Action<bool> OnRespawn { add { } remove { } }

    public void StartRespawnProcess(bool force = false) { }
    public void StopRespawnProcess() { }
    public IEnumerable<SaveableParent> GetSaveableParents() => [];
}
