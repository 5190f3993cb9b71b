using Drawn = Town.Art.Science;
using Worn = Town.Art.Character;

namespace Town;

/// <summary>Prints shirts of the child's own design.</summary>
public static class ShirtMachine
{
    static KeyTag Stickers => new() { name = nameof(Stickers) };
    static KeyTag Colours => new() { name = nameof(Colours) };
    static KeyTag Kinds => new() { name = nameof(Kinds) };

    static Sprite[] Pictures =>
        [Icons.TRex, Icons.Octopus, Icons.Unicorn, Icons.Cherries, Icons.Rocket, Icons.LadyBeetle, Icons.CrescentMoon];

    public static Norbel9ClothesMachine Machine(SceneObject it)
    {
        it.Standing(Drawn.ShirtMachine, shadow: 5.2f).Says(Sfx.Squish);
        it.Picture(Drawn.ShirtMachinePaint);
        var screen = it.Child("Screen", (-0.96f, 1.92f));
        screen.transform.localScale = new(1.4f, 1.4f, 1);

        var machine = new Norbel9ClothesMachine
        {
            selectPrevious = Button(Art.Kids.ArrowButton, (-2.12f, 2.62f), 1, Sfx.Button.Up(-4), mirror: true),
            selectNext = Button(Art.Kids.ArrowButton, (0.2f, 2.62f), 1, Sfx.Button),
            apply = Button(Art.Craft.PajamaApply, (1.38f, 3.04f), 1.2f, Sfx.Print),
            settingButtons = Keys(
                (Stickers, Drawn.ShirtModeSticker, false),
                (Colours, Drawn.ShirtModeColour, true),
                (Kinds, Drawn.ShirtModeType, false)
            ),
            torsoStickerSprite = Pictures,
            foldedSickerSprite = Pictures,
            colorsArray = [Palette.Coral, Palette.Sun, Palette.Lime, Palette.Sky, Palette.Violet, Palette.Pink],
            outfitArray =
            [
                (Outfit)Template.Of(Shirt).main,
                (Outfit)Template.Of(Tank).main,
                (Outfit)Template.Of(Jumper).main,
                (Outfit)Template.Of(Hoodie).main,
            ],
            stickerKeyTag = Stickers,
            colorKeyTag = Colours,
            typeKeyTag = Kinds,
            outfitFinishedAudio = it.Plays(Sfx.TaDa),
            psEntity = it.Emits(Effects.Poof, (1.38f, 1.1f)),
            screenTransformParent = screen.transform,
        };
        it.Picture(Icons.Paintbrush, (1.38f, 2.82f), 0.46f);
        var hatch = it.Slot("Hatch", (1.38f, 0.8f), [SHELF], size: (1.4f, 1.2f));
        hatch.discardOldestItem = true;
        machine.instantiatedGoParent = hatch.transform;
        it.Picture(Drawn.ShirtHatch);
        return it.Add(machine);

        Clickable Button(Sprite face, (float x, float y) at, float scale, AudioClip sound, bool mirror = false) =>
            it.Picture(face, at, scale, mirror: mirror).Pressable(sound);

        // The one that was tapped last is lit.
        List<Clickable> Keys(params (KeyTag Kind, Sprite Picture, bool IsLit)[] all)
        {
            SpriteRenderer[] keys =
            [
                .. all.Select((one, i) => it.Picture(one.IsLit ? Art.Craft.PajamaKeyOn : Art.Craft.PajamaKey, (i * 0.64f - 1.6f, 1.12f))),
            ];
            List<Clickable> buttons = [];
            for (int i = 0; i < keys.Length; i++)
            {
                keys[i].sceneObject.Picture(all[i].Picture, (0, 0.02f));
                keys[i].sceneObject.IsMarked(all[i].Kind);
                var button = keys[i].Tappable().WhenTapped(keys[i].Squashes()).TapsAtOnce(Sfx.Switch);
                for (int j = 0; j < keys.Length; j++)
                {
                    var key = keys[j];
                    button.pointerDown.Sets(() => key.sprite, j == i ? Art.Craft.PajamaKeyOn : Art.Craft.PajamaKey);
                }
                buttons.Add(button);
            }
            return buttons;
        }
    }

    // ---- the kinds of shirts; the machine dyes the first two on their second channel ----

    public static Outfit Shirt(SceneObject it) =>
        it.Shirt(Color.White, Palette.Coral)
            .Torso((Worn.ShirtTorso, 1))
            .TakesStickers()
            .UpperArms((Worn.ShirtUpper, 1))
            .Folded((Worn.TopFolded, 1))
            .OnScreen();

    public static Outfit Tank(SceneObject it) =>
        it.Shirt(Color.White, Palette.Coral).Torso((Worn.TankTorso, 1)).TakesStickers().Folded((Worn.TopFolded, 1)).OnScreen();

    public static Outfit Jumper(SceneObject it) =>
        it.Shirt(Palette.Coral).Torso(Worn.SweaterTorso).TakesStickers().LongSleeves().Folded(Worn.TopFolded).OnScreen();

    public static Outfit Hoodie(SceneObject it) =>
        it.Shirt(Palette.Coral).Torso(Worn.HoodieTorso).TakesStickers().LongSleeves().Folded(Worn.TopFolded, Worn.HoodFolded).OnScreen();

    /// <summary>Lays out its hidden layers as the machine shows them: nobody is in the shirt who would hold up its sleeves.</summary>
    static Outfit OnScreen(this Outfit shirt)
    {
        const float Spread = 22,
            ForearmDown = 0.36f;

        Lay(shirt.armLeft, "Left Arm", side: -1);
        Lay(shirt.armRight, "Right Arm", side: 1);
        return shirt;

        static void Lay(OutfitSpriteLayer[] layers, string name, int side)
        {
            if (layers is not [{ renderer: var sleeve }, ..])
                return;
            sleeve.sceneObject.name = name;
            sleeve.transform.localPosition = new(side * 0.31f, 0.73f, 0);
            sleeve.transform.localRotation = side * Spread;
            foreach (var half in sleeve.sceneObject.AllBelow<LimbHalf>(inactive: true))
                if (half.isLower)
                    half.transform.localPosition = new(0, -ForearmDown, 0);
        }
    }

    // ---- some that are done already ----

    public static Outfit CherryShirt(SceneObject it) => Printed(Shirt(it), Icons.Cherries, Palette.Coral, 0);

    public static Outfit RocketShirt(SceneObject it) => Printed(Shirt(it), Icons.Rocket, Palette.Sky, 0);

    public static Outfit LadybirdShirt(SceneObject it) => Printed(Shirt(it), Icons.LadyBeetle, Palette.Lime, 0);

    public static Outfit MoonJumper(SceneObject it) => Printed(Jumper(it), Icons.CrescentMoon, Palette.Violet, 2);

    static Outfit Printed(Outfit shirt, Sprite picture, Color colour, int kind)
    {
        _ = new Norbel9ClothesSettings(picture, picture, shirt, colour, kind);
        return shirt;
    }
}
