using System.Collections;

namespace Game;

/// <summary>
/// Pictures that light tints keep their own colour here: whoever wants to recolour one changes that, not the picture.
/// </summary>
public sealed class FlatLightReceiver : Component
{
    /// <summary>All pictures below it, not only the one on its own thing.</summary>
    public bool recursive = true;
    public SpriteRenderer[] renderers;

    /// <summary>Their own colours, one for each.</summary>
    public Color[] originals;

    readonly Dictionary<SpriteRenderer, Routine> fadingCoroutines = [];

    protected override void Created() => Init();

    /// <summary>Finds its pictures, if it has none yet.</summary>
    public void Init()
    {
        if (renderers.Length > 0)
            return;
        var found = recursive ? sceneObject.AllBelow<SpriteRenderer>(inactive: true) : sceneObject.All<SpriteRenderer>();
        renderers = [.. found.Where(one => ReferenceEquals(one.sceneObject.Above<FlatLightReceiver>(), this))];
        originals = Array.ConvertAll(renderers, static one => one.color);
    }

    /// <summary>Who looks after this picture's colour; null when nobody does.</summary>
    public static FlatLightReceiver Of(SpriteRenderer renderer)
    {
        var nearest = renderer.sceneObject.Above<FlatLightReceiver>();
        return nearest != null && nearest.IsControllingRenderer(renderer) ? nearest : null;
    }

    public bool IsControllingRenderer(SpriteRenderer renderer)
    {
        Init();
        return Array.IndexOf(renderers, renderer) >= 0;
    }

    /// <summary>Transparent for a picture that isn't one of its own.</summary>
    public Color GetOriginalColor(SpriteRenderer renderer)
    {
        int at = Array.IndexOf(renderers, renderer);
        return at < 0 ? default : originals[at];
    }

    /// <param name="refresh">Shows it at once.</param>
    public void SetOriginalColor(SpriteRenderer renderer, Color color, bool refresh)
    {
        int at = Array.IndexOf(renderers, renderer);
        if (at < 0)
            return;
        originals[at] = color;
        if (refresh)
            renderer.color = color;
    }

    /// <summary>Changes a picture's own colour over time. What is put away has its new colour at once.</summary>
    public void CallFadeOriginalColor(SpriteRenderer renderer, Color newColor, float duration, Action callback, float delay = 0)
    {
        if (sceneObject.IsActive)
        {
            fadingCoroutines[renderer] = StartRoutine(FadeOriginalColor(renderer, newColor, duration, callback, delay));
            return;
        }
        SetOriginalColor(renderer, newColor, refresh: true);
        callback.Raise();
    }

    IEnumerator FadeOriginalColor(SpriteRenderer renderer, Color to, float duration, Action callback, float delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        var from = GetOriginalColor(renderer);
        for (float gone = 0; gone < duration; gone += Time.Step)
        {
            SetOriginalColor(renderer, Color.Lerp(from, to, gone / duration), refresh: true);
            yield return Next.Tick;
        }
        SetOriginalColor(renderer, to, refresh: true);
        callback.Raise();
    }

    public void StopFadeOriginalColorCoroutine(SpriteRenderer renderer)
    {
        if (fadingCoroutines.Remove(renderer, out var fade))
            fade.Stop();
    }
}
