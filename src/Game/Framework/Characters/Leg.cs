namespace Game;

/// <summary>A leg that stands or sits; seen from the front, a thigh on a seat is only a knee.</summary>
public sealed class Leg : Component
{
    const float ThighLength = 0.42f,
        SeatedKnee = 0.084f;

    [Needed]
    public Transform shin,
        trousers;

    [Needed]
    public SortingGroup layers;

    internal void Take(Build build, bool sits)
    {
        float side = transform.localScale.X < 0 ? -1 : 1;
        transform.localPosition = sits ? new(side * build.seatedLeg, -0.02f, 0) : new(side * build.leg, 0, 0);
        transform.localRotation = sits ? side * 4 : 0;
        shin.localPosition = new(0, -(sits ? SeatedKnee : ThighLength * build.thighLength), 0);
        shin.localRotation = sits ? -4 : 0;
        trousers.localScale = new(1, sits ? 1 : build.thighLength, 1);
        layers.order = sits ? Front.SeatedLegs : Front.Legs;
    }
}
