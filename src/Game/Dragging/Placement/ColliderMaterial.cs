namespace Game;

/// <summary>The sounds and effects of a surface when something lands on it.</summary>
public sealed class ColliderMaterial : DataAsset
{
    public ColliderMaterialEntity.TriggerType triggerType;

    /// <summary>Mutes the thing's own drop sound.</summary>
    public bool overrideDropSound;

    /// <summary>One is chosen at random each time.</summary>
    public AudioClip[] audioClips = [];
    public bool saveSpawnedObjects;

    /// <summary>Templates of effects, such as dust or a splash; one is spawned each time.</summary>
    public SceneObject[] gameObjects = [];
}
