namespace Game;

/// <summary>Another car on the road of an <see cref="ArcadeCarGame"/>. Each visit gives it another colour.</summary>
public sealed class CarBot : Component
{
    public float distanceToDriveOnY = 1.856f,
        duration;

    Collider _carBoxCollider;
    FlatLightReceiver _carFlatLightReceiver;
    Action arrives;

    /// <summary>It is on its way.</summary>
    public bool IsUsed { get; private set; }

    protected override void Started()
    {
        _carBoxCollider = Get<Collider>();
        _carFlatLightReceiver = Get<FlatLightReceiver>();
        if (_carFlatLightReceiver != null && _carFlatLightReceiver.renderers is [var body, ..])
            _carFlatLightReceiver.SetOriginalColor(body, Color.AnyBright(), refresh: true);
    }

    /// <summary>It can be hit once.</summary>
    protected override void TriggerEntered(Collider other) => _carBoxCollider.enabled = false;

    public void StartCar()
    {
        var start = transform.localPosition;
        this.MoveTo(start with { Y = start.Y - distanceToDriveOnY }, duration, Ease.Linear).Do(arrives ??= ResetCar);
        IsUsed = true;
    }

    /// <summary>Stops where it is, and waits for its next turn.</summary>
    public void ResetCar()
    {
        IsUsed = false;
        if (_carBoxCollider != null)
            _carBoxCollider.enabled = true;
        transform.StopTweens();
    }
}
