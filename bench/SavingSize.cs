/// <summary>What a thousand things take on the disk, beside JSON.</summary>
sealed class SavingSize : Figure
{
    public override double Bound => 0.6;
    public override string Unit => "B";

    public override (double value, double baseline) Measure()
    {
        var things = new Things();
        things.ThroughBinary();
        things.ThroughJson();
        return (things.binary.Length, things.json.WrittenCount);
    }
}
