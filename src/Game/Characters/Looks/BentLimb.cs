namespace Game;

/// <summary>An arm or a leg of two halves. It keeps the halves of sleeves and trouser legs on its own, however long they are and however it bends.</summary>
public abstract class BentLimb : Component
{
    /// <summary>The scale of the upper half stretches what is worn on it; the lower half turns at the joint.</summary>
    [Needed]
    public Transform upper,
        lower;

    /// <summary>Where outfits put their clones.</summary>
    [Needed]
    public Transform anchor;

    [Needed]
    public SortingGroup layers;

    protected CharacterBase Character => field != null ? field : field = sceneObject.Above<CharacterBase>();

    public void FitClothes()
    {
        foreach (var half in anchor.sceneObject.AllBelow<LimbHalf>(inactive: true))
            Fit(half);
    }

    internal void Fit(LimbHalf half)
    {
        var (cloth, own) = (half.transform, half.isLower ? lower : upper);
        (cloth.localPosition, cloth.localRotation, cloth.localScale) = (own.localPosition, own.localRotation, own.localScale);
    }
}
