using System.Collections;

namespace Game;

/// <summary>Spins while it is shown.</summary>
public sealed class UILoading : Component
{
    const float DegreesPerSecond = 100;

    Routine _coroutine;

    public bool Active
    {
        get => sceneObject.ActiveSelf;
        set => sceneObject.SetActive(value);
    }

    public void Show()
    {
        Active = true;
        _coroutine?.Stop();
        _coroutine = StartRoutine(Spin());
    }

    public void Hide()
    {
        transform.localRotation = 0;
        _coroutine?.Stop();
        Active = false;
    }

    IEnumerator Spin()
    {
        while (true)
        {
            transform.localRotation += DegreesPerSecond * Time.Step;
            yield return null;
        }
    }
}
