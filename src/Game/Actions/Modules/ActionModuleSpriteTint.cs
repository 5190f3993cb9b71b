/*
 * Execute records the current colours of the renderers and fades them to one value; Revert fades
 * them to another. Both go through Tint, which runs a plain tween for an unlit sprite and leaves a
 * lit one to its light receiver. Either way the fade calls Arrive, which lets only the first
 * arrival through to ExecuteEnd or RevertEnd. Those two start the next round when a loop option is
 * set, using the target and property kept from the last call.
 */
namespace Game;

/// <summary>Fades the pictures of its target to a colour and back.</summary>
public sealed class ActionModuleSpriteTint : ActionModuleSpriteRenderer
{
    public enum Mode
    {
        ColorAndAlpha,
        ColorOnly,
        AlphaOnly,
    }

    /// <summary>What follows an execution: nothing, a replay from the first colours, or a revert.</summary>
    public enum LoopOptions
    {
        None,
        Loop,
        Yoyo,
    }

    /// <summary>Lit sprites that change faster than this are set at once, and report no end.</summary>
    const float AtOnce = 0.001f;

    public Mode mode;
    public LoopOptions loopOptions;
    public Color executeValue = new(0, 1, 0),
        revertValue = Color.White;

    [NotStored]
    public ActionBasicProperty actionBasicProperty;

    [NotStored]
    public Color[] initialColors = [];

    /// <summary>Every renderer's fade ends, but the end is reported once.</summary>
    bool isFading,
        isRevert;
    Action arrive;

    public override void Execute(Transform target, ActionBasicProperty property)
    {
        if (target != null)
        {
            InitFor(target);
            if (initialColors.Length != renderers.Length)
                initialColors = new Color[renderers.Length];
            // Taken again at each execution, so these are the colours at that moment.
            for (int i = 0; i < renderers.Length; i++)
                if (renderers[i] != null)
                    initialColors[i] = renderers[i].ownColor;
            Tint(executeValue, property, property.inDelay, isRevert: false);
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
            Tint(revertValue, property, property.outDelay, isRevert: true);
        }
        base.Revert(target, property);
    }

    void Tint(Color to, ActionBasicProperty property, float delay, bool isRevert)
    {
        // Kept because the end methods get no arguments, yet need a property to start the next
        // round.
        actionBasicProperty = property;
        (isFading, this.isRevert) = (true, isRevert);
        arrive ??= Arrive;
        for (int i = 0; i < renderers.Length; i++)
            if (IsUnderTarget(renderers[i]))
                Tint(i, to, property.duration, delay);
    }

    void Tint(int i, Color to, float seconds, float delay)
    {
        var renderer = renderers[i];
        tweeners[i].Stop();
        var now = renderers[i].ownColor;
        // Each mode keeps the other part as it is now: fading a sprite of alpha 0.5 to opaque
        // green gives green at 0.5 under ColorOnly, and its own colour at alpha 1 under AlphaOnly.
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
        // The receiver found above the sprite need not be the one that controls it. The light
        // manager is then asked, and without an answer this renderer keeps its colour.
        if (!flatLightReceivers[i].IsControllingRenderer(renderer))
        {
            var light = ManagerRunner.Find<EnvironmentManager>()?.flatLightManager;
            if (light == null || light.FindReceiverOfRenderer(renderer) is not { } receiver)
                return;
            flatLightReceivers[i] = receiver;
        }
        flatLightReceivers[i].StopFadeOriginalColorCoroutine(renderer);
        if (seconds < AtOnce)
            flatLightReceivers[i].SetOriginalColor(renderer, to, refresh: true);
        else
            flatLightReceivers[i].CallFadeOriginalColor(renderer, to, seconds, arrive, delay);
    }

    void Arrive()
    {
        if (!isFading)
            return;
        // Cleared before the end methods run, because a loop starts a new fade inside them and
        // sets it again. With three renderers, the first call passes and the other two return
        // above.
        isFading = false;
        if (isRevert)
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
            // Must come before Execute, which records the colours anew: otherwise the tinted ones
            // would become the first colours of the next round.
            RestoreColors();
            Execute(target, actionBasicProperty);
        }
    }

    public override void RevertEnd()
    {
        base.RevertEnd();
        // Loop also lands here after a revert from outside, so both loop options go on with an
        // execution.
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
