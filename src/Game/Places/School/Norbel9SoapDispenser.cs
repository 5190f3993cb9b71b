using System.Collections;

namespace Game;

/// <summary>Gives a drop of soap at every tap. When it is empty it fills up again by itself, and can't be tapped until then.</summary>
public sealed class Norbel9SoapDispenser : Component
{
    const float PressSeconds = 1,
        Empty = 0.1f;

    public ParticleSystem psSystem;

    /// <summary>As high as the soap.</summary>
    public Transform liquidTransform;

    /// <summary>So much of the level a second, up or down.</summary>
    public float magicNumberForAnimation = 0.2f;
    public FrameworkEvent onEmpty,
        onFull;

    Clickable clickable;
    ActionAudioControl sound;
    float level = 1,
        fullLevel;

    protected override void Started()
    {
        (clickable, sound) = (Get<Clickable>(), Get<ActionAudioControl>());
        if (liquidTransform != null)
            level = liquidTransform.localScale.Y;
        fullLevel = level;
        clickable.onPointerTap += Tapped;
    }

    protected override void Destroyed() => clickable.OrNull()?.onPointerTap -= Tapped;

    void Tapped(UpInputData tap)
    {
        AnimationController();
        psSystem.OrNull()?.Play();
        sound.OrNull()?.Execute();
    }

    /// <summary>Lowers the level without a drop or a sound.</summary>
    public void AnimationController()
    {
        StopRoutines(); // two presses at once would empty it twice
        StartRoutine(Drain());
    }

    IEnumerator Drain()
    {
        float began = Time.Now;
        while (Time.Now - began <= PressSeconds)
        {
            Show(MathF.Max(level - Time.Step * magicNumberForAnimation, 0));
            yield return Next.Tick;
        }
        if (level >= Empty)
            yield break;
        onEmpty.Invoke();
        clickable.clickableCollider.enabled = false;
        StartRoutine(Refill());
    }

    IEnumerator Refill()
    {
        while (level < fullLevel)
        {
            Show(MathF.Min(level + Time.Step * magicNumberForAnimation, fullLevel));
            yield return Next.Tick;
        }
        clickable.clickableCollider.enabled = true;
        onFull.Invoke();
    }

    void Show(float level)
    {
        this.level = level;
        if (liquidTransform != null)
            liquidTransform.localScale = new(1, level, 0);
    }
}
