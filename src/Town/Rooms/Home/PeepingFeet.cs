namespace Town;

/// <summary>The feet of whoever sleeps in a bed stick out of the blanket, in their own colour.</summary>
public sealed class PeepingFeet : Component
{
    [Needed]
    public Socket bed;

    protected override void Created()
    {
        bed.onReceivedHandlerBase += Look;
        bed.onRemovedHandlerBase += Look;
    }

    protected override void Destroyed()
    {
        bed.onReceivedHandlerBase -= Look;
        bed.onRemovedHandlerBase -= Look;
    }

    protected override void Started() => Look(bed, null);

    void Look(SocketBase socket, SocketHandlerBase handler)
    {
        var sleeper = bed.Count > 0 ? bed.ElementAt(0).Get<CharacterController>() : null;
        Get<SpriteRenderer>().enabled = Get<Clickable>().enabled = sleeper != null;
        if (sleeper != null)
            Get<SpriteRenderer>().ownColor = sleeper.skinColor;
    }
}
