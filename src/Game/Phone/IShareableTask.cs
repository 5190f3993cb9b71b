namespace Game;

/// <summary>Something that the phone calls: a vehicle, or a small game. A component, so that it can be found in the room.</summary>
public interface IShareableTask
{
    /// <param name="gameId">The sibling game that the task is done for; 0 for none.</param>
    void Execute(int gameId);

    /// <summary>A vehicle drives back, a game hides.</summary>
    void Revert();

    /// <param name="playSound">Whether a vehicle's brakes are heard.</param>
    void Stop(bool playSound);

    void End();

    /// <summary>Its name is the task's id.</summary>
    ShareableTag TaskId { get; }
}
