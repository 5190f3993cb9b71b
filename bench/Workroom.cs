/// <summary>A small room with a finger in it.</summary>
sealed class Workroom
{
    readonly SceneObject room;
    int finger;

    public Workroom(Action<RoomPlan> author)
    {
        World.Begin();
        var eye = new SceneObject("Eye");
        eye.Add(new Camera());
        eye.transform.Place = new(6.83f, 3.84f);
        Scenes.Active.Add(eye);
        var runner = new SceneObject("Managers");
        runner.Add(new ManagerRunner { uniqueManagers = [new InputManager()] });
        Scenes.Active.Add(runner);
        room = new RoomPlan(author).root;
        Scenes.Active.Add(room);
        // Gives the room 30 ticks to start up before a caller looks for things or touches them.
        Run(30);
    }

    public T The<T>()
        where T : Component => room.Below<T>();

    /// <summary>
    /// Throws unless exactly one component of this type sits on an object of that name.
    /// </summary>
    public T The<T>(string thing)
        where T : Component => room.AllBelow<T>().Single(one => one.sceneObject.name == thing);

    public void Run(int ticks)
    {
        for (int i = 0; i < ticks; i++)
            World.Current.Tick();
    }

    /// <summary>
    /// Remembers just one finger: Move follows the latest press, so a press has to come first.
    /// </summary>
    public void Press(Vector2 at) => finger = Touches.Press(Camera.Main.ToScreen(at));

    public void Move(Vector2 from, Vector2 to, int ticks)
    {
        // Counting from 1 makes the last step land exactly on the target: 4 ticks touch at 1/4,
        // 1/2, 3/4 and 1. The cast prevents integer division, and with 0 ticks nothing moves.
        for (int i = 1; i <= ticks; i++)
        {
            Touches.Move(finger, Camera.Main.ToScreen(Vector2.Lerp(from, to, (float)i / ticks)));
            World.Current.Tick();
        }
    }
}
