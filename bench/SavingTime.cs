/// <summary>Saving and loading a thousand things, beside JSON.</summary>
sealed class SavingTime : TimeFigure
{
    readonly Things things = new();

    public override double Bound => 0.5;

    protected override void Work() => things.ThroughBinary();

    protected override void Baseline() => things.ThroughJson();
}
