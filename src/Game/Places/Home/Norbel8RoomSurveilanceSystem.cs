namespace Game;

/// <summary>Two sets of camera pictures, of which one shows. Each camera can be switched off and on in both at once.</summary>
public sealed class Norbel8RoomSurveilanceSystem : Component
{
    /// <summary>Their children are the screens, in the same order. The first child of each is what moves in its picture.</summary>
    [Needed]
    public SceneObject firstScreensParent,
        secondScreensParent;

    [NotStored]
    public bool firstScreensAreOn = true;

    /// <summary>The screen touched last, and the one of the other set.</summary>
    Transform currentScreen,
        currentScreenTwin;

    public void ClickedOnScreen(Transform theScreen)
    {
        currentScreen = theScreen;
        currentScreenTwin = (firstScreensAreOn ? secondScreensParent : firstScreensParent).transform.Child(theScreen.siblingIndex);
        var isOn = theScreen.Get<DataHolderBool>();
        bool turnsOn = !isOn.GetValue(0);
        Turn(currentScreen, turnsOn);
        Turn(currentScreenTwin, turnsOn);
        isOn.SetValue(turnsOn, 0);
    }

    static void Turn(Transform screen, bool on)
    {
        var motion = screen.Get<ActionTransform>();
        screen.sceneObject.Below<SpriteRenderer>(inactive: true).enabled = on;
        if (on)
        {
            motion.Execute();
            return;
        }
        motion.Halt(finish: false);
        screen.Child(0).localPosition = Vector3.Zero;
    }

    public void ChangeBetweenScreens()
    {
        firstScreensAreOn = !firstScreensAreOn;
        firstScreensParent.SetActive(firstScreensAreOn);
        secondScreensParent.SetActive(!firstScreensAreOn);
    }
}
