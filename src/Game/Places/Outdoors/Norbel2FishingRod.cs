using System.Collections;

namespace Game;

/// <summary>A place by the water. Whoever comes there with a fishing rod swings it and throws the hook out, and holds it there until one of the two is taken away.</summary>
public sealed class Norbel2FishingRod : Component, IStandsInRoom
{
    /// <summary>In the name of the kind of things that are rods.</summary>
    [InNames(Named.KeyTags)]
    const string Kind = "FishingRod";
    const float Swing = 0.3f,
        Pause = 0.2f,
        ThrowSpeed = 4;

    /// <summary>How much of the way to the hook the line is stretched, and how much at rest.</summary>
    const float Stretch = 0.85f,
        WoundUp = 0.1f;

    /// <summary>Where the hook lands, in the world.</summary>
    public Vector2 landingPoint = new(248.548f, 1.041f);

    /// <summary>It goes about: the hook lands there beside it, seen from here, and always in the water.</summary>
    public bool isInBoat;

    Socket socket;
    CharacterController character;
    Draggable fishingRod;
    bool inSocket;
    Transform rod,
        hook,
        hookPosition,
        rope;
    Tween throwTween;

    protected override void Started()
    {
        socket = Get<Socket>();
        socket.onReceivedHandlerBase += SocketReceive;
        socket.onRemovedHandlerBase += SocketRemove;
    }

    protected override void Destroyed()
    {
        Listen(false);
        if (socket == null)
            return;
        socket.onReceivedHandlerBase -= SocketReceive;
        socket.onRemovedHandlerBase -= SocketRemove;
    }

    void SocketReceive(SocketBase spot, SocketHandlerBase handler)
    {
        Listen(false);
        character = spot.sceneObject.Below<CharacterController>();
        if (character == null)
            return;
        Listen(true);
        TakeRod();
    }

    /// <summary>Both hands tell when they get something, and when they lose it.</summary>
    void Listen(bool isOn)
    {
        if (character == null)
            return;
        foreach (var hand in (ReadOnlySpan<Socket>)[character.socketData.handRight, character.socketData.handLeft])
        {
            if (hand == null)
                continue;
            hand.onReceivedHandlerBase -= HandReceive;
            hand.onRemovedHandlerBase -= HandRemove;
            if (!isOn)
                continue;
            hand.onReceivedHandlerBase += HandReceive;
            hand.onRemovedHandlerBase += HandRemove;
        }
    }

    void HandReceive(SocketBase hand, SocketHandlerBase handler)
    {
        if (!inSocket)
            TakeRod();
    }

    void HandRemove(SocketBase hand, SocketHandlerBase handler)
    {
        if (fishingRod == null || handler.Get<Draggable>() == fishingRod)
            WindUp();
    }

    /// <summary>Of two rods, that in the left hand.</summary>
    void TakeRod()
    {
        fishingRod = RodIn(character.socketData.handLeft) ?? RodIn(character.socketData.handRight);
        inSocket = fishingRod != null;
        if (inSocket)
            StartRoutine(DoAnimation());
    }

    static Draggable RodIn(Socket hand) =>
        hand != null && hand.sceneObject.Below<DataHolderKeyTag>() is { } kind && kind.GetValueAsString().Contains(Kind)
            ? kind.sceneObject.Above<Draggable>()
            : null;

    // ---- the throw ----

    IEnumerator DoAnimation()
    {
        rod = fishingRod.transform.Child(0);
        (hook, hookPosition) = (rod.Child(1), rod.Child(2));
        rope = hookPosition.Child(0);
        rod.TurnTo(10, Swing).Do(UpAnimationEnded);
        hook.TurnTo(-10, Swing);
        hook.Rotation = rope.Rotation;
        yield return Next.Tick;
    }

    void UpAnimationEnded()
    {
        if (!inSocket)
            return;
        rod.TurnTo(0, Swing);
        hook.TurnTo(20, Swing);
        CallLater(nameof(ThrowHook), Pause);
    }

    void ThrowHook()
    {
        StartRoutine(RodStringMovement());
        throwTween = hook.MoveToWorld(Landing(), ease: Ease.OutSine).AtSpeed(ThrowSpeed).Do(HookThrown);
    }

    void IStandsInRoom.FindPlaces()
    {
        if (!isInBoat)
            landingPoint = transform.ToWorld(landingPoint);
    }

    Vector2 Landing()
    {
        const float Shore = 0.4f;

        if (!isInBoat)
            return landingPoint;
        var place = transform.Place + landingPoint;
        if (sceneObject.Above<Norbel15ObjectFloatingOnCollider>()?.Get<Collider>() is { Bounds: var water })
            place.X = Math.Clamp(place.X, water.Left + Shore, water.Right - Shore);
        return place;
    }

    void HookThrown() => throwTween.Forget(HookThrown);

    IEnumerator RodStringMovement()
    {
        Debug.LogInfo(inSocket);
        while (inSocket && hook != null)
        {
            var way = hook.Place - rope.Place;
            rope.Rotation = way.Angle() + 90;
            rope.localScale = new(1, Vector2.Distance(hookPosition.Place, hook.Place) * Stretch, 1);
            yield return Next.Tick;
        }
    }

    // ---- the end ----

    void SocketRemove(SocketBase from, SocketHandlerBase handler)
    {
        WindUp();
        Listen(false);
        character = null;
    }

    /// <summary>Hook and line are as they were, at once.</summary>
    void WindUp()
    {
        inSocket = false;
        CancelCalls();
        StopRoutines();
        throwTween.Stop();
        fishingRod = null;
        if (hook == null)
            return;
        hook.StopTweens();
        rod.StopTweens();
        rod.localRotation = hook.localRotation = rope.localRotation = 0;
        hook.Position = hookPosition.Position;
        (rope.localPosition, rope.localScale) = (Vector3.Zero, new(1, WoundUp, 1));
    }
}
