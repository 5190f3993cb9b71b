namespace Game;

/// <summary>Basketballs that hit it stop dead.</summary>
public sealed class ColliderSetBallVelocityZero : Component
{
    protected override void ContactBegan(Contact contact)
    {
        if (BallDetector.IsBall(contact.Other) && contact.Other.Get<Draggable>() is { } ball)
            ball.draggableRigidbody2D.velocity = Vector2.Zero;
    }
}
