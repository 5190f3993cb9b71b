namespace Game;

/// <summary>Saves a sprite animator's frames as indexes into a reference list.</summary>
public sealed class ActionAnimatorSpritesSaver : SaveableBehaviour
{
    public ActionSpriteAnimator targetAnimator;

    /// <summary>Every sprite that it may have. Saves hold indexes into this list, so add new ones at the end.</summary>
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
