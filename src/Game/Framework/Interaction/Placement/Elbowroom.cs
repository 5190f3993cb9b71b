namespace Game;

/// <summary>Finds a free spot for a thing that code puts down, so that it hides nothing: to a child, what is hidden is lost.</summary>
public static class Elbowroom
{
    const float Width = 0.8f,
        Height = 2;
    const int Spots = 14;

    /// <summary>The horizontal offset from a position to the nearest least crowded spot.</summary>
    /// <param name="side">Where to look first: 1 to the right, -1 to the left.</param>
    public static float Aside(Draggable arriving, Vector2 place, int side = 1)
    {
        var room = ManagerRunner.Find<RoomManager>()?.CurrentRoom;
        var others = arriving.scene.All<Draggable>(inactive: true);
        var (best, fewest) = (0f, int.MaxValue);
        for (int i = 0; i < Spots && fewest > 0; i++)
        {
            float aside = (i + 1) / 2 * Width * (i % 2 == 1 ? side : -side),
                x = place.X + aside;
            if (i > 0 && room != null && (x < room.LeftLimit + Width / 2 || x > room.RightLimit - Width / 2))
                continue;
            int crowd = others.Count(Stands);
            if (crowd < fewest)
                (best, fewest) = (aside, crowd);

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
}
