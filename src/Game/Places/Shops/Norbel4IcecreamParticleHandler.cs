using System.Collections;

namespace Game;

/// <summary>Lets a flurry of ice-cream flakes die down.</summary>
public sealed class Norbel4IcecreamParticleHandler : Component
{
    const float PerSecond = 0.2f;

    ParticleSystem _particleSystem;
    bool stop;
    Routine fading;

    protected override void Started() => _particleSystem = sceneObject.Below<ParticleSystem>(inactive: true);

    public void ChangeValues()
    {
        fading?.Stop();
        fading = StartRoutine(Fade());
    }

    public void StopChanging() => stop = true;

    IEnumerator Fade()
    {
        stop = false;
        float amount = 1;
        do
        {
            amount -= PerSecond * Time.Step;
            _particleSystem.lifetime = amount;
            yield return Next.Tick;
        } while (amount > 0 && !stop);
    }
}
