namespace Engine;

/// <summary>Keeps its area so many times as wide as high.</summary>
public sealed class AspectFitter : Arranger
{
    public enum Fit
    {
        InsideParent,
        CoverParent,
        KeepWidth,
        KeepHeight,
    }

    public float aspectRatio = 1;
    public Fit fit;

    public override void Arrange()
    {
        if (aspectRatio <= 0)
            return;
        var (own, around) = (Area.Size, Area.Around.Size);
        float height = fit switch
        {
            Fit.InsideParent => MathF.Min(around.Y, around.X / aspectRatio),
            Fit.CoverParent => MathF.Max(around.Y, around.X / aspectRatio),
            Fit.KeepWidth => own.X / aspectRatio,
            _ => own.Y,
        };
        Area.Size = new(height * aspectRatio, height);
    }
}
