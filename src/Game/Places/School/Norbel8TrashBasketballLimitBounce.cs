using System.Collections;

namespace Game;

/// <summary>The rim of a bin: what comes to it twice in a moment is pushed off, so that nothing dances there for ever.</summary>
public sealed class Norbel8TrashBasketballLimitBounce : Component
{
    const float MemorySeconds = 0.5f;

    /// <summary>An impulse.</summary>
    public Vector2 forceToAddAfterTooManyBounce;

    /// <summary>The push goes the other way half of the time.</summary>
    public bool randomX,
        randomY;

    Draggable enteredCollisionDraggable;
    Routine forgetting;

    protected override void TriggerEntered(Collider other)
    {
        if (other.sceneObject.Above<Draggable>() is not { } collisionDraggable || other != collisionDraggable.draggableCollider)
            return;
        if (ReferenceEquals(collisionDraggable, enteredCollisionDraggable))
            other.sceneObject.Above<Body>()?.AddForce(Push(), ForceMode.Impulse);
        enteredCollisionDraggable = collisionDraggable;
        forgetting?.Stop();
        forgetting = StartRoutine(Forget());
    }

    Vector2 Push()
    {
        var push = forceToAddAfterTooManyBounce;
        int side = World.Random.Next(2) * 2 - 1;
        return randomX ? push with { X = push.X * side }
            : randomY ? push with { Y = push.Y * side }
            : push;
    }

    IEnumerator Forget()
    {
        yield return Wait.Seconds(MemorySeconds);
        enteredCollisionDraggable = null;
    }
}
