namespace Game;

/// <summary>Shows, hides and places the spots of dirt that are listed for the pet's current state.</summary>
public sealed class PetDirtBehaviour(PetBase pet) : PetBehaviour(pet), IPetDirtBehaviour
{
    public bool DirtObjectsAreActive { get; private set; }

    IEnumerable<PetDirtPositionsByState.DirtObjects> Spots =>
        from entry in pet.dirtObjects
        where entry.petState == pet.CurrentState
        from spot in entry.dirtObjects
        where spot.dirtObject != null
        select spot;

    public void ActivateDirtObjects() => Show(true);

    public void DeactivateDirtObjects() => Show(false);

    void Show(bool isDirty)
    {
        foreach (var spot in Spots)
            spot.dirtObject.SetActive(isDirty);
        DirtObjectsAreActive = isDirty;
    }

    public void UpdateDirtObjectsPositions()
    {
        foreach (var spot in Spots.Where(static spot => spot.dirtObject.IsActive))
        {
            spot.dirtObject.transform.localPosition = new(spot.localPosition, 0);
            spot.dirtObject.transform.localRotation = spot.localRotation;
        }
    }
}
