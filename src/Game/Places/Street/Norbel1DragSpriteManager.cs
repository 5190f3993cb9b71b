namespace Game;

/// <summary>One side of an area that a finger can leave.</summary>
public abstract class Limit
{
    public bool enabled;

    /// <summary>Marks the line.</summary>
    public Transform transform;

    public abstract bool IsCrossed(Vector2 point);
}

public sealed class LimitLeft : Limit
{
    public override bool IsCrossed(Vector2 point) => point.X < transform.Place.X;
}

public sealed class LimitRight : Limit
{
    public override bool IsCrossed(Vector2 point) => point.X > transform.Place.X;
}

public sealed class LimitBot : Limit
{
    public override bool IsCrossed(Vector2 point) => point.Y < transform.Place.Y;
}

public sealed class LimitTop : Limit
{
    public override bool IsCrossed(Vector2 point) => point.Y > transform.Place.Y;
}

/// <summary>What a lever looks like while the finger is in this area.</summary>
public sealed class Level
{
    public Sprite sprite;
    public Transform targetPosition;
    public LimitLeft limitLeft = new();
    public LimitRight limitRight = new();
    public LimitBot limitBot = new();
    public LimitTop limitTop = new();

    public bool IsCrossed(Vector2 point) =>
        Crosses(limitLeft, point) || Crosses(limitRight, point) || Crosses(limitBot, point) || Crosses(limitTop, point);

    static bool Crosses(Limit limit, Vector2 point) => limit.enabled && limit.IsCrossed(point);

    public void CheckByPosition(Vector2 point, SpriteRenderer spriteRenderer, Transform moveTarget)
    {
        if (IsCrossed(point) || spriteRenderer == null)
            return;
        spriteRenderer.sprite = sprite;
        if (moveTarget != null && targetPosition != null)
            moveTarget.Position = targetPosition.Position;
    }
}

/// <summary>A lever that a finger drags from level to level.</summary>
public sealed class Norbel1DragSpriteManager : Component
{
    public bool enableOnStart = true;

    /// <summary>Goes along to the place of the level.</summary>
    public Transform moveTarget;

    /// <summary>Where several areas overlap, the last one counts.</summary>
    public Level[] levels;

    Clickable clickable;
    SpriteRenderer spriteRenderer;

    protected override void Started()
    {
        clickable = sceneObject.Below<Clickable>(inactive: true);
        spriteRenderer = sceneObject.Below<SpriteRenderer>(inactive: true);
        if (enableOnStart)
            SetEnabled(true);
    }

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerHold -= Held;
    }

    public void SetEnabled(bool value)
    {
        clickable.onPointerHold -= Held;
        if (value)
            clickable.onPointerHold += Held;
    }

    void Held(HoldInputData hold)
    {
        foreach (var level in levels)
            level.CheckByPosition(hold.worldPosition, spriteRenderer, moveTarget);
    }
}
