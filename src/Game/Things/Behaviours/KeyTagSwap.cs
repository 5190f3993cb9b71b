namespace Game;

/// <summary>Makes things count as another kind, for whoever asks for their key tags.</summary>
public sealed class KeyTagSwap : Component
{
    /// <summary>The new kind.</summary>
    public KeyTag swapKeyTag;

    /// <summary>The kind that <see cref="SwapKeyTagByDefaultKeyTag"/> replaces.</summary>
    public KeyTag defaultKeyTag;

    /// <summary>Those that the last swap found.</summary>
    [NotStored]
    public DataHolderKeyTag[] datahHoldersKeytag;

    /// <summary>Replaces the first tag in the last of its holders; one that is empty gets it.</summary>
    public void SwapKeyTag(Transform thing)
    {
        datahHoldersKeytag = [.. thing.sceneObject.All<DataHolderKeyTag>()];
        if (datahHoldersKeytag is [.., var last])
            last.SetValue(swapKeyTag, 0);
    }

    /// <summary>Replaces the first <see cref="defaultKeyTag"/> in each of its holders.</summary>
    public void SwapKeyTagByDefaultKeyTag(Transform thing)
    {
        if (defaultKeyTag == null)
            return;
        foreach (var holder in thing.sceneObject.All<DataHolderKeyTag>())
            if (holder.values.FindIndex(one => one == defaultKeyTag) is >= 0 and var at)
                holder.SetValue(swapKeyTag, at, add: false);
    }
}
