/*
 * Keeps track of who stands at each end of a table and which racket they hold, and moves a ball
 * between them as a chain of tweens. Events from the places and from the players' hands fill
 * racketDraggables; a ball received by a listed racket's socket starts a rally when that list
 * holds two. From then on each finished hop either starts the next one or, when the count is no
 * longer two, ends the rally. Loading a room or a coming save ends it too. Started attaches the
 * listeners on which all of this depends.
 */
namespace Game;

/// <summary>
/// A table for two people with rackets. A ball that is put on either racket hops over the table and back, until somebody has no racket any more.
/// </summary>
public sealed class PingPong : Component
{
    /// <summary>One end of the table.</summary>
    public sealed class PlayingPlace
    {
        /// <summary>Somebody stands there.</summary>
        public Socket socket;

        /// <summary>The half of the table on this side.</summary>
        public Collider tableZone;

        [NotStored]
        public CharacterController characterController;

        /// <summary>Where the ball meets the racket.</summary>
        [NotStored]
        public Collider racketZone;

        [NotStored]
        public Socket ballSocket;
        /// <summary>
        /// Set beforehand for somebody who stands here from the beginning, otherwise filled by
        /// SubscribeBallSocket. While it is null, the next racket in hand becomes the main one.
        /// </summary>
        public Draggable thisRacketDraggable;

        /// <summary>A second racket, for when the first is taken away.</summary>
        [NotStored]
        public Draggable duplicatedRacket;
    }

    const float LongWay = 1.6f,
        LongSeconds = 0.65f,
        ShortSeconds = 0.55f;

    /// <summary>Two.</summary>
    public PlayingPlace[] places = [];

    [Needed]
    public KeyTag racketKeyTag;

    /// <summary>Two, which take turns.</summary>
    public ActionAudioControl[] audioHolder = [];

    /// <summary>
    /// True from the launch until EndGame. The room events check it, so that a ball at rest is left
    /// alone.
    /// </summary>
    [NotStored]
    public bool isPlaying;

    /// <summary>Of this rally, or of the last one.</summary>
    [NotStored]
    public Draggable ball;

    /// <summary>Those in hand, one for each end.</summary>
    [NotStored]
    public List<Draggable> racketDraggables = [];

    /// <summary>Where the ball goes in turn.</summary>
    readonly List<Collider> colliders = [];
    /// <summary>
    /// Chosen by GetCurrentPlace at each arrival or departure. SetRacket reads it, so it has to be
    /// chosen before that.
    /// </summary>
    PlayingPlace currentPlace;
    Tween tween;
    int currentCollider,
        audioIndex;
    RoomManager roomManager;
    ManagerRunner managerRunner;
    /// <summary>
    /// True until Started has run through. A racket set beforehand already fills
    /// thisRacketDraggable, and without this flag it would be filed as its own spare.
    /// </summary>
    bool firstUse = true;

    protected override void Started()
    {
        racketDraggables.Clear();
        foreach (var place in places)
        {
            place.socket.onReceivedHandlerBase += CharacterSocketReceive;
            place.socket.onRemovedHandlerBase += CharacterSocketRemoved;
            // Set up here is a place with exactly one occupant and a racket set beforehand; later
            // arrivals go through CharacterSocketReceive.
            if (place.socket.Count != 1 || place.thisRacketDraggable == null)
                continue;
            place.characterController = place.socket.ElementAt(0).Get<CharacterController>();
            ListenToHands(place.characterController, true);
            // Comes after characterController is set, because a racket finds its place through the
            // person who holds it.
            SubscribeBallSocket(place.thisRacketDraggable);
        }
        managerRunner = ManagerRunner.FindManagerRunner();
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
        {
            roomManager.OnRoomLoaded += RoomManager_OnRoomLoaded;
            roomManager.OnRoomBeforeSave += Settle;
        }
        firstUse = false;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
        {
            roomManager.OnRoomLoaded -= RoomManager_OnRoomLoaded;
            roomManager.OnRoomBeforeSave -= Settle;
        }
        foreach (var place in places)
            if (place.characterController != null)
                ListenToHands(place.characterController, false);
    }

    // ---- who plays, and with what ----

    void GetCurrentPlace(SocketBase socket)
    {
        foreach (var place in places)
            if (place.socket == socket)
                currentPlace = place;
    }

    void CharacterSocketReceive(SocketBase socket, SocketHandlerBase handler)
    {
        GetCurrentPlace(socket);
        currentPlace.characterController = handler.Get<CharacterController>();
        if (currentPlace.characterController == null)
            return;
        SetRacket();
        ListenToHands(currentPlace.characterController, true);
    }

    /// <summary>
    /// Looks for a racket that the person brought along, as the hands report just what they receive
    /// later. The right hand goes first, and the search stops at the first racket.
    /// </summary>
    void SetRacket()
    {
        var hands = currentPlace.characterController.socketData;
        foreach (var hand in (Socket[])[hands.handRight, hands.handLeft])
            if (hand.sceneObject.Below<Draggable>() is { } held && IsRacket(held))
            {
                SubscribeBallSocket(held);
                return;
            }
    }

    /// <summary>
    /// Does not cut a running rally short: the racket leaves the list, and the rally ends when the
    /// current hop lands and the count is not two.
    /// </summary>
    void CharacterSocketRemoved(SocketBase socket, SocketHandlerBase handler)
    {
        GetCurrentPlace(socket);
        if (currentPlace.characterController == null)
            return;
        ListenToHands(currentPlace.characterController, false);
        if (currentPlace.ballSocket != null)
            currentPlace.ballSocket.onReceivedHandlerBase -= BallSocketReceive;
        racketDraggables.Remove(currentPlace.thisRacketDraggable);
        currentPlace.thisRacketDraggable = currentPlace.duplicatedRacket = null;
    }

    /// <summary>
    /// Detaches first in either case, so that a second call for the same person does not make a
    /// hand report twice. A person who lacks one of the hands is passed over.
    /// </summary>
    void ListenToHands(CharacterController who, bool on)
    {
        var (right, left) = (who.socketData.handRight, who.socketData.handLeft);
        if (right == null || left == null)
            return;
        right.onReceivedHandlerBase -= HandReceived;
        right.onRemovedHandlerBase -= UnsubscribeBallSocket;
        left.onReceivedHandlerBase -= HandReceived;
        left.onRemovedHandlerBase -= UnsubscribeBallSocket;
        if (!on)
            return;
        right.onReceivedHandlerBase += HandReceived;
        right.onRemovedHandlerBase += UnsubscribeBallSocket;
        left.onReceivedHandlerBase += HandReceived;
        left.onRemovedHandlerBase += UnsubscribeBallSocket;
    }

    void HandReceived(SocketBase hand, SocketHandlerBase item) => SubscribeBallSocket(item.Get<Draggable>());

    bool IsRacket(Draggable thing) => thing != null && thing.keyTag != null && thing.keyTag == racketKeyTag;

    /// <summary>
    /// Files a racket under the place whose person holds it. Things with another key tag, rackets
    /// already listed and rackets that nobody holds are ignored. A second racket of the same person
    /// is remembered as a spare but not listed, so one player with two rackets does not count as
    /// two players.
    /// </summary>
    void SubscribeBallSocket(Draggable racket)
    {
        if (!IsRacket(racket) || racketDraggables.Contains(racket) || racket.sceneObject.Above<CharacterController>() is not { } holder)
            return;
        foreach (var place in places)
        {
            if (place.characterController != holder)
                continue;
            if (place.thisRacketDraggable != null && !firstUse)
            {
                place.duplicatedRacket = racket;
                return;
            }
            place.thisRacketDraggable = racket;
            place.ballSocket = racket.sceneObject.Below<Socket>();
            place.racketZone = place.ballSocket.Get<Collider>();
        }
        racketDraggables.Add(racket);
        racket.sceneObject.Below<Socket>().onReceivedHandlerBase += BallSocketReceive;
    }

    void UnsubscribeBallSocket(SocketBase hand, SocketHandlerBase item)
    {
        if (item.Get<Draggable>() is not { } racket || !IsRacket(racket))
            return;
        racketDraggables.Remove(racket);
        racket.sceneObject.Below<Socket>().onReceivedHandlerBase -= BallSocketReceive;
        foreach (var place in places)
        {
            if (place.duplicatedRacket == racket)
                place.duplicatedRacket = null;
            if (place.thisRacketDraggable != racket)
                continue;
            // Both fields are emptied before the spare is filed, or SubscribeBallSocket would
            // still find a main racket and put it down as a spare again.
            var spare = place.duplicatedRacket;
            place.thisRacketDraggable = place.duplicatedRacket = null;
            if (spare != null)
                SubscribeBallSocket(spare);
        }
    }

    // ---- the rally ----

    void BallSocketReceive(SocketBase socket, SocketHandlerBase handler)
    {
        ball = handler.Get<Draggable>();
        // With one racket in hand the ball is left where it was put. A second racket starts
        // nothing by itself; a racket has to receive a ball again.
        if (racketDraggables.Count != 2)
            return;
        // If the racket of places[1] got the ball, the stops are table 0, racket 0, table 1,
        // racket 1, and OnTweenComplete walks round them by index: 0, 1, 2, 3, 0.
        var (hitter, receiver) = places[1].ballSocket == socket ? (places[1], places[0]) : (places[0], places[1]);
        currentCollider = 0;
        colliders.Clear();
        colliders.AddRange([receiver.tableZone, receiver.racketZone, hitter.tableZone, hitter.racketZone]);
        handler.DiscardFromCurrentSocket();
        ball.HoldStill();
        audioIndex = 0;
        audioHolder[0].Execute();
        // Off for the whole rally, so that the ball cannot be touched in flight; EndGame turns it
        // on again.
        ball.draggableCollider.enabled = false;
        isPlaying = true;
        MoveBall(GetRandomPosition(colliders[0]));
    }

    static Vector2 GetRandomPosition(Collider zoneCollider)
    {
        var box = zoneCollider.Bounds;
        return new(new Between(box.Left, box.Right).Any(), new Between(box.Bottom, box.Top).Any());
    }

    /// <summary>Lets the ball hop to a point.</summary>
    public void MoveBall(Vector2 position)
    {
        const float Steepest = 100;

        // The curve runs over the height difference, so its slopes are divided by that difference
        // to keep small hops as lively. From height 2 to 1.5, down is 0.5, direction -1 and
        // steepness 2; the slopes -10 and 2, times -0.5, give 5 upwards at the start and 1
        // downwards at the end. Equal heights divide by zero, and Steepest caps the resulting
        // infinity at 100.
        float down = ball.transform.Place.Y - position.Y,
            direction = down > 0 ? -1 : 1,
            steepness = MathF.Abs(down) > 1 ? 1 : MathF.Min(1 / MathF.Abs(down), Steepest);
        float start = direction * 5 * steepness,
            end = -direction * steepness;
        var hop = new Curve(new Curve.Key(0, 0, start, start), new Curve.Key(1, 1, end, end));
        float seconds = SetSpeed(position);
        ball.MoveToWorldX(position.X, seconds, Ease.Linear);
        // Both tweens last equally long, so a callback on the vertical one is enough to mark the
        // landing.
        tween = ball.MoveToWorldY(position.Y, seconds, hop).Do(OnTweenComplete);
    }

    /// <summary>
    /// Gives a duration, not a speed: a way of 2 takes 0.65 seconds, one of 1.6 or less takes 0.55.
    /// </summary>
    float SetSpeed(Vector2 position) => Vector2.Distance(ball.transform.Place, position) > LongWay ? LongSeconds : ShortSeconds;

    void OnTweenComplete()
    {
        if (racketDraggables.Count == 2)
        {
            currentCollider = (currentCollider + 1) % colliders.Count;
            MoveBall(GetRandomPosition(colliders[currentCollider]));
        }
        else
            EndGame();
        // Swaps the two sounds at each landing, the last one included: the launch plays 0, the
        // first landing 1, the second 0.
        audioIndex = audioIndex == 0 ? 1 : 0;
        audioHolder[audioIndex].Execute();
    }

    void EndGame()
    {
        isPlaying = false;
        colliders.Clear();
        if (ball != null)
        {
            ball.draggableCollider.enabled = true;
            ball.BeginFall();
        }
        // The list of stops is empty by now, so another landing with two rackets in hand would
        // take a remainder by zero; the callback must not come again.
        tween.Forget(OnTweenComplete);
    }

    void RoomManager_OnRoomLoaded(Room room)
    {
        if (isPlaying)
            EndGame();
    }

    /// <summary>No save may find the ball in the air, where nobody could take it.</summary>
    void Settle(Room room)
    {
        if (!isPlaying)
            return;
        // Stopped before EndGame lets the ball fall, or the tweens would go on moving it.
        ball.transform.StopTweens();
        EndGame();
    }
}
