using System.Collections;

namespace Game;

/// <summary>Reads the colour that is seen under the finger.</summary>
public sealed class Carried08PosterColor : Component
{
    public Color resultColor;

    Clickable clickable;
    Camera myCamera;

    protected override void Created() => myCamera = Camera.Main;

    protected override void Started()
    {
        clickable = Get<Clickable>();
        clickable.onPointerDown += Touched;
    }

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerDown -= Touched;
    }

    public Color GetResultColor() => resultColor;

    void Touched(DownInputData press) => StartRoutine(Read(press.worldPosition));

    IEnumerator Read(Vector2 point)
    {
        yield return Next.EndOfFrame;
        float pixel = 2 * myCamera.orthographicSize / Screen.Height;
        using var picture = new Texture(1, 1);
        picture.Photograph(Rect.Around(point, new(pixel)), background: myCamera.background);
        var colour = picture.Read().Bytes;
        resultColor = new(colour[0] / 255f, colour[1] / 255f, colour[2] / 255f);
    }
}
