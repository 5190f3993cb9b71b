namespace Game;

/// <summary>A new sticker grows, with rays behind it, and flies to its place, where it bursts.</summary>
public sealed class GiftShow : Component
{
    /// <summary>Rays that turn behind the sticker.</summary>
    public sealed class Rotator
    {
        public Transform transform;

        /// <summary>Seconds for one turn.</summary>
        public float duration = 8;

        public void Rotate(float showoffTime, Curve scaleCurve)
        {
            transform.localScale = Vector3.Zero;
            transform.ScaleTo(1, showoffTime, scaleCurve);
            transform.SpinTo(360, duration, Ease.Linear).Relative().Repeat();
        }

        public void Stop() => transform.StopTweens();
    }

    [Needed]
    public Transform itemParent,
        enterEffect;
    public Rotator[] rotators = [];
    public Curve scaleCurveRay,
        scaleCurveItem,
        positionCurve;
    public float showoffTime = 2;
    public AudioClip audioClip;

    /// <summary>Lies behind it, at half its strength.</summary>
    public Image darkBG;

    [NotStored]
    public bool isPlaying;

    public event Action onShow,
        onHide;

    Vector2 effectPosition;
    Image[] images = [];

    /// <summary>One at a time: while a sticker flies, another one is only counted.</summary>
    /// <param name="position">Where it goes.</param>
    /// <param name="endScale">How large it is there.</param>
    public void Play(GiftItem item, Vector2 position, float endScale, bool resetPivotAndAnchor)
    {
        if (isPlaying)
        {
            item.sceneObject.Destroy();
            return;
        }
        sceneObject.SetActive(true);
        effectPosition = position;
        if (darkBG == null)
            darkBG = sceneObject.Below<Image>();
        darkBG.FadeTo(0.5f);
        Clear();
        foreach (var rotator in rotators)
            if (rotator.transform != null)
                rotator.Rotate(showoffTime, scaleCurveRay);

        item.transform.SetParent(itemParent, keepPlace: false);
        (item.transform.localPosition, item.transform.localScale) = (Vector3.Zero, Vector3.One);
        enterEffect.localScale = itemParent.localScale = Vector3.Zero;
        scaleCurveItem.keys[^1] = scaleCurveItem.keys[^1] with { Value = endScale };
        itemParent.ScaleTo(1, showoffTime, scaleCurveItem);
        SoundManager.GetSoundManager()?.Play(audioClip);
        images = [.. item.sceneObject.AllBelow<Image>()];
        item.MoveToWorld(effectPosition, showoffTime, positionCurve).Do(EndEffect);
        if (resetPivotAndAnchor)
            SettleInPage(item.Get<Area>());
        isPlaying = true;
        onShow.Raise(this);
    }

    /// <summary>It begins in the middle and ends with the anchors that it has on its page.</summary>
    void SettleInPage(Area area)
    {
        area.TweenTo(static a => a.anchorMin, static (a, to) => a.anchorMin = to, area.anchorMin, showoffTime, positionCurve);
        area.TweenTo(static a => a.anchorMax, static (a, to) => a.anchorMax = to, area.anchorMax, showoffTime, positionCurve);
        area.TweenTo(static a => a.pivot, static (a, to) => a.pivot = to, area.pivot, showoffTime, positionCurve);
        area.anchorMin = area.anchorMax = area.pivot = new(0.5f, 0.5f);
    }

    void EndEffect()
    {
        darkBG.FadeTo(0);
        foreach (var image in images)
            image.FadeTo(0);
        images = [.. enterEffect.sceneObject.AllBelow<Image>()];
        enterEffect.Place = effectPosition;
        enterEffect.localScale = Vector3.One;
        enterEffect.ScaleTo(2, showoffTime).Do(Stop);
        foreach (var image in images)
        {
            image.Fade(1);
            image.FadeTo(0, showoffTime);
        }
    }

    void Stop()
    {
        Clear();
        foreach (var rotator in rotators)
            if (rotator.transform != null)
                rotator.Stop();
        isPlaying = false;
        onHide.Raise(this);
        sceneObject.SetActive(false);
    }

    /// <summary>At once, wherever the sticker is.</summary>
    public void End()
    {
        if (!isPlaying)
            return;
        foreach (var part in (ReadOnlySpan<EngineObject>)[darkBG, itemParent, enterEffect])
            part.StopTweens();
        darkBG.Fade(0);
        Stop();
    }

    void Clear()
    {
        foreach (var old in itemParent.Children.ToArray())
            old.sceneObject.Destroy();
    }
}
