namespace Game;

/// <summary>Plays a material's sound and effect where something is dropped or placed on a surface.</summary>
public sealed class ColliderMaterialEntity : Component
{
    public enum TriggerType
    {
        DroppedAndPlaced = 0,
        Dropped = 1,
        Placed = 2,
    }

    [Needed]
    public ColliderMaterial socketMaterial;
    public FrameworkEvent Dropped,
        Placed;

    /// <summary>The draggable of the reaction under way.</summary>
    [NotStored]
    public Draggable currentDraggable;

    public void TriggerDropped(Transform target, Draggable draggable, float dropSoundVolume = 1)
    {
        currentDraggable = draggable;
        TriggerDropped(target, dropSoundVolume);
    }

    public void TriggerDropped(Transform target, float dropSoundVolume = 1) => React(TriggerType.Dropped, Dropped, target, dropSoundVolume);

    public void TriggerPlaced(Transform target, Draggable draggable, float dropSoundVolume = 1)
    {
        currentDraggable = draggable;
        TriggerPlaced(target, dropSoundVolume);
    }

    public void TriggerPlaced(Transform target, float dropSoundVolume = 1) => React(TriggerType.Placed, Placed, target, dropSoundVolume);

    void React(TriggerType type, FrameworkEvent wired, Transform target, float volume)
    {
        if (socketMaterial == null)
        {
            Debug.LogError($"The SocketMaterial found on {name} is NULL!", this);
            return;
        }
        if (socketMaterial.triggerType != TriggerType.DroppedAndPlaced && socketMaterial.triggerType != type)
            return;

        if (socketMaterial.audioClips.Length == 0)
            Debug.LogError($"The SocketMaterial found on {name}is empty!", this);
        else
            SoundManager.GetSoundManager()?.Play(PickRandom(socketMaterial.audioClips), volume, is3D: true, target: target);
        if (socketMaterial.gameObjects.Length > 0)
            Spawn(PickRandom(socketMaterial.gameObjects), target);
        if (socketMaterial.overrideDropSound && currentDraggable != null)
            currentDraggable.muteNextDropsound = true;
        currentDraggable = null;
        wired.Invoke();
    }

    static T PickRandom<T>(T[] choices) => choices[World.Random.Next(choices.Length)];

    /// <summary>Spawns an effect at the target, sorted like the draggable.</summary>
    void Spawn(SceneObject template, Transform target)
    {
        var effect = template.Copy(target.parent != null ? target.parent : transform, active: false);
        effect.name = $"{template.name} (ColliderMaterialFX)";
        effect.dontSave = !socketMaterial.saveSpawnedObjects;
        effect.transform.Position = target.Position;
        effect.transform.Rotation = 0;
        if (currentDraggable != null)
            foreach (
                var sorted in effect.Get<SortingGroup>() is { } group ? [group] : effect.AllBelow<Sorted>(inactive: true).AsEnumerable()
            )
                (sorted.sortingLayer, sorted.order) = (currentDraggable.sortingGroup.sortingLayer, currentDraggable.sortingGroup.order);
        effect.SetActive(true);
    }
}
