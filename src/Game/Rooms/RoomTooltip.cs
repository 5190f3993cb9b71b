namespace Game;

/// <summary>The pictures that a room's loading screen can show: one at a time, each once before any comes again.</summary>
public sealed class RoomTooltip(AssetReference<Sprite>[] spriteReferences)
{
    readonly Randomizer order = new(0, spriteReferences.Length - 1);
    readonly List<AssetHandle<Sprite>> loaded = [];

    public event Action<Sprite> NextToolTipLoaded;

    /// <summary>Pictures that were added at run time. They are kept, but never drawn from.</summary>
    public Sprite[] TemporarySprites { get; private set; } = [];

    public void AddTemporaryTooltip(Sprite sprite) => TemporarySprites = TemporarySprites.Add(sprite);

    public async void LoadNextTooltip()
    {
        if (spriteReferences.Length == 0)
            return;
        if (order.NumbersLeft == 0)
            order.Reset();
        var picture = spriteReferences[order.GetRandom()].Load();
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
