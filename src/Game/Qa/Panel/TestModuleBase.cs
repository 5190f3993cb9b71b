namespace Game;

/// <summary>One tool of the testers' panels.</summary>
public abstract class TestModuleBase
{
    public event Action OnModuleSelected,
        OnModuleActivated;

    /// <summary>Its class without the ending.</summary>
    public string ModuleName => GetModuleName();

    string GetModuleName() => GetType().Name.Replace("TestModule", "");

    /// <summary>Every constructor calls it with its runner.</summary>
    public abstract void HandleStart(ManagerRunner runner);

    public virtual void SelectModule() => OnModuleSelected.Raise();

    public virtual void ActivateModule() => OnModuleActivated.Raise();

    /// <summary>Everything in the open scenes that could be picked up, if it were shown.</summary>
    public static List<Draggable> GetEveryDraggableFromScene()
    {
        using var all = SceneExtensions.FindComponentsIterator<Draggable>(includeInactive: true);
        List<Draggable> found = [];
        foreach (var draggable in all)
            if (IsSupported(draggable))
                found.Add(draggable);
        return found;
    }

    /// <summary>The same without people, and without what they wear and hold.</summary>
    public static List<Draggable> GetEveryLegitDraggableFromScene()
    {
        var found = GetEveryDraggableFromScene();
        found.RemoveAll(static draggable => CarriesSomebody(draggable) || draggable.sceneObject.Above<CharacterController>() is not null);
        return found;
    }

    protected static bool IsSupported(Draggable draggable) => draggable.supportCollider.OrNull() is { enabled: true };

    protected static bool CarriesSomebody(Draggable draggable) =>
        draggable.sceneObject.Below<CharacterController>(inactive: true) is not null;

    /// <summary>What a player could throw into a bin. Nothing else is sent away or destroyed.</summary>
    protected static bool BelongsInTrashcan(Draggable draggable) =>
        draggable.Get<DraggableSocketHandler>()?.HasTag(SocketTagValues.SANITARY_TRASHCAN) is not null;
}
