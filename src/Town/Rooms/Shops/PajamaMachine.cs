using Drawn = Town.Art.Craft;

namespace Town;

/// <summary>Dresses its doll in pyjamas of the child's choice. It sleeps until somebody pulls its cap.</summary>
public static class PajamaMachine
{
    public static Nb7_PajamaMachine Machine(SceneObject it)
    {
        it.Standing(Drawn.PajamaMachine, shadow: 6).Says(Sfx.Snore);
        var doll = it.Child("Plate", (-1.6f, 0.62f)).Mannequin(Physiques.TeenGirl, Palette.CreamLight).Wears(Clothes.TShirt, Palette.Sky);
        it.Picture(Drawn.PajamaMachineFront);
        var eyes = it.Picture(Drawn.PajamaEyes, (0, 4.36f));
        it.Picture(Drawn.PajamaCap, (0, 4.7f)).Says(Sfx.Snore);
        var light = it.Picture(Drawn.PajamaScreen, (1.18f, 2.89f));
        light.sceneObject.SetActive(false);
        var shirts = Rack("Shirts", isShirt: true, Clothes.Star, Clothes.Stripes, Clothes.Hoodie, Clothes.Jumper);
        var trousers = Rack("Trousers", isShirt: false, Clothes.Joggers, Clothes.Shorts, Clothes.Jeans, Clothes.Trousers);
        var screen = it.Picture(Drawn.PajamaSwatch, (1.18f, 2.89f), name: "Screen");
        var puff = it.Picture(Drawn.PajamaPuff, (-1.6f, 2), tint: Palette.CreamLight);
        puff.sceneObject.SetActive(false);

        var pom = it.Picture(Drawn.PajamaPom, (2.08f, 4.74f));
        var machine = new Nb7_PajamaMachine
        {
            selectIsPants = Key(0.13f, Icons.Jeans),
            selectIsShirt = Key(0.83f, Icons.TShirt),
            selectIsColor = Key(1.53f, Icons.ArtistPalette),
            selectIsStickers = Key(2.23f, Icons.Star),
            selectPrevious = Button(Art.Kids.ArrowButton, 0.44f, 0.85f, Sfx.Button.Up(-4), mirror: true),
            applyChanges = Button(Drawn.PajamaApply, 1.18f, 1, Sfx.Sparkle),
            selectNext = Button(Art.Kids.ArrowButton, 1.92f, 0.85f, Sfx.Button),
            screenSwitch = pom.Tappable().WhenTapped(pom.StretchesBriefly((0, 0.3f))).TapsAtOnce(Sfx.Switch),
            selectedButton = Drawn.PajamaKeyOn,
            unselectedButton = Drawn.PajamaKey,
            mannequinTorso = doll.socketData.outfit,
            screenSprite = screen,
            scrollableShirt = shirts,
            scrollablePants = trousers,
            colors = [Palette.Sky, Palette.Rose, Palette.Sun, Palette.Lime, Palette.Violet, Palette.Coral],
            colorSprite = Drawn.PajamaSwatch,
            spriteTinter = screen.TintsUnsaved(Color.White, 0),
            stickers = Array.ConvertAll(
                Clothes.Pictures,
                static picture => new Sticker
                {
                    sticker = picture,
                    foldedSticker = picture,
                    assetReferenceSticker = picture,
                    assetReferenceFoldedSticker = picture,
                }
            ),
        };
        it.Add(machine);
        var wand = it.Picture(Icons.MagicWand, (1.18f, 1.3f), 0.4f);
        machine.onStartCostumizeClothes.Calls(puff.sceneObject.SetActive, true);
        machine.onStartCostumizeClothes.Calls(puff.Wobbles(20, 2).Execute);
        machine.onStartCostumizeClothes.Calls(it.Plays(Sfx.Washer).Execute);
        machine.onStopCostumizeClothes.Calls(puff.sceneObject.SetActive, false);
        machine.onStopCostumizeClothes.Calls(it.Plays(Sfx.TaDa).Execute);
        it.Add(
            new LitScreen
            {
                machine = machine,
                screen = light.sceneObject,
                eyes = eyes,
                asleep = Drawn.PajamaEyes,
                awake = Drawn.PajamaEyesAwake,
                buttons =
                [
                    machine.selectPrevious.Get<SpriteRenderer>(),
                    machine.applyChanges.Get<SpriteRenderer>(),
                    machine.selectNext.Get<SpriteRenderer>(),
                    wand,
                ],
            }
        );
        return machine;

        // Only the clothes are seen: whoever wears them on the screen is as clear as glass.
        Scrollable Rack(string name, bool isShirt, params Func<SceneObject, Outfit>[] clothes)
        {
            var row = it.Child(name, (1.18f, isShirt ? 1.9f : 2.42f));
            for (int i = 0; i < clothes.Length; i++)
            {
                var page = row.Child($"Page {i + 1}");
                page.transform.localScale = new(0.9f, 0.9f, 1);
                var wearer = page.Mannequin(Physiques.TeenGirl, Color.Clear).OnlyForClothes();
                (wearer.acceptOutfitShirt, wearer.acceptOutfitPants, wearer.acceptOutfitJacket, wearer.canUndress) = (
                    isShirt,
                    !isShirt,
                    false,
                    false
                );
                wearer.socketData.outfit.Holds(clothes[i]);
            }
            var rack = row.Scrolls(shown: 1, apart: 0.94f, Sfx.CardFlip);
            (rack.loop, rack.duration) = (true, 0.2f);
            return rack;
        }

        Clickable Key(float x, Sprite picture)
        {
            var key = it.Picture(Drawn.PajamaKey, (x, 0.84f));
            key.sceneObject.Picture(picture, (0, -0.18f), 0.4f);
            return key.Pressable(Sfx.Switch);
        }

        Clickable Button(Sprite face, float x, float scale, AudioClip sound, bool mirror = false) =>
            it.Picture(face, (x, 1.52f), scale, mirror: mirror).Pressable(sound);
    }
}

/// <summary>While the machine is on, its screen shines and its eyes are open. While it is off, the buttons that rest with it are pale.</summary>
public sealed class LitScreen : Component
{
    [Needed]
    public Nb7_PajamaMachine machine;

    [Needed]
    public SceneObject screen;

    [Needed]
    public SpriteRenderer eyes;
    public Sprite asleep,
        awake;
    public SpriteRenderer[] buttons = [];
    bool? wasOn;

    protected override void Update()
    {
        bool isOn = machine.isMachineActive;
        if (isOn == wasOn)
            return;
        wasOn = isOn;
        screen.SetActive(isOn);
        eyes.sprite = isOn ? awake : asleep;
        foreach (var button in buttons)
            button.ownColor = isOn ? Color.White : new(1, 1, 1, 0.35f);
    }
}
