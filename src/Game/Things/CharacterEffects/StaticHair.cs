namespace Game;

/// <summary>Makes somebody's hair stand on end: hides it and shows a copy of other hair in its colour, which is never saved.</summary>
public static class StaticHair
{
    /// <summary>Their own, not that of a baby on their arm.</summary>
    static CharacterHair[] HairOf(CharacterController character) =>
        [
            .. character
                .sceneObject.AllBelow<CharacterHair>(inactive: true)
                .Where(hair => hair.sceneObject.Above<CharacterController>() == character),
        ];

    public static bool IsOn(CharacterController character) => HairOf(character).Length > 1;

    /// <param name="offset">From the chin.</param>
    /// <returns>The hair that it hid; null where there is none to be seen, or only a headscarf.</returns>
    public static SceneObject Raise(CharacterController character, SceneObject standing, Vector2 offset)
    {
        if (character.sceneObject.Below<CharacterHair>() is not { isCloth: false } hair)
            return null;
        hair.sceneObject.SetActive(false);
        var copy = standing.Copy(hair.transform.parent);
        copy.dontSave = true;
        copy.name = hair.sceneObject.name; // a wig hides what is called so
        var place = hair.transform.parent.Position;
        copy.transform.Position = place with { X = place.X + offset.X, Y = place.Y + offset.Y };
        copy.transform.Rotation = 0;
        var raised = copy.Get<CharacterHair>();
        raised.SetColor(hair.color, 0);
        raised.SetSafeHair(hair.isSafeHair);
        HidingGroupMember.HideNew(copy);
        return hair.sceneObject;
    }

    /// <summary>Shows the hidden hair again, under the hat that was put on meanwhile.</summary>
    /// <param name="atOnce">Otherwise the copies are there until the tick ends.</param>
    public static void Lower(CharacterController character, bool atOnce)
    {
        var all = HairOf(character);
        if (all.Length < 2)
            return;
        bool isUnderHat = Array.Find(all, static hair => hair.sceneObject.ActiveSelf)?.isSafeHair ?? false;
        // After two explosions there are two copies, one of them hidden.
        foreach (var hair in all)
            if (!hair.sceneObject.dontSave)
            {
                hair.sceneObject.SetActive(true);
                hair.SetSafeHair(isUnderHat);
            }
            else if (atOnce)
                hair.sceneObject.DestroyNow();
            else
                hair.sceneObject.Destroy();
    }
}
