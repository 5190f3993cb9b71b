namespace Game;

/// <summary>Moves the parts of a robot one after the other.</summary>
public sealed class Norbel11_RoboMovement : Component
{
    public enum movementType
    {
        Rotation = 0,
        MoveX = 1,
        MoveY = 2,

        // These take no time and do nothing by themselves.
        AnimationExecute = 3,
        AnimationPause = 4,
    }

    public sealed class Movement
    {
        public movementType type;

        /// <summary>The angle or the place to go to.</summary>
        public float value;
        public float duration;
        public Transform objectToMove;
        public FrameworkEvent onComplete = new();
    }

    public Movement[] roboMovements = [];

    Sequence moves = Sequence.None;

    /// <summary>Begins anew when it is called while it moves.</summary>
    public void CreateAndPlaySequence()
    {
        moves.Stop();
        moves = Play();
        foreach (var step in roboMovements)
        {
            var part = step.objectToMove;
            if (step.type is movementType.Rotation)
                moves.Then(part.TurnTo(step.value, step.duration));
            else if (step.type is movementType.MoveX)
                moves.Then(part.MoveToX(step.value, step.duration));
            else if (step.type is movementType.MoveY)
                moves.Then(part.MoveToY(step.value, step.duration));
            else
                continue;
            moves.Do(() => step.onComplete.Invoke());
        }
    }
}
