namespace Game;

/// <summary>Flies from flower to flower. After a tap it rests on the next one, until it is tapped again.</summary>
public sealed class Norbel2Butterfly : Component
{
    const float Speed = 2,
        Rest = 1,
        Volume = 0.1f;

    /// <summary>A place may be shaped so that its middle is hard to hit: then that will do.</summary>
    const int Tries = 50;

    /// <summary>Where it lands: at least two.</summary>
    public List<Collider> butterflyPlaces;
    public Collider currentCollider;

    /// <summary>What flies.</summary>
    [Needed]
    public Clickable butterflyClickable;
    public ActionBaseAnimator butterflyAnimation;
    public AudioClip buterflyFlappsWings;

    bool stopAtNext;
    AudioController buterflyFlappsWingsAC;
    Action landed;

    protected override void Started()
    {
        landed = HandleComplete;
        butterflyClickable.onPointerTap += Tapped;
        if (buterflyFlappsWings != null)
        {
            buterflyFlappsWingsAC = this.AllocateHere(buterflyFlappsWings, loops: true);
            buterflyFlappsWingsAC.OrNull()?.Volume = Volume;
        }
        FlyToNeXtPlace();
    }

    protected override void Destroyed()
    {
        if (butterflyClickable != null)
            butterflyClickable.onPointerTap -= Tapped;
    }

    void FlyToNeXtPlace()
    {
        buterflyFlappsWingsAC.OrNull()?.Play();
        GetNewPlace();
        butterflyClickable.MoveToWorld(CalculateNewPosition()).AtSpeed(Speed).Do(landed);
        butterflyAnimation.OrNull()?.Execute();
    }

    /// <summary>Any but the one where it is.</summary>
    void GetNewPlace()
    {
        if (butterflyPlaces.Count < 2)
            return;
        int here = butterflyPlaces.IndexOf(currentCollider),
            next = World.Random.Next(here < 0 ? butterflyPlaces.Count : butterflyPlaces.Count - 1);
        currentCollider = butterflyPlaces[here >= 0 && next >= here ? next + 1 : next];
    }

    Vector2 CalculateNewPosition()
    {
        var (middle, half) = (currentCollider.transform.Place, currentCollider.Bounds.Size / 2);
        for (int i = 0; i < Tries; i++)
        {
            var place = middle + new Vector2(((Between)(-half.X, half.X)).Any(), ((Between)(-half.Y, half.Y)).Any());
            if (currentCollider.Contains(place))
                return place;
        }
        return middle;
    }

    void HandleComplete()
    {
        buterflyFlappsWingsAC.OrNull()?.Stop();
        butterflyClickable.clickableCollider.enabled = true;
        if (butterflyAnimation != null)
        {
            butterflyAnimation.Pause();
            butterflyAnimation.Display(0, 1);
        }
        if (!stopAtNext)
            CallLater(nameof(FlyToNeXtPlace), Rest);
    }

    void Tapped(UpInputData tap)
    {
        if (stopAtNext)
        {
            stopAtNext = false;
            FlyToNeXtPlace();
            return;
        }
        stopAtNext = true;
        butterflyClickable.clickableCollider.enabled = false; // until it has landed
    }
}
