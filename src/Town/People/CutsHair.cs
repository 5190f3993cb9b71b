namespace Town;

/// <summary>
/// Scissors and razors: whoever they are held to gets the next of these haircuts, in the colour of their own hair. A headscarf is no hair.
/// </summary>
public sealed class CutsHair : Component
{
    /// <summary>Scissors that are only carried past cut nothing.</summary>
    const float Seconds = 0.3f;

    /// <summary>Leaves hardly any hair, and no beard.</summary>
    public bool shaves;
    public FrameworkEvent cut;

    [Needed]
    public ParticleSystem snips;

    static readonly Func<Color, Haircut>[] cuts = [Hair.Bob, Hair.Quiff, Hair.Tuft, Hair.Curls],
        shaved = [Hair.Buzz, Hair.Tuft];

    SocketBase head;

    protected override void Started() =>
        Get<DraggableSocketHandler>().OneAtATime(static socket => socket.HasTag(CHARACTER_HAT), Comes, Goes);

    void Comes(SocketBase socket, ZoneEventData zone, DraggableEventData by)
    {
        head = socket;
        CallLater(nameof(Cut), Seconds);
    }

    void Goes(SocketBase socket, ZoneEventData zone, DraggableEventData by) => CancelCalls(nameof(Cut));

    void Cut()
    {
        var saver = head.OrNull()?.sceneObject.Above<CharacterController>()?.sceneObject.Below<HaircutSaver>();
        if (saver.OrNull()?.sceneObject.Below<CharacterHair>(inactive: true) is not { isCloth: false } old)
            return;
        var all = shaves ? shaved : cuts;
        int now = Array.FindIndex(all, one => one(default).front == old.normalSprite);
        var next = all[(now + 1) % all.Length](old.color) with { beard = shaves ? null : old.facialHair.OrNull()?.sprite };
        var dummy = new SceneObject("Dummy");
        saver.Cut(dummy.Put(next), default);
        dummy.DestroyNow();
        snips.startColor = old.color;
        snips.Play();
        cut.Invoke();
    }
}
