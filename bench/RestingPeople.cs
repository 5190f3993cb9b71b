/*
 * Measures what eight resting characters cost, once in memory and once in time. Both figures first
 * call Crowd.OfPeople, which begins a new world, lines the cast up before a camera and lets it
 * settle. The memory figure then counts bytes over 600 ticks, while the time figure compares its
 * median tick with a fixed limit.
 */
using Town;

/// <summary>Eight dressed people in the picture, who breathe and blink.</summary>
sealed class RestingPeopleMemory : Figure
{
    public override double Bound => 0;
    public override string Unit => "bytes";

    public override (double value, double baseline) Measure()
    {
        Crowd.OfPeople();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 600; i++)
            World.Current.Tick();
        return (GC.GetAllocatedBytesForCurrentThread() - before, 0);
    }
}

/// <summary>A tick around them, beside the 200 µs that it may take.</summary>
sealed class RestingPeople : TimeFigure
{
    public override double Bound => 1;

    public override (double value, double baseline) Measure()
    {
        Crowd.OfPeople();
        // Only the measured value is kept; the limit in µs takes the baseline's place, and with a
        // bound of 1 the median tick may reach 200 but not pass it.
        return (base.Measure().value, 200);
    }

    protected override void Work() => World.Current.Tick();

    protected override void Baseline() { }
}

static partial class Crowd
{
    public static void OfPeople()
    {
        World.Begin();
        var eye = new SceneObject("Eye");
        eye.transform.Place = new(6.83f, 3.84f);
        eye.Add(new Camera());
        Scenes.Active.Add(eye);

        var floor = new SceneObject("Floor");
        Func<SceneObject, CharacterController>[] cast =
        [
            People.Mia,
            People.Kofi,
            People.Amina,
            People.Hana,
            People.Femi,
            People.Ines,
            People.Santa,
            People.Nilo,
        ];
        // From x = 1 to 1 + 7 × 1.6 = 12.2, around the camera at 6.83.
        for (int i = 0; i < cast.Length; i++)
            floor.Put(cast[i], (1 + i * 1.6f, 0.5f));
        Scenes.Active.Add(floor);
        for (int i = 0; i < 1800; i++) // until everybody has blinked a few times
            World.Current.Tick();
    }
}
