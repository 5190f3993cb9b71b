namespace Game;

/// <summary>The puck of an air hockey table: pushers kick it, side cushions push it off, and it can be heard.</summary>
public sealed class AirHokeyPuck : Component
{
    const float force = 2,
        selfAppliedForce = 1.2f,
        LeastSlide = 0.1f,
        LoudestSlide = 2;

    /// <summary>What a pusher's collider is called, and what the name of a side cushion has in it.</summary>
    [InNames(Named.Parts)]
    const string puckName = "pusherCollider",
        pusherName = "SideEffector";

    /// <summary>One of them at every hit.</summary>
    public AudioClip[] audioClips = [];
    public AudioSource hitAudioSource,
        slideAudioSource;

    /// <summary>Its own when it is not set.</summary>
    public Body rigidbody2d;

    protected override void Started()
    {
        if (rigidbody2d == null)
            rigidbody2d = Get<Body>();
    }

    protected override void ContactBegan(Contact contact)
    {
        if (contact.Other.sceneObject.name.Equals(puckName, StringComparison.OrdinalIgnoreCase))
        {
            rigidbody2d.Stop();
            rigidbody2d.AddForce(force * AwayFrom(contact.Other), ForceMode.Impulse);
            PlayHit();
        }
        UpdateSlideSound();
    }

    protected override void ContactStays(Contact contact)
    {
        if (contact.Other.sceneObject.name.Contains(pusherName, StringComparison.OrdinalIgnoreCase))
            rigidbody2d.AddForce(selfAppliedForce * AwayFrom(contact.Other));
    }

    Vector2 AwayFrom(Collider other)
    {
        var way = transform.Place - other.transform.Place;
        return way == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(way);
    }

    void PlayHit()
    {
        if (hitAudioSource == null || audioClips.Length == 0)
            return;
        hitAudioSource.clip = audioClips[World.Random.Next(audioClips.Length)];
        hitAudioSource.Play();
    }

    void UpdateSlideSound()
    {
        var speed = rigidbody2d.velocity;
        float level = MathF.Abs(MathF.Max(speed.X, speed.Y));
        if (level <= LeastSlide)
        {
            StopSlideSound();
            return;
        }
        PlaySlideSound();
        if (slideAudioSource != null)
            slideAudioSource.volume = Math.Clamp(level / LoudestSlide, 0, 1);
    }

    public void PlaySlideSound() => slideAudioSource.OrNull()?.Play();

    public void StopSlideSound() => slideAudioSource.OrNull()?.Stop();
}
