using Drawn = Town.Art.Character;

namespace Town;

/// <summary>
/// Which drawings of a garment cover which part of the body, while it is being written. <see cref="Folded"/> comes last and makes the outfit.
/// </summary>
/// <param name="order">The lower one is nearer to the skin.</param>
public sealed class Pattern(SceneObject it, Outfit outfit, int order)
{
    readonly List<(Layer layer, int front)> torso = [];
    Layer[] upperArms = [],
        forearms = [],
        thighs = [],
        shins = [];
    bool takesStickers;

    /// <summary>Behind the whole person: a hood, wings, a cape.</summary>
    public Pattern Back(params Layer[] layers) => OnTorso(layers, Front.Cape);

    public Pattern Torso(params Layer[] layers) => OnTorso(layers, Front.Torso);

    /// <summary>Over the legs, also of somebody who sits.</summary>
    public Pattern Hips(params Layer[] layers) => OnTorso(layers, Front.Skirt);

    /// <summary>Only adult women show it.</summary>
    public Pattern Belly(Layer belly) => Hips(belly with { Name = "Belly" });

    /// <summary>With an empty place on the chest for a sticker.</summary>
    public Pattern TakesStickers()
    {
        takesStickers = true;
        return Torso(Sticker(0.28f, 0.36f));
    }

    static Layer Sticker(float y, float size) => Layer.Icon(null, y, size) with { Name = "Sticker" };

    Pattern OnTorso(Layer[] layers, int front)
    {
        torso.AddRange(layers.Select(layer => (layer, front)));
        return this;
    }

    public Pattern UpperArms(params Layer[] layers)
    {
        upperArms = layers;
        return this;
    }

    public Pattern Forearms(params Layer[] layers)
    {
        forearms = layers;
        return this;
    }

    public Pattern ShortSleeves() => UpperArms(Drawn.ShirtUpper);

    public Pattern LongSleeves() => UpperArms(Drawn.SleeveUpper).Forearms(Drawn.SleeveLower);

    public Pattern WideSleeves() => UpperArms(Drawn.JacketUpper).Forearms(Drawn.JacketLower);

    /// <summary>Of a thigh on a seat only the knee is to be seen, in the first colour.</summary>
    public Pattern Thighs(params Layer[] layers)
    {
        thighs = [.. layers.Select(static (layer, i) => layer with { Sitting = i == 0 ? Drawn.TrousersKneeSit : Drawn.Nothing })];
        return this;
    }

    public Pattern Shins(params Layer[] layers)
    {
        shins = [.. layers.Select(static layer => layer with { Sitting = layer.Standing.Shaded() })];
        return this;
    }

    public Pattern LongLegs() => Thighs(Drawn.TrousersUpper).Shins(Drawn.TrousersLower);

    /// <summary>How it lies on a shelf.</summary>
    public Outfit Folded(params Layer[] layers)
    {
        var folded = it.Child("Look").Child("Folded");
        outfit.folded =
        [
            .. from layer in takesStickers ? [.. layers, Sticker(0.08f, 0.28f)] : layers
            select new Outfit.TintedRenderer { renderer = layer.Draw(folded, 0, outfit.tintChannels), channel = layer.Channel },
        ];
        it.Draggable(Drop.Clothes, [KITCHEN_HANGS]).IsWorn(SocketFit.To(CHARACTER_OUTFIT));

        var hidden = it.Child("Layers");
        hidden.SetActive(false);
        (outfit.foldedParent, outfit.spriteSetsParent) = (folded.transform, hidden.transform);
        outfit.torso = [.. Chain(hidden, torso)];
        outfit.armRight = Limb(hidden, "Right Sleeve", upperArms, forearms);
        outfit.armLeft = Limb(hidden, "Left Sleeve", upperArms, forearms);
        outfit.legRight = Limb(hidden, "Right Leg", thighs, shins);
        outfit.legLeft = Limb(hidden, "Left Leg", thighs, shins);
        outfit.mirrorArms = outfit.mirrorLegs = true;
        outfit.jacketHasSleeves = outfit.isJacket && upperArms.Length > 0;
        outfit.shirtHasSleeves = outfit.isShirt && upperArms.Length > 0;
        it.Add(outfit);
        it.Add(new OutfitSaver());
        if (outfit is PregnantOutfit pregnant)
        {
            pregnant.pregnantTransform = outfit.torso[^1].renderer.transform;
            it.Add(new PregnantOutfitSaver());
        }
        return outfit;
    }

    /// <summary>An empty root with the two halves below it, which the wearer's limb stretches and bends.</summary>
    OutfitSpriteLayer[] Limb(SceneObject hidden, string name, Layer[] upper, Layer[] lower)
    {
        if (upper.Length == 0)
            return [];
        var root = hidden.Child(name);
        return [new() { renderer = root.Add(new SpriteRenderer()) }, .. Half(upper, isLower: false), .. Half(lower, isLower: true)];

        List<OutfitSpriteLayer> Half(Layer[] layers, bool isLower)
        {
            var half = Chain(root, layers.Select(layer => (layer, isLower ? Front.LowerHalf : Front.UpperHalf)));
            half.FirstOrDefault()?.renderer.sceneObject.Add(new LimbHalf { isLower = isLower });
            return half;
        }
    }

    /// <summary>Each layer hangs on the one before it, so the first is the root of them all.</summary>
    List<OutfitSpriteLayer> Chain(SceneObject on, IEnumerable<(Layer layer, int front)> layers)
    {
        var chain = new List<OutfitSpriteLayer>();
        foreach (var (layer, front) in layers)
        {
            var renderer = layer.Draw(on, front + order, outfit.tintChannels);
            chain.Add(
                new()
                {
                    renderer = renderer,
                    spriteZeroAdult = layer.Standing,
                    spriteOneAdult = layer.Sitting,
                    channel = layer.Channel,
                    special = ReferenceEquals(layer.Standing, layer.Sitting) ? 0 : 1,
                }
            );
            on = renderer.sceneObject;
        }
        return chain;
    }
}
