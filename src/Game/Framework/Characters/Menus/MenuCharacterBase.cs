namespace Game;

/// <summary>The drawer in which people wait who are in no room.</summary>
public abstract class MenuCharacterBase : Component
{
    /// <summary>With the number of the drawer's compartment.</summary>
    public event Action<int> OnOpened,
        OnClosed;

    protected void DispatchOpened(int category) => OnOpened.Raise(category);

    protected void DispatchClosed(int category) => OnClosed.Raise(category);
}
