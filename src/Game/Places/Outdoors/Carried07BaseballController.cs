using System.Collections;

namespace Game;

/// <summary>
/// The baseball game beside a window. When one character holds the bat and another the glove, a ball appears and flies between them; once it has
/// been hit often enough near the window, it breaks the glass.
/// </summary>
public sealed class Carried07BaseballController : Component
{
    const float Interval = 0.2f;

    [Needed]
    public KeyTag gloveBaseballTag,
        batBaseballTag;

    /// <summary>In sockets with one of these, bat and glove count as taken.</summary>
    public SocketTag[] socketTags = [];

    /// <summary>Seconds from the last hit to the crash, and from there to the next ball.</summary>
    public float delayBreakEvent = 1.2f,
        delayReset = 3;

    /// <summary>Breaks the glass.</summary>
    [Needed]
    public ActionSpriteSwap BreakEvent;

    /// <summary>How often the ball must be seen at the bat before it breaks the window. It is looked for every <see cref="Interval"/>.</summary>
    public int counterToBreak = 30;
    public float maxDistanceFromWindowToBat = 10,
        maxDistanceFromGloveToBat = 10;

    GameWithRacket glove,
        bat;
    Draggable currentBall;
    int counter;
    RoomManager roomManager;

    protected override void Created()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomLoaded += RoomManager_OnRoomLoaded;
    }

    protected override void Destroyed()
    {
        ListenToRackets(false);
        if (roomManager != null)
            roomManager.OnRoomLoaded -= RoomManager_OnRoomLoaded;
    }

    void RoomManager_OnRoomLoaded(Room room)
    {
        ListenToRackets(false);
        ResetStuff();
        InitializeGloveAndBat();
        ListenToRackets(true);
    }

    void ResetStuff()
    {
        glove.OrNull()?.StopRoutines();
        bat.OrNull()?.StopRoutines();
        glove = bat = null;
        currentBall.OrNull()?.DestroyMe(forever: true, scaleDown: false, deactivate: true);
        currentBall = null;
        CancelCalls();
    }

    void InitializeGloveAndBat()
    {
        foreach (var racket in scene.All<GameWithRacket>())
        {
            var kind = racket.Get<Draggable>().keyTag;
            if (kind != null && kind == gloveBaseballTag)
                glove = racket;
            else if (kind != null && kind == batBaseballTag)
                bat = racket;
        }
    }

    void ListenToRackets(bool on)
    {
        if (bat != null && bat.Get<DraggableSocketHandler>() is { } batHandler)
        {
            batHandler.onReceivedBySocket -= BatTaken;
            if (on)
                batHandler.onReceivedBySocket += BatTaken;
        }
        if (glove != null && glove.Get<DraggableSocketHandler>() is { } gloveHandler)
        {
            gloveHandler.onReceivedBySocket -= GloveTaken;
            if (on)
                gloveHandler.onReceivedBySocket += GloveTaken;
        }
    }

    void BatTaken(Socket hand) => Taken(hand, glove);

    void GloveTaken(Socket hand) => Taken(hand, bat);

    void Taken(Socket hand, GameWithRacket other)
    {
        if (hand.HasTag(socketTags) && other != null && other.inHandSocket)
            SpawnBallInGlove();
    }

    void SpawnBallInGlove()
    {
        if (
            glove.sceneObject.Below<SimpleSpawner>() is not { } spawner
            || glove.sceneObject.Below<Socket>() is not { } pocket
            || DistanceToBat(glove.transform) >= maxDistanceFromGloveToBat
        )
            return;
        spawner.SpawnItem();
        if (spawner.LastSpawned == null || spawner.LastSpawned.Get<Draggable>() is not { } ball || ball == currentBall)
            return;
        currentBall = ball;
        ball.sceneObject.dontSave = true; // or every visit would leave one more
        pocket.TryToReceive(ball.sceneObject);
        counter = counterToBreak;
        CancelCalls(nameof(CheckIfShouldBreakWindow));
        CallEvery(nameof(CheckIfShouldBreakWindow), Interval, Interval);
    }

    float DistanceToBat(Transform from) => Vector2.Distance(from.Place, bat.transform.Place);

    void CheckIfShouldBreakWindow()
    {
        if (
            currentBall == null
            || bat == null
            || DistanceToBat(transform) > maxDistanceFromWindowToBat
            || DistanceToBat(currentBall.transform) > bat.minRacketsDistance
        )
            return;
        if (--counter <= 0)
            StopBallAndBreakWindow();
    }

    void StopBallAndBreakWindow()
    {
        glove.OrNull()?.StopRoutines();
        bat.StopRoutines();
        if (currentBall != null)
        {
            currentBall.draggableCollider.enabled = true;
            currentBall.transform.SetParent(transform);
            currentBall.sceneObject.Below<ActionTransform>().Execute();
            currentBall = null;
            StartRoutine(BreakWindow(delayBreakEvent));
        }
        CancelCalls();
    }

    IEnumerator BreakWindow(float seconds)
    {
        yield return Wait.Seconds(seconds);
        BreakEvent.Execute();
        yield return Wait.Seconds(delayReset);
        if (bat != null && glove != null && bat.inHandSocket && glove.inHandSocket)
            SpawnBallInGlove();
    }
}
