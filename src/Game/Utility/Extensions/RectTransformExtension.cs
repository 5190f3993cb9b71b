namespace Game;

public static class RectTransformExtension
{
    /// <summary>Divides the size of an area on a canvas.</summary>
    public static void Resize(this Area rectTransform, float divider) => rectTransform.sizeDelta /= divider;
}
