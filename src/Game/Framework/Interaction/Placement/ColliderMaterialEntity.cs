/*
 * Answers a thing's landing with the sound, effect and event of the surface's material.
 * TriggerDropped and TriggerPlaced both lead to React, which differs only in the trigger type and
 * the event it raises. The material's own trigger type decides whether anything happens at all.
 */
namespace Game;

/// <summary>Gives a surface its material.</summary>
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

    public void TriggerDropped(Draggable draggable, float dropSoundVolume) =>
        React(TriggerType.Dropped, Dropped, draggable, dropSoundVolume);

    public void TriggerPlaced(Draggable draggable, float dropSoundVolume) => React(TriggerType.Placed, Placed, draggable, dropSoundVolume);

    void React(TriggerType what, FrameworkEvent told, Draggable by, float volume)
    {
        if (socketMaterial == null)
        {
            Debug.LogError($"The SocketMaterial found on {name} is NULL!", this);
            return;
        }
        // A material set to Placed ignores a drop entirely: no sound, no effect, and Dropped isn't
        // raised either.
        if (socketMaterial.triggerType != TriggerType.DroppedAndPlaced && socketMaterial.triggerType != what)
            return;

        // Without clips only the sound is left out; the effect, the muting and the event still
        // follow.
        if (socketMaterial.audioClips.Length == 0)
            Debug.LogError($"The SocketMaterial found on {name}is empty!", this);
        else
            SoundManager.GetSoundManager()?.Play(Any(socketMaterial.audioClips), volume, is3D: true, target: by.transform);
        if (socketMaterial.gameObjects.Length > 0)
            Spawn(Any(socketMaterial.gameObjects), by);
        if (socketMaterial.overrideDropSound)
            by.muteNextDropsound = true;
        told.Invoke();
    }

    /// <summary>
    /// The upper bound is exclusive, so each index is valid, but an empty array would throw:
    /// callers check the length first.
    /// </summary>
    static T Any<T>(T[] of) => of[Random.Shared.Next(of.Length)];

    /// <summary>Where the thing is, and drawn with it.</summary>
    void Spawn(SceneObject template, Draggable by)
    {
        // The copy stays inactive until place, rotation and sorting are set, so it isn't seen at
        // the template's values.
        var effect = template.Copy(by.transform.parent.OrNull() ?? transform, active: false);
        effect.name = $"{template.name} (ColliderMaterialFX)";
        effect.dontSave = !socketMaterial.saveSpawnedObjects;
        effect.transform.Position = by.transform.Position;
        effect.transform.Rotation = 0;
        // A SortingGroup on the effect itself is enough; without one, each Sorted below it gets
        // the draggable's layer and order.
        foreach (var look in effect.Get<SortingGroup>() is { } group ? [group] : effect.AllBelow<Sorted>(inactive: true).AsEnumerable())
            (look.sortingLayer, look.order) = (by.sortingGroup.sortingLayer, by.sortingGroup.order);
        effect.SetActive(true);
    }
}
