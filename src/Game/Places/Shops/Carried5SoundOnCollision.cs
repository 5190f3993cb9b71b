namespace Game;

/// <summary>Sounds when something of the usual weight bumps into it.</summary>
public sealed class Carried5SoundOnCollision : Component
{
    [Needed]
    public AudioSource audioSource;

    protected override void ContactBegan(Contact contact)
    {
        if (contact.Other.sceneObject.Above<Body>() is not { } body)
            return;
        if (body.mass == 1)
            audioSource.Play();
    }
}
