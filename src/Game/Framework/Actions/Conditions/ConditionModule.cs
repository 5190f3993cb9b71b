namespace Game;

/// <summary>Asks what something is for, by the tags of its socket, and to whom it belongs.</summary>
public sealed class ConditionModule
{
    public sealed class CheckCharacterModule
    {
        public bool checkAge;
        public CharacterAge[] age = [];
        public bool checkGender;
        public CharacterGender[] gender = [];
        public bool checkBodyState;
        public CharacterState[] bodyState = [];
        public bool checkRightHand,
            rightHandFUll,
            checkLeftHand,
            leftHandFUll;

        public bool Check(CharacterBase who) =>
            who != null
            && (!checkAge || age.Contains(who.age))
            && (!checkGender || gender.Contains(who.gender))
            && (!checkBodyState || bodyState.Contains(who.state))
            && (!checkRightHand || who.handRightFull == rightHandFUll)
            && (!checkLeftHand || who.handLeftFull == leftHandFUll);
    }

    public bool checkTags;
    public SocketTag[] socketTags = [];

    /// <summary>Nobody is asked for without one.</summary>
    public CheckCharacterModule character;

    Component target;

    public bool Check(Component target)
    {
        this.target = target;
        return target != null && (!checkTags || CheckSocketTags()) && CheckCharacter();
    }

    public bool CheckSocketTags() => target.Get<Socket>() is { } socket && socket.HasTag(socketTags);

    public bool CheckCharacter() => character is null || character.Check(target.sceneObject.Above<CharacterBase>());
}
