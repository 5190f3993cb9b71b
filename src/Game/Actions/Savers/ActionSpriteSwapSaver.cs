/*
 * Leaves the flag's record to ActionBaseSaver and derives the sprite from the flag.
 */
namespace Game;

/// <summary>Saves a sprite swap's flag, and shows the matching sprite on load.</summary>
public sealed class ActionSpriteSwapSaver : ActionBaseSaver
{
    public override void SetTarget(Component target)
    {
        if (target is ActionSpriteSwap swap)
            TargetActionBase = swap;
    }

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        // Runs whether or not a record was read, so without one the sprite follows the flag that
        // the swap already has.
        if (TargetActionBase is not ActionSpriteSwap swap)
            Debug.LogError(name + " Doesn't have an ActionSpriteSwap component", sceneObject);
        else if ((swap.target != null ? swap.target : swap.transform).Get<SpriteRenderer>() is { } renderer)
            renderer.sprite = swap.isOn ? swap.swap : swap.original;
    }
}
