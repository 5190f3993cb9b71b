namespace Game;

/// <summary>What a pet is doing.</summary>
public enum StateType
{
    Standing = 0,
    Sitting = 1,
    Sleeping = 2,
    Dragged = 3,
}

public enum MovementMode
{
    None = 0,
    Walking = 1,
    Running = 2,
}

public enum PetTrickType
{
    None = 0,
    Jump = 1,
}

/// <summary>Where a dirty pet has its spots in one state. The same spots may be listed for several states.</summary>
public sealed class PetDirtPositionsByState
{
    public StateType petState;
    public DirtObjects[] dirtObjects = [];

    public sealed class DirtObjects
    {
        public SceneObject dirtObject;
        public Vector2 localPosition;

        /// <summary>Degrees.</summary>
        public float localRotation;
    }
}
