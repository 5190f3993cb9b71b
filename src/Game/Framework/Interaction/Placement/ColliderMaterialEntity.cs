namespace Game;

/// <summary>Gives a surface its material.</summary>
public sealed class ColliderMaterialEntity : Component
{
    public enum TriggerType { DroppedAndPlaced = 0, Dropped = 1, Placed = 2 }

    [Needed] public ColliderMaterial socketMaterial;
    public FrameworkEvent Dropped, Placed;

    /// <summary>Whatever landed here while the surface answers.</summary>
    [NotStored] public Draggable currentDraggable;

    public void TriggerDropped(Transform target, Draggable draggable, float dropSoundVolume = 1)
    {
        currentDraggable = draggable;
        TriggerDropped(target, dropSoundVolume);
    }

    public void TriggerPlaced(Transform target, Draggable draggable, float dropSoundVolume = 1)
    {
        currentDraggable = draggable;
        TriggerPlaced(target, dropSoundVolume);
    }

    public void TriggerDropped(Transform target, float dropSoundVolume = 1) => React(TriggerType.Dropped, Dropped, target, dropSoundVolume);
    public void TriggerPlaced(Transform target, float dropSoundVolume = 1) => React(TriggerType.Placed, Placed, target, dropSoundVolume);

    void React(TriggerType what, FrameworkEvent told, Transform target, float volume)
    {
        if (socketMaterial == null)
        {
            Debug.LogError($"The SocketMaterial found on {name} is NULL!", this);
            return;
        }
        if (socketMaterial.triggerType != TriggerType.DroppedAndPlaced && socketMaterial.triggerType != what)
            return;

        if (socketMaterial.audioClips.Length == 0)
            Debug.LogError($"The SocketMaterial found on {name}is empty!", this);
        else
            SoundManager.GetSoundManager()?.Play(Any(socketMaterial.audioClips), volume, is3D: true, target: target);
        if (socketMaterial.gameObjects.Length > 0)
            Spawn(Any(socketMaterial.gameObjects), target);
        if (currentDraggable != null && socketMaterial.overrideDropSound)
            currentDraggable.muteNextDropsound = true;
        currentDraggable = null;
        told.Invoke();
    }

    static T Any<T>(T[] of) => of[Random.Shared.Next(of.Length)];

    void Spawn(SceneObject template, Transform target)
    {
        var effect = template.Copy(target.parent ?? transform);
        effect.name = $"{template.name} (ColliderMaterialFX)";
        effect.dontSave = !socketMaterial.saveSpawnedObjects;
        effect.transform.Position = target.Position;
        effect.transform.Rotation = 0;
        if (currentDraggable is not { sortingGroup: { } front })
            return;

        foreach (var look in effect.Get<SortingGroup>() is { } group ? [group] : effect.AllBelow<Sorted>().AsEnumerable())
            (look.sortingLayer, look.order) = (front.sortingLayer, front.order);
    }
}
