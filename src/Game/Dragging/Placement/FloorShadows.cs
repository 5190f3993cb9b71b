namespace Game;

/// <summary>Draws a soft shadow under everything on the floor. The shadow of a falling thing grows as it comes nearer.</summary>
public sealed class FloorShadows : Renderer
{
    /// <summary>How high above its place a thing begins to cast a shadow.</summary>
    const float Reach = 2;

    /// <summary>Touch areas are a little wider than feet.</summary>
    const float Narrower = 0.85f;

    public Sprite shadow;

    /// <summary>The surfaces where things stand: the strip on which they are put, and the front edge on which they land.</summary>
    public PlacementCollider[] floors;

    protected override Rect Measure() =>
        floors.Select(static floor => floor.EventCollider.Bounds).Aggregate(static (all, next) => all.With(next));

    protected override void Draw(Batch batch)
    {
        if (shadow == null || !Pages.Find(shadow, out var cell))
            return;
        foreach (var floor in floors)
            DrawBelow(floor.transform, floor.EventCollider.isTrigger ? null : floor.EventCollider, batch, cell);
    }

    void DrawBelow(Transform holder, Collider ground, Batch batch, in Cell cell)
    {
        for (int i = 0; i < holder.childCount; i++)
        {
            var child = holder.Child(i);
            if (child.Get<SubPlacementCollider>() is not null)
                DrawBelow(child, ground, batch, cell);
            else if (child.sceneObject.ActiveSelf && child.Get<Draggable>() is { ignoreGravity: false, IsRespawning: false } thing)
            {
                float bottom = thing.GetLowestPoint,
                    y = ground is null ? bottom : ground.TopAt(thing.transform.Place.X);
                float near = 1 - (bottom - y) / Reach;
                var area = thing.draggableCollider.Bounds;
                if (near <= 0 || !area.Overlaps(batch.Seen))
                    continue;
                float scale = area.Width * Narrower * near / shadow.box.Width;
                batch.Quad(
                    cell.Page,
                    Matrix3x2.CreateScale(scale, MathF.Min(scale, 1)) * Matrix3x2.CreateTranslation(area.Middle.X, y),
                    cell.Box,
                    cell.From,
                    cell.To,
                    color
                );
            }
        }
    }
}
