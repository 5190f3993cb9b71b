namespace Game;

/// <summary>Moves whoever comes to the socket beside it until their face is seen: up over a counter, or into a hole.</summary>
public sealed class ShowsFaces : Component
{
    /// <summary>Where the middle of the face comes.</summary>
    public Vector2 at;

    /// <summary>Who is tall enough stays as they are, and nobody moves sideways.</summary>
    public bool onlyLifts;

    protected override void Created() => Get<Socket>().onReceivedHandlerBase += Show;

    void Show(SocketBase place, SocketHandlerBase arrived)
    {
        var face =
            arrived.Get<CharacterController>() is { } somebody ? somebody.Head
            : arrived.Get<PetBase>() is { } pet ? pet.head.Get<SpriteRenderer>()
            : null;
        if (face == null)
            return;
        var way = transform.ToWorld(at) - face.Bounds.Middle;
        arrived.transform.Place += onlyLifts ? new(0, MathF.Max(way.Y, 0)) : way;
    }
}
