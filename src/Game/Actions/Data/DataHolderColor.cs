namespace Game;

public sealed class DataHolderColor : DataHolderBase<Color>
{
    protected override bool AreEqual(Color a, Color b) => a.Compare(b);
}
