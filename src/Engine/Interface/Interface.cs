namespace Engine;

/// <summary>All canvases with their buttons, menus and popups. They get each finger before the room does.</summary>
public static class Interface
{
    /// <summary>A finger that has moved so many pixels drags.</summary>
    const float DragDistance = 10;

    sealed class Finger
    {
        public int id;
        public Vector2 start;

        /// <summary>Who was told that it went down and still waits for it to be lifted, and who gets its drag.</summary>
        public SceneObject pressed,
            dragged;
        public bool isDragging;
    }

    sealed class State
    {
        public readonly List<Canvas> canvases = [];
        public readonly List<Finger> fingers = [];
    }

    static State Now => World.Own<State>();

    /// <summary>This finger went down on it and not on the room.</summary>
    public static bool Holds(int finger) => Find(finger) is not null;

    /// <summary>Part of an open window: what lies between the room and a finger in the middle of the screen. Null when nothing does.</summary>
    public static Graphic Cover => At(Screen.Size / 2, inWorld: false);

    /// <summary>The front-most graphic at this place of the screen, or null where the room is free.</summary>
    public static Graphic At(Vector2 screenPlace) => At(screenPlace, inWorld: true);

    static Graphic At(Vector2 screenPlace, bool inWorld)
    {
        var canvases = Now.canvases;
        for (int i = canvases.Count - 1; i >= 0; i--)
            if ((inWorld || canvases[i].placement != Canvas.Placement.InWorld) && canvases[i].At(screenPlace) is { } found)
                return found;
        return null;
    }

    internal static void Join(Canvas canvas)
    {
        var canvases = Now.canvases;
        int at = canvases.Count;
        while (at > 0 && canvases[at - 1].LiesBefore(canvas))
            at--;
        canvases.Insert(at, canvas);
    }

    internal static void Leave(Canvas canvas) => Now.canvases.Remove(canvas);

    internal static void Paint(Batch batch)
    {
        foreach (var canvas in Now.canvases)
            if (canvas.placement == Canvas.Placement.OverScreen)
                canvas.PaintOverScreen(batch);
    }

    // ---- fingers ----

    internal static void Tick()
    {
        foreach (var touch in Touches.Now)
            if (touch.Phase == TouchPhase.Began)
                Press(touch);
            else if (Find(touch.Id) is not { } finger)
                continue;
            else if (touch.IsOver)
                Release(finger, touch);
            else if (touch.Phase == TouchPhase.Moved)
                Move(finger, touch);
    }

    static Finger Find(int id)
    {
        foreach (var finger in Now.fingers)
            if (finger.id == id)
                return finger;
        return null;
    }

    static void Press(Touch touch)
    {
        if (At(touch.ScreenPlace) is not { } touched)
            return;
        var finger = new Finger
        {
            id = touch.Id,
            start = touch.ScreenPlace,
            pressed = Nearest<ITouchable>(touched),
            dragged = Nearest<IDragTarget>(touched),
        };
        Now.fingers.Add(finger);
        Tell(finger.pressed, touch, static (ITouchable one, Touch touch) => one.TouchDown(touch));
        Tell(finger.dragged, DragOf(finger, touch), static (IDragTarget one, FingerDrag drag) => one.DragMayBegin(drag));
    }

    static void Move(Finger finger, Touch touch)
    {
        var drag = DragOf(finger, touch);
        if (!finger.isDragging)
        {
            if (finger.dragged == null || Vector2.Distance(drag.Start, drag.ScreenPlace) < DragDistance)
                return;
            finger.isDragging = true;
            EndPress(finger, touch, isOver: false);
            Tell(finger.dragged, drag, static (IDragTarget one, FingerDrag drag) => one.DragBegan(drag));
        }
        Tell(finger.dragged, drag, static (IDragTarget one, FingerDrag drag) => one.Dragged(drag));
    }

    static void Release(Finger finger, Touch touch)
    {
        Now.fingers.Remove(finger);
        EndPress(finger, touch, touch.Phase == TouchPhase.Ended && IsOn(At(touch.ScreenPlace), finger.pressed));
        if (finger.isDragging)
            Tell(finger.dragged, DragOf(finger, touch), static (IDragTarget one, FingerDrag drag) => one.DragEnded(drag), evenOff: true);
    }

    static void EndPress(Finger finger, Touch touch, bool isOver)
    {
        Tell(
            finger.pressed,
            (touch, isOver),
            static (ITouchable one, (Touch touch, bool isOver) up) => one.TouchUp(up.touch, up.isOver),
            evenOff: true
        );
        finger.pressed = null;
    }

    static FingerDrag DragOf(Finger finger, Touch touch) => new(finger.id, finger.start, touch.ScreenPlace);

    static bool IsOn(Graphic touched, SceneObject owner) => touched != null && owner != null && touched.transform.IsBelow(owner.transform);

    static SceneObject Nearest<T>(Graphic touched)
        where T : class => touched.sceneObject.Above<T>() is Component found ? found.sceneObject : null;

    /// <param name="evenOff">Whoever was switched off under the finger must still hear that it has left.</param>
    static void Tell<T, A>(SceneObject owner, A with, Action<T, A> tell, bool evenOff = false)
        where T : class
    {
        if (owner == null || owner.IsLeaving)
            return;
        foreach (var one in owner.All<T>())
            try
            {
                if (evenOff || one is Component { IsRunning: true })
                    tell(one, with);
            }
            catch (Exception error)
            {
                Log.Error(error, one as Component);
            }
    }
}
