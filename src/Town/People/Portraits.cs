namespace Town;

/// <summary>People as pictures on a canvas.</summary>
public static class Portraits
{
    /// <summary>Draws somebody's head as they look when nobody has dressed them yet, with the chin where the thing stands.</summary>
    public static void Portrait(this SceneObject on, Func<SceneObject, CharacterController> person, float scale = 1)
    {
        var head = Template.Of(person).root.Tree().First(static part => part.name == "Head");
        var dyes =
            from dye in head.AllBelow<Dye>(inactive: true)
            from layer in dye.layers
            select (layer.renderer, dye.colors[layer.channel]);
        var dyed = dyes.ToDictionary(); // hats put their colours on when they wake
        foreach (var part in head.AllBelow<SpriteRenderer>().Where(IsSeen).OrderBy(static part => part.order))
        {
            var place = (part.transform.Place - head.transform.Place) * Canvas.UnitsPerWorldUnit * scale;
            on.Image(
                part.sprite,
                (place.X, place.Y),
                part.transform.Scale.Y * scale,
                part.transform.Rotation,
                part.flipX,
                dyed.GetValueOrDefault(part, part.color)
            );
        }

        static bool IsSeen(SpriteRenderer part) => part.enabled && part.sprite != null && part.color.A > 0;
    }
}
