namespace Game;

/// <summary>
/// Whatever comes out of something, be it a bin, a seat, a machine or a door, lands where it hides nothing: to a child, what is hidden is lost.
/// Only what a hand lets go falls straight down.
/// </summary>
static class Elbowroom
{
    const float Farthest = 4;

    /// <summary>Turns a fall that has just begun to the nearest spot where nothing is hidden, or in a crowd to where little is.</summary>
    /// <param name="keepFree">Another place where it should hide nothing.</param>
    public static void LandBesideOthers(this Draggable falling, Rect keepFree = default)
    {
        const float Step = 0.2f;

        var body = falling.draggableRigidbody2D;
        if (falling.Landing is not null)
            body.Stop(); // it was turned a moment ago, from another place
        else if (body.velocity is not { X: 0, Y: <= 0 } || falling.IsInHand)
            return; // it was thrown
        falling.Landing = null;
        if (SurfaceOf(falling) is not { } surface)
            return;

        var rooms = ManagerRunner.Find<RoomManager>();
        var room = rooms?.CurrentRoom;
        var below = PlaceOf(falling);
        var others = Around(falling, below);
        if (AreaOf(keepFree) > 0)
            others.Add(keepFree);
        var (left, right) = Limits(below, surface, room);
        var doors = room != null ? room.Plan.DoorZones : [];
        var (best, least) = (0f, 1f);
        for (float away = 0; Effort(away) < least; away += Step)
            foreach (float aside in (ReadOnlySpan<float>)[away, -away])
            {
                var spot = below with { Left = below.Left + aside };
                if (away > 0 && (spot.Left < left || spot.Right > right) || Array.Exists(doors, spot.Overlaps))
                    continue;
                float cost = Effort(away) + HiddenBy(spot, others);
                if (cost < least)
                    (best, least) = (aside, cost);
            }
        if (best == 0)
            return;
        if (rooms is { IsSaving: true } || falling.ignoreGravity)
        {
            falling.transform.Place += new Vector2(best, 0); // there is no time to fall, or no fall
            return;
        }
        falling.Landing = below with { Left = below.Left + best };
        falling.FallAside(best, down: falling.draggableCollider.Bounds.Bottom - below.Bottom);
    }

    /// <summary>A step aside is nothing, but rather than fly too far it hides something.</summary>
    static float Effort(float away) => away * away / (Farthest * Farthest);

    /// <summary>How much of the one that is hidden most, from 0 to 1.</summary>
    static float HiddenBy(Rect spot, List<Rect> others)
    {
        float most = 0;
        foreach (var other in others)
            most = MathF.Max(most, AreaOf(other.Shared(spot)) / AreaOf(other));
        return most;
    }

    static float AreaOf(Rect place) => place.Width * place.Height;

    /// <summary>What lies on the same floor, or comes down there, and people and animals wherever they are.</summary>
    static List<Rect> Around(Draggable falling, Rect below)
    {
        const float FloorDepth = 1;

        var reach = below with { Left = below.Left - Farthest, Width = below.Width + 2 * Farthest };
        List<Rect> places = [];
        foreach (var other in falling.scene.All<Draggable>())
        {
            var place = PlaceOf(other);
            if (other == falling || AreaOf(place) == 0 || !place.Overlaps(reach) || BehindDoor.IsShutAway(other.transform))
                continue;
            bool isLoose = other.Get<SocketHandlerBase>() is not { InSocket: true } && place.Bottom < below.Bottom + FloorDepth;
            if (!other.IsInHand && (isLoose || other.sceneObject.Has<ILiving>()))
                places.Add(place);
        }
        return places;
    }

    /// <summary>Its touch area where it lies, or will lie when it has landed.</summary>
    static Rect PlaceOf(Draggable thing)
    {
        if (thing.Landing is { } known)
            return known;
        var area = thing.draggableCollider.Bounds;
        if (thing.draggableRigidbody2D.type is not BodyType.Dynamic || SurfaceOf(thing) is not { } surface)
            return area;
        float depth = thing.supportCollider.Bounds.Bottom - surface.EventCollider.TopAt(thing.transform.Place.X);
        return area with { Bottom = area.Bottom - depth };
    }

    static PlacementCollider SurfaceOf(Draggable thing) => thing.transform.parent.OrNull()?.sceneObject.Above<PlacementCollider>();

    /// <summary>It stays on its surface and in the room, and what happens before the player's eyes ends there, too.</summary>
    static (float Left, float Right) Limits(Rect below, PlacementCollider surface, Room room)
    {
        var board = surface.EventCollider.Bounds;
        var (left, right) = (board.Left - below.Width / 2, board.Right + below.Width / 2);
        if (room != null)
            (left, right) = (MathF.Max(left, room.LeftLimit), MathF.Min(right, room.RightLimit));
        if (Camera.Main.OrNull()?.Seen is { } view && view.Contains(below.Middle))
            (left, right) = (MathF.Max(left, view.Left), MathF.Min(right, view.Right));
        return (left, right);
    }
}
