/*
 * Decides whether a component passes optional tests on its socket's tags and on the person above
 * it. Check stores the component in a field that CheckSocketTags and CheckCharacter read, so it
 * has to come before either of them is called alone.
 */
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

        /// <summary>
        /// A test whose flag is off passes; one that is on with an empty list lets nobody through.
        /// With checkLeftHand on and leftHandFUll off, only an empty left hand passes.
        /// </summary>
        public bool Check(Person who) =>
            who != null
            && (!checkAge || age.Contains(who.figure.build.age))
            && (!checkGender || gender.Contains(who.figure.build.gender))
            && (!checkBodyState || bodyState.Contains(who.state))
            && (!checkRightHand || IsFull(who.figure.rightArm) == rightHandFUll)
            && (!checkLeftHand || IsFull(who.figure.leftArm) == leftHandFUll);

        /// <summary>
        /// A missing grip counts as empty, just like one with a Count of 0.
        /// </summary>
        static bool IsFull(Arm arm) => arm.grip.OrNull() is { Count: > 0 };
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

    public bool CheckCharacter() => character is null || character.Check(target.sceneObject.Above<Person>());
}
