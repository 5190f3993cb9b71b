namespace Game;

/// <summary>
/// Two wheels that turn against each other. Hangers ride on the big one; at one point of its turn each gets other clothes: the next ones on
/// the way forward, the last ones on the way back.
/// </summary>
public sealed class Norbel5RotatingWardrobe : Component
{
    /// <summary>A hanger changes its clothes while its own turn, which keeps it upright, lies between these degrees.</summary>
    const float ChangesFrom = 128,
        ChangesTo = 132;

    /// <summary>Degrees at each step.</summary>
    public float bigSpeed,
        smallSpeed;

    /// <summary>The hangers. Each hangs on a spoke of the big wheel, whose own turn tells them apart.</summary>
    public Transform[] mannequins = [];

    [Needed]
    public Transform bigWheel,
        smallWheel;

    [Needed]
    public Norbel5RotatingWardrobeOutfitChanger clothesChanger;

    [NotStored]
    public bool forward;

    /// <summary>Which way it turned when a hanger last changed.</summary>
    [NotStored]
    public bool previouslyForward,
        alreadyCheckedPreviouslyForward;

    /// <summary>The last hanger that changed.</summary>
    [NotStored]
    public Transform previousHanger;

    protected override void Started() => clothesChanger.hangers = mannequins;

    public void RotateForward()
    {
        forward = true;
        Turn(1);
    }

    public void RotateBackward()
    {
        forward = false;
        if (!alreadyCheckedPreviouslyForward)
            previouslyForward = true;
        Turn(-1);
    }

    void Turn(int way)
    {
        bigWheel.localRotation += way * bigSpeed;
        smallWheel.localRotation -= way * smallSpeed;
        RotateHangers();
    }

    void RotateHangers()
    {
        foreach (var hanger in mannequins)
        {
            hanger.Rotation = 0;
            float place = (hanger.localRotation % 360 + 360) % 360;
            if (place is > ChangesFrom and < ChangesTo)
                ChangeTheClothingOnHanger(hanger);
        }
    }

    /// <summary>Once on its way past, and again only when it comes back.</summary>
    void ChangeTheClothingOnHanger(Transform hanger)
    {
        if (previousHanger == null)
            previousHanger = transform;
        if (hanger == previousHanger && previouslyForward == forward)
            return;
        (alreadyCheckedPreviouslyForward, previouslyForward, previousHanger) = (true, forward, hanger);
        clothesChanger.RemoveOldClothingFromHanger(hanger);
        clothesChanger.AddNewClothingToHanger(hanger);
        clothesChanger.forward = forward;
    }
}
