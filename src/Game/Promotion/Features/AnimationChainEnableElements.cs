using System.Collections;

namespace Game;

/// <summary>Switches objects on one after the other, each time it is enabled.</summary>
public sealed class AnimationChainEnableElements : Component
{
    public SceneObject[] gameObjectsToEnable = [];
    public float elementsPerSecond;

    Routine chainEnableCoroutine;

    protected override void Enabled()
    {
        foreach (var element in gameObjectsToEnable)
            element.SetActive(false);
        chainEnableCoroutine = StartRoutine(Chain());
    }

    protected override void Disabled()
    {
        chainEnableCoroutine?.Stop();
        chainEnableCoroutine = null;
    }

    IEnumerator Chain()
    {
        foreach (var element in gameObjectsToEnable)
        {
            element.SetActive(true);
            yield return Wait.Seconds(1 / elementsPerSecond);
        }
    }
}
