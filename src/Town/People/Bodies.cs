/*
 * Builds dressable characters from a Physique, a skin colour and, for people, a Haircut. The
 * makers of people pick a Physique and hand over to Person, which builds a Puppet on the given
 * object and then adds its face, swinging limbs, dragging and tap menu. Mannequin uses the same
 * Puppet but puts it on a child object and gives it no face, limbs, dragging or menu. Person has
 * to make the face before the menu, because the menu's first items are tied to the face's emotions
 * by index.
 */
using Drawn = Town.Art.Character;

namespace Town;

/// <summary>
/// Makes people: <c>it.Woman(Palette.Skin.Peach, Hair.Bob(Palette.Hair.Brown)).Wears(Clothes.Trousers, Palette.Sun)</c>.
/// Their pivot is the middle of the hips, but authors put them down by the feet.
/// </summary>
public static class Bodies
{
    public static CharacterController Woman(this SceneObject it, Color skin, Haircut hair) => it.Person(Physiques.Woman, skin, hair);

    public static CharacterController Man(this SceneObject it, Color skin, Haircut hair) => it.Person(Physiques.Man, skin, hair);

    public static CharacterController TeenGirl(this SceneObject it, Color skin, Haircut hair) => it.Person(Physiques.TeenGirl, skin, hair);

    public static CharacterController TeenBoy(this SceneObject it, Color skin, Haircut hair) => it.Person(Physiques.TeenBoy, skin, hair);

    public static CharacterController Girl(this SceneObject it, Color skin, Haircut hair) => it.Person(Physiques.Girl, skin, hair);

    public static CharacterController Boy(this SceneObject it, Color skin, Haircut hair) => it.Person(Physiques.Boy, skin, hair);

    public static CharacterController Baby(this SceneObject it, Color skin, Haircut hair) => it.Person(Physiques.Baby, skin, hair);

    /// <summary>A doll that can be dressed, with its feet on 0,0.</summary>
    public static CharacterMannequin Mannequin(this SceneObject on, Physique size, Color wood)
    {
        // The puppet's pivot is its hips, so the child sits size.hips above the given object and
        // the feet come down to its 0.
        var it = on.Child("Doll", (0, size.hips));
        var puppet = new Puppet(it, size, wood, Art.Kids.MannequinHead, hasUnderwear: false);
        it.Add(new SortingGroup());
        return it.Add(
            new CharacterMannequin
            {
                characterData = size.Data,
                skinColor = wood,
                socketData = puppet.sockets,
                acceptOutfitBabies = size.age == CharacterAge.Baby,
            }
        );
    }

    /// <summary>It takes no hats, shoes or toys: for a bust, a hanger, a screen.</summary>
    public static CharacterMannequin OnlyForClothes(this CharacterMannequin doll)
    {
        // Switches the other sockets off rather than removing them, so socketData keeps its
        // references. Null entries are skipped, and the same doll comes back so that calls can be
        // chained.
        foreach (var socket in doll.socketData.GetAllSockets())
            if (socket != null && socket != doll.socketData.outfit)
                socket.sceneObject.SetActive(false);
        return doll;
    }

    static CharacterController Person(this SceneObject it, Physique size, Color skin, Haircut hair)
    {
        // The puppet comes first, because the face, the limbs and the controller's sockets are
        // taken from it.
        var puppet = new Puppet(it, size, skin, Drawn.Head);
        var face = puppet.Face(size.gender, hair);
        puppet.look.Add(LimbsOf(puppet));
        var draggable = CanBeCarried(it, size);
        var person = it.Add(
            new CharacterController
            {
                characterData = size.Data,
                skinColor = skin,
                socketData = puppet.sockets,
                underwearTorsoSprite = Drawn.UnderwearTorso,
                underwearPelvisSprite = Drawn.UnderwearPelvis,
            }
        );
        it.Add(new Posture());
        it.Add(new DataHolderString { values = [it.name] });
        // Lifts the pivot to hip height, so that the feet stand where the author put the object.
        it.transform.MoveY(size.hips);

        // The radius reaches from the fan's centre to half a unit above the head, but is at least
        // 1.75. With height 4, hips 1.5 and neck 1 it is 4 - 1.5 - 0.6 + 0.5 = 2.4; a small body
        // that came to 1.6 would get 1.75.
        var menu = it.PersonsFan(
            face,
            at: (0, size.neck * 0.6f),
            radius: MathF.Max(1.75f, size.height - size.hips - size.neck * 0.6f + 0.5f)
        );
        menu.interruptable = false; // or the tap that closes it would open it again
        // Items are matched by position: item i shows emotions[i], so the fan must list the
        // emotions in the same order.
        for (int i = 0; i < face.emotions.Length; i++)
            menu.Tapped(i).Calls(face.ChangeEmotion, i, false);
        Action[] undress = [person.RemoveOutfitBaby, person.RemoveOutfitShirt, person.RemoveOutfitJacket, person.RemoveOutfitPants];
        // The undressing items follow the emotions. With six emotions, items 6 to 9 take off the
        // baby outfit, shirt, jacket and trousers.
        for (int i = 0; i < undress.Length; i++)
            menu.Tapped(face.emotions.Length + i).Calls(undress[i]);
        draggable.pointerTap.Calls(menu.Open);
        menu.Opened.Calls(it.Add(new Habit()).Begin);
        return person.Mood(CharacterEmotionType.Smile);
    }

    /// <summary>Arms and legs fly outwards, and hardly across the body.</summary>
    static Limbs LimbsOf(Puppet puppet)
    {
        const float Speed = 5;

        float rest = ArmPose.Rest.lift;
        // Left and right mirror each other: the right arm's -60 to 5 becomes -5 to 60 on the left,
        // and rest and balance change sign. Change both sides together.
        return new()
        {
            minSpeedFactor = 0.07f, // a little faster than skates roll
            limbs =
            [
                new(puppet.head.transform, 0, -5, 5, Speed, horizontalBalance: 0),
                new(puppet.rightArm.transform, -rest, -60, 5, Speed, horizontalBalance: -1),
                new(puppet.leftArm.transform, rest, -5, 60, Speed, horizontalBalance: 1),
                new(puppet.rightLeg.transform, 0, -25, 20, Speed, horizontalBalance: -0.2f),
                new(puppet.leftLeg.transform, 0, -20, 25, Speed, horizontalBalance: 0.2f),
            ],
        };
    }

    /// <summary>How fingers, seats and beds take hold of them. Hair and raised arms reach out of the box that can be touched.</summary>
    static Draggable CanBeCarried(SceneObject it, Physique size)
    {
        const float Shins = 0.5f;

        var draggable = it.Draggable(Drop.Clothes);
        it.Layer = Layers.CharacterInteractive;
        // Heights here are measured from the hips, so this is the top of the head as seen from the
        // pivot.
        float top = size.height - size.hips;
        var touched = (BoxCollider)draggable.draggableCollider;
        var standing = Rect.Between(new(-size.width / 2, -size.hips), new(size.width / 2, top));
        (touched.offset, touched.size) = (standing.Middle, standing.Size);
        // Puts the lower edge of the support at the feet: with a height of 0.4 and hips at 1.5 the
        // centre is at -1.3 and the edge at -1.5.
        draggable.supportCollider.offset = new(0, draggable.supportCollider.Bounds.Height / 2 - size.hips);

        // Seated legs reach less far down, so the box ends at the shins instead of the feet but
        // keeps its width and top.
        var sitting = Rect.Between(new(standing.Left, -Shins * size.legSize), new(standing.Right, top));
        // Heads lie to one side of the neck, or above it on a bed that is seen from its foot.
        var lying = Rect.Between(new(-size.width, size.neck - 0.5f * size.width), new(size.width, size.neck + 0.8f * size.width));
        List<SocketHandlerTagData> fits =
        [
            SocketFit.To(AREA_CHARACTER_STANDING, at: new(0, size.hips)),
            SocketFit.To(AREA_CHARACTER_SITTING, at: new(0, size.seatedHips), sitting),
            SocketFit.To(AREA_CHARACTER_SITTING_ON_TOILET, at: new(0, size.seatedHips), sitting),
            SocketFit.To(AREA_CHARACTER_SLEEPING, touched: lying),
            SocketFit.To(AREA_CHARACTER_LAYING_DOWN, touched: lying),
        ];
        // Babies also fit into baby seats, baby beds and the hands of others; bigger people never
        // get these tags.
        if (size.age == CharacterAge.Baby)
            fits.AddRange([
                SocketFit.To(AREA_CHARACTER_SITTING_BABY, at: new(0, size.seatedHips), sitting),
                SocketFit.To(AREA_CHARACTER_SLEEPING_BABY, touched: lying),
                SocketFit.To(CHARACTER_HAND_LEFT),
                SocketFit.To(CHARACTER_HAND_RIGHT),
            ]);
        // Replaces the handler's whole list, so a new kind of place has to be added to fits above.
        it.Get<DraggableSocketHandler>().tagData = [.. fits];
        return draggable;
    }
}
