/*
 * Steps through four answers, one for each tap on a standing pet, and begins again after the
 * fourth. A tap in another state is ignored and keeps the place.
 */
namespace Game;

/// <summary>A standing pet's answers to one tap after another: it sets off, calls, sits down, falls asleep.</summary>
public sealed class PetDefaultBehaviourSequencer(PetBase pet)
{
    const int First = -1;

    readonly PetBase _pet = pet;
    int _currentStateIndex = First;

    public void StartNextBehaviour()
    {
        if (_pet.CurrentState != StateType.Standing)
            return;
        // The switch sees the value before the increment: the first tap matches -1 and leaves 0,
        // while the fourth matches 2 and is reset from 3 to -1.
        switch (_currentStateIndex++)
        {
            case First:
                _pet.StartMovement();
                _pet.StartMovementAnimation();
                break;
            case 0:
                _pet.PlayTapSound();
                break;
            case 1:
                _pet.ChangeState(StateType.Sitting);
                break;
            case 2:
                _pet.ChangeState(StateType.Sleeping);
                ResetBehaviourIndex();
                break;
            default:
                ResetBehaviourIndex();
                break;
        }
    }

    public void ResetBehaviourIndex() => _currentStateIndex = First;
}
