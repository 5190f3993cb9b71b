using System.Collections;

namespace Game;

/// <summary>A glass in which bubbles rise while a machine fills it: the fuller it is, the longer they live.</summary>
public sealed class Norbel4BubbleEffect : Component
{
    const float Flat = 0.2f;

    [Needed]
    public ParticleSystemEntity psEntity;

    /// <summary>Without one, the machine that <see cref="machine"/> finds in the room.</summary>
    public LiquidPouringMachine pouringMachine;
    public GuidReference machine;
    public bool isPlaying;

    LiquidItem container;
    LiquidPouringMachine.JuiceTap tap;

    protected override void Started()
    {
        container = Get<LiquidItem>();
        if (pouringMachine == null)
            pouringMachine = machine?.gameObject.OrNull()?.Get<LiquidPouringMachine>();
        if (pouringMachine == null)
            return;
        tap = pouringMachine.juiceTaps[0];
        tap.OnBeginPouring += BeginPouring;
        tap.OnEndPouring += EndPouring;
    }

    protected override void Destroyed()
    {
        tap?.OnBeginPouring -= BeginPouring;
        tap?.OnEndPouring -= EndPouring;
    }

    void BeginPouring(LiquidPouringMachine.JuiceTap tap)
    {
        // There may be more than one such glass.
        if (Get<SocketHandlerBase>() is { } handler && handler.CurrentSocket != tap.socket)
            return;
        StartRoutine(Bubble());
    }

    IEnumerator Bubble()
    {
        isPlaying = true;
        psEntity.Play();
        while (isPlaying)
        {
            psEntity.GeneratedParticleSystem.lifetime = container.Amount - Flat;
            yield return Next.Tick;
        }
    }

    void EndPouring(LiquidPouringMachine.JuiceTap tap)
    {
        isPlaying = false;
        psEntity.Stop();
    }
}
