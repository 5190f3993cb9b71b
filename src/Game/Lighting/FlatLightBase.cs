namespace Game;

/// <summary>A light receiver: keeps the original colours of some renderers and shows them multiplied by the light.</summary>
public abstract class FlatLightBase : FlatLightPrimitive
{
    public event Action OnBeforeLightChange,
        OnAfterLightChange;
    public FrameworkEvent BeforeLightChange,
        AfterLightChange;

    /// <summary>All renderers below it, not only the one on its own object.</summary>
    public bool recursive = true;

    /// <summary>Takes the indoor or outdoor light whatever its room is.</summary>
    public EnvironmentType ambientOverride = EnvironmentType.None;

    /// <summary>At 0 no light source reaches it.</summary>
    public float receiveSources = 1;

    /// <summary>0 takes the light as it comes, 1 shows the original colours whatever the light.</summary>
    public float selfLight;

    /// <summary>From its position to the point that light sources measure to.</summary>
    public Vector2 pivotOffset;

    /// <summary>How strongly each source shines on it.</summary>
    public readonly Dictionary<FlatLightSource, float> sources = [];

    /// <summary>How long a colour tween still waits, and when that was counted last.</summary>
    [NotStored]
    public float tweenerDelay,
        tweenerTime;

    /// <summary>Light changes are ignored.</summary>
    [NotStored]
    public bool suspend;

    [NotStored]
    public Color lastLight;

    [NotStored]
    public bool shouldLightChange;

    public Vector2 pivot => transform.Place + pivotOffset;

    public float SelfLight
    {
        get => selfLight;
        set => selfLight = value;
    }

    /// <summary>The receiver on this object, or the nearest above it if that one controls a renderer here.</summary>
    public static FlatLightBase GetReceiver(Transform transform)
    {
        for (var at = transform; at != null; at = at.parent)
            if ((at.Get<FlatLightReceiver>() ?? at.Get<FlatLightBase>()) is { } found)
                return ReferenceEquals(at, transform) || found.IsItMyRenderersTransform(transform) ? found : null;
        return null;
    }

    protected override void Created()
    {
        Init(null);
        if (manager is not { enabled: true })
            return;
        manager.movedReceiver = true;
        manager.RefreshLighting();
    }

    /// <summary>Forgets renderers that were destroyed.</summary>
    public abstract void CleanTargets();

    /// <summary>Takes the present light at once.</summary>
    public virtual void Refresh() => OnLightChange(manager?.LightFor(ambientOverride) ?? Color.White);

    public virtual void OnLightChange(Color light) => shouldLightChange = true;

    public virtual bool IsItMyRenderersTransform(Transform transform) => true;

    public virtual int RendererIndexInMyList(Component component) => -1;

    public virtual Component GetRendererInMyList(int index) => null;

    public virtual void TweenerBeforeUpdate(int index) { }

    public virtual void TweenerAfterUpdate(int index) { }

    public virtual Color GetOriginalColor(int index) => Color.White;

    public virtual void SetOriginalColor(int rendererIndex, Color color, bool refresh) { }

    /// <summary>Forgets sources that were destroyed.</summary>
    public void ClearSources()
    {
        foreach (var source in sources.Keys)
            if (source == null)
                sources.Remove(source);
    }

    protected Color Lit(Color original, Color light) =>
        selfLight > 0 ? Color.Lerp(original * light, original, MathF.Min(selfLight, 1)) : original * light;

    protected void BeginLightChange() => OnBeforeLightChange.RaiseThen(BeforeLightChange);

    protected void EndLightChange(Color light)
    {
        lastLight = light;
        OnAfterLightChange.RaiseThen(AfterLightChange);
    }
}
