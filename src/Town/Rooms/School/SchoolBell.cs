namespace Town;

/// <summary>Makes everybody hop whom the player sees.</summary>
public sealed class SchoolBell : Component
{
    const float Height = 0.5f;

    /// <summary>Of which only the first swing is seen: up and down.</summary>
    const float Seconds = 1.6f;

    public void CallEverybody()
    {
        var seen = Camera.Main.Seen;
        using var all = SceneExtensions.FindComponentsIterator<CharacterController>();
        foreach (var person in all)
            if (seen.Contains(person.transform.Place))
                person.Get<Draggable>().Look.transform.PunchPlace(new(0, Height), Seconds, vibrations: 0, elasticity: 0);
    }
}
