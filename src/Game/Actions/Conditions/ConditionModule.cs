namespace Game;

/// <summary>Tests a component for its socket's tags and for the traits of the character that it belongs to.</summary>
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

    /// <summary>No character test when empty.</summary>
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
