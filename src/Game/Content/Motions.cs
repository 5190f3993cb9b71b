namespace Game;

/// <summary>The words for endless motions of scenery. None of them is saved.</summary>
public static class Motions
{
    /// <summary>Moves sideways at this speed (to the left below 0). At the end it wraps round.</summary>
    public static T KeepsDrifting<T>(this T it, float speed, float from, float to)
        where T : IPlaced
    {
        it.transform.sceneObject.Add(
            new Drifting
            {
                speed = speed,
                from = from,
                to = to,
            }
        );
        return it;
    }

    /// <summary>Turns to and fro, or rises and sinks, or both.</summary>
    public static T KeepsSwaying<T>(this T it, float degrees = 0, float rise = 0, float seconds = 2)
        where T : IPlaced
    {
        it.transform.sceneObject.Add(
            new Swaying
            {
                degrees = degrees,
                rise = rise,
                seconds = seconds,
            }
        );
        return it;
    }

    /// <summary>Goes to and fro between two corners, as the parts around it count, and looks where it goes. Icons look to the left.</summary>
    /// <param name="carries">Moves in its place: it stands still while this is put away.</param>
    public static Wandering KeepsWandering(
        this SpriteRenderer it,
        float speed,
        (float x, float y) from,
        (float x, float y) to,
        SceneObject carries = null
    ) =>
        it.sceneObject.Add(
            new Wandering
            {
                speed = speed,
                from = new(from.x, from.y),
                to = new(to.x, to.y),
                moves = (carries ?? it.sceneObject).transform,
            }
        );
}

public sealed class Drifting : Component
{
    public float speed,
        from,
        to;

    protected override void Update()
    {
        var at = transform.localPosition;
        at.X += speed * Time.Step;
        if (speed > 0 ? at.X > to : at.X < from)
            at.X = speed > 0 ? from : to;
        transform.localPosition = at;
    }
}

public sealed class Swaying : Component
{
    public float degrees,
        rise,
        seconds;

    protected override void Started()
    {
        if (degrees != 0)
            this.TurnTo(transform.localRotation + degrees, seconds, Ease.InOutSine).Swing();
        if (rise != 0)
            this.MoveToY(transform.localPosition.Y + rise, seconds, Ease.InOutSine).Swing();
    }
}

public sealed class Wandering : Component
{
    const float LongestRest = 2.5f,
        Haste = 3,
        Near = 0.02f,
        Braking = 1.5f,
        Crowd = 1.6f;

    public Transform moves;
    public Vector2 from,
        to;

    /// <summary>Units a second.</summary>
    public float speed;

    Vector2 goal;
    float rests,
        haste = 1;

    protected override void Started() => goal = Place;

    Vector2 Place => new(moves.localPosition.X, moves.localPosition.Y);

    /// <summary>Hurries towards the finger, as near as its area allows.</summary>
    public void Come()
    {
        if (Touches.Now is not [var touch, ..] || Camera.Main.OrNull() is not { } eye)
            return;
        // Side by side, not all on one spot.
        var beside = new Vector2(Random.Shared.NextSingle() - 0.5f, Random.Shared.NextSingle() - 0.5f) * Crowd;
        var wanted = moves.parent.ToLocal(eye.ToWorld(touch.ScreenPlace)) + beside;
        (goal, rests, haste) = (Vector2.Clamp(wanted, from, to), 0, Haste);
    }

    protected override void Update()
    {
        if (Camera.Main.OrNull() is not { } eye || !eye.Seen.Overlaps(Rect.Around(moves.Place, Vector2.One)))
            return;
        if ((rests -= Time.Step) > 0)
            return;
        var way = goal - Place;
        float left = way.Length();
        if (left < Near)
        {
            goal = from + (to - from) * new Vector2(Random.Shared.NextSingle(), Random.Shared.NextSingle());
            (rests, haste) = (LongestRest * Random.Shared.NextSingle(), 1);
            return;
        }
        Get<SpriteRenderer>().flipX = way.X > 0;
        float step = MathF.Min(speed * haste, left * Braking + Near) * Time.Step;
        moves.localPosition += new Vector3(way * (step / left), 0);
    }
}
