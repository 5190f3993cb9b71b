using System.Collections;

namespace Game;

/// <summary>Drives about in its area from one tap to the next. At the edge it takes any other way, until one leads back.</summary>
public sealed class Norbel1DustRobot : Component
{
    /// <summary>The area.</summary>
    public PolygonCollider poly;

    /// <summary>Shown while it is on.</summary>
    [Needed]
    public SceneObject spriteOn;

    [NotStored]
    public bool isOn;

    /// <summary>All of it must lie in the area; otherwise a touch is enough.</summary>
    public bool checkBounds = true;
    public Collider[] myColliders;

    /// <summary>Units a second, from the least to the most.</summary>
    public Vector2 speedInterval;

    /// <summary>Its up axis is the way that it drives.</summary>
    [Needed]
    public Transform axis;

    [Needed]
    public Clickable click;

    [Needed]
    public SpriteRenderer spriteRenderer;

    /// <summary>The last way, in degrees.</summary>
    int lastNumber;

    Routine driving;
    SortingGroup group;

    protected override void Started()
    {
        group = Get<SortingGroup>();
        spriteOn.SetActive(isOn);
        click.onPointerTap += Tapped;
    }

    protected override void Destroyed()
    {
        if (click != null)
            click.onPointerTap -= Tapped;
    }

    void Tapped(UpInputData tap)
    {
        isOn = !isOn;
        spriteOn.SetActive(isOn);
        driving?.Stop(); // two quick taps must not make it drive twice as fast
        if (isOn)
            driving = StartRoutine(Drive());
    }

    IEnumerator Drive()
    {
        float speed = ((Between)speedInterval).Any();
        var last = transform.Place;
        bool wasInside = IsInside;
        while (isOn)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(axis.Rotation));
            transform.Place += new Vector2(-sin, cos) * (speed * Time.Step);
            if (group != null)
                group.order = SortingGroupExtensions.GetOrderByY(this.GetYPosition());
            if (IsInside)
                (last, wasInside) = (transform.Place, true);
            else
            {
                if (wasInside)
                    transform.Place = last; // or the wrong ways among its tries would add up and lead it off
                int way = World.Random.Next(359);
                while (way == lastNumber)
                {
                    yield return Next.Tick;
                    way = World.Random.Next(359);
                }
                axis.localRotation = lastNumber = way;
            }
            yield return Next.Tick;
        }
    }

    bool IsInside => RoamingArea.Has(poly, myColliders, checkBounds ? spriteRenderer : null, transform.Place);
}
