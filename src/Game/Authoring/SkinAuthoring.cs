namespace Game;

/// <summary>The words for furniture that can look different.</summary>
public static class SkinAuthoring
{
    /// <inheritdoc cref="HasLooks(SceneObject, SpriteRenderer[], Func{SceneObject, SpriteRenderer}, ValueTuple{float, float}, SkinTag[])"/>
    public static Skin HasLooks(
        this SceneObject it,
        SpriteRenderer picture,
        Func<SceneObject, SpriteRenderer> pin,
        (float x, float y) at,
        params SkinTag[] looks
    ) => it.HasLooks([picture], pin, at, looks);

    /// <summary>The player may choose how its pictures look, among the looks that have come. The first one is how it is drawn.</summary>
    /// <param name="pin">What hangs over it while there is a choice.</param>
    /// <param name="at">The point over which it hangs; there the chooser opens too.</param>
    public static Skin HasLooks(
        this SceneObject it,
        SpriteRenderer[] pictures,
        Func<SceneObject, SpriteRenderer> pin,
        (float x, float y) at,
        params SkinTag[] looks
    )
    {
        // Saves know the looks by this name.
        var holder = it.Child($"{it.FirstName()} looks", at);
        var icon = holder.Put(pin);
        icon.sceneObject.SetActive(false);
        return holder.Add(
            new Skin
            {
                skinTags = looks,
                spriteRenderers = pictures,
                skinReceivedIcon = icon,
            }
        );
    }

    /// <summary>These looks come as daily gifts.</summary>
    public static Skin GivenDaily(this Skin item, params SkinTag[] looks)
    {
        foreach (var look in looks)
            item.sceneObject.Child(look.name).Add(new DailyGiftSkin { sguid = GiftAuthoring.IdOf(look.name), skinTag = look });
        return item;
    }
}
