namespace Game;

/// <summary>A bird that flies to another perch when it is touched. Several birds share the perches, one on each.</summary>
public sealed class BirdPlaceToPlace : Component
{
    const float SecondsPerUnit = 0.3f;

    /// <summary>The perches. With several birds each may hold whether it is taken.</summary>
    public Transform[] places = [];

    /// <summary>Its body; it sits on the perch while it rests.</summary>
    public Clickable clickable;

    /// <summary>The ease of the way up or down.</summary>
    public Curve curve = Curve.Straight((0, 0), (1, 1));
    public AudioClip birdSound;
    public bool startOnCreate = true,
        multipleBirds;
    public FrameworkEvent onFlyingStarted,
        onFlyingEnd;

    int newIndex,
        lastIndex = -1;
    AudioController birdSoundAC;

    /// <summary>Its wings.</summary>
    ActionTransform actionTransform;

    protected override void Created()
    {
        if (startOnCreate)
            FlyToNewPlace();
    }

    protected override void Started()
    {
        if (clickable == null)
            clickable = Get<Clickable>();
        clickable.onPointerDown += Touched;
        birdSoundAC = this.AllocateHere(birdSound, loops: true);
        actionTransform = sceneObject.Below<ActionTransform>() ?? clickable.sceneObject.Below<ActionTransform>();
    }

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerDown -= Touched;
    }

    void Touched(DownInputData touch) => FlyToNewPlace();

    public void FlyToNewPlace()
    {
        if (!FindPlace())
            return;
        actionTransform.OrNull()?.Execute();
        clickable.clickableCollider.enabled = false;
        if (multipleBirds)
        {
            places[newIndex].Get<DataHolderBool>()?.SetValue(true, 0);
            if (lastIndex != -1)
                places[lastIndex].Get<DataHolderBool>()?.SetValue(false, 0);
        }
        var perch = places[newIndex].Place;
        clickable.transform.localScale = new(perch.X > transform.Place.X ? -1 : 1, 1, 1);
        clickable.transform.SetParent(transform);
        float seconds = SecondsPerUnit * MathF.Abs(perch.X - transform.Place.X);
        this.MoveToWorldX(perch.X, seconds, Ease.Linear);
        this.MoveToWorldY(perch.Y, seconds, curve).Do(HandleComplete);
        onFlyingStarted.Invoke();
        if (birdSoundAC != null)
            birdSoundAC.Play();
        lastIndex = newIndex;
    }

    /// <summary>False when every other perch is taken: then it stays.</summary>
    bool FindPlace()
    {
        int free = 0;
        for (int i = 0; i < places.Length; i++)
            if (IsFree(i) && World.Random.Next(++free) == 0)
                newIndex = i;
        return free > 0;
    }

    bool IsFree(int index) =>
        index != lastIndex && !(multipleBirds && places[index].Get<DataHolderBool>() is { } isTaken && isTaken.GetValue());

    void HandleComplete()
    {
        if (birdSoundAC != null)
            birdSoundAC.Stop();
        actionTransform.OrNull()?.Halt(finish: false);
        clickable.transform.SetParent(places[newIndex]);
        clickable.clickableCollider.enabled = true;
        onFlyingEnd.Invoke();
    }
}
