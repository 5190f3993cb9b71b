namespace Game;

/// <summary>Finds a free spot for a thing that code puts down, so that it hides nothing: to a child, what is hidden is lost.</summary>
public static class Elbowroom
{
    const float Width = 0.8f,
        Height = 2;

    /// <summary>Half of them on each side; beside a door only one side is free.</summary>
    const int Spots = 22;

    /// <summary>The horizontal offset from a position to the nearest least crowded spot that is not in a door.</summary>
    /// <param name="side">Where to look first: 1 to the right, -1 to the left.</param>
    /// <param name="taken">Somebody else comes to stand there.</param>
    public static float Aside(Draggable arriving, Vector2 place, int side = 1, float? taken = null)
    {
        var room = ManagerRunner.Find<RoomManager>()?.CurrentRoom;
        var others = arriving.scene.All<Draggable>(inactive: true);
        var (best, least) = (0f, float.MaxValue);
        for (int i = 0; i < Spots && least > 0; i++)
        {
            float aside = (i + 1) / 2 * Width * (i % 2 == 1 ? side : -side),
                x = place.X + aside;
            if (i > 0 && room != null && (x < room.LeftLimit + Width / 2 || x > room.RightLimit - Width / 2))
                continue;
            if (taken is { } there && MathF.Abs(there - x) < Width * 0.9f)
                continue;
            if (i > 0 && room != null && Doorways.IsInTheWay(room.Plan, place with { X = x }))
                continue;
            // By area: better in front of a laid table than in front of a person.
            float crowd = others.Where(Stands).Sum(AreaOf);
            if (crowd < least)
                (best, least) = (aside, crowd);

            bool Stands(Draggable other) =>
                other != arriving
                && other.sceneObject.IsActive
                && !other.IsInHand
                && other.Get<SocketHandlerBase>() is not { InSocket: true }
                && MathF.Abs(other.transform.Place.X - x) < Width * 0.9f
                && MathF.Abs(other.transform.Place.Y - place.Y) < Height;
        }
        return best;
    }

    /// <summary>Lets it fall to a free spot: what comes out of a machine would otherwise hide what lies there already.</summary>
    public static void FallBesideOthers(this Draggable item)
    {
        const float Down = 1.5f,
            Seconds = 0.45f;

        item.BeginFall();
        if (item.ignoreGravity)
            return; // a balloon would fly on for ever
        item.draggableRigidbody2D.velocity = new(Aside(item, item.transform.Place - new Vector2(0, Down)) / Seconds, 0);
    }

    static float AreaOf(Draggable thing) => thing.draggableCollider.Bounds.Width * thing.draggableCollider.Bounds.Height;
}
