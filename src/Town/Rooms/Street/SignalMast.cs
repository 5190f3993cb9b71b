namespace Town;

/// <summary>Stands on the pier. A finger hoists its flag, and higher up it is another one.</summary>
public static class SignalMast
{
    const float Top = 4.4f,
        Lowest = 1.3f,
        Apart = 1;

    public static Norbel1DragSpriteManager Mast(SceneObject it)
    {
        Sprite[] flags = [Icons.TriangularFlag, Icons.RainbowFlag, Icons.PirateFlag];

        it.Add(new SortingGroup());
        // The flag comes first, since that is the picture that the finger changes.
        var flag = it.Child("Flag", (0.3f, Lowest));
        flag.Picture(flags[0], scale: 0.8f);
        it.Shadow(0.7f);
        Cord(it, "Pole", 0.12f, Palette.CreamLight, Post(it, "Foot", (0, 0)), Post(it, "Truck", (0, Top)));
        var touch = it.Child("Reach", (0.2f, Top / 2)).Tappable((1.2f, Top));
        touch.clickSound = Sfx.Flutter;
        var halyard = Cord(it, "Halyard", 0.03f, Palette.DuskDark, Post(it, "Block", (0.12f, Top)), Post(flag, "Knot", (-0.18f, 0.5f)));
        touch.pointerDown.Calls(halyard.StartFollow, 0f);
        touch.pointerUp.Calls(halyard.StopFollow);
        return it.Add(
            new Norbel1DragSpriteManager
            {
                moveTarget = flag.transform,
                levels =
                [
                    .. flags.Select(
                        (shown, i) =>
                            new Level
                            {
                                sprite = shown,
                                targetPosition = it.Child($"Height {i + 1}", (0.3f, Lowest + i * Apart)).transform,
                                limitBot = new()
                                {
                                    enabled = i > 0,
                                    transform = it.Child($"Below {i + 1}", (0, Lowest + i * Apart)).transform,
                                },
                                limitTop = new()
                                {
                                    enabled = i < flags.Length - 1,
                                    transform = it.Child($"Above {i + 1}", (0, Lowest + (i + 1) * Apart)).transform,
                                },
                            }
                    ),
                ],
            }
        );
    }

    static Norbel1LineFollow Cord(SceneObject it, string name, float width, Color colour, params Body[] ends)
    {
        var cord = it.Child(name);
        cord.Add(
            new LineRenderer
            {
                startWidth = width,
                endWidth = width,
                color = colour,
                order = -1,
            }
        );
        return cord.Add(new Norbel1LineFollow { rigidBodies = ends });
    }

    static Body Post(SceneObject on, string name, (float x, float y) at) =>
        on.Child(name, at).Add(new Body { type = BodyType.Kinematic, simulated = false });
}
