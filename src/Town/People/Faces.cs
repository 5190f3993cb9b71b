/*
 * Puts the features and the hair on a puppet's head and returns the CharacterFace that switches
 * between emotions. Face draws the features once and leaves mouth and eyebrows empty, for the
 * emotions to supply their sprites. Put builds the hair as a component of its own, so it also
 * works without a puppet: CutsHair calls it on a dummy object to make the next haircut.
 */
using static Game.CharacterHair;
using static Town.Puppet;
using Drawn = Town.Art.Character;

namespace Town;

/// <summary>Gives a puppet's bare head its face and its hair.</summary>
static class Faces
{
    /// <summary>
    /// The order matters, because the menu of a person picks emotions by index: 0 is Laugh, 5 is
    /// Cry. Each read builds a new array, so faces don't share one.
    /// </summary>
    static CharacterFace.Emotion[] Emotions =>
        [
            Emotion(CharacterEmotionType.Laugh, Drawn.BrowsRaised, Drawn.MouthLaughOuter, Drawn.MouthLaugh),
            Emotion(CharacterEmotionType.Smile, Drawn.BrowsNormal, Drawn.MouthSmileOuter),
            Emotion(CharacterEmotionType.Normal, Drawn.BrowsNormal, Drawn.MouthNormalOuter),
            Emotion(CharacterEmotionType.Wonder, Drawn.BrowsRaised, Drawn.MouthWonderOuter, Drawn.MouthWonder),
            Emotion(CharacterEmotionType.Angry, Drawn.BrowsAngry, Drawn.MouthAngryOuter),
            Emotion(CharacterEmotionType.Cry, Drawn.BrowsSad, Drawn.MouthCryOuter, Drawn.MouthCry),
        ];

    /// <summary>
    /// Without an inside the mouth is only its outer drawing, as for Smile, Normal and Angry.
    /// </summary>
    static CharacterFace.Emotion Emotion(CharacterEmotionType type, Sprite brows, Sprite lips, Sprite inside = null) =>
        new()
        {
            type = type,
            eyebrows = brows,
            mouthOuter = lips,
            mouthInner = inside,
        };

    public static CharacterFace Face(this Puppet puppet, CharacterGender gender, Haircut haircut)
    {
        var (head, features) = (puppet.head.sceneObject, puppet.features);
        features.transform.MoveX(Liveliness.LookAhead);
        var eyes = gender == CharacterGender.Female ? Drawn.EyesOpenLashes : Drawn.EyesOpen;
        // Unless the haircut names a colour for them, brows are the hair colour darkened to 80
        // percent: a red of 0.5 becomes 0.4.
        var brows = haircut.brows ?? new Color(haircut.color.R * 0.8f, haircut.color.G * 0.8f, haircut.color.B * 0.8f);

        Feature("Cheeks", Drawn.Cheeks);
        // The nose is skin, not paint, so it goes through Skin as a part of the head instead of
        // through Feature.
        puppet.Skin(features.Child("Nose"), Drawn.Nose, Front.Face, partOf: puppet.head);
        // Makeup starts out clear, which keeps its renderers in place but invisible until they are
        // given a colour.
        var parts = new CharacterFace.VisualData
        {
            cheeksMakeup = Feature("Cheeks Makeup", Drawn.MakeupCheeks, Color.Clear),
            eyesMakeup = Feature("Eyes Makeup", Drawn.MakeupEyes, Color.Clear),
            eyes = Feature("Eyes", eyes),
            mouthInner = Feature("Mouth Inner", null),
            mouthOuter = Feature("Mouth Outer", null, Palette.Face.Mouth),
            eyebrows = Draw(features.Child("Eyebrows"), null, Front.Brows, brows),
            eyebrowsColor = brows,
            mouthColor = Palette.Face.Mouth,
            eyesOpen = eyes,
            eyesClose = Drawn.EyesClosed,
            eyesLaugh = Drawn.EyesLaugh,
        };
        var tears = Feature("Tears", Drawn.Tears);
        // Drawn directly rather than by Feature, since it has to lie one step above hats. Tears
        // and bubble both start switched off.
        var bubble = Draw(features.Child("Snore Bubble", (0.03f, 0.24f)), Drawn.SnoreBubble, Front.Hat + 1);
        tears.enabled = bubble.enabled = false;

        puppet.sockets.mouth = features.Slot("Mouth Socket", (0, 0.14f), [CHARACTER_MOUTH]).Reaches((1.2f, 1.1f)).EatsUp();
        puppet.sockets.mouth.Get<SortingGroup>().order = Front.Glasses;
        // The hair becomes a child of the head that also holds the HaircutSaver, which is where
        // CutsHair looks for it.
        head.Put(haircut).transform.siblingIndex = 2;
        head.Add(new HaircutSaver());
        head.Add(new Makeup());
        puppet.Foams(haircut);
        head.Add(new Liveliness { features = features.transform, snoreBubble = bubble });
        return head.Add(
            new CharacterFace
            {
                visualData = parts,
                tears = tears,
                emotions = Emotions,
            }
        );

        SpriteRenderer Feature(string name, Sprite sprite, Color? color = null) => Draw(features.Child(name), sprite, Front.Face, color);
    }

    /// <summary>Hair on a head, whose chin is at 0,0. A wig hides its locks and leaves the beard.</summary>
    public static CharacterHair Put(this SceneObject head, Haircut cut)
    {
        var it = head.Child("Hair");
        // Locks get an object of their own, apart from the beard, so that they can be hidden
        // without it.
        var locks = it.Child("Locks");
        var back = Layer(locks, "Back", cut.back.OrNull()?.Shaded(), SORTING_BACK, ColorMode.Normal);
        // CutsHair reads color, normalSprite and facialHair back to choose the next cut. It finds
        // the present one by comparing normalSprite with the front of each haircut, so that must
        // stay the plain front sprite.
        return it.Add(
            new CharacterHair
            {
                color = cut.color,
                isCloth = cut.isHeadscarf,
                normalSprite = cut.front,
                safeSprite = cut.flat,
                front = Layer(locks, "Front", cut.front, SORTING_FRONT, ColorMode.Normal),
                shine = Layer(locks, "Shine", cut.isMatt ? null : Drawn.HairShine, SORTING_SHINE, ColorMode.Light),
                facialHair = Layer(it, "Beard", cut.beard, Front.Beard, ColorMode.Normal),
                // Hats hide the back only where it wouldn't fit under them.
                back = cut.isHighBehind ? back : null,
                // Its drawing is shaded already; the dark shade would make dark hair pitch black.
                otherRenderers = back == null ? [] : [new() { renderer = back, colorMode = ColorMode.Normal }],
            }
        );

        // A missing sprite gives null and no child object, so a haircut without a beard or back
        // leaves nothing empty behind.
        SpriteRenderer Layer(SceneObject on, string name, Sprite sprite, int order, ColorMode shade) =>
            sprite == null ? null : Draw(on.Child(name), sprite, order, Shade(cut.color, shade));
    }
}
