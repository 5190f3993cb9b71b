namespace Game;

/// <summary>Switches touch areas and behaviours on and off together.</summary>
public sealed class Norbel1ComponentEnabler : Component
{
    /// <summary>Of the things whose first behaviour is switched.</summary>
    public Component[] components = [];
    public BoxCollider[] colliders = [];

    /// <summary>Does the opposite of what it is told.</summary>
    public bool toggle;

    public void Execute(bool activate)
    {
        bool value = activate ^ toggle;
        foreach (var collider in colliders)
            collider.enabled = value;
        foreach (var component in components)
            component.sceneObject.Components.First(static part => part is not (Transform or Sorted or Collider or Body)).enabled = value;
    }
}
