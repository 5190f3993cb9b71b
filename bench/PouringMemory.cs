using Town;

/// <summary>What half a second allocates in which a hand pours juice into a jug, two taps fill glasses and the sink runs: nothing.</summary>
sealed class PouringMemory : Figure
{
    public override double Bound => 0;
    public override string Unit => "bytes";

    static void Kitchen(RoomPlan room)
    {
        room.Put(KitchenMachines.Sink, (2, 1.26f));
        room.Put(KitchenMachines.JuiceMachine, (5, 2));
        room.Put(Food.OrangeJuice, (8, 0.5f));
        room.Put(Dishes.Jug, (11, 0.5f));
    }

    public override (double value, double baseline) Measure()
    {
        World.Begin();
        var eye = new SceneObject("Eye");
        eye.Add(new Camera());
        eye.transform.Place = new(6.83f, 3.84f);
        Scenes.Active.Add(eye);
        var runner = new SceneObject("Managers");
        runner.Add(new ManagerRunner { uniqueManagers = [new InputManager()] });
        Scenes.Active.Add(runner);
        var room = new RoomPlan(Kitchen).root;
        Scenes.Active.Add(room);
        Run(30);

        LiquidItem from = Jug("OrangeJuice"),
            into = Jug("Jug");
        int finger = Touches.Press(Camera.Main.ToScreen(new(8, 0.9f)));
        for (int i = 1; i <= 30; i++)
        {
            Touches.Move(finger, Camera.Main.ToScreen(Vector2.Lerp(new(8, 0.9f), new(11.2f, 2), i / 30f)));
            Run(1);
        }
        room.Below<Sink>().StartSink();
        var machine = room.Below<LiquidPouringMachine>();
        machine.StartTap(0);
        machine.StartTap(1);
        Run(88); // the machine has shaken itself
        float before = into.Amount;
        long start = GC.GetAllocatedBytesForCurrentThread();
        Run(30);
        long allocated = GC.GetAllocatedBytesForCurrentThread() - start;
        if (!from.isPouring || into.Amount <= before || !machine.juiceTaps[0].isOn)
            throw new InvalidOperationException("nothing is poured");
        return (allocated, 0);

        LiquidItem Jug(string name) => room.AllBelow<LiquidItem>().Single(one => one.sceneObject.name == name);
    }

    static void Run(int ticks)
    {
        for (int i = 0; i < ticks; i++)
            World.Current.Tick();
    }
}
