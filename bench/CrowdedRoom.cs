/// <summary>A finger that carries a toy in circles through a room with 300 others, 40 zones and 60 sockets.</summary>
sealed class CrowdedRoom
{
    public readonly List<Collider> areas = [];
    public readonly Draggable carried;
    readonly int finger;
    float turn;

    static Draggable Toy(SceneObject it) => it.Draggable(Town.Icons.Teapot, 0.6f);

    static Zone Mat(SceneObject it)
    {
        it.Layer = Layers.Zone;
        return it.Add(new Zone { sortingGroup = it.Add(new SortingGroup()), zoneCollider = it.Add(new BoxCollider { isTrigger = true }) });
    }

    static Socket Hook(SceneObject it) => it.Slot("Hook", (0, 0), [SocketTagValues.SHELF]);

    static void Crowded(RoomPlan room)
    {
        // Thirty to a row, 0.45 apart, in ten rows 0.7 apart; the whole-number division picks the
        // row. So toy 31 stands at (0.45, 0.9) and the last one at (13.05, 6.5).
        for (int i = 0; i < 300; i++)
            room.Put(Toy, at: (i % 30 * 0.45f, 0.2f + i / 30 * 0.7f));
        for (int i = 0; i < 40; i++)
            room.Put(Mat, at: (i % 10 * 1.36f, 1 + i / 10 * 1.5f));
        for (int i = 0; i < 60; i++)
            room.Put(Hook, at: (i % 15 * 0.9f, 1 + i / 15 * 1.5f));
    }

    public CrowdedRoom()
    {
        World.Begin();
        var eye = new SceneObject("Eye");
        eye.Add(new Camera());
        eye.transform.Place = new(6.83f, 3.84f);
        Scenes.Active.Add(eye);
        var runner = new SceneObject("Managers");
        runner.Add(new ManagerRunner { uniqueManagers = [new InputManager()] });
        Scenes.Active.Add(runner);
        Scenes.Active.Add(new RoomPlan(Crowded).root);
        World.Current.Tick();

        IBlocker[] blockers = [.. Scenes.Active.All<IBlocker>(inactive: true)];
        areas.AddRange(blockers.Select(blocker => blocker.GetCollider()));
        // Column 15 of the toys lies at x = 15 × 0.45 = 6.75 and row 4 at y = 0.2 + 4 × 0.7 = 3,
        // so the finger comes down 0.2 above toy 135. Changing the grid means changing this point.
        finger = Touches.Press(Camera.Main.ToScreen(new(6.75f, 3.2f)));
        for (int i = 0; i < 500; i++) // once over everything on the way
            Tick();
        // Throws when the finger caught no toy, so no figure can measure an empty hand.
        carried = blockers.OfType<Draggable>().First(toy => toy.WasDragged);
    }

    public void Tick()
    {
        // A full round takes about 126 ticks (2π / 0.05). The finger moves before the tick, which
        // therefore always has a new place to deal with.
        turn += 0.05f;
        Touches.Move(finger, Camera.Main.ToScreen(new Vector2(6, 3.5f) + 2.5f * new Vector2(MathF.Cos(turn), MathF.Sin(turn))));
        World.Current.Tick();
    }
}
