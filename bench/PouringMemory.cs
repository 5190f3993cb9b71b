/*
 * Counts the bytes that two busy scenes allocate, one with flowing liquids and one with a spray
 * can on a wall. Each figure builds its own small room, drives it by finger until the effect is
 * running, and only then reads the thread's allocation counter around a stretch of ticks.
 * Afterwards it checks that the effect really took place and throws if not, because an idle room
 * would pass too easily.
 */
using Town;

/// <summary>What half a second allocates in which a hand pours juice into a jug, two taps fill glasses and the sink runs: nothing.</summary>
sealed class PouringMemory : Figure
{
    /// <summary>
    /// With a baseline of 0 as well, a single byte is a miss.
    /// </summary>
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
        var room = new Workroom(Kitchen);
        Vector2 jug = new(8, 0.9f);
        room.Press(jug);
        room.Move(jug, new(11.2f, 2), ticks: 30);
        room.The<Sink>().StartSink();
        var machine = room.The<LiquidPouringMachine>();
        machine.StartTap(0);
        machine.StartTap(1);
        room.Run(88); // the machine has shaken itself

        var filled = room.The<LiquidItem>("Jug");
        // Read before the counter starts, so that only juice that arrives during the measured
        // ticks proves the pouring.
        float before = filled.Amount;
        long start = GC.GetAllocatedBytesForCurrentThread();
        room.Run(30);
        // Taken before the check below, whose own work must not count.
        long allocated = GC.GetAllocatedBytesForCurrentThread() - start;
        if (filled.Amount <= before || !machine.juiceTaps[0].isOn)
            throw new InvalidOperationException("nothing is poured");
        return (allocated, 0);
    }
}

/// <summary>What a second of spraying on a wall allocates, once a first stroke was made: nothing.</summary>
sealed class SprayingMemory : Figure
{
    public override double Bound => 0;
    public override string Unit => "bytes";

    static void Yard(RoomPlan room)
    {
        room.Put(PlaygroundThings.SprayWall, (7, 1.26f));
        room.Put(PlaygroundThings.PinkGraffitiSpray, (10.6f, 1.06f));
    }

    public override (double value, double baseline) Measure()
    {
        var room = new Workroom(Yard);
        Vector2 can = new(11, 0.8f),
            left = new(6, 2.6f),
            right = new(8, 3);
        room.Press(can);
        room.Move(can, right, ticks: 30);
        room.Move(right, left, ticks: 60);
        // Three moves come first, so whatever a first stroke has to set up is paid for before the
        // counter is read. The measured stroke then repeats the path from right to left in the
        // same 60 ticks.
        room.Move(left, right, ticks: 60);

        long start = GC.GetAllocatedBytesForCurrentThread();
        room.Move(right, left, ticks: 60);
        long allocated = GC.GetAllocatedBytesForCurrentThread() - start;
        // An index below 0 counts as a wall that took no paint.
        if (room.The<PaintableArea>().lastUsedTemplateTexture.templateIndex < 0)
            throw new InvalidOperationException("nothing is sprayed");
        return (allocated, 0);
    }
}
