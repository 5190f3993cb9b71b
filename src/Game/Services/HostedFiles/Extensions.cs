using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Makes requests awaitable.</summary>
public static class Extensions
{
    /// <summary>Cancelling aborts the request. How else it ended, the request itself tells.</summary>
    public static async Task SendAsync(this HttpGet request, CancellationToken token)
    {
        using (token.Register(AbortWebRequest, request))
            await request.Send();
        if (!token.IsCancellationRequested)
            return;
        request.downloadHandler.Dispose();
        throw new OperationCanceledException(token);
    }

    public static AsyncOperationAwaiter GetAwaiter(this AsyncOperation operation) => new(operation);

    static void AbortWebRequest(object state) => ((HttpGet)state).Abort();
}

public readonly struct AsyncOperationAwaiter(AsyncOperation operation) : INotifyCompletion
{
    public bool IsCompleted => operation is null || operation.IsDone;

    public void OnCompleted(Action goOn) => operation.Completed += goOn;

    public void GetResult() { }
}

/// <summary>Whoever awaits it goes on in a thread of the pool.</summary>
public readonly struct HopToThreadPoolAwaitable : INotifyCompletion
{
    public bool IsCompleted => false;

    public HopToThreadPoolAwaitable GetAwaiter() => this;

    public void OnCompleted(Action goOn) => Task.Run(goOn);

    public void GetResult() { }
}
