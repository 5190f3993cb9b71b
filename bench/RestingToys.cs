/// <summary>A whole tick around a thousand toys that lie still, beside looking once at where each of them is.</summary>
sealed class RestingToys : TimeFigure
{
    readonly List<Transform> toys = [];
    float sum;

    public override (double value, double baseline) Measure()
    {
        World.Begin();
        // Twenty shelves, each with 50 toys, make the thousand. Toys stand one unit apart, from x
        // = -24.5 to 24.5, wider than their 0.5 triggers, so neighbours on a shelf don't overlap.
        for (int shelf = 0; shelf < 20; shelf++)
        {
            Put(new(0, shelf * 2), new BoxCollider { size = new(50, 0.2f) }, Layers.Floor);
            for (int i = 0; i < 50; i++)
            {
                var toy = Put(new(i - 24.5f, shelf * 2 + 0.3f), new BoxCollider { size = new(0.4f, 0.3f) }, Layers.ObjectInteractive);
                toy.Add(new BoxCollider { size = new(0.5f, 0.5f), isTrigger = true });
                toy.Add(new Body { gravityScale = 2, freezeRotation = true });
                toys.Add(toy.transform);
            }
        }
        // These 120 ticks come before any timing, so that the toys have dropped onto their shelves
        // and come to rest; otherwise the figure would measure falling toys.
        for (int i = 0; i < 120; i++)
            World.Current.Tick();
        return base.Measure();
    }

    static SceneObject Put(Vector2 place, Collider collider, int layer)
    {
        var thing = new SceneObject { Layer = layer };
        thing.transform.Place = place;
        thing.Add(collider);
        Scenes.Active.Add(thing);
        return thing;
    }

    public override double Bound => 0.2;

    protected override void Work() => World.Current.Tick();

    protected override void Baseline()
    {
        // The sum goes into a field so that the reads have a lasting effect and can't be optimised
        // away.
        foreach (var toy in toys)
            sum += toy.Place.Y;
    }
}
