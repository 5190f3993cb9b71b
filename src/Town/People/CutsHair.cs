namespace Town;

/// <summary>
/// Scissors and razors: whoever they are held to gets the next of these haircuts, in the colour of their own hair. What a hat, a wig or a scarf
/// covers stays as it is.
/// </summary>
public sealed class CutsHair : Component
{
    /// <summary>Scissors that are only carried past cut nothing.</summary>
    const float Seconds = 0.3f;

    /// <summary>Takes all the hair, and the beard too; the next time stubble has grown.</summary>
    public bool shaves;
    public FrameworkEvent cut;

    static readonly Func<Color, Haircut>[] cuts = [Hair.Bob, Hair.Quiff, Hair.Tuft, Hair.Curls],
        shaved = [Hair.Bald, Hair.Buzz];

    DraggableSocketHandler tool;
    SocketBase head;

    protected override void Started()
    {
        tool = Get<DraggableSocketHandler>();
        tool.onOverSocketEnter += Comes;
        tool.onOverSocketExit += Goes;
    }

    protected override void Destroyed()
    {
        if (tool == null)
            return;
        tool.onOverSocketEnter -= Comes;
        tool.onOverSocketExit -= Goes;
    }

    void Comes(SocketBase socket, ZoneEventData zone, DraggableEventData by)
    {
        if (!socket.HasTag(CHARACTER_HAT))
            return;
        head = socket;
        CancelCalls(nameof(Cut));
        CallLater(nameof(Cut), Seconds);
    }

    void Goes(SocketBase socket, ZoneEventData zone, DraggableEventData by)
    {
        if (!ReferenceEquals(socket, head))
            return;
        head = null;
        CancelCalls(nameof(Cut));
    }

    void Cut()
    {
        if (head.OrNull()?.sceneObject.Above<CharacterController>() is not { } who || IsCovered(who.socketData))
            return;
        var saver = who.sceneObject.Below<HaircutSaver>();
        if (saver.OrNull()?.sceneObject.Below<CharacterHair>(inactive: true) is not { isCloth: false } old)
            return;
        var all = shaves ? shaved : cuts;
        int now = Array.FindIndex(all, one => one(default).front == old.normalSprite);
        var next = all[(now + 1) % all.Length](old.color) with { beard = shaves ? null : old.facialHair.OrNull()?.sprite };
        var dummy = new SceneObject("Dummy");
        saver.Cut(dummy.Put(next), default);
        dummy.DestroyNow();
        cut.Invoke();

        static bool IsCovered(CharacterBase.SocketData sockets) => sockets.hat.Count + sockets.wig.Count > 0;
    }
}
