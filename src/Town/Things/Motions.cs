namespace Town;

/// <summary>Scenery that is never quite still.</summary>
public static class Motions
{
    /// <summary>So many units a second, to the left below 0. At the end it comes back on the other side.</summary>
    public static SpriteRenderer Drifts(this SpriteRenderer it, float speed, float from, float to)
    {
        it.sceneObject.Add(new Drifting { speed = speed, from = from, to = to });
        return it;
    }

    /// <summary>Turns to and fro, or rises and sinks, or both.</summary>
    public static SpriteRenderer Sways(this SpriteRenderer it, float degrees = 0, float rise = 0, float seconds = 2)
    {
        it.sceneObject.Add(new Swaying { degrees = degrees, rise = rise, seconds = seconds });
        return it;
    }

    /// <summary>Clockwise below 0.</summary>
    public static SpriteRenderer Spins(this SpriteRenderer it, float degreesPerSecond)
    {
        it.sceneObject.Add(new Spinning { degreesPerSecond = degreesPerSecond });
        return it;
    }
}

public sealed class Drifting : Component
{
    public float speed, from, to;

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
    public float degrees, rise, seconds;

    protected override void Started()
    {
        if (degrees != 0)
            this.TurnTo(transform.localRotation + degrees, seconds, Ease.InOutSine).Swing();
        if (rise != 0)
            this.MoveToY(transform.localPosition.Y + rise, seconds, Ease.InOutSine).Swing();
    }
}

public sealed class Spinning : Component
{
    public float degreesPerSecond;

    protected override void Update() => transform.localRotation = (transform.localRotation + degreesPerSecond * Time.Step) % 360;
}

/// <summary>Grows and fades, again and again: here is something to press.</summary>
public sealed class Pulsing : Component
{
    public float size = 1.15f, seconds = 1.6f;

    protected override void Started()
    {
        this.ScaleTo(size, seconds).Repeat();
        Get<SpriteRenderer>().FadeTo(0, seconds).Repeat();
    }
}
