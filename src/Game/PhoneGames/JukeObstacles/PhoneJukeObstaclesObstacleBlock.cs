namespace Game;

/// <summary>A piece of the way, as wide as its own picture. It comes nearer while somebody is steered.</summary>
public sealed class PhoneJukeObstaclesObstacleBlock : Component
{
    const float Speed = 1;

    /// <summary>It is part of the band.</summary>
    [NotStored]
    public bool isActive;

    PhoneJukeObstacles phoneJukeObstacles;

    public float HalfWidth => Get<SpriteRenderer>().Bounds.Width / 2;

    protected override void Started()
    {
        phoneJukeObstacles = sceneObject.Above<PhoneJukeObstacles>();
        phoneJukeObstacles.OnCharacterMoving += Move;
    }

    protected override void Destroyed()
    {
        if (phoneJukeObstacles != null)
            phoneJukeObstacles.OnCharacterMoving -= Move;
    }

    void Move()
    {
        transform.localPosition += new Vector3(-Speed * Time.Step, 0, 0);
        if (transform.localPosition.X < phoneJukeObstacles.blockXLocalPositionLimit)
            phoneJukeObstacles.MakeBlockInactiveAndReplace(this);
    }
}
