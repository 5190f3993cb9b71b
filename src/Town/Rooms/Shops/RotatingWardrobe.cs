using Drawn = Town.Art.Mall;

namespace Town;

/// <summary>Clothes ride on a wheel, and there are always more than hang there.</summary>
public static class RotatingWardrobe
{
    /// <summary>Where no room reaches.</summary>
    const float OutOfSight = 600;

    const float Reach = 1.72f;
    const int Spokes = 6;

    public static Norbel5RotatingWardrobe Wardrobe(SceneObject it)
    {
        it.Standing(Drawn.WardrobeStand, shadow: 4.6f).Says(Sfx.Squeak);
        var wheel = it.Picture(Drawn.WardrobeWheel, (0, 3.52f));
        var hangers = new Transform[Spokes];
        for (int i = 0; i < Spokes; i++)
            hangers[i] = Hanger(wheel.sceneObject, i);

        var knob = it.Picture(Drawn.WardrobeWheelSmall, (2.46f, 1));
        var handle = knob.Tappable((1.5f, 1.5f));
        handle.clickSound = Sfx.ClickIn;
        var wardrobe = it.Add(
            new Norbel5RotatingWardrobe
            {
                bigSpeed = 1,
                smallSpeed = 3,
                mannequins = hangers,
                bigWheel = wheel.transform,
                smallWheel = knob.transform,
                clothesChanger = Collection(it).Sells(),
            }
        );
        knob.sceneObject.Add(
            new WardrobeCrank
            {
                wardrobe = wardrobe,
                handle = handle,
                notch = knob.Plays(Sfx.ClickIn, volume: 0.5f),
            }
        );
        return wardrobe;
    }

    /// <summary>What hangs there is worn by nobody: that one is as clear as glass.</summary>
    static Transform Hanger(SceneObject wheel, int index)
    {
        const float Size = 0.86f,
            Hips = 1.12f;
        float turn = 360f / Spokes * index;

        var spoke = wheel.Child($"Spoke {index + 1}");
        spoke.transform.localRotation = turn;
        var hanger = spoke.Child("Hanger", (0, Reach));
        hanger.transform.localRotation = -turn;
        var look = hanger.Child("Look");
        look.transform.localScale = new(Size, Size, 1);
        look.Picture(Drawn.WardrobeHanger);
        var doll = look.Child("Clothes", (0, -Hips - Physiques.TeenGirl.hips)).Mannequin(Physiques.TeenGirl, Color.Clear).OnlyForClothes();
        var changes = look.Put(Effects.Sparkles, (0, -Hips + 0.3f)).Bursts();
        doll.socketData.outfit.handlerReceived.Calls(changes.Execute);
        return hanger.transform;
    }

    static Norbel5RotatingWardrobeOutfitChanger Collection(SceneObject it)
    {
        var waiting = it.Child("Waiting clothes", (0, OutOfSight));
        Socket[] sets =
        [
            Set([Clothes.Gown]),
            Set([Clothes.Hoodie, Clothes.Joggers]),
            Set([Clothes.SantaCoat, Clothes.Trousers]),
            Set([Clothes.Star, Clothes.Shorts]),
            Set([Clothes.Tank, Clothes.Tutu]),
            Set([Clothes.Astronaut]),
            Set([Clothes.Bee]),
            Set([Clothes.Checks, Clothes.Dungarees]),
            Set([Clothes.BearSuit]),
            Set([Clothes.Raincoat, Clothes.Skirt]),
        ];
        return it.Add(
            new Norbel5RotatingWardrobeOutfitChanger
            {
                clothingSets = [.. sets],
                availableClothingSetIndexes = [.. Enumerable.Range(0, sets.Length)],
                clothingSetsHolderParent = waiting.transform,
            }
        );

        // While it hangs it is empty, and nothing may be put there by hand.
        Socket Set(Func<SceneObject, Outfit>[] clothes)
        {
            var set = waiting.Slot($"Set {waiting.transform.childCount + 1}", default, [SocketTagValues.SHELF]);
            (set.maxAcceptedItems, set.zone.zoneCollider.enabled) = (-1, false);
            foreach (var garment in clothes)
                set.Holds(garment);
            return set;
        }
    }
}
