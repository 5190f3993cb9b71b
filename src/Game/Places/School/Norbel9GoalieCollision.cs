using System.Collections;

namespace Game;

/// <summary>Stops a ball that was shot at this goal, and lets it be picked up again.</summary>
public sealed class Norbel9GoalieCollision : Component
{
    /// <summary>What the ball is made of afterwards.</summary>
    public PhysicsMaterial ballMaterial;
    public FrameworkEvent onGoalEnd;

    /// <summary>A ball is on its way here.</summary>
    [NotStored]
    public bool gameOn;

    /// <summary>How high it is.</summary>
    float draggableYPos;
    Draggable draggable;

    protected override void ContactBegan(Contact contact)
    {
        if (!gameOn || contact.Other.sceneObject.Above<Draggable>() is not { } ball)
            return;
        draggable = ball;
        draggableYPos = ball.transform.localPosition.Y;
        ball.sceneObject.Layer = Layers.ObjectInteractive;
    }

    protected override void ContactEnded(Contact contact)
    {
        if (gameOn && draggable != null)
            StartRoutine(YSetBackToOriginalBall());
    }

    IEnumerator YSetBackToOriginalBall()
    {
        var body = draggable.draggableRigidbody2D;
        draggable.enabled = true;
        body.Stop();
        body.freezeRotation = true;
        draggable.transform.localRotation = 0;
        draggable.MoveY(draggableYPos);
        gameOn = false;
        yield return Next.EndOfFrame;
        if (draggable == null)
            yield break;
        body.type = BodyType.Kinematic;
        draggable.supportCollider.material = ballMaterial;
        body.freezeY = false;
        draggable.MoveY(draggableYPos);
        draggable.BeginFall(); // onto the ground right below it, or no save would know where it lies
        onGoalEnd.Invoke();
    }
}
