using System.Collections;

namespace Game;

/// <summary>Books that pop up one after the other under a finger that slides along them.</summary>
public sealed class Carried08BookLift : Component
{
    const float FirstLift = 0.01f,
        BetweenLifts = 0.1f;

    /// <summary>How far a book pops up.</summary>
    public float height;

    /// <summary>Seconds in which it sinks back.</summary>
    public float time;

    /// <summary>Until the next one may come.</summary>
    public float waitTime;

    /// <summary>A finger must be nearer to a book's foot.</summary>
    public float minDistanceToDragg;

    [Needed]
    public ActionAudioControl soundAC;
    public Transform[] books = [];

    float[] distances,
        initPoses;
    Vector2 positiones,
        lastPosition;
    Clickable clickable;
    BoxCollider coll;
    bool canLift = true;

    protected override void Started()
    {
        (clickable, coll) = (Get<Clickable>(), Get<BoxCollider>());
        clickable.onPointerDown += Down;
        clickable.onPointerHold += Hold;
        clickable.onPointerUp += Up;
        distances = new float[books.Length];
        initPoses = Array.ConvertAll(books, static book => book.Place.Y);
    }

    protected override void Destroyed()
    {
        if (clickable == null)
            return;
        clickable.onPointerDown -= Down;
        clickable.onPointerHold -= Hold;
        clickable.onPointerUp -= Up;
    }

    void Down(DownInputData press)
    {
        positiones = press.worldPosition;
        StartRoutine(Pop());
        CallEvery(nameof(SetCanLiftTrue), FirstLift, BetweenLifts);
    }

    void Hold(HoldInputData hold)
    {
        if (!canLift || hold.worldPosition == lastPosition)
            return;
        positiones = hold.worldPosition;
        StartRoutine(Pop());
        canLift = false;
        lastPosition = hold.worldPosition;
    }

    void Up(UpInputData release)
    {
        CancelCalls();
        canLift = true; // or the next tap might not lift anything
    }

    void SetCanLiftTrue() => canLift = true;

    IEnumerator Pop()
    {
        for (int i = 0; i < books.Length; i++)
            distances[i] = Vector2.Distance(positiones, books[i].Place);
        int nearest = Array.IndexOf(distances, distances.Min());
        if (distances[nearest] >= minDistanceToDragg)
            yield break;

        var book = books[nearest];
        coll.enabled = false;
        if (canLift)
        {
            SinksFrom(book, initPoses[nearest] + height, initPoses[nearest]);
            soundAC.Execute();
        }
        yield return Wait.Seconds(waitTime);
        coll.enabled = true;
    }

    void SinksFrom(Transform book, float high, float low)
    {
        book.Place = book.Place with { Y = high };
        book.MoveToWorldY(low, time);
    }
}
