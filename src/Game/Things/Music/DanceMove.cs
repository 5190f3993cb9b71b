namespace Game;

public enum RightHandMove
{
    Down,
    Middle,
    Up,
    HasSomethingInHand,
}

public enum LeftHandMove
{
    Down,
    Middle,
    Up,
    HasSomethingInHand,
}

/// <summary>What the whole body does.</summary>
public enum SocketMove
{
    Steady,
    MoveLeftRight,
    HeadShake,
    BodyShake,
}

/// <summary>One step: both arms go somewhere, and the body sways, trembles or bounces.</summary>
public sealed class DanceMove
{
    /// <summary>Seconds.</summary>
    public float danceMovesDuration = 5;
    public RightHandMove _rightHandMove;
    public LeftHandMove _leftHandMove;
    public SocketMove _socketMove;

    /// <summary>Where the arms go in this step, in degrees about z.</summary>
    [NotStored]
    public Vector3 _handRightToRotate,
        _handLeftToRotate;

    /// <param name="maxDistanceToDanceOnX">So far to both sides of the dance floor's middle one may sway.</param>
    public void PlayDanceMove(Transform rightHand, Transform leftHand, CharacterController character, float maxDistanceToDanceOnX)
    {
        MoveRightArm(rightHand, character);
        MoveLeftArm(leftHand, character);
        MoveBody(character.transform, maxDistanceToDanceOnX);
    }

    void MoveRightArm(Transform arm, CharacterController character)
    {
        if (character != null && character.handRightFull)
            character.ChangeRightHandState(false);
        bool holds = _rightHandMove is RightHandMove.HasSomethingInHand;
        _handRightToRotate = new(
            0,
            0,
            _rightHandMove switch
            {
                RightHandMove.Down => -25,
                RightHandMove.Middle => -100,
                RightHandMove.Up => -70,
                _ => 0,
            }
        );
        arm.TurnTo(_handRightToRotate.Z, danceMovesDuration);
        if (holds && character != null)
            character.ChangeRightHandState(true);
    }

    void MoveLeftArm(Transform arm, CharacterController character)
    {
        if (character != null && character.handLeftFull)
            character.ChangeLeftHandState(false);
        bool holds = _leftHandMove is LeftHandMove.HasSomethingInHand;
        _handLeftToRotate = new(
            0,
            0,
            _leftHandMove switch
            {
                LeftHandMove.Down => 25,
                LeftHandMove.Middle => 100,
                LeftHandMove.Up => 75,
                _ => 0,
            }
        );
        arm.TurnTo(_handLeftToRotate.Z, danceMovesDuration);
        if (holds && character != null)
            character.ChangeLeftHandState(true);
    }

    void MoveBody(Transform body, float maxDistance)
    {
        const float Sway = 0.1f;

        body.localRotation = 0;
        var place = body.localPosition;
        switch (_socketMove)
        {
            case SocketMove.MoveLeftRight:
                float by = (2 * World.Random.NextSingle() - 1) * Sway;
                if (MathF.Abs(place.X + by) > maxDistance)
                    by = -by;
                body.MoveTo(place + new Vector3(by, 0, 0), danceMovesDuration);
                break;
            case SocketMove.HeadShake:
                body.ShakeTurn(8, danceMovesDuration, vibrations: 0, randomness: 0);
                break;
            case SocketMove.BodyShake:
                body.PunchTurn(5, danceMovesDuration, vibrations: 1, elasticity: 2);
                break;
        }
    }
}
