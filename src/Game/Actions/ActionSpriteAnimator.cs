namespace Game;

/// <summary>Shows a list of sprites one after the other on one renderer.</summary>
public sealed class ActionSpriteAnimator : ActionBaseAnimator
{
    public Sprite[] sprites;

    SpriteRenderer _targetSprite;

    public override int AnimationStatesCount => sprites.Length;

    public override void Init()
    {
        if (target == null)
        {
            Debug.LogError($"{GetType().FullName} target is null, make sure animator has target on <b>{name}</b>", this);
            return;
        }
        _targetSprite = target.Get<SpriteRenderer>();
        if (_targetSprite == null)
            Debug.LogError(
                $"{GetType().FullName} SpriteRenderer is null, make sure Target has a SpriteRenderer component on <b>{name}</b>",
                this
            );
        else
            Display();
    }

    public override void Display(int newIndex = -1, int newDirection = 0)
    {
        if (_targetSprite == null && target != null)
            _targetSprite = target.Get<SpriteRenderer>();
        base.Display(newIndex, newDirection);
    }

    protected override void SetDisplayedItem()
    {
        if (_targetSprite != null)
            _targetSprite.sprite = sprites[random ? World.Random.Next(sprites.Length) : currentIndex];
    }

    public override void PushItem(EngineObject item)
    {
        if (item is Sprite sprite)
            sprites = [.. sprites, sprite];
    }

    public override EngineObject PopItem()
    {
        if (sprites.Length == 0)
            return null;
        var last = sprites[^1];
        sprites = sprites[..^1];
        return last;
    }
}
