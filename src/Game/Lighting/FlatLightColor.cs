/*
 * Tints a set of renderers by writing each one's original colour times the light, and works from
 * the stored originals each time so that tints never pile up. Init gathers the renderers on the
 * first run, and Enabled and Disabled enter the receiver in the controller or take it out. Light
 * then comes in through OnLightChange, from the controller or from Refresh. The arrays renderers
 * and originals run in parallel, so whatever changes one must change the other at the same index.
 * Fades and tweens go through the original colour and have it relit after each step.
 */
using System.Collections;

namespace Game;

/// <summary>A light receiver for renderers that have a colour. Whoever recolours one of them changes its original colour here.</summary>
public abstract class FlatLightColor<T> : FlatLightBase
    where T : Component
{
    /// <summary>
    /// An index is good only until the next removal or new search, since the targets behind a
    /// removed one move down.
    /// </summary>
    [NotStored]
    public T[] renderers = [];

    /// <summary>One for each renderer.</summary>
    [NotStored]
    public Color[] originals = [];

    Dictionary<T, Routine> fadingCoroutines;
    /// <summary>
    /// Kept apart from the array's length because a search may rightly find nothing and needn't be
    /// repeated.
    /// </summary>
    bool hasRenderers;

    /// <summary>
    /// Gives the colour as shown, lit or not. It equals an original colour only while no light has
    /// been applied.
    /// </summary>
    public abstract Color GetRendererColor(T renderer);

    public abstract void SetRendererColor(T renderer, Color color);

    /// <summary>Tells a renderer that it has become one of the targets, or no longer is.</summary>
    protected virtual void Link(T renderer, bool isTarget) { }

    public override void Init(FlatLightController controller)
    {
        base.Init(controller);
        CleanTargets();
        if (inited)
            return;
        Get<Draggable>()?.onRespawned += EndSuspension;
        AddOwnRenderers();
        inited = true;
        // The renderers must be known by now, since Enabled registers their number and lights
        // them.
        if (enabled)
            Enabled();
        else
            Disabled();
        // Disabled doesn't light anything, so this is what gives a receiver that starts disabled
        // its colours.
        Refresh();
    }

    /// <summary>
    /// Only lifts the block; the colours follow at the next light change.
    /// </summary>
    void EndSuspension(Draggable respawned) => suspend = false;

    protected override void Enabled()
    {
        if (!TakesPart)
            return;
        manager.receivers.TryAdd(this, (renderers.Length, 0));
        base.Enabled();
        Refresh();
    }

    protected override void Disabled()
    {
        if (!TakesPart)
            return;
        manager.receivers.Remove(this);
        base.Disabled();
    }

    /// <summary>
    /// The light passed in is the ambient part, and running sources are added on top. With light
    /// 0.4 and a source of 0.5 at weight 0.6 the total is 0.4 + 0.3 = 0.7, so an original of 0.8
    /// shows as 0.56 when selfLight is 0.
    /// </summary>
    public override void OnLightChange(Color light)
    {
        base.OnLightChange(light);
        // While a tween works on the unlit colour, writing a lit one would spoil what
        // TweenerAfterUpdate reads back.
        if (suspend)
            return;
        BeginLightChange();
        var total = light;
        bool hasDestroyedSource = false;
        // Here receiveSources only lets the sources in or keeps them out; it doesn't scale their
        // weights in this sum.
        if (sources.Count > 0 && MathF.Abs(receiveSources) > FlatLightController.Tolerance)
            foreach (var (source, weight) in sources)
                if (source == null)
                    hasDestroyedSource = true;
                else if (source.IsRunning)
                    total += source.color * weight;
        for (int i = 0; i < renderers.Length; i++)
            SetRendererColor(renderers[i], Lit(originals[i], total));
        // Records the ambient light alone, without the sources.
        EndLightChange(light);
        if (hasDestroyedSource)
            ClearSources();
    }

    // ---- which renderers ----

    /// <summary>Finds its renderers anew: those on it and below it that no nearer receiver of its kind has.</summary>
    public virtual void GetRenderers(bool getColorsToo)
    {
        // The old targets are released before the new ones are linked, so a renderer in both lists
        // ends up linked.
        foreach (var renderer in renderers)
            Link(renderer, false);
        (renderers, hasRenderers) = ([.. OwnRenderers()], true);
        foreach (var renderer in renderers)
            Link(renderer, true);
        // Colours are read as shown, so this suits unlit renderers: at light 0.5 an original of
        // 0.8 would be taken as 0.4. Without reading, the old originals stay at their indexes,
        // whichever renderer is there now, and added slots hold the default colour.
        if (getColorsToo)
            GetColors();
        else
            Array.Resize(ref originals, renderers.Length);
    }

    /// <summary>Takes the colours that its renderers show now as their original ones.</summary>
    public virtual void GetColors() => originals = Array.ConvertAll(renderers, GetRendererColor);

    protected List<T> OwnRenderers()
    {
        List<T> own = [];
        if (recursive)
            TakeBelow(transform);
        else if (Get<T>() is { } only)
            own.Add(only);
        return own;

        void TakeBelow(Transform at)
        {
            foreach (var renderer in at.sceneObject.All<T>())
                own.Add(renderer);
            // A child with its own receiver for the same T is left out with everything below it; a
            // receiver for another kind of renderer doesn't stop the search.
            for (int i = 0; i < at.childCount; i++)
                if (!at.Child(i).sceneObject.Has<FlatLightColor<T>>())
                    TakeBelow(at.Child(i));
        }
    }

    /// <summary>A save may recolour a thing, or add targets, before the thing wakes: what is known by then is kept.</summary>
    void AddOwnRenderers()
    {
        if (!hasRenderers)
        {
            GetRenderers(getColorsToo: true);
            return;
        }
        // The list exists already when something asked for an index or added a target before Init.
        // Only missing renderers are added, because reading the others again could replace an
        // original that was set on purpose.
        foreach (var renderer in OwnRenderers())
            if (!IsControllingRenderer(renderer))
                AddTarget(renderer, GetRendererColor(renderer));
    }

    /// <summary>
    /// Lets the lookups below work before Init has run.
    /// </summary>
    void EnsureRenderers()
    {
        if (!hasRenderers)
            GetRenderers(getColorsToo: true);
    }

    bool IsInRange(int index)
    {
        EnsureRenderers();
        return index >= 0 && index < renderers.Length;
    }

    /// <summary>
    /// Compares references, so a destroyed renderer is still found until it is removed. For a
    /// renderer listed twice the first index counts.
    /// </summary>
    public override int RendererIndexInMyList(Component component)
    {
        EnsureRenderers();
        for (int i = 0; i < renderers.Length; i++)
            if (ReferenceEquals(renderers[i], component))
                return i;
        return -1;
    }

    public override Component GetRendererInMyList(int index) => IsInRange(index) ? renderers[index] : null;

    public bool IsControllingRenderer(Component renderer) => RendererIndexInMyList(renderer) >= 0;

    public override bool IsItMyRenderersTransform(Transform transform)
    {
        EnsureRenderers();
        foreach (var renderer in renderers)
            if (renderer != null && ReferenceEquals(renderer.transform, transform))
                return true;
        return false;
    }

    /// <summary>Answers their indexes, or null when it refuses. They are lit at the next light change.</summary>
    public int[] AddTargets(T[] targetRenderers, Color[] originalColors, bool suppressErrors = false)
    {
        if (targetRenderers is null or [] || originalColors is null or [])
        {
            Complain("The renderer array or the color array was null or empty when tried to add Targets", suppressErrors);
            return null;
        }
        if (targetRenderers.Length != originalColors.Length)
        {
            Complain("The renderer array and the color array had different lengths when tried to add Targets", suppressErrors);
            return null;
        }
        // Must come before the new ones are appended, or a later first search would replace the
        // list and lose them.
        EnsureRenderers();
        // With three targets present, two new ones get the indexes 3 and 4. Renderers already in
        // the list are not refused but get a second entry.
        int first = renderers.Length;
        renderers = [.. renderers, .. targetRenderers];
        originals = [.. originals, .. originalColors];
        foreach (var renderer in targetRenderers)
            Link(renderer, true);
        manager?.RefreshLighting();
        return [.. Enumerable.Range(first, targetRenderers.Length)];
    }

    public int AddTarget(T renderer, Color originalColor) => AddTargets([renderer], [originalColor])?[0] ?? -1;

    /// <param name="indexes">Is sorted in place.</param>
    public void RemoveTargets(int[] indexes, bool suppressErrors = false)
    {
        if (IsEmpty(indexes, suppressErrors))
            return;
        // Going from the highest index down keeps the rest valid: of 1 and 3, taking 1 first would
        // move target 3 to 2. The indexes are taken to be distinct, since [2, 2] would also remove
        // the target that moves into place 2.
        Array.Sort(indexes);
        for (int i = indexes.Length - 1; i >= 0; i--)
            if (IsInRange(indexes[i]))
                RemoveAt(indexes[i]);
            else
                Complain("Trying to remove a target with a non-existant index of " + indexes[i], suppressErrors);
    }

    public void RemoveTargets(T[] targetRenderers, bool suppressErrors = false)
    {
        if (IsEmpty(targetRenderers, suppressErrors))
            return;
        // Each renderer is looked up afresh, so shifting indexes do no harm. One mention removes
        // one entry.
        for (int i = targetRenderers.Length - 1; i >= 0; i--)
            if (targetRenderers[i] == null)
                Complain("Trying to remove a target that is null", suppressErrors);
            else if (RendererIndexInMyList(targetRenderers[i]) is >= 0 and var index)
                RemoveAt(index);
            else
                Complain("Trying to remove a target that is not in the list of targets", suppressErrors);
    }

    public override void CleanTargets()
    {
        // Runs backwards so that a removal doesn't make the loop skip the next entry.
        for (int i = renderers.Length - 1; i >= 0; i--)
            if (renderers[i] == null)
                RemoveAt(i);
    }

    /// <summary>Removes the targets on and below these.</summary>
    public void CleanRenderersAndChildren(SpriteRenderer[] tops)
    {
        foreach (var top in tops)
            if (top != null)
                foreach (var renderer in top.sceneObject.AllBelow<T>(inactive: false))
                    if (RendererIndexInMyList(renderer) is >= 0 and var index)
                        RemoveAt(index);
    }

    void RemoveAt(int index)
    {
        var renderer = renderers[index];
        renderers = [.. renderers[..index], .. renderers[(index + 1)..]];
        originals = [.. originals[..index], .. originals[(index + 1)..]];
        // A renderer listed twice stays linked while its other entry remains. Through CleanTargets
        // this also passes destroyed renderers to Link.
        Link(renderer, IsControllingRenderer(renderer));
    }

    bool IsEmpty(Array targets, bool suppressErrors)
    {
        if (targets is { Length: > 0 })
            return false;
        Complain("The indexes array was null or empty when tried to remove Targets", suppressErrors);
        return true;
    }

    void Complain(string what, bool isSuppressed)
    {
        if (!isSuppressed)
            Debug.LogError(what + " on " + sceneObject.name, sceneObject);
    }

    // ---- original colours ----

    /// <summary>White for an index out of range.</summary>
    public override Color GetOriginalColor(int index) => IsInRange(index) ? originals[index] : Color.White;

    /// <summary>Transparent black for a renderer that isn't one of its targets.</summary>
    public Color GetOriginalColor(T renderer) => RendererIndexInMyList(renderer) is >= 0 and var index ? originals[index] : default;

    public override void SetOriginalColor(int rendererIndex, Color color, bool refresh)
    {
        // Goes on by renderer, so other entries of the same renderer change as well.
        if (IsInRange(rendererIndex))
            SetOriginalColor(renderers[rendererIndex], color, refresh);
    }

    /// <param name="color">Without one, what the renderer shows now.</param>
    /// <param name="refresh">Shows it at once.</param>
    public void SetOriginalColor(T renderer, Color? color, bool refresh)
    {
        int first = RendererIndexInMyList(renderer);
        if (first < 0)
            return;
        // Every entry of the renderer gets the colour; if they differed, the last one would win on
        // screen.
        for (int i = first; i < renderers.Length; i++)
            if (ReferenceEquals(renderers[i], renderer))
                originals[i] = color ?? GetRendererColor(renderer);
        // Relights all targets of this receiver, and writes nothing while it is suspended.
        if (refresh)
            Refresh();
    }

    /// <summary>Fades a renderer's original colour. On an inactive object it has the new colour at once.</summary>
    public void CallFadeOriginalColor(T renderer, Color newColor, float duration, Action callback = null, float delay = 0)
    {
        if (sceneObject.IsActive && !IsLeaving)
        {
            (fadingCoroutines ??= [])[renderer] = StartRoutine(FadeOriginalColor(renderer, newColor, duration, callback, delay));
            return;
        }
        // Here the delay is skipped too, and the callback runs before this method returns.
        SetOriginalColor(renderer, newColor, refresh: true);
        callback.Raise();
    }

    IEnumerator FadeOriginalColor(T renderer, Color to, float duration, Action callback, float delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        // Read after the delay, so a colour set while waiting is where the fade starts.
        var from = IsControllingRenderer(renderer) ? GetOriginalColor(renderer) : Color.White;
        // With duration 1 and steps of 0.25 this shows 0, 0.25, 0.5 and 0.75 of the way, and the
        // line after the loop sets the exact end. A duration of 0 skips the loop and so the
        // division.
        for (float gone = 0; gone < duration; gone += Time.Step)
        {
            SetOriginalColor(renderer, Color.Lerp(from, to, gone / duration), refresh: true);
            yield return Next.Tick;
        }
        SetOriginalColor(renderer, to, refresh: true);
        callback.Raise();
    }

    public void StopFadeOriginalColorCoroutine(T renderer)
    {
        // The original colour stays at the point that the fade had reached.
        if (fadingCoroutines is not null && fadingCoroutines.Remove(renderer, out var fade))
            fade.Stop();
    }

    // ---- around each step of a colour tween ----

    /// <summary>Once the tween's delay is over, shows the unlit colour for it to work on.</summary>
    public override void TweenerBeforeUpdate(int index)
    {
        if (!IsInRange(index))
            return;
        // Whoever sets tweenerDelay must set tweenerTime with it, as the wait is counted from
        // there. The call that uses up the delay still returns, so the tween gets the unlit colour
        // from the next call on. Lighting goes on meanwhile, because suspend isn't set.
        if (tweenerDelay > 0)
        {
            tweenerDelay -= Time.Now - tweenerTime;
            tweenerTime = Time.Now;
            return;
        }
        SetRendererColor(renderers[index], originals[index]);
        suspend = true;
    }

    /// <summary>Takes what the tween wrote as the original colour, and lights it.</summary>
    public override void TweenerAfterUpdate(int index)
    {
        // Without suspend the renderer still shows a lit colour, as during the delay, and that
        // mustn't become the original.
        if (!suspend || !IsInRange(index))
            return;
        // Must be cleared first, or the refresh below would be ignored.
        suspend = false;
        SetOriginalColor(renderers[index], null, refresh: true);
    }
}
