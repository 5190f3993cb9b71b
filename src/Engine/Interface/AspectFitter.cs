/*
 * Sizes its area anew from the space around it whenever it is arranged; a ratio of zero or less
 * leaves the size alone.
 */
namespace Engine;

/// <summary>Keeps its area so many times as wide as high.</summary>
public sealed class AspectFitter : Arranger
{
    public enum Fit
    {
        InsideParent,
        CoverParent,
    }

    public float aspectRatio = 1;
    public Fit fit;

    public override void Arrange()
    {
        if (aspectRatio <= 0)
            return;
        var around = Area.Around.Size;
        // In 200 by 100 with ratio 1, covering gives 200 by 200, fitting inside 100 by 100.
        float height = fit == Fit.CoverParent ? MathF.Max(around.Y, around.X / aspectRatio) : MathF.Min(around.Y, around.X / aspectRatio);
        Area.Size = new(height * aspectRatio, height);
    }
}
