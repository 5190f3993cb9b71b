namespace Game;

/// <summary>Where an animator stands and which way it goes: it goes on with that when its room is opened again.</summary>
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

        // Saved things show it at their first step.
        if (sceneObject.Above<SaveableObject>() is not null)
            return;
        int at = animator.currentIndex;
        if (animator is ActionSpriteAnimator pages)
        {
            var target = pages.target == null ? pages.transform : pages.target;
            if (at >= 0 && at < pages.sprites.Length && target.Get<SpriteRenderer>() is { } renderer)
                renderer.sprite = pages.sprites[at];
        }
        else if (animator is ActionGameObjectAnimator things)
            for (int i = 0; i < things.gameObjects.Length; i++)
                things.gameObjects[i].SetActive(i == at);
    }
}

/// <summary>Which pictures a flip-book has, out of a list of all that it may have.</summary>
public sealed class ActionAnimatorSpritesSaver : SaveableBehaviour
{
    public ActionSpriteAnimator targetAnimator;

    /// <summary>All that it may have. Saves hold their places here, so new ones go to the end.</summary>
    public Sprite[] sprites;
    int[] indexes = [];

    public override void SetTarget(Component target)
    {
        if (target is ActionSpriteAnimator animator)
            targetAnimator = animator;
    }

    ActionSpriteAnimator Animator
    {
        get
        {
            if (targetAnimator == null)
                targetAnimator = Get<ActionSpriteAnimator>();
            if (targetAnimator == null)
                Debug.LogError("There is no ActionSpriteAnimator attached to " + name);
            return targetAnimator;
        }
    }

    public override void Save(USerializer serializer, SerializerOutput output)
    {
        if (Animator.OrNull() is not { } animator)
            return;
        indexes = Array.ConvertAll(animator.sprites, one => Math.Max(0, Array.LastIndexOf(sprites, one)));
        serializer.Serialize(output, indexes);
    }

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        if (Animator.OrNull() is not { } animator || !serializer.TryDeserialize(input, ref indexes))
            return;
        // After an update either list may be longer than it was.
        for (int i = 0; i < animator.sprites.Length && i < indexes.Length; i++)
            if (indexes[i] >= 0 && indexes[i] < sprites.Length)
                animator.sprites[i] = sprites[indexes[i]];
    }
}
