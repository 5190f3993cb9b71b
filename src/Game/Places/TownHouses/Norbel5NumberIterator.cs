using System.Globalization;

namespace Game;

/// <summary>Counts up and down in three digits.</summary>
public sealed class Norbel5NumberIterator : Component
{
    public uint number;

    [NotStored]
    public TextRenderer textMesh;

    protected override void Started() => textMesh = Get<TextRenderer>();

    public void increaseNumber() => number++;

    public void decreaseNumber() => number--;

    public void setNumber(uint to) => number = to;

    public uint getNumber() => number;

    public string toString() => number.ToString(CultureInfo.InvariantCulture);

    public string toStringWithZeros() => number.ToString("000", CultureInfo.InvariantCulture);

    /// <param name="numberOfDecimals">Changes nothing.</param>
    public void redrawText(int numberOfDecimals) => textMesh.text = toStringWithZeros();
}
