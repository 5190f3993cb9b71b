namespace Game;

/// <summary>Gives the standard popups the look of this game, where their own pictures were left open: the card, then the buttons.</summary>
public sealed class UITextureSetter : Component
{
    public UIPopup[] Popups = [];

    protected override void Started()
    {
        var game = GameInformations.Instance;
        if (Popups.Length == 0 || game == null || game.UITextures == null)
            return;
        var look = game.UITextures.PopupTextures;
        Sprite[] sprites = [look.Background, look.ButtonOk, look.ButtonCancel];
        foreach (var popup in Popups)
        foreach (var (image, sprite) in popup.sceneObject.AllBelow<Image>(inactive: true).Skip(1).Where(IsOpen).ToArray().Zip(sprites))
        {
            (image.sprite, image.color) = (sprite, Color.White);
            image.SetNativeSize();
        }
        game.ReleaseTextures();
    }

    static bool IsOpen(Image image) => image.sprite == null;
}
