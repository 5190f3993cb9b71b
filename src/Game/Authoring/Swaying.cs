namespace Game;

/// <summary>Turns a thing to and fro, or lets it rise and sink, or both, for as long as its room is open.</summary>
public sealed class Swaying : Component
{
    public float degrees,
        rise,
        seconds; // for one way

    protected override void Started()
    {
        if (degrees != 0)
            this.TurnTo(transform.localRotation + degrees, seconds, Ease.InOutSine).Swing();
        if (rise != 0)
            this.MoveToY(transform.localPosition.Y + rise, seconds, Ease.InOutSine).Swing();
    }
}
