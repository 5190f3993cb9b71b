namespace Game;

/// <summary>The laboratory's electric hair: it also charges whoever sits on it, and only while it is on the screen.</summary>
public sealed class Norbel5ElectricHair : ElectricHair
{
    [NotStored]
    public List<CharacterController> characters;

    [NotStored]
    public bool isVisible;

    protected override bool Feels => isVisible && base.Feels;

    protected override void Started()
    {
        characters = [];
        base.Started();
    }

    protected override void CameIntoView()
    {
        isVisible = true;
        TurnOn();
    }

    protected override void LeftView()
    {
        isVisible = false;
        TurnOff();
    }

    public override void TurnOn()
    {
        if (!IsCharged)
            return;
        foreach (var character in sceneObject.AllBelow<CharacterController>())
            if (IsSeated(character))
                MakeHairStaticNew(character);
    }

    public override void TurnOff()
    {
        foreach (var character in sceneObject.AllBelow<CharacterController>())
            if (IsSeated(character))
                MakeHairNormalNew(character);
    }
}
