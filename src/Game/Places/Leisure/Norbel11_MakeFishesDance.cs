namespace Game;

/// <summary>A tap on the disco ball lines the fish up for a dance. The next one lets them swim again.</summary>
public sealed class Norbel11_MakeFishesDance : Component
{
    [Needed]
    public Clickable discoBallClickable;
    public FishMovement[] fishMovements;

    /// <summary>A place in the line for each of them.</summary>
    public Vector2[] fishQueueStartPosition;

    /// <summary>The dance.</summary>
    [Needed]
    public ActionTransformCurves fishesQueueActionTransform;

    /// <summary>Where they swim.</summary>
    [Needed]
    public Transform WaterTransform;

    bool isBAllSpinning;

    protected override void Started() => discoBallClickable.onPointerTap += Tapped;

    protected override void Destroyed()
    {
        if (discoBallClickable != null)
            discoBallClickable.onPointerTap -= Tapped;
    }

    void Tapped(UpInputData tap)
    {
        isBAllSpinning = !isBAllSpinning;
        if (isBAllSpinning)
            LineUp();
        else
            SwimOff();
    }

    void LineUp()
    {
        const float Seconds = 1;

        fishesQueueActionTransform.Execute();
        for (int i = 0; i < fishMovements.Length; i++)
        {
            var (fish, goal) = (fishMovements[i], fishQueueStartPosition[i]);
            fish.StopMove();
            fish.transform.SetParent(transform);
            fish.sceneObject.Below<SpriteRenderer>().flipY = false;
            var way = transform.ToWorld(goal) - fish.transform.Place;
            fish.transform.Rotation = way.Angle() + 90;
            fish.transform.MoveTo(goal, Seconds);
        }
    }

    void SwimOff()
    {
        fishesQueueActionTransform.Halt(finish: false);
        foreach (var fish in fishMovements)
        {
            fish.transform.StopTweens(); // it may still be on its way
            fish.transform.SetParent(WaterTransform);
            fish.StartMove();
        }
        fishesQueueActionTransform.target.localPosition = Vector3.Zero;
    }
}
