namespace Game;

/// <summary>How a surface sounds and what it stirs up when something lands on it.</summary>
public sealed class ColliderMaterial : DataAsset
{
    public ColliderMaterialEntity.TriggerType triggerType;

    /// <summary>In place of the sound that the thing makes itself.</summary>
    public bool overrideDropSound;

    /// <summary>One of them is heard each time.</summary>
    public AudioClip[] audioClips = [];
    public bool saveSpawnedObjects;

    /// <summary>One of them appears each time: dust, a splash.</summary>
    public SceneObject[] gameObjects = [];
}
