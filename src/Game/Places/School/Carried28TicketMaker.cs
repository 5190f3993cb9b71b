using System.Globalization;

namespace Game;

/// <summary>Numbers the tickets that a spawner makes, and begins again after 99.</summary>
public sealed class Carried28TicketMaker : Component
{
    [Needed]
    public SimpleSpawner spawner;
    public int number;

    /// <summary>To be called when there is a new ticket.</summary>
    public void GetTicket()
    {
        if (spawner.LastSpawned.OrNull() is not { } ticket)
            return;
        number++;
        foreach (var text in ticket.AllBelow<TextRenderer>(inactive: true))
            text.text = (number % 100).ToString(CultureInfo.InvariantCulture);
    }
}
