namespace Game;

/// <summary>Does nothing but ask to be removed.</summary>
public sealed class ActionDebug : Component
{
    protected override void Started() =>
        Debug.LogWarning("<color=red><b>Please remove all instances of the Print script!</b></color>", this);

    public void PrintMessage(string text) { }

    public void PrintGameObject(SceneObject thing) { }
}

/// <summary>A camera and an empty runner, to try managers without a town.</summary>
public sealed class ManagerRunnerTest
{
    public void CreateManagerRunner()
    {
        Camera.Main = new SceneObject("Camera").Add(new Camera());
        var runner = new SceneObject("ManagerRunner");
        runner.SetActive(false);
        runner.SetActive(true);
    }
}

/// <summary>Tells whether one shape lies inside the other.</summary>
public sealed class Physics2DExtensionsTest : Component
{
    public Collider colliderA,
        colliderB;

    public bool IsInside => colliderA.IsInsideCollider(colliderB);
}

/// <summary>Opens a scene in place of all others.</summary>
public sealed class TestingBundles : Component
{
    /// <summary>Its address.</summary>
    public new string scene;

    public void OpenScene() => Scenes.Load(scene);
}

/// <summary>Lets a finger carry its object, to see it sway.</summary>
public sealed class WobbleTest : Component, IInput
{
    Vector2 grip;

    public void PointerDown(Vector2 worldPosition, int pointerID, int pointerIndex) => grip = worldPosition - transform.Place;

    public void PointerHold(Vector2 worldPosition, int pointerID, int pointerIndex) => transform.Position = new(worldPosition - grip, 0);

    public void PointerUp(Vector2 worldPosition, int pointerID, int pointerIndex, bool discarded) { }

    public bool ShouldIgnoreBackground(Vector2 worldPosition, int pointerID, int pointerIndex) => true;
}
