/*
 * Measures 1,000 swinging tweens, once for time and once for allocated bytes. Creating a
 * ManyTweens begins a new world with 2,000 objects: half are moved by tweens whenever the world
 * ticks, the other half only by MoveByHand, which TweenTime uses as its baseline.
 */
using System.Numerics;

/// <summary>A tick of 1,000 running tweens beside the same movements written by hand.</summary>
sealed class TweenTime : TimeFigure
{
    readonly ManyTweens many = new();

    public override double Bound => 8;

    protected override void Work() => World.Current.Tick();

    protected override void Baseline() => many.MoveByHand();
}

/// <summary>They allocate nothing while they run.</summary>
sealed class TweenBytes : Figure
{
    public override double Bound => 1;
    public override string Unit => "bytes";

    public override (double value, double baseline) Measure()
    {
        _ = new ManyTweens();
        // Lets one-time allocations happen before the count begins.
        for (int i = 0; i < 500; i++)
            World.Current.Tick();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 500; i++)
            World.Current.Tick();
        return ((GC.GetAllocatedBytesForCurrentThread() - before) / 500.0, 0);
    }
}

sealed class ManyTweens
{
    readonly Transform[] byHand = new Transform[1000];
    float time;

    public ManyTweens()
    {
        World.Begin();
        for (int i = 0; i < byHand.Length; i++)
        {
            var thing = new SceneObject("moved");
            Scenes.Active.Add(thing);
            thing.transform.MoveTo(new(1, i), 2, Ease.InOutQuad).Swing();
            Scenes.Active.Add(new SceneObject("by hand"));
            // Relies on the object just added being the last root.
            byHand[i] = Scenes.Active.Roots[^1].transform;
        }
    }

    public void MoveByHand()
    {
        // One swing takes about 4 seconds, 2 there and 2 back, and then starts over.
        time = time < 4 ? time + Time.Step : 0;
        for (int i = 0; i < byHand.Length; i++)
        {
            float part = time / 2;
            // Folds the way back onto the way there, then eases in and out: at 3.5 seconds, 1.75
            // becomes 0.25, which eases to 0.125.
            part = part > 1 ? 2 - part : part;
            part = part < 0.5f ? 2 * part * part : 1 - 2 * (1 - part) * (1 - part);
            var place = Vector2.Lerp(Vector2.Zero, new(1, i), part);
            byHand[i].localPosition = new(place, byHand[i].localPosition.Z);
        }
    }
}
