using System.Collections;

namespace Game;

/// <summary>How balls fly from hand to hand: along an arc, without any physics, until they are missed.</summary>
static class ArcFlight
{
    /// <summary>From where the one is to where the other is now; who moves away in between misses it.</summary>
    /// <param name="lift">Added to the height, by the part of the way that is done.</param>
    public static IEnumerator FlyFrom(this Draggable ball, Vector2 from, Vector2 to, float speed, Curve lift)
    {
        float distance = Vector2.Distance(from, to);
        for (float done = 0, flown = 0; done <= 1 && ball != null; done = flown / distance)
        {
            ball.transform.Place = Vector2.Lerp(from, to, Math.Clamp(done, 0, 1)) + new Vector2(0, lift.At(done));
            flown += Time.Step * speed;
            yield return null;
        }
        if (ball != null)
            ball.transform.Place = to;
    }

    /// <summary>Nobody has caught it: it falls on in the direction of its flight.</summary>
    public static void Miss(this Draggable ball, float speed, bool toRight)
    {
        ball.sortingGroup.sortingLayer = SortingLayer.Interactive;
        ball.transform.SetParent(null);
        ball.transform.localRotation = 0;
        ball.Throw(new((toRight ? 0.5f : -0.5f) * speed, 0));
    }
}
