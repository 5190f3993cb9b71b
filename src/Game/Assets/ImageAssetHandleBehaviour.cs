namespace Game;

/// <summary>Shows a sprite, loaded by address, in the canvas image beside it.</summary>
public sealed class ImageAssetHandleBehaviour : AssetHandleBehaviour<Sprite>
{
    Image _image;

    public Image Image => _image != null ? _image : _image = Get<Image>();

    protected override void SetObjectReference(Sprite sprite)
    {
        if (Image != null)
            Image.sprite = sprite;
    }
}
