namespace Game;

/// <summary>Which game this is. The town provides it at the address of the same name.</summary>
public sealed class GameInformations : DataAsset
{
    public int GameId;
    public string Version = "";

    /// <summary>In the form of <see cref="DateTime.ToBinary"/>.</summary>
    public long DateOfBuild;

    public UITextureSelector UITextures;

    sealed class State
    {
        public GameInformations loaded;
    }

    /// <summary>Null when there is none.</summary>
    public static GameInformations Instance
    {
        get
        {
            var state = World.Own<State>();
            if (state.loaded == null && Assets.Has(nameof(GameInformations)))
                state.loaded = Assets.Load<GameInformations>(nameof(GameInformations)).Wait();
            return state.loaded;
        }
    }

    public DateTime BuildDate => DateTime.FromBinary(DateOfBuild);

    /// <summary>Lets go of the popup sprites, once the popups have taken them.</summary>
    public void ReleaseTextures()
    {
        if (UITextures == null)
            return;
        var popups = UITextures.PopupTextures;
        UITextures.Background = popups.Background = popups.ButtonOk = popups.ButtonCancel = null;
    }
}

/// <summary>What the standard popups look like.</summary>
public sealed class UITextureSelector : DataAsset
{
    public Sprite Background;
    public UIPopupTextureSelector PopupTextures = new();
}

public sealed class UIPopupTextureSelector
{
    public Sprite Background,
        ButtonOk,
        ButtonCancel;
}
