/*
 * Shows one array of things and hides the other, Revert with the two roles swapped.
 */
namespace Game;

/// <summary>Swaps two sets of things on the street.</summary>
public sealed class StreetGameHandler : Component
{
    public SceneObject[] norbel3Activate = [],
        norbel3Deactivate = [];

    public void Execute() => Show(norbel3Activate, norbel3Deactivate);

    public void Revert() => Show(norbel3Deactivate, norbel3Activate);

    static void Show(SceneObject[] shown, SceneObject[] hidden)
    {
        foreach (var thing in shown)
            thing.SetActive(true);
        // Hiding comes second, so a thing listed in both arrays ends up hidden.
        foreach (var thing in hidden)
            thing.SetActive(false);
    }
}
