namespace Town;

/// <summary>Makes everybody hop whom the player sees.</summary>
public sealed class SchoolBell : Component
{
    const float Height = 0.5f,
        Seconds = 0.9f;

    public void CallEverybody()
    {
        var seen = Camera.Main.Seen;
        using var all = SceneExtensions.FindComponentsIterator<CharacterController>();
        foreach (var person in all)
            if (seen.Contains(person.transform.Place))
                person.transform.Child(0).HopTo(Vector2.Zero, Height, hops: 2, Seconds);
    }
}
