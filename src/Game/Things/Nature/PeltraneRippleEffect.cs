using System.Collections;

namespace Game;

/// <summary>Rings that flash white one after the other, from the middle outwards, when it is tapped: a stone in a pond.</summary>
public sealed class PeltraneRippleEffect : Component
{
    /// <summary>The pictures of each ring, from the innermost to the outermost. Each needs an <see cref="ActionSpriteTint"/>.</summary>
    public SpriteRenderer[] middle,
        middleOuter1,
        middleOuter2,
        outterOutside1,
        outterOutside2,
        outterOutside3;

    SpriteRenderer[][] rippleEffect;

    /// <summary>The colours of each ring at rest. Quick taps must not leave it half white.</summary>
    Color[][] ownColours;
    Routine shimmering;
    Clickable clickable;

    protected override void Started()
    {
        rippleEffect = [middle, middleOuter1, middleOuter2, outterOutside1, outterOutside2, outterOutside3];
        ownColours = Array.ConvertAll(rippleEffect, static ring => Array.ConvertAll(ring, static part => part.ownColor));
        clickable = Get<Clickable>();
        clickable.onPointerTap += Tapped;
    }

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerTap -= Tapped;
    }

    void Tapped(UpInputData input) => StartRoutine(RippleEffectManager(0));

    /// <summary>Begins with the ring of this number; every ring calls the next.</summary>
    public IEnumerator RippleEffectManager(int index)
    {
        if (index >= 0 && index < rippleEffect.Length)
            StartRoutine(RippleEffectAnimator(rippleEffect[index], index));
        yield break;
    }

    /// <summary>Lets the rings shimmer, from the middle outwards.</summary>
    public void Shimmer()
    {
        if (shimmering is not { Running: true })
            shimmering = StartRoutine(RippleEffect());
    }

    /// <summary>Each ring fades away and comes back, three times and ever faster, one picture after the other.</summary>
    public IEnumerator RippleEffect()
    {
        const int Rounds = 3;
        const float FirstSpeed = 30,
            Faster = 1.05f;

        for (int round = 0; round < Rounds; round++)
        {
            float speed = FirstSpeed;
            for (int index = 0; index < rippleEffect.Length; index++)
            {
                var ring = rippleEffect[index];
                for (float t = 0; t <= 2 && ring.Length > 0; t += Time.Step * speed)
                    foreach (var part in ring)
                    {
                        part.ownColor = Color.White.WithAlpha(MathF.Abs(1 - t));
                        yield return Next.Tick;
                    }
                for (int i = 0; i < ring.Length; i++)
                    ring[i].ownColor = ownColours[index][i];
                speed *= Faster;
            }
        }
    }

    IEnumerator RippleEffectAnimator(SpriteRenderer[] ring, int index)
    {
        const float Speed = 10;

        var tints = Array.ConvertAll(ring, static part => part.Get<ActionSpriteTint>());
        var before = ownColours[index];
        float t = 0;
        for (; t <= 1; t += Time.Step * Speed)
        {
            Show(t);
            yield return Next.Tick;
        }
        for (t = 0; t <= 1; t += Time.Step * Speed)
        {
            Show(1 - t);
            yield return Next.Tick;
        }
        Show(0);
        StartRoutine(RippleEffectManager(index + 1));

        void Show(float white)
        {
            for (int i = 0; i < tints.Length; i++)
            {
                tints[i].SetExecuteColor(Color.Lerp(before[i], Color.White, white));
                tints[i].Execute();
            }
        }
    }
}
