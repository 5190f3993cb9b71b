/// <summary>A tick while a toy is carried through a crowded room, beside asking everything there the plain way whether it lies under the toy.</summary>
sealed class Dragging : TimeFigure
{
    CrowdedRoom room;
    int under;

    public override double Bound => 1;

    public override (double value, double baseline) Measure()
    {
        room = new();
        return base.Measure();
    }

    protected override void Work() => room.Tick();

    protected override void Baseline()
    {
        foreach (var area in room.areas)
            if (area.Overlaps(room.carried.draggableCollider))
                under++;
    }
}
