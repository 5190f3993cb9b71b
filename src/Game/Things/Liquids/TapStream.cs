namespace Game;

/// <summary>Moves the stream of a tap into the container below it, so that it is drawn between that one's back and its liquid, and back.</summary>
sealed class TapStream(ParticleSystemEntity stream, Transform owner)
{
    /// <summary>Where it belongs, seen from its owner; a cup that is snatched away must not take it along.</summary>
    readonly Vector2 home = owner.ToLocal(stream.transform.Place);

    public void MoveInto(LiquidItem container)
    {
        if (stream == null || container == null || container.OrderBehindLiquid is not { } order)
            return;
        if (stream.Get<SortingGroup>() is not { } group)
        {
            Debug.LogError("Please add a SortingGroup to the particle entity " + stream.name, stream);
            return;
        }
        stream.transform.SetParent(container.transform);
        group.order = order;
    }

    public void MoveBack(int order)
    {
        if (stream == null || stream.transform.parent == owner)
            return;
        stream.transform.SetParent(owner);
        stream.transform.localPosition = new(home, 0);
        if (stream.Get<SortingGroup>() is { } group)
            group.order = order;
    }
}
