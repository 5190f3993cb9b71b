namespace Engine;

/// <summary>Gets the fingers that go down on its thing, or on what is below it and doesn't want them.</summary>
public interface ITouchable
{
    void TouchDown(Touch touch) { }

    /// <param name="isOver">The finger is still on it: whoever lifts it elsewhere has changed their mind.</param>
    void TouchUp(Touch touch, bool isOver) { }
}

/// <summary>What lies over the room on the screen: buttons, menus, popups. It gets each finger before the room does.</summary>
public static class Interface
{
    sealed class State
    {
        public readonly List<Canvas> canvases = [];
        public readonly List<(int Id, SceneObject Owner)> fingers = [];
    }

    static State Now => World.Own<State>();

    /// <summary>This finger went down on it and not on the room.</summary>
    public static bool Holds(int finger) => Now.fingers.Exists(held => held.Id == finger);

    /// <summary>The front-most graphic at this place of the screen, or null where the room is free.</summary>
    public static Graphic At(Vector2 screenPlace)
    {
        var canvases = Now.canvases;
        for (int i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].At(screenPlace) is { } found)
                return found;
        return null;
    }

    internal static void Join(Canvas canvas)
    {
        var canvases = Now.canvases;
        int at = canvases.Count;
        while (at > 0 && canvases[at - 1].order > canvas.order)
            at--;
        canvases.Insert(at, canvas);
    }

    internal static void Leave(Canvas canvas) => Now.canvases.Remove(canvas);

    internal static void Tick()
    {
        var fingers = Now.fingers;
        foreach (var touch in Touches.Now)
        {
            if (touch.Phase == TouchPhase.Began && At(touch.ScreenPlace) is { } touched)
            {
                var owner = (touched.sceneObject.Above<ITouchable>() as Component)?.sceneObject;
                fingers.Add((touch.Id, owner));
                Tell(owner, touch, isOver: true);
            }
            else if (touch.IsOver && IndexOf(touch.Id) is >= 0 and var at)
            {
                var owner = fingers[at].Owner;
                fingers.RemoveAt(at);
                Tell(owner, touch, touch.Phase == TouchPhase.Ended && IsOn(At(touch.ScreenPlace), owner));
            }
        }
    }

    static int IndexOf(int finger) => Now.fingers.FindIndex(held => held.Id == finger);

    static bool IsOn(Graphic touched, SceneObject owner) => touched is not null && touched.transform.IsBelow(owner?.transform);

    static void Tell(SceneObject owner, Touch touch, bool isOver)
    {
        if (owner == null || owner.IsLeaving)
            return;
        foreach (var one in owner.All<ITouchable>())
            Steps.Try(
                (Component)one,
                _ =>
                {
                    if (touch.IsOver)
                        one.TouchUp(touch, isOver);
                    else
                        one.TouchDown(touch);
                }
            );
    }

    internal static void Paint(Batch batch)
    {
        foreach (var canvas in Now.canvases)
            canvas.Paint(batch);
    }
}
