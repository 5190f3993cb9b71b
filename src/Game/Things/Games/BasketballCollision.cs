namespace Game;

/// <summary>Sounds when it is hit: a rim, a backboard.</summary>
public sealed class BasketballCollision : Component
{
    public ActionAudioControl actionAudioControl;

    /// <summary>Also when something only passes through.</summary>
    public bool detectTriggerCollision;

    protected override void ContactBegan(Contact contact) => actionAudioControl.OrNull()?.Execute();

    protected override void TriggerEntered(Collider other)
    {
        if (detectTriggerCollision)
            actionAudioControl.OrNull()?.Execute();
    }
}
