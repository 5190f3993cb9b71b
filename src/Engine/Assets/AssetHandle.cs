using System.Runtime.CompilerServices;

namespace Engine;

public enum AssetStatus
{
    Loading,
    Succeeded,
    Failed,
}

/// <summary>One claim on loaded content, which ends with <see cref="Release"/>. It is never done in the tick in which it was asked for.</summary>
public abstract class AssetHandle
{
    readonly long begun = Time.Ticks;
    readonly Task loading;
    readonly Action letGo;

    private protected AssetHandle(Task loading, Action letGo)
    {
        this.loading = loading;
        this.letGo = letGo;
        Assets.Expect(this);
    }

    /// <summary>Not released yet.</summary>
    public bool IsValid { get; private set; } = true;

    public AssetStatus Status { get; private set; }
    public bool IsDone => Status != AssetStatus.Loading;

    /// <summary>Why it failed; null otherwise.</summary>
    public Exception Error { get; private set; }

    internal bool IsDue => begun < Time.Ticks && (loading.IsCompleted || World.Current.waitsForWorkers);

    /// <summary>What is still loading is let go once it is there.</summary>
    public void Release()
    {
        if (!IsValid)
            return;
        IsValid = false;
        if (IsDone)
            letGo();
    }

    /// <summary>Waits for what is still loading on other threads, then tells whoever awaits it.</summary>
    internal void Finish()
    {
        if (IsDone)
            return;
        try
        {
            loading.GetAwaiter().GetResult();
            Take();
            Status = AssetStatus.Succeeded;
        }
        catch (Exception error)
        {
            Error = error;
            Status = AssetStatus.Failed;
            Log.Error(error);
        }
        if (!IsValid)
            letGo();
        Tell();
    }

    private protected abstract void Take();
    private protected abstract void Tell();
}

/// <summary>Holds an asset of this type.</summary>
public sealed class AssetHandle<T> : AssetHandle
    where T : class
{
    readonly Func<T> take;
    readonly TaskCompletionSource<T> told = new();

    internal AssetHandle(Task loading, Func<T> take, Action letGo)
        : base(loading, letGo) => this.take = take;

    /// <summary>Null until it is done, and when it failed.</summary>
    public T Result { get; private set; }

    /// <summary>Finishes now instead of in a later tick. Null when it failed.</summary>
    public T Wait()
    {
        Finish();
        return Result;
    }

    /// <summary>Awaiting it goes on in a later tick, and throws when the load failed.</summary>
    public TaskAwaiter<T> GetAwaiter() => told.Task.GetAwaiter();

    private protected override void Take() => Result = take();

    private protected override void Tell()
    {
        if (Error is null)
            told.SetResult(Result);
        else
        {
            told.SetException(Error);
            _ = told.Task.Exception; // it has been logged: nobody has to await it, and the finalizer must not report it again
        }
    }
}

/// <summary>What a designer's field points to by address; empty when nothing was chosen.</summary>
public sealed class AssetReference<T>
    where T : EngineObject
{
    /// <summary>Set when the author could name the very thing: so the build knows what the town needs.</summary>
    public T asset;
    public string runtimeKey = "";

    public AssetReference() { }

    public AssetReference(string runtimeKey) => this.runtimeKey = runtimeKey;

    /// <summary>Drawings and data are addressed by their names.</summary>
    public static implicit operator AssetReference<T>(T asset) => new(asset.name) { asset = asset };

    public bool IsSet => !string.IsNullOrEmpty(runtimeKey);

    public AssetHandle<T> Load() => Assets.Load<T>(runtimeKey);
}
