namespace Game;

/// <summary>
/// Tells whether a held thing is being used to slide the room, or the room slides by itself, or the thing still rests where the slide left it.
/// A door that comes to lie under it then was not asked for.
/// </summary>
sealed class EdgeSlideWatch(MainCameraController eye, Transform held)
{
    /// <summary>So near to a side of the window a thing is always taken to be sliding.</summary>
    public const float Margin = 0.75f;

    /// <summary>Further from the sides not even a wide thing slides the room: a second finger does, on purpose.</summary>
    const float Reach = 2.5f;

    /// <summary>How far it must be moved after a slide.</summary>
    const float Deliberate = 0.4f;

    /// <summary>A held thing lags behind its finger and needs this long to catch up when the room stops.</summary>
    const float SettleSeconds = 0.3f;

    /// <summary>What moves the room as the thing comes to the door has brought it there.</summary>
    const float ArrivalSeconds = 0.1f;

    readonly Camera camera = eye.Camera;
    readonly float arrivedAt = Time.Now;
    float cameraX = eye.Camera.GetXPosition();
    float settledAt = float.NegativeInfinity;
    Vector2? restingPlace;

    /// <summary>To be called once a tick. True while it slides or rests.</summary>
    public bool Step()
    {
        // Later a second finger that only taps moves the room a little, too.
        float tremble = Time.Now < arrivedAt + ArrivalSeconds ? 0 : SmallFingers.TrembleDistance;
        if (MathF.Abs(camera.GetXPosition() - cameraX) > tremble)
            (cameraX, settledAt) = (camera.GetXPosition(), Time.Now + SettleSeconds);

        var place = held.Place;
        float fromSide = MathF.Min(place.X - camera.Seen.Left, camera.Seen.Right - place.X);
        if (Time.Now < settledAt && fromSide < Reach || Time.Now < eye.LastTweenTime + SettleSeconds)
            restingPlace = place;
        else if (restingPlace is { } rest && Vector2.Distance(rest, place) > Deliberate)
            restingPlace = null;
        return restingPlace is not null || fromSide < Margin;
    }
}
