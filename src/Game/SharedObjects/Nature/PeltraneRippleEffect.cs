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
    Clickable clickable;

    protected override void Started()
    {
        rippleEffect = [middle, middleOuter1, middleOuter2, outterOutside1, outterOutside2, outterOutside3];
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

    IEnumerator RippleEffectAnimator(SpriteRenderer[] ring, int index)
    {
        const float Speed = 10;

        var tints = Array.ConvertAll(ring, static part => part.Get<ActionSpriteTint>());
        var before = Array.ConvertAll(ring, static part => part.ownColor);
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
