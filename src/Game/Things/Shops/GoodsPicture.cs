using System.Globalization;

namespace Game;

/// <summary>What the screens of shops show of a good: a small picture of it, and its price.</summary>
static class GoodsPicture
{
    /// <summary>Copies the picture of a good onto a screen and fits it into a box there. It can be looked at and nothing else.</summary>
    /// <param name="light">Lights it from now on.</param>
    public static SceneObject ShowOn(this Draggable good, Transform screen, FlatLightReceiver light, float width, float height)
    {
        if (good.transform.childCount == 0)
            return null;
        var picture = good.Look.Copy(screen, active: false);
        picture.dontSave = true;
        foreach (var thing in picture.Tree().ToArray())
        foreach (var part in thing.Components.ToArray())
            if (part is not (Transform or SpriteRenderer or SortingGroup))
                part.Destroy();
        if (good.draggableCollider is BoxCollider box)
            Fit(picture.transform, box, width, height);
        picture.SetActive(true);
        if (light != null)
        {
            light.CleanTargets();
            SpriteRenderer[] seen = [.. picture.AllBelow<SpriteRenderer>()];
            if (seen.Length > 0)
                light.AddTargets(seen, Array.ConvertAll(seen, static one => one.ownColor));
            light.Refresh();
        }
        return picture;
    }

    static void Fit(Transform picture, BoxCollider box, float width, float height)
    {
        picture.localRotation = 0;
        picture.localScale *= CalculateScale(box.size.X, box.size.Y, width, height);
        picture.localPosition = new(-box.offset.X, -box.offset.Y * picture.localScale.Y, 0);
    }

    /// <summary>By its longer side.</summary>
    public static float CalculateScale(float goodWidth, float goodHeight, float width, float height) =>
        goodWidth > goodHeight ? width / goodWidth : height / goodHeight;

    /// <summary>"$1.25", also on a computer that knows no currencies.</summary>
    public static string Price(float amount) => "$" + amount.ToString("N2", CultureInfo.InvariantCulture);
}
