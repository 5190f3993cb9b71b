namespace Game;

/// <summary>Reports each pet that comes in.</summary>
public sealed class Norbel8PetEnterDetector : Component
{
    /// <summary>What only pets have: their place to sit.</summary>
    [Needed]
    public SocketTag petSitTag;
    public FrameworkEvent DogEntered;

    protected override void TriggerEntered(Collider other) => Look(other);

    protected override void ContactBegan(Contact contact) => Look(contact.Other);

    void Look(Collider other)
    {
        if (other.Get<DraggableSocketHandler>() is { } handler && handler.HasTag(petSitTag, true) is not null)
            DogEntered.Invoke();
    }
}
