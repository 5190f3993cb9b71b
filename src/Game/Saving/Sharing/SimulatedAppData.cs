namespace Game;

/// <summary>The state that a tester pretends a sibling game to be in.</summary>
public sealed class SimulatedAppData(int id, bool installed, bool published)
{
    public int gameId = id;
    public bool simulatedIsInstalled = installed;
    public bool simulatedInPublished = published;
}
