namespace Game;

/// <summary>How a surface sounds and what it stirs up when something lands on it.</summary>
public sealed class ColliderMaterial : DataAsset
{
    public ColliderMaterialEntity.TriggerType triggerType;

    /// <summary>In place of the sound that the thing makes itself.</summary>
    public bool overrideDropSound;
    public AudioClip[] audioClips;
    public bool saveSpawnedObjects;
    public SceneObject[] gameObjects;
}

/// <summary>Gives a surface its material.</summary>
public sealed class ColliderMaterialEntity : Component
{
    public enum TriggerType { DroppedAndPlaced = 0, Dropped = 1, Placed = 2 }

    [Needed] public ColliderMaterial socketMaterial;
    public FrameworkEvent Dropped, Placed;
    [NotStored] public Draggable currentDraggable;

    public void TriggerDropped(Transform target, float dropSoundVolume = 1) { }
    public void TriggerDropped(Transform target, Draggable draggable, float dropSoundVolume = 1) { }
    public void TriggerPlaced(Transform target, float dropSoundVolume = 1) { }
    public void TriggerPlaced(Transform target, Draggable draggable, float dropSoundVolume = 1) { }
}
