using System.Collections;

namespace Game;

public static class CorutineExtensions
{
    /// <summary>A routine that runs a step at once, and again every tick while the condition holds.</summary>
    public static IEnumerator ExecuteWhile(Func<bool> shouldExecute, Action executeCallback, Action endCallback = null)
    {
        executeCallback();
        while (shouldExecute())
        {
            yield return Next.Tick;
            executeCallback();
        }
        endCallback?.Invoke();
    }
}
