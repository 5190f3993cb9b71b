namespace Town;

/// <summary>What has nothing better to do when it is tapped.</summary>
public static class Answers
{
    /// <summary>Is squashed a little, and says something. What is large keeps more of its shape.</summary>
    public static T Says<T>(this T it, AudioClip sound) where T : IPlaced
    {
        var tap = it.Tappable();
        tap.clickSound = sound;
        var size = ((BoxCollider)tap.clickableCollider).size * it.transform.localScale.X;
        tap.WhenTapped(it.Squashes(0.15f / MathF.Max(1, MathF.Max(size.X, size.Y))));
        return it;
    }

    /// <inheritdoc cref="Says"/>
    public static Draggable Says(this Draggable it, AudioClip sound)
    {
        var look = it.transform.Child(0);
        it.pointerTap.Calls(look.Squashes().Execute);
        it.pointerTap.Calls(look.Sounds(sound).Execute);
        return it;
    }

    /// <summary>Flags on a cord, as if a door had been opened. Fingers find the flags only: a lamp may hang behind the cord.</summary>
    public static SpriteRenderer Flutters(this SpriteRenderer flags)
    {
        flags.Tappable((6, 0.6f), (0, -0.6f)).WhenTapped(flags.Squashes(0.03f), flags.Sounds(Sfx.Rustle));
        return flags;
    }

    /// <summary>Several looks in the same place: every tap shows the next one, which says something else.</summary>
    public static void TakeTurns(this SceneObject it, (float x, float y) at, params (Sprite look, float scale, AudioClip sound)[] looks)
    {
        var place = it.Child("Turns", at);
        place.TakeTurns([.. looks.Select((one, i) => (Look(i, one.look, one.scale), one.sound))]);

        SceneObject Look(int i, Sprite sprite, float scale)
        {
            var look = place.Child($"Look {i + 1}");
            look.Picture(sprite, scale: scale);
            return look;
        }
    }

    /// <param name="touched">Where a finger finds them; each where it is seen without it.</param>
    public static void TakeTurns(this SceneObject it, (SceneObject look, AudioClip sound)[] looks, Rect touched = default)
    {
        var next = it.ShowsInTurn([.. looks.Select(static one => one.look)]);
        for (int i = 0; i < looks.Length; i++)
            looks[i].look.Tappable((touched.Width, touched.Height), (touched.Middle.X, touched.Middle.Y))
                .WhenTapped(next, it.Sounds(looks[(i + 1) % looks.Length].sound));
    }
}
