namespace Game;

static class FingerHandover
{
    /// <summary>Makes the finger that presses a dispenser drag what came out of it.</summary>
    public static void HandFingerTo(this Clickable pressed, Draggable item, Component dispenser)
    {
        if (ManagerRunner.Find<InputManager>() is { } input)
            input.SwitchInput(pressed, item, pressed.transform.Position);
        else
            Debug.LogError(
                $"{dispenser.GetType().Name} could not find input manager. Find a framework dev! Obj: {dispenser.sceneObject.name}",
                dispenser
            );
    }
}
