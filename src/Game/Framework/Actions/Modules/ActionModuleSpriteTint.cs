namespace Game;

/// <summary>Works with the pictures of its target.</summary>
public abstract class ActionModuleSpriteRenderer : ActionModule
{
    /// <summary>All pictures of the target, but not of what it holds; otherwise the first one.</summary>
    public bool recursive;

    /// <summary>Looks for them anew each time.</summary>
    public bool forceInit;

    [NotStored]
    public Transform target;

    [NotStored]
    public SpriteRenderer[] renderers = [];

    /// <summary>One for each picture: the fade that runs on it, and whoever looks after its colour in the room's light.</summary>
    protected Tween[] tweeners = [];
    protected FlatLightReceiver[] flatLightReceivers = [];
    protected bool inited;

    /// <summary>Answers whether there are any pictures.</summary>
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
    protected bool IsStillThere(SpriteRenderer renderer) => renderer != null && renderer.transform.IsBelow(target);
}

/// <summary>Fades the pictures of its target to a colour and back.</summary>
public sealed class ActionModuleSpriteTint : ActionModuleSpriteRenderer
{
    public enum Mode
    {
        ColorAndAlpha,
        ColorOnly,
        AlphaOnly,
    }

    /// <summary>What follows when it has arrived: nothing, the same again from the first colours, or the way back.</summary>
    public enum LoopOptions
    {
        None,
        Loop,
        Yoyo,
    }

    /// <summary>Lit pictures that change faster do it at once, and tell no end.</summary>
    const float AtOnce = 0.001f;

    public Mode mode;
    public LoopOptions loopOptions;
    public Color executeValue = new(0, 1, 0),
        revertValue = Color.White;

    [NotStored]
    public ActionBasicProperty actionBasicProperty;

    [NotStored]
    public Color[] initialColors = [];

    /// <summary>Several pictures arrive, but the end is told once.</summary>
    bool isUnderWay,
        isBack;
    Action arrive;

    public override void Execute(Transform target, ActionBasicProperty property)
    {
        if (target != null)
        {
            InitFor(target);
            if (initialColors.Length != renderers.Length)
                initialColors = new Color[renderers.Length];
            for (int i = 0; i < renderers.Length; i++)
                if (renderers[i] != null)
                    initialColors[i] = renderers[i].ownColor;
            Tint(executeValue, property, property.inDelay, isBack: false);
        }
        base.Execute(target, property);
    }

    public override void Revert(Transform target, ActionBasicProperty property)
    {
        if (target == null)
            target = lastTarget;
        if (target != null)
        {
            InitFor(target);
            Tint(revertValue, property, property.outDelay, isBack: true);
        }
        base.Revert(target, property);
    }

    void Tint(Color to, ActionBasicProperty property, float delay, bool isBack)
    {
        actionBasicProperty = property;
        (isUnderWay, this.isBack) = (true, isBack);
        arrive ??= Arrive;
        for (int i = 0; i < renderers.Length; i++)
            if (IsStillThere(renderers[i]))
                Tint(i, to, property.duration, delay);
    }

    void Tint(int i, Color to, float seconds, float delay)
    {
        var renderer = renderers[i];
        tweeners[i].Stop();
        var now = renderers[i].ownColor;
        to = mode switch
        {
            Mode.AlphaOnly => now.WithAlpha(to.A),
            Mode.ColorOnly => to.WithAlpha(now.A),
            _ => to,
        };
        if (flatLightReceivers[i] == null)
        {
            tweeners[i] = renderer.ColorTo(to, seconds).After(delay).Do(arrive);
            return;
        }
        if (!flatLightReceivers[i].IsControllingRenderer(renderer))
            return;
        flatLightReceivers[i].StopFadeOriginalColorCoroutine(renderer);
        if (seconds < AtOnce)
            flatLightReceivers[i].SetOriginalColor(renderer, to, refresh: true);
        else
            flatLightReceivers[i].CallFadeOriginalColor(renderer, to, seconds, arrive, delay);
    }

    void Arrive()
    {
        if (!isUnderWay)
            return;
        isUnderWay = false;
        if (isBack)
            RevertEnd();
        else
            ExecuteEnd();
    }

    public override void ExecuteEnd()
    {
        base.ExecuteEnd();
        if (loopOptions is LoopOptions.Yoyo)
            Revert(target, actionBasicProperty);
        else if (loopOptions is LoopOptions.Loop)
        {
            RestoreColors();
            Execute(target, actionBasicProperty);
        }
    }

    public override void RevertEnd()
    {
        base.RevertEnd();
        if (loopOptions is not LoopOptions.None)
            Execute(target, actionBasicProperty);
    }

    void RestoreColors()
    {
        for (int i = 0; i < renderers.Length; i++)
            if (renderers[i] != null)
                renderers[i].ownColor = initialColors[i];
    }

    public override void Halt(bool finish)
    {
        for (int i = 0; i < renderers.Length; i++)
        {
            if (finish)
                tweeners[i].Finish();
            else
                tweeners[i].Stop();
            if (renderers[i] != null && flatLightReceivers[i] != null)
                flatLightReceivers[i].StopFadeOriginalColorCoroutine(renderers[i]);
        }
        base.Halt(finish);
    }
}
