namespace Game;

public enum BasketHoopBounceTypes
{
    ONLYLEFT = 0,
    ONLYRIGHT = 1,
    BOTH = 2,
}

/// <summary>A piece of a hoop's rim: a ball that touches it bounces off, always as fast.</summary>
public sealed class Norbel1BasketHoopBounce : Component
{
    public Vector2 leftReflect,
        rightReflect;
    public BasketHoopBounceTypes type;

    /// <summary>A ball carries this text.</summary>
    public string tagname;

    /// <summary>How far beside and above its foot a ball is felt.</summary>
    public float offsetY = 0.15f,
        offsetX = 0.3f;

    Collider baseColl;
    float curX;

    protected override void Started()
    {
        baseColl = Get<Collider>();
        curX = transform.Place.X;
    }

    protected override void TriggerEntered(Collider other)
    {
        if (
            other.Get<DataHolderString>() is not { } tags
            || !tags.ValueExists(tagname)
            || other.Get<Body>() is not { } body
            || other.Get<Draggable>() is not { supportCollider: BoxCollider foot } ball
            || !IsTouched(foot.Bounds, MathF.Min(foot.Bounds.Bottom, ball.draggableCollider.Bounds.Bottom) - 0.01f)
        )
            return;
        bool isRight = type is BasketHoopBounceTypes.ONLYRIGHT || type is BasketHoopBounceTypes.BOTH && ball.transform.Place.X > curX;
        body.velocity = isRight ? rightReflect : leftReflect;
    }

    bool IsTouched(Rect foot, float lowest) =>
        baseColl.Contains(new(foot.Middle.X - offsetX, lowest))
        || baseColl.Contains(new(foot.Middle.X, lowest))
        || baseColl.Contains(new(foot.Left - offsetX, lowest))
        || baseColl.Contains(new(foot.Right + offsetX, lowest))
        || baseColl.Contains(new(foot.Left - offsetX, foot.Top + offsetY))
        || baseColl.Contains(new(foot.Right + offsetX, foot.Top + offsetY));
}
