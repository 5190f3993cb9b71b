namespace Game;

/// <summary>
/// A body that stands, sits or lies, and wears clothes. Its parts hang below it by these names: Head; Body, which is all the rest, with Torso,
/// Neck Socket, Arm Right, Arm Left, Leg Right and Leg Left. Right is the person's own, which is on the left of the picture.
/// </summary>
public sealed class Figure : Component
{
    [Needed]
    public Build build;

    [Needed]
    public Face face;

    [Needed]
    public Transform body,
        torsoOutfit,
        neck;

    [Needed]
    public Arm rightArm,
        leftArm;

    [Needed]
    public Leg rightLeg,
        leftLeg;

    [Needed]
    public SpriteRenderer hair,
        backHair,
        hairShine;

    /// <summary>None on the bald.</summary>
    public HairStyle hairStyle;

    /// <summary>Shows where no shirt is, and where no trousers are.</summary>
    public List<SpriteRenderer> torsoUnderwear,
        pelvisUnderwear;

    /// <summary>What looks different on somebody who sits.</summary>
    public List<TwoLooks> twoLooks;
    public List<Worn> wardrobe;

    [Stored]
    CharacterState now;

    public sealed class TwoLooks
    {
        public SpriteRenderer drawing;
        public Sprite standing,
            sitting;
    }

    public sealed class Worn
    {
        public Garment garment;
        public List<SceneObject> pieces = [];
        public List<SpriteRenderer> sleeves = [];
    }

    public bool isSitting => now is CharacterState.Sitting or CharacterState.SittingOnToilet;
    public bool isLying => now is CharacterState.Sleeping or CharacterState.LayingDown;

    /// <summary>Who stands is placed by the feet, who sits by the seat, who lies by the chin: a blanket covers the rest.</summary>
    public CharacterState state
    {
        get => now;
        set
        {
            now = value;
            Settle();
            body.sceneObject.SetActive(!isLying);
            face.transform.localRotation = isLying ? 82 : 0;
            face.isAsleep = value == CharacterState.Sleeping;
            rightLeg.Take(build, isSitting);
            leftLeg.Take(build, isSitting);
            foreach (var look in twoLooks)
                look.drawing.sprite = isSitting ? look.sitting : look.standing;
        }
    }

    void Settle()
    {
        float sole = 0;
        foreach (var worn in wardrobe)
            sole = MathF.Max(sole, worn.garment.sole);
        this.MoveY(
            isLying ? -build.neck
            : isSitting ? build.seatedHips
            : build.hips + sole * build.legSize
        );
    }

    /// <summary>The box around somebody who stands, sits or lies like this, without what is held or worn.</summary>
    public Rect box
    {
        get
        {
            const float shins = 0.45f;
            float width = build.width;
            if (isLying)
                return new(-width, -width / 2, width, width);
            float sunk = isSitting ? build.hips - build.seatedHips : 0;
            float bottom = isSitting ? -shins * build.legSize : 0;
            return new(-width / 2, bottom, width, build.height - sunk - bottom);
        }
    }

    // ---- clothes ----

    public void Wear(Garment garment)
    {
        var worn = new Worn { garment = garment };
        wardrobe.Add(worn);
        Hang(worn, torsoOutfit, (garment.back, Front.Cape), (garment.torso, Front.Torso), (garment.hips, Front.Skirt));
        Hang(worn, neck, (garment.neck, Front.Neck));
        foreach (var arm in (ReadOnlySpan<Arm>)[rightArm, leftArm])
        {
            Hang(worn, arm.sleeve, (garment.upperArms, Front.UpperHalf));
            Hang(worn, arm.forearm, (garment.forearms, Front.LowerHalf));
        }
        foreach (var leg in (ReadOnlySpan<Leg>)[rightLeg, leftLeg])
        {
            Hang(worn, leg.trousers, (garment.thighs, Front.UpperHalf));
            Hang(worn, leg.shin, (garment.shoes, Front.Shoe), (garment.shins, Front.LowerHalf), (garment.boots, Front.Boot));
        }
        Hang(worn, face.transform, (garment.behindHead, Front.BackHair), (garment.head, Front.Hat));
        Hang(worn, face.features, (garment.face, Front.Glasses));
        Tidy();
    }

    public void TakeOff(Garment garment) => TakeOff(worn => ReferenceEquals(worn, garment));

    public void Undress() => TakeOff(static _ => true);

    void TakeOff(Predicate<Garment> which)
    {
        foreach (var worn in wardrobe)
            if (which(worn.garment))
                foreach (var piece in worn.pieces)
                    piece.DestroyNow();
        wardrobe.RemoveAll(worn => which(worn.garment));
        twoLooks.RemoveAll(static look => look.drawing.IsGone);
        Tidy();
    }

    /// <summary>All drawings of a garment that lie on one part of the body become one piece, unless they have places of their own.</summary>
    void Hang(Worn worn, Transform on, params ReadOnlySpan<(Layer[] layers, int front)> groups)
    {
        SceneObject piece = null;
        Layer last = null;
        foreach (var (layers, front) in groups)
        foreach (var layer in layers)
        {
            if (last is null || (layer.at, layer.size, layer.turn) != (last.at, last.size, last.turn))
            {
                piece = new SceneObject(worn.garment.name);
                piece.transform.localPosition = new(layer.at, 0);
                piece.transform.localScale = new(layer.size, layer.size, 1);
                piece.transform.localRotation = layer.turn;
                piece.transform.SetParent(on, keepPlace: false);
                worn.pieces.Add(piece);
            }
            last = layer;
            var drawing = piece.Add(
                new SpriteRenderer
                {
                    sprite = isSitting ? layer.sitting : layer.standing,
                    order = front + worn.garment.order,
                    color = layer.color == Layer.Own ? Color.White : worn.garment.colors[layer.color],
                }
            );
            if (!ReferenceEquals(layer.standing, layer.sitting))
                twoLooks.Add(
                    new()
                    {
                        drawing = drawing,
                        standing = layer.standing,
                        sitting = layer.sitting,
                    }
                );
            if (worn.garment.isShirt && (ReferenceEquals(layers, worn.garment.upperArms) || ReferenceEquals(layers, worn.garment.forearms)))
                worn.sleeves.Add(drawing);
        }
    }

    /// <summary>Jackets hide the sleeves below them, hats flatten the hair, and underwear shows only where nothing else is.</summary>
    void Tidy()
    {
        bool hasShirt = false,
            hasPants = false,
            hasLongJacket = false;
        var under = HairUnder.Untouched;
        foreach (var worn in wardrobe)
        {
            hasShirt |= worn.garment.isShirt;
            hasPants |= worn.garment.isPants;
            hasLongJacket |= worn.garment.isJacket && worn.garment.hasSleeves;
            under = worn.garment.hair > under ? worn.garment.hair : under;
        }
        foreach (var worn in wardrobe)
        foreach (var sleeve in worn.sleeves)
            sleeve.enabled = !hasLongJacket;
        foreach (var drawing in torsoUnderwear)
            drawing.enabled = !hasShirt;
        foreach (var drawing in pelvisUnderwear)
            drawing.enabled = !hasPants;
        Settle();

        if (hairStyle == null)
            return;
        hair.sprite = under == HairUnder.Flat ? hairStyle.flat : hairStyle.front;
        hair.enabled = under != HairUnder.Hidden;
        backHair.enabled = under == HairUnder.Untouched || under == HairUnder.Flat && !hairStyle.isHighBehind;
        hairShine.enabled = under == HairUnder.Untouched && !hairStyle.isMatt;
    }
}
