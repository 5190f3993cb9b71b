using System.Collections;

namespace Game;

/// <summary>Catches a ball that falls into it from above, pulls it down through the net and drops it out below.</summary>
public sealed class Norbel1BasketHoop : Component
{
    /// <summary>How far down the net reaches.</summary>
    const float Net = 0.6f;

    /// <summary>Where the ball hangs in the net.</summary>
    [Needed]
    public Socket socket;

    /// <summary>The pull takes one second divided by this.</summary>
    public float speed = 5;

    /// <summary>A ball carries a text that has this in it.</summary>
    public string tagname;

    /// <summary>How far below the hoop the foot of a ball may be, and its middle to the side.</summary>
    public float offsetY = 0.15f,
        offsetX = 0.3f;

    /// <summary>The net is pulling.</summary>
    [NotStored]
    public bool isAnim;

    float curX,
        curY;

    protected override void Started()
    {
        (curX, curY) = (transform.Place.X, transform.Place.Y);
        isAnim = false;
        socket.transform.localPosition = Vector3.Zero;
        socket.onReceivedHandlerBase += Received;
    }

    protected override void Destroyed()
    {
        if (socket != null)
            socket.onReceivedHandlerBase -= Received;
    }

    protected override void TriggerEntered(Collider other)
    {
        if (
            isAnim
            || other.Get<DataHolderString>() is not { } tags
            || !tags.ValueExists(tagname, contains: true)
            || other.Get<Draggable>() is not { } ball
        )
            return;
        var box = other.Bounds;
        if (curY > box.Bottom + offsetY || MathF.Abs(curX - box.Middle.X) > offsetX)
            return;
        ball.draggableRigidbody2D.Stop();
        socket.TryToReceive(ball.sceneObject);
    }

    void Received(SocketBase net, SocketHandlerBase ball)
    {
        if (!isAnim)
            StartRoutine(Pull(ball));
    }

    IEnumerator Pull(SocketHandlerBase ball)
    {
        isAnim = true;
        var body = ball.Get<Body>();
        body.type = BodyType.Kinematic;
        for (float pulled = 0; pulled < 1 && ball != null && socket.HasElement(ball); )
        {
            pulled = Math.Clamp(pulled + Time.Step * speed, 0, 1);
            body.Stop();
            socket.transform.localPosition = new(0, -Net * pulled, 0);
            yield return Next.Tick;
        }
        // A finger may have taken it meanwhile.
        if (ball != null && socket.HasElement(ball))
            socket.TryToRemove(ball, drop: true);
        socket.transform.localPosition = Vector3.Zero;
        isAnim = false;
    }
}
