namespace Game;

/// <summary>The pictures that a room's loading screen can show: one at a time, each once before any comes again.</summary>
public sealed class RoomTooltip(AssetReference<Sprite>[] spriteReferences)
{
    readonly List<AssetReference<Sprite>> toCome = [];
    readonly List<AssetHandle<Sprite>> loaded = [];

    public event Action<Sprite> NextToolTipLoaded;

    public async void LoadNextTooltip()
    {
        if (spriteReferences.Length == 0)
            return;
        if (toCome.Count == 0)
            toCome.AddRange(spriteReferences);
        int next = Random.Shared.Next(toCome.Count);
        var picture = toCome[next].Load();
        toCome.RemoveAt(next);
        loaded.Add(picture);
        try
        {
            var sprite = await picture;
            if (picture.IsValid)
                NextToolTipLoaded.Raise(sprite);
        }
        catch (Exception)
        {
            Debug.LogError("Tooltip sprite failed to load");
        }
    }

    public void UnloadAllSprites()
    {
        loaded.ForEach(static picture => picture.Release());
        loaded.Clear();
    }
}
