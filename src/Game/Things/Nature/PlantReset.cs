namespace Game;

/// <summary>Lets a growing plant be taken away with everything that it was to become.</summary>
public sealed class PlantReset : Component
{
    SeedPlant seedPlant;
    bool isPlant;

    protected override void Started()
    {
        seedPlant = Get<SeedPlant>();
        isPlant = seedPlant != null;
    }

    public void TotalPlnatReset()
    {
        if (!isPlant)
            return;
        seedPlant.ResetPlant();
        seedPlant.plantSpriteStates = [];
    }
}
