using System.Runtime.CompilerServices;

namespace Engine;

public enum AssetStatus { Loading, Succeeded, Failed }

/// <summary>One claim on loaded content; it ends with <see cref="Release"/>.</summary>
public abstract class AssetHandle
{
    /// <summary>Not released yet.</summary>
    public bool IsValid { get; private protected set; } = true;

    public AssetStatus Status { get; private protected set; }
    public bool IsDone => Status != AssetStatus.Loading;

    /// <summary>Why it failed; null otherwise.</summary>
    public Exception Error { get; private protected set; }

    public void Release() => throw new NotImplementedException();
}

public sealed class AssetHandle<T> : AssetHandle where T : class
{
    /// <summary>Null until it is done, and when it failed.</summary>
    public T Result { get; private set; }

    /// <summary>Finishes now instead of in a later tick.</summary>
    public T Wait() => throw new NotImplementedException();

    /// <summary>Ends when the load does, failed or not; awaiting it goes on in a tick.</summary>
    public TaskAwaiter<T> GetAwaiter() => throw new NotImplementedException();
}

/// <summary>What a designer's field points to by address.</summary>
public class AssetReference<T>(string key = "") where T : class
{
    public string key = key;
    public string RuntimeKey => key;
    public AssetHandle<T> Load() => Assets.Load<T>(key);
}
