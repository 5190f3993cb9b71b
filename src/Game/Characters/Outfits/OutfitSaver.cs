/*
 * Carries an outfit's looks through a save in a State object. Save copies them from the outfit,
 * and Load puts tints and the folded flag back as bare data. Created then paints the renderers and
 * loads the stickers, so loaded values are seen only if Load has run before it.
 */
namespace Game;

/// <summary>Saves an outfit's colours, its stickers and whether it lay folded, and puts them back on it.</summary>
public sealed class OutfitSaver : SaveableBehaviour
{
    [Serializable]
    public sealed class State
    {
        /// <summary>
        /// One colour for each tint channel of the outfit, in the same order.
        /// </summary>
        public Color[] colors = [];
        public string normalStickerAddress,
            foldedStickerAddress;
        public bool foldedWasActive;
    }

    public Outfit targetOutfit;

    [Stored, KeptBySaves]
    State _state = new();

    public Outfit TargetOutfit
    {
        get
        {
            // Looked up on the same object at first need and then kept. Save and Load require that
            // there is one; Created does nothing without it.
            if (targetOutfit == null && (targetOutfit = Get<Outfit>()) == null)
                Debug.LogError("OutfitSaver has no target", this);
            return targetOutfit;
        }
    }

    /// <summary>Only remembers them: the caller puts the drawings on the outfit.</summary>
    public void SetStickerAddress(string nromalStickerAddress, string foldedStickerAddress) =>
        (_state.normalStickerAddress, _state.foldedStickerAddress) = (nromalStickerAddress, foldedStickerAddress);

    protected override void Created()
    {
        if (TargetOutfit.OrNull() is not { } outfit)
            return;
        outfit.ResetLayerColors();
        if (!string.IsNullOrEmpty(_state.normalStickerAddress))
            LoadSticker(_state.normalStickerAddress, outfit.SetNormalStickerSprite);
        if (!string.IsNullOrEmpty(_state.foldedStickerAddress))
            LoadSticker(_state.foldedStickerAddress, outfit.SetFOldedStickerSprite);
    }

    /// <summary>Saves travel between apps, so an address counts only as the name of one of the town's drawings, never as a path.</summary>
    async void LoadSticker(string address, Action<Sprite> show)
    {
        // An address from elsewhere gives null, which skips the waiting and ends in the error
        // below.
        var loading = Assets.IsFrom<AuthoredContent>(address) ? Assets.Load<Sprite>(address) : null;
        while (loading is { IsDone: false })
            await Next.Tick;
        // The object may have begun to leave during the wait; then the sticker is neither shown
        // nor reported missing.
        if (IsLeaving)
            return;
        if (loading is { Status: AssetStatus.Succeeded })
            show(loading.Result);
        else
            Debug.LogError($"{sceneObject.name} OutfitSaver couldn't load the sticker sprite", this);
    }

    public override void Save(USerializer serializer, SerializerOutput output)
    {
        // A copy, so that later tinting doesn't alter the saved state.
        _state.colors = [.. TargetOutfit.tintChannels];
        _state.foldedWasActive = TargetOutfit.GetFoldedState();
        serializer.Serialize(output, _state);
    }

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        serializer.TryDeserialize(input, ref _state);
        // Missing colours count as a different length too. With two saved colours for three
        // channels, neither the tints nor the folded flag are applied, but the sticker addresses
        // stay in the state for Created.
        if (_state.colors?.Length != TargetOutfit.tintChannels.Length)
        {
            Debug.LogError($"OutfitSaver on {sceneObject.name} has different length on saved colors", this);
            return;
        }
        _state.colors.CopyTo(TargetOutfit.tintChannels, 0);
        TargetOutfit.SetFoldedWasActive(_state.foldedWasActive);
    }
}
