namespace Game;

/// <summary>The base of modules that work on the target's sprite renderers.</summary>
public abstract class ActionModuleSpriteRenderer : ActionModule
{
    /// <summary>All of the target's renderers, but not those of what it holds; otherwise the first one.</summary>
    public bool recursive;

    /// <summary>Collects the renderers again at every call.</summary>
    public bool forceInit;

    [NotStored]
    public Transform target;

    [NotStored]
    public SpriteRenderer[] renderers = [];

    /// <summary>Per renderer: its running fade, and its light receiver.</summary>
    protected Tween[] tweeners = [];
    protected FlatLightReceiver[] flatLightReceivers = [];
    protected bool inited;

    /// <summary>Collects the renderers; false when there are none.</summary>
    public bool Init(Transform target)
    {
        this.target = target;
        var toy = target.Get<Draggable>();
        renderers = !recursive
            ? [.. target.sceneObject.AllBelow<SpriteRenderer>(inactive: true).Take(1)]
            :
            [
                .. target
                    .sceneObject.AllBelow<SpriteRenderer>(inactive: true)
                    .Where(one => toy is null || ReferenceEquals(one.sceneObject.Above<Draggable>(), toy)),
            ];
        flatLightReceivers = Array.ConvertAll(renderers, static one => one.sceneObject.Above<FlatLightReceiver>());
        tweeners = new Tween[renderers.Length];
        return inited = renderers.Length > 0;
    }

    protected void InitFor(Transform target)
    {
        if (!inited || forceInit || !ReferenceEquals(target, this.target))
            Init(target);
    }

    /// <summary>It may have been destroyed or taken away since.</summary>
    protected bool IsUnderTarget(SpriteRenderer renderer) => renderer != null && renderer.transform.IsBelow(target);
}
