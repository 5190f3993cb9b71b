namespace Game;

/// <summary>A poster that changes when somebody on a reading chair takes a coloured book.</summary>
public sealed class Carried08BookController : Component
{
    const int Purple = 1,
        Pink = 2;

    [Needed]
    public Socket chairSocket;
    public KeyTag yellow,
        purple,
        pink;

    [Needed]
    public ActionGameObjectAnimator animPosters;

    Socket rightHand,
        leftHand;

    protected override void Started()
    {
        chairSocket.onReceivedHandlerBase += Seated;
        chairSocket.onRemovedHandlerBase += Left;
        if (chairSocket.Count > 0)
            Seated(chairSocket, chairSocket.ElementAt(0));
    }

    protected override void Destroyed()
    {
        ForgetHands();
        if (chairSocket == null)
            return;
        chairSocket.onReceivedHandlerBase -= Seated;
        chairSocket.onRemovedHandlerBase -= Left;
    }

    void Seated(SocketBase chair, SocketHandlerBase sitter)
    {
        ForgetHands();
        if (sitter.Get<CharacterController>() is not { } reader)
            return;
        (rightHand, leftHand) = (reader.socketData.handRight, reader.socketData.handLeft);
        if (rightHand == null || leftHand == null)
            return;
        rightHand.onReceivedHandlerBase += onHandReceived;
        leftHand.onReceivedHandlerBase += onHandReceived;
    }

    void Left(SocketBase chair, SocketHandlerBase sitter) => ForgetHands();

    void ForgetHands()
    {
        if (rightHand != null)
            rightHand.onReceivedHandlerBase -= onHandReceived;
        if (leftHand != null)
            leftHand.onReceivedHandlerBase -= onHandReceived;
        (rightHand, leftHand) = (null, null);
    }

    void onHandReceived(SocketBase hand, SocketHandlerBase thing)
    {
        var book = thing.Get<Draggable>()?.keyTag;
        if (book == null)
            return;
        if (book == yellow)
            animPosters.ResetAnimation(true);
        else if (book == purple)
            animPosters.Display(Purple);
        else if (book == pink)
            animPosters.Display(Pink);
    }
}
