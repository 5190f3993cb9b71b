namespace Game;

/// <summary>The vault's electric fence: a shocked figure is itself again when it has been dragged off, in the same finger.</summary>
public sealed class Nb10_ElectricCharacter : ElectricCharacter
{
    protected override bool LetsGoWhenTouched => false;
}
