namespace Game;

/// <summary>The base of modules that show a container's fill with sprites.</summary>
public abstract class ModuleLiquid : Module
{
    public Transform target;

    /// <summary>0 = empty, 1 = full.</summary>
    public float amount;

    protected SpriteRenderer[] renderers = [];
    protected bool inited;

    /// <summary>False without a target.</summary>
    protected bool EnsureInit()
    {
        if (target != null && !inited)
            Init();
        return target != null;
    }

    /// <summary>Collects the target's renderers.</summary>
    public virtual void Init()
    {
        inited = true;
        renderers = [.. target.sceneObject.AllBelow<SpriteRenderer>(inactive: true)];
    }

    protected static void SetColor(SpriteRenderer renderer, Color color)
    {
        if (renderer != null)
            renderer.ownColor = color;
    }
}
