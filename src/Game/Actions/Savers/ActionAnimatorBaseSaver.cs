/*
 * Adds the frame index, direction and last command to the flag that the base classes save. On load
 * Apply writes them back and calls OnAfterDeserialize; then, unless a SaveableObject is found
 * above, it shows the frame at once, as a sprite or by switching game objects.
 */
namespace Game;

/// <summary>Saves an animator's position, direction and last command.</summary>
public sealed class ActionAnimatorBaseSaver : ActionSaver<ActionBaseAnimator, ActionAnimatorBaseSaver.CustomState>
{
    [Serializable]
    public sealed class CustomState
    {
        public int currentIndex,
            direction;
        public ActionBaseAnimator.LastCommand lastCommand;
    }

    protected override string Kind => nameof(ActionSpriteAnimator);

    protected override void Note(ActionBaseAnimator from, CustomState state) =>
        (state.currentIndex, state.direction, state.lastCommand) = (from.currentIndex, from.direction, from.lastCommand);

    protected override void Apply(CustomState state, ActionBaseAnimator animator)
    {
        (animator.currentIndex, animator.direction, animator.lastCommand) = (state.currentIndex, state.direction, state.lastCommand);
        animator.OnAfterDeserialize();

        // Saved things show it at their first step.
        if (sceneObject.Above<SaveableObject>() is not null)
            return;
        int at = animator.currentIndex;
        if (animator is ActionSpriteAnimator pages)
        {
            var target = pages.target == null ? pages.transform : pages.target;
            // An index outside the list leaves the present sprite.
            if (at >= 0 && at < pages.sprites.Length && target.Get<SpriteRenderer>() is { } renderer)
                renderer.sprite = pages.sprites[at];
        }
        else if (animator is ActionGameObjectAnimator things)
        {
            // With three objects, index 1 leaves only the second active; index 3 gives null, which
            // switches them all off.
            var shown = at >= 0 && at < things.gameObjects.Length ? things.gameObjects[at] : null;
            foreach (var one in things.gameObjects)
                one.SetActive(one == shown);
        }
    }
}
