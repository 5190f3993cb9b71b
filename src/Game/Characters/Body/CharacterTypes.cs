namespace Game;

// Saves hold the numbers.
public enum CharacterState
{
    Standing,
    Sitting,
    Sleeping,
    LayingDown,
    SittingOnToilet,
}

public enum CharacterAge
{
    Adult,
    Teen,
    Child,
    Baby,
}

public enum CharacterGender
{
    Male,
    Female,
}

public enum CharacterEmotionType
{
    Laugh,
    Smile,
    Normal,
    Wonder,
    Angry,
    Cry,
}
