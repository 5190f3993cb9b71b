namespace Game;

/// <summary>Whoever touches it has another colour until the room is left.</summary>
public sealed class Nb10_GreenGoo : Component
{
    public Color setColor;
    public ActionAudioControl placeSound;

    protected override void ContactBegan(Contact contact) => Touched(contact.Other);

    protected override void TriggerEntered(Collider other) => Touched(other);

    void Touched(Collider other)
    {
        placeSound.OrNull()?.Execute();
        if (other.OrNull()?.Get<CharacterController>() is { } character)
            character.SetSkinColor(setColor, save: false);
    }
}
