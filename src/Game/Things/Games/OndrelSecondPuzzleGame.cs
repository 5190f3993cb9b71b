using System.Collections;

namespace Game;

/// <summary>
/// A picture puzzle for three games. Each piece comes in a chest and belongs in one place of the board; let go near that it stays, elsewhere it
/// flies back. When all of them lie, two doors open and the way on awakes.
/// </summary>
public sealed class OndrelSecondPuzzleGame : Component
{
    const float Near = 0.3f,
        FlightsASecond = 10,
        FadeSeconds = 0.5f;

    public sealed class TargetWithName
    {
        /// <summary>The name of the piece, which also says whose it is.</summary>
        public string placeName = "";
        public Transform targetPlace;

        [NotStored]
        public bool hasAccepted;
    }

    /// <summary>Points to the chest until the first piece lies.</summary>
    [Needed]
    public ActionTransform hand;

    [Needed]
    public Socket puzzleSocket,
        chestSocket;

    /// <summary>Seen when all pieces lie.</summary>
    [Needed]
    public SpriteRenderer doneWallpaper;

    [Needed]
    public ActionTransform leftCharacterDoor,
        rightCharacterDoor;

    /// <summary>The first box collider on or below it can be touched from then on.</summary>
    [Needed]
    public ActionTransform teleporter;

    /// <summary>The last piece that came lies in its place.</summary>
    public bool chestSocketCanAccept = true;
    public List<TargetWithName> places = [];
    public ParticleSystemEntity puzzlePower;

    [NotStored]
    public bool skyladDone,
        ondrelDone,
        rosehallDone;

    // Pieces that lay in their places when the room was left are judged anew: they lie there for good.
    protected override void Started()
    {
        puzzleSocket.onReceivedHandlerBase += PieceReceived;
        for (int i = puzzleSocket.Count - 1; i >= 0; i--)
            PieceReceived(puzzleSocket, puzzleSocket.ElementAt(i));
    }

    void PieceReceived(SocketBase board, SocketHandlerBase piece)
    {
        if (PlaceOf(piece) is not { } place)
            return;
        if (!IsNear(piece.transform, place))
        {
            StartRoutine(FlyBack(piece, chestSocket.transform.Place));
            return;
        }
        if (puzzlePower.OrNull()?.GeneratedParticleSystem.OrNull() is { } power)
        {
            power.transform.Place = place.targetPlace.Place;
            puzzlePower.Play();
        }
        Fix(piece, place);
        chestSocketCanAccept = true;
        hand.Revert();
        CheckSets();
    }

    TargetWithName PlaceOf(SocketHandlerBase piece) => places.Find(place => place.placeName == piece.sceneObject.name);

    static bool IsNear(Transform piece, TargetWithName place)
    {
        float distance = Vector2.Distance(place.targetPlace.Place, piece.Place);
        Debug.LogInfo(distance);
        return distance < Near;
    }

    static void Fix(SocketHandlerBase piece, TargetWithName place)
    {
        piece.transform.Place = place.targetPlace.Place;
        piece.Get<Draggable>().draggableCollider.enabled = false;
        place.hasAccepted = true;
    }

    void CheckSets()
    {
        skyladDone |= IsComplete("SKY LAD", "Skylad done!");
        ondrelDone |= IsComplete("ONDREL", "Ondrel done!");
        rosehallDone |= IsComplete("ROSEHAL", "Rosehall done!");
        if (!skyladDone || !ondrelDone || !rosehallDone)
            return;
        if (teleporter.sceneObject.Below<BoxCollider>() is { } way)
            way.enabled = true;
        leftCharacterDoor.Execute();
        rightCharacterDoor.Execute();
        StartRoutine(ShowWallpaper());
    }

    bool IsComplete(string set, string news)
    {
        var own = places.FindAll(place => place.placeName.Contains(set, StringComparison.OrdinalIgnoreCase));
        bool isComplete = own.Count > 0 && own.TrueForAll(static place => place.hasAccepted);
        if (isComplete)
            Debug.LogInfo(news);
        return isComplete;
    }

    IEnumerator FlyBack(SocketHandlerBase piece, Vector2 end)
    {
        puzzleSocket.TryToRemove(piece);
        var toy = piece.Get<Draggable>();
        toy.HoldStill();
        toy.draggableCollider.enabled = false;
        var start = piece.transform.Place;
        for (float t = 0; t < 1; t += Time.Step * FlightsASecond)
        {
            piece.transform.Place = Vector2.Lerp(start, end, t);
            yield return Next.Tick;
        }
        piece.transform.Place = end;
        toy.draggableCollider.enabled = true;
        bool isBack = chestSocket.TryToReceive(piece);
        Debug.LogInfo(isBack);
    }

    IEnumerator ShowWallpaper()
    {
        var (start, end) = (doneWallpaper.ownColor, Time.Now + FadeSeconds);
        while (Time.Now < end)
        {
            doneWallpaper.ownColor = Color.Lerp(start, Color.White, 1 - (end - Time.Now) / FadeSeconds);
            yield return Next.Tick;
        }
        doneWallpaper.ownColor = Color.White;
    }
}
