namespace Game;

/// <summary>Lets the particle system on or below its object emit from the area of a polygon collider.</summary>
public sealed class ParticleSystemPolygonShape : Component
{
    public PolygonCollider polygonCollider;
    public bool destroyCollider = true;

    public static Mesh PolygonToMesh(PolygonCollider collider) => Mesh.Of(collider.points);

    protected override void Started()
    {
        if (polygonCollider == null || sceneObject.Below<ParticleSystem>() is not { } system)
            return;
        (system.shape, system.mesh) = (ParticleShape.Mesh, PolygonToMesh(polygonCollider));
        if (destroyCollider)
            polygonCollider.Destroy();
    }
}
