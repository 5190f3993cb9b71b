namespace Town;

/// <summary>What stands in the farm's little station.</summary>
public static class CountryStation
{
    public static Draggable Goat(SceneObject it) => it.Draggable(Icons.Goat, 1.2f, Drop.Clothes).Says(Sfx.Sheep).Eats((-0.36f, 0.5f));

    public static PlacementCollider HayBales(SceneObject it)
    {
        foreach (float x in (ReadOnlySpan<float>)[-0.9f, 0.86f])
        {
            var bale = it.Child(x < 0 ? "Left bale" : "Right bale", (x, 0));
            bale.Standing(Art.Travel.HayBale, shadow: 1.7f).Says(Sfx.Rustle);
        }
        return it.Seats(width: 3.4f, -0.9f, 0.86f);
    }

    /// <summary>A milk can that moos at a tap.</summary>
    public static SpriteRenderer MilkCan(SceneObject it) => it.Standing(Art.Travel.MilkCan, shadow: 0.8f).Says(Sfx.Moo);

    /// <summary>Its door rolls aside on a rail.</summary>
    public static RoomNavigator BarnDoor(SceneObject it)
    {
        it.Picture(Art.Travel.BarnDoorway);
        it.Picture(Art.Travel.BarnDoorwayView).LitAsSky();
        var leaf = it.Child("Leaf");
        leaf.Picture(Art.Travel.BarnDoor);
        it.Picture(Art.Travel.BarnRail);
        it.Picture(Art.Outdoors.HangSign, (0, 4.42f));
        it.Picture(Icons.Tractor, (0, 4.18f), 0.54f);
        return Doors.Leads(it, new RoomNavigator(), Sfx.Door, Rect.Between(new(-1, 0), new(1, 3.6f))).Slides(1, leaf);
    }

    /// <summary>A box of honey with an animal on each key. The animals on the wall stand in the order in which the keys open it.</summary>
    public static CipherLock AnimalLock(SceneObject it)
    {
        (string Key, Sprite Picture, AudioClip Voice)[] animals =
        [
            ("p", Icons.Pig, Sfx.Pig),
            ("c", Icons.Cow, Sfx.Moo),
            ("r", Icons.Rooster, Sfx.Hen),
            ("s", Icons.Ewe, Sfx.Sheep),
        ];
        int[] order = [2, 0, 3, 1];

        it.Picture(Art.Travel.AnimalLock);
        var inside = it.Surface((0, -0.5f), width: 2);
        inside.Holds(Food.Honey, -0.5f);
        inside.Holds(Food.Honey, 0.5f);

        var leaf = it.Child("Door", (-1.04f, 0));
        inside.IsBehind(leaf.Picture(Art.Travel.AnimalLockDoor));
        leaf.Tappable().TapsAtOnce(Sfx.Knock);
        var box = it.Add(new CipherLock { cipherCode = string.Concat(order.Select(i => animals[i].Key)) });
        for (int i = 0; i < animals.Length; i++)
        {
            var (letter, picture, voice) = animals[i];
            var key = leaf.Child($"Key {i + 1}", (i < 2 ? 0.54f : 1.54f, i % 2 == 0 ? 0.28f : -0.28f));
            var plate = key.Picture(Art.Travel.AnimalLockKey, tint: Palette.Cream);
            key.Picture(picture, (0, -0.16f), 0.42f);
            key.Tappable((0.62f, 0.56f))
                .TapsAtOnce(voice)
                .WhenTapped(key.Squashes(), plate.Glows(Palette.Sun))
                .pointerTap.Calls(box.SetCipher, letter);
        }
        var hint = it.Child("Hint", (-2.66f, 0.5f));
        hint.Picture(Art.Street.Sign, scale: 1.3f);
        for (int i = 0; i < order.Length; i++)
            hint.Picture(animals[order[i]].Picture, (-0.63f + i * 0.42f, -0.16f), 0.38f);

        var opens = leaf.Add(
            new ActionTransform
            {
                target = leaf.transform,
                property = new(0.6f),
                m_transform = new()
                {
                    doScale = true,
                    scale = new()
                    {
                        scaleType = ActionModule.ScaleType.FreeScale,
                        origin = Vector3.One,
                        scale = new(0.2f, 1, 1),
                    },
                },
            }
        );
        box.OnInsertedCorrectKey.Calls(it.Plays(Sfx.Ding).Execute);
        box.OnInsertedIncorrectKey.Calls(it.Plays(Sfx.No).Execute);
        box.OnLock.Calls(it.Trembles(3).Execute);
        box.OnUnlock.Calls(opens.Execute);
        box.OnUnlock.Calls(it.Plays(Sfx.Unlock).Execute);
        return box;
    }
}
