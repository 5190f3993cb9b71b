namespace Game;

/// <summary>Destroys its thing after a while.</summary>
public sealed class Carried1ParticleKiller : Component
{
    public void DestroyMe(float delay) => CallLater("Destroy", delay);

    new void Destroy() => sceneObject.Destroy();
}
