/*
 * Builds a body from a Physique and measures it. The constructor makes head, torso, arms and legs
 * in turn, gathers their sockets in one place and ends with the standing pose, which is also what
 * first puts the legs in position. Mirrored limbs share one set of drawings: the scale of each
 * limb carries its side and size, and what hangs below is placed as if x were positive. PosesOf
 * builds a model of its own, reads its parts by name while it stands, seats it and reads them
 * again, so the names of the children are keys as well as labels.
 */
using static Game.CharacterData;
using Drawn = Town.Art.Character;

namespace Town;

/// <summary>
/// The parts that people and mannequins share, below one object whose 0,0 is the middle of the hips: a bare head, a torso, arms and legs,
/// with their sockets. Right is the puppet's own, on the left of the picture.
/// </summary>
sealed class Puppet
{
    /// <summary>
    /// Lengths inside a limb, before its own scale. A child's standing knee is 0.42 * 0.7 = 0.294
    /// below the hip in the leg, and 0.294 * 0.76 = 0.223 in the world.
    /// </summary>
    const float UpperArmLength = 0.34f,
        ThighLength = 0.42f,
        SeatedKnee = 0.084f;

    public readonly SceneObject look;
    public readonly SpriteRenderer head;

    /// <summary>Moves a little when the head looks aside.</summary>
    public readonly SceneObject features;
    public readonly Elbow rightArm,
        leftArm;
    public readonly Knee rightLeg,
        leftLeg;
    /// <summary>
    /// Hands and gloves in here are the same objects that the two Elbows hold.
    /// </summary>
    public readonly CharacterBase.SocketData sockets = new();

    /// <summary>
    /// Set before anything is built, since Skin, Arm, Leg and Pose all read from these fields.
    /// </summary>
    readonly Physique size;
    readonly Color skin;
    readonly SharedSkin sharedSkin;

    /// <param name="hasUnderwear">A mannequin needs none.</param>
    public Puppet(SceneObject it, Physique size, Color skin, Sprite headDrawing, bool hasUnderwear = true)
    {
        (this.size, this.skin) = (size, skin);
        // Has to exist before the limbs are made, because Skin adds the pairs of upper and lower
        // parts to it.
        sharedSkin = it.Add(new SharedSkin());
        look = it.Child("Look");

        head = Skin(look.Child("Head", (0, size.neck)), headDrawing, Front.Head);
        head.transform.localScale = new(size.headSize, size.headSize, 1);
        features = head.sceneObject.Child("Features");
        sockets.face = Wear(features, "Face Socket", CHARACTER_FACE, new(-0.7f, -0.3f, 1.4f, 1.2f));
        sockets.hat = Wear(head.sceneObject, "Hat Socket", CHARACTER_HAT, new(-0.8f, -0.3f, 1.6f, 1.8f));
        sockets.wig = Wear(head.sceneObject, "Wig Socket", CHARACTER_WIG, new(-0.8f, -0.9f, 1.6f, 2.2f));

        look.Child("Hips").transform.localScale = new(size.torsoSize, 1);

        var body = look.Child("Body");
        var torso = Skin(body.Child("Torso"), Drawn.Torso, Front.Torso).sceneObject;
        torso.transform.localScale = new(size.torsoSize, 1);
        torso.Child("Torso Outfit");
        sockets.outfit = Wear(torso, "Torso Socket", CHARACTER_OUTFIT, new(-0.75f, -0.8f, 1.5f, 2.3f));
        sockets.outfit.maxAcceptedItems = -1;
        // Hangs on the body and not on the torso, so that it can take the torso's width as its
        // scale both ways. A baby's torso is 0.74 by 0.44, and a scarf below it would be squashed.
        sockets.neck = Wear(body, "Neck Socket", CHARACTER_NECK, new(-0.7f, -1, 1.4f, 1.6f), at: (0, size.neck));
        sockets.neck.transform.localScale = new(size.torsoSize.X, size.torsoSize.X, 1);

        rightArm = Arm(body, "Right", -1, CHARACTER_HAND_RIGHT, CHARACTER_GLOVE_RIGHT);
        leftArm = Arm(body, "Left", 1, CHARACTER_HAND_LEFT, CHARACTER_GLOVE_LEFT);
        (sockets.handRight, sockets.gloveRight) = (rightArm.hand, rightArm.glove);
        (sockets.handLeft, sockets.gloveLeft) = (leftArm.hand, leftArm.glove);

        // Shoes look for the other foot below this: those of a baby on the arm are no part of it.
        var legs = body.Child("Legs");
        rightLeg = Leg(legs, "Right", -1, CHARACTER_SHOE_RIGHT, out sockets.shoeRight);
        leftLeg = Leg(legs, "Left", 1, CHARACTER_SHOE_LEFT, out sockets.shoeLeft);
        // Needs both arms, both legs and the shoe sockets, so it comes after all of them. Leg sets
        // no position, and without this call both legs would stay in the middle.
        Pose(sits: false);

        // A mannequin is complete here, with all its sockets and its pose.
        if (!hasUnderwear)
            return;
        Draw(torso.Child("Torso Underwear"), Drawn.UnderwearTorso, Front.Torso + 1);
        Draw(torso.Child("Pelvis Underwear"), Drawn.UnderwearPelvis, Front.Torso + 2);
        // Stretched by the same factor as the thigh below it, so that both end at the same height.
        foreach (var leg in (Knee[])[rightLeg, leftLeg])
            Draw(leg.sceneObject.Child("Leg Underwear"), Drawn.UnderwearLeg.Stretched(size.thighLength), Front.UpperHalf + 1);
    }

    public static SpriteRenderer Draw(SceneObject on, Sprite sprite, int order, Color? color = null) =>
        on.Add(
            new SpriteRenderer
            {
                sprite = sprite,
                order = order,
                color = color ?? Color.White,
            }
        );

    /// <param name="partOf">It follows every new colour of that part.</param>
    public SpriteRenderer Skin(SceneObject on, Sprite sprite, int order, SpriteRenderer partOf = null)
    {
        var part = Draw(on, sprite, order, skin);
        // Only parts linked like this follow a new colour; here these are the forearms and shins,
        // which follow the upper part of their limb.
        if (partOf != null)
            sharedSkin.pairs.Add(new() { from = partOf, to = part });
        return part;
    }

    /// <summary>A socket for one worn thing, which is drawn among the puppet's parts. It takes what is let go with its foot in the area.</summary>
    static Socket Wear(SceneObject on, string name, SocketTag tag, Rect area, (float x, float y) at = default)
    {
        const float Short = 0.2f; // small hands let go too early

        // The margin is added on all four sides and the middle stays: the face area of 1.4 by 1.2
        // becomes 1.8 by 1.6, still around (0, 0.3).
        var socket = on.Slot(name, at, [tag], size: (area.Width + 2 * Short, area.Height + 2 * Short));
        socket.Get<Collider>().offset = area.Middle;
        // A group of its own would sort the worn thing as one block, and its layers could not go
        // between the puppet's parts. Gloves switch it on again.
        socket.Get<SortingGroup>().enabled = false;
        socket.receivingRestrictions = SocketBase.ReceivingRestrictions.PivotIsInside;
        socket.discardOldestItem = true;
        return socket;
    }

    Elbow Arm(SceneObject body, string name, int side, SocketTag handTag, SocketTag gloveTag)
    {
        var arm = body.Child($"Arm {name}", (side * size.shoulder.X, size.shoulder.Y));
        // A negative x mirrors the arm and all that is below it, so the offsets further down need
        // no side of their own.
        arm.transform.localScale = new(side * size.armSize, size.armSize, 1);
        var whole = Skin(arm, Drawn.ArmUpper.Stretched(size.upperArmLength), Front.UpperHalf);
        var anchor = arm.Child($"Arm {name} Outfit");
        var upper = arm.Child($"Arm {name} Upper");
        upper.transform.localScale = new(1, size.upperArmLength, 1);
        (float, float) elbow = (0, -UpperArmLength * size.upperArmLength);
        // A child of the arm and not of the stretched upper part, so the forearm keeps its length
        // and only its starting point moves with upperArmLength.
        var lower = Skin(arm.Child($"Arm {name} Lower", elbow), Drawn.ArmLower, Front.LowerHalf, whole);

        var hand = arm.Grip(handTag);
        hand.sceneObject.name = $"Hand {name} Socket";
        // Undoes the scale of the arm, as -0.74 * (-1 / 0.74) = 1, so that a held thing is neither
        // mirrored nor shrunk. That is why the offsets of the hand itself need the side again.
        hand.transform.localScale = new(side / size.armSize, 1 / size.armSize, 1);
        hand.receiveData.snapOffset = new(side * 0.14f, 0.05f); // or the fist would hide what is small
        // What is on the other hand belongs there, what is between them goes into the right one.
        float inwards = side < 0 ? 0.27f : 0;
        // For the right hand the width grows to 0.97 and the middle moves to -0.005: the outer
        // edge stays at -0.49, while the inner one goes from 0.21 to 0.48.
        hand.Reaches((0.7f + inwards, 0.7f), (side * (0.14f - inwards / 2), 0));
        hand.Get<SortingGroup>().order = Front.Held;
        var glove = Wear(arm, $"Glove {name} Socket", gloveTag, new(-0.45f, -1, 0.95f, 1.3f), elbow);
        (glove.Get<SortingGroup>().enabled, glove.Get<SortingGroup>().order) = (true, Front.Glove);

        return arm.Add(
            new Elbow
            {
                upper = upper.transform,
                lower = lower.transform,
                anchor = anchor.transform,
                layers = arm.Add(new SortingGroup()),
                hand = hand,
                glove = glove,
                lowOrder = Front.Arms,
                raisedOrder = Front.RaisedArms,
            }
        );
    }

    Knee Leg(SceneObject legs, string name, int side, SocketTag shoeTag, out Socket shoe)
    {
        // Gets its position from Pose, as do its shin and shoe socket, because all three change
        // between standing and sitting.
        var leg = legs.Child($"Leg {name}");
        leg.transform.localScale = new(side * size.legSize, size.legSize, 1);
        var whole = Skin(leg, Drawn.LegUpper.Stretched(size.thighLength), Front.UpperHalf);
        var anchor = leg.Child($"Leg {name} Outfit");
        var upper = leg.Child($"Leg {name} Upper");
        upper.transform.localScale = new(1, size.thighLength, 1);
        var lower = Skin(leg.Child($"Leg {name} Lower"), Drawn.LegLower, Front.LowerHalf, whole);
        shoe = Wear(leg, $"Shoe {name} Socket", shoeTag, new(-0.15f, -0.75f, 0.65f, 1.6f));

        return leg.Add(
            new Knee
            {
                upper = upper.transform,
                lower = lower.transform,
                anchor = anchor.transform,
                layers = leg.Add(new SortingGroup { order = Front.Legs }),
                thighLength = size.thighLength,
                standingOrder = Front.Legs,
                sittingOrder = Front.SeatedLegs,
                standingShin = Drawn.LegLower,
                sittingShin = Drawn.LegLower.Shaded(),
            }
        );
    }

    // ---- the pose tables ----

    /// <summary>Standing with empty hands, or sitting with full ones.</summary>
    void Pose(bool sits)
    {
        foreach (var arm in (Elbow[])[rightArm, leftArm])
            arm.Take(sits ? ArmPose.Hold : ArmPose.Rest);
        foreach (var (leg, shoe) in ((Knee, Socket)[])[(rightLeg, sockets.shoeRight), (leftLeg, sockets.shoeLeft)])
        {
            // The sign of the scale tells the side, as Leg has put it there.
            float side = MathF.Sign(leg.transform.localScale.X);
            leg.transform.localPosition = sits ? new(side * size.seatedLeg, -0.02f, 0) : new(side * size.leg, 0, 0);
            // The shoe socket moves with the shin, or shoes would stay behind at the other knee
            // height. On a seat the thigh's length doesn't count, so the knee is 0.084 below the
            // hip for all builds before legSize.
            leg.lower.localPosition = shoe.transform.localPosition = new(0, -(sits ? SeatedKnee : ThighLength * size.thighLength), 0);
        }
    }

    /// <summary>Poses a model of that size and notes where its parts are.</summary>
    public static CharacterData PosesOf(Physique size)
    {
        var model = new Puppet(new SceneObject(), size, Color.White, Drawn.Head);
        // Some names may occur twice in the tree, on which ToDictionary would throw; the first one
        // found counts. A name that Capture asks for and that is missing here throws as well.
        var parts = model
            .look.Tree()
            .DistinctBy(static part => part.name)
            .ToDictionary(static part => part.name, static part => part.transform);
        var arm = Drawn.ArmUpper.Stretched(size.upperArmLength);
        var data = new CharacterData
        {
            name = size.name,
            gender = size.gender,
            age = size.age,
            emotionsAudio = size.voices,
            standingSprites = new() { state1 = arm, state2 = Drawn.LegUpper.Stretched(size.thighLength) },
            sittingSprites = new() { state1 = arm, state2 = Drawn.KneeSit },
            underwearSprites = new() { state1 = Drawn.UnderwearLeg.Stretched(size.thighLength), state2 = Drawn.UnderwearLegSit },
        };
        (data.standingPositions, data.standingColliders) = Capture();
        // The standing values must be captured before this, while the model is still in the pose
        // that the constructor gave it.
        model.Pose(sits: true);
        (data.sittingPositions, data.sittingColliders) = Capture();
        return data;

        (Dictionary<string, ValuePosition>, Dictionary<string, ValueCollider>) Capture() =>
            (
                PositionNames.ToDictionary(static name => name, name => new ValuePosition(parts[name])),
                ColliderNames.ToDictionary(static name => name, name => new ValueCollider(parts[name]))
            );
    }
}
