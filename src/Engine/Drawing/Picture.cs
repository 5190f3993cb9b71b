namespace Engine;

/// <summary>What the player sees: everything that runs and can be drawn, through every camera.</summary>
static class Picture
{
    internal sealed class State
    {
        public readonly Pile all = new();
        public readonly List<Sorted> moved = [];
        public readonly List<Camera> cameras = [];
        public Camera main;
    }

    internal static State Now => World.Own<State>();
}
