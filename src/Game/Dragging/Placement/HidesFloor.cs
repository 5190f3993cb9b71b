namespace Game;

/// <summary>What is let go on the floor of the room behind this picture, such as a vehicle, falls down in front of it.</summary>
public sealed class HidesFloor : Component
{
    Renderer picture;
    PlacementCollider[] floors = [];

    protected override void Started()
    {
        picture = Get<Renderer>();
        floors =
        [
            .. scene
                .All<PlacementCollider>()
                .Where(static one => one.sceneObject.Layer == Layers.Floor)
                .OrderBy(static one => one.EventCollider.Bounds.Top)
                .Skip(1), // the front edge
        ];
        foreach (var floor in floors)
            floor.canHoldCollider += IsBeside;
    }

    protected override void Destroyed()
    {
        foreach (var floor in floors)
            floor.canHoldCollider -= IsBeside;
    }

    bool IsBeside(Collider what) =>
        !picture.IsRunning || what.Bounds.Right < picture.Bounds.Left || what.Bounds.Left > picture.Bounds.Right;
}
