namespace Game;

/// <summary>Turns the finger into a line that cuts while it moves. A stroke is over when the finger turns back, rests or is lifted.</summary>
public sealed class Norbel1FruitSliceLineHandler : Component
{
    /// <summary>Template of the line, with "line" in its name: a circle, a body and a <see cref="Norbel1FruitSliceLineCollision"/>.</summary>
    public SceneObject cut;

    [Needed]
    public Norbel1FruitSliceFruitsController controller;

    /// <summary>Distance in a tick times its seconds; a slower finger doesn't cut.</summary>
    public float minCuttingVelocity = 0.001f;

    [NotStored]
    public SceneObject cutGo;

    [NotStored]
    public Camera camera;

    [NotStored]
    public bool isCutting;

    [NotStored]
    public CircleCollider coll;

    [NotStored]
    public Body rb;
    Vector2 previousPosition;
    Stillness stillness;
    float oldDirection,
        newDirection,
        oldXPos;

    protected override void Started() => camera = Camera.Main;

    protected override void Update()
    {
        if (!controller.playing)
        {
            StopCutting(); // the finger may still be down: it must not cut in the next round
            return;
        }
        bool isDown = FirstFinger.Read(camera, out var at, out var phase);
        if (isDown && phase == TouchPhase.Began)
            StartCutting(at);
        else if (!isDown || phase is TouchPhase.Ended or TouchPhase.Cancelled)
            StopCutting();
        if (isCutting)
            UpdateCut(at);
    }

    void StartCutting(Vector2 at)
    {
        StopCutting();
        isCutting = true;
        cutGo = cut.Copy(controller.transform, active: false); // or its trail would begin where the line was made
        (coll, rb) = (cutGo.Get<CircleCollider>(), cutGo.Get<Body>());
        cutGo.transform.Place = previousPosition = at;
        coll.enabled = false;
        cutGo.SetActive(true);
    }

    void StopCutting()
    {
        if (!isCutting)
            return;
        isCutting = false;
        if (cutGo == null)
            return;
        coll.enabled = false;
        cutGo.Get<Norbel1FruitSliceLineCollision>().EndSoon();
    }

    void UpdateCut(Vector2 to)
    {
        if (stillness.MayBeAGap(isStill: to == previousPosition))
            return;
        oldDirection = rb.transform.Place.X - oldXPos;
        oldXPos = rb.transform.Place.X;
        rb.transform.Place = to;
        newDirection = to.X - oldXPos;

        float velocity = Vector2.Distance(previousPosition, to) * Time.Step;
        coll.enabled = velocity > minCuttingVelocity;
        if (velocity > 0 && oldDirection * newDirection <= 0)
            cutGo.Get<Norbel1FruitSliceLineCollision>().CalculateScore();
        if (coll.enabled)
            CutOnTheWay(to);
        previousPosition = to;
    }

    /// <summary>Physics sees the line only where it is now and then: a quick stroke would jump over what lies between.</summary>
    void CutOnTheWay(Vector2 to)
    {
        var line = cutGo.Get<Norbel1FruitSliceLineCollision>();
        var way = to - previousPosition;
        var hits = new Hits();
        foreach (var hit in Physics.CastCircle(previousPosition, coll.radius, Vector2.Normalize(way), way.Length(), hits, triggers: false))
            if (hit.Collider.Get<Norbel1FruitSliceFruit>() is { } fruit)
            {
                line.Touched(fruit);
                fruit.Touched(cutGo);
            }
    }
}
