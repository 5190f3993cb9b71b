namespace Town;

/// <summary>What stands in the school hall, apart from the stage.</summary>
public static class SchoolHallThings
{
    /// <summary>Four lockers with two boards each, the lower one first, and the top. A ghost lives in the third.</summary>
    public static Bookshelf Lockers(SceneObject it)
    {
        const float Wide = 0.88f,
            Lower = 0.18f,
            Upper = 1.32f;

        it.Standing(Art.School.Lockers, shadow: 3.8f);
        var ghost = it.Picture(Icons.Ghost, (Hinge(2) + Wide / 2, Lower), 0.74f); // toys stand in front of it
        Color[] colours = [Palette.CoralLight, Palette.Sun, Palette.Sky, Palette.CoralLight];
        PlacementCollider[] boards =
        [
            .. Enumerable
                .Range(0, 8)
                .Select(i => it.Surface((Hinge(i / 2) + Wide / 2, i % 2 == 0 ? Lower : Upper), width: Wide - 0.1f, name: $"Board {i + 1}")),
            it.Surface((0, 2.68f), width: 3.6f, name: "Top"),
        ];
        for (int i = 0; i < colours.Length; i++)
        {
            var shut = it.Picture(Art.School.LockerDoorClosed, (Hinge(i), 0.08f), tint: colours[i], name: $"Door {i + 1}");
            var open = it.Picture(Art.School.LockerDoorOpen, (Hinge(i), 0.08f), tint: colours[i], name: $"Open door {i + 1}");
            var opens = shut.Covers(boards[i * 2], boards[i * 2 + 1]).Swaps(open, Sfx.Creak);
            if (i % 2 == 0)
                opens.FromTheStart();
            if (i == 2)
                WavesAndShuts(opens);
        }
        it.Add(
            new DrawsIn
            {
                around = it.Zone((4.6f, 2.6f), (0, 1.4f)),
                boards = boards[..8],
                reach = 0.45f,
            }
        );
        return it.Add(new Bookshelf { boards = boards });

        static float Hinge(int i) => (i - 2) * Wide;

        void WavesAndShuts(ActionGameObjectSwap opens)
        {
            var shuts = ghost.sceneObject.Add(new EventDelayer());
            shuts.After(0.9f, opens.Revert, it.Plays(Sfx.DoorShut).Execute);
            ghost.Tappable().WhenTapped(ghost.Wobbles(25), it.Plays(Sfx.Giggle)).pointerDown.Calls(shuts.StartDelay, 0);
        }
    }

    /// <summary>Three boards behind glass, the lowest first, and the top.</summary>
    public static Bookshelf TrophyCase(SceneObject it)
    {
        it.Standing(Art.School.TrophyCase, shadow: 3.1f);
        PlacementCollider[] boards =
        [
            .. ((float[])[0.22f, 1.06f, 1.9f]).Select((up, i) => it.Surface((0, up), width: 2.6f, name: $"Board {i + 1}")),
            it.Surface((0, 2.86f), width: 2.9f, name: "Top"),
        ];
        it.Picture(Art.School.TrophyGlass);
        return it.Add(new Bookshelf { boards = boards });
    }

    /// <summary>When it rings, everybody who is seen hops.</summary>
    public static SchoolBell Bell(SceneObject it)
    {
        it.Picture(Art.School.CurtainRope).transform.localScale = new(1, 0.3f, 1);
        var bell = it.Child("Bell", (0, -0.84f));
        bell.Picture(Icons.Bell, (0, -0.88f), 0.9f);
        var rings = it.Add(new SchoolBell());
        bell.Tappable().WhenTapped(bell.Wobbles(25, 2), it.Plays(Sfx.SchoolBell)).pointerDown.Calls(rings.CallEverybody);
        return rings;
    }

    // ---- corridor ----

    /// <summary>Its sun winks.</summary>
    public static SpriteRenderer NoticeBoard(SceneObject it)
    {
        var board = it.Picture(Art.School.NoticeBoard);
        it.Picture(Art.Kids.DrawingCat, (-0.92f, -0.5f)).Says(Sfx.Meow);
        it.Put(Pictures.SunDrawing, (0.15f, -0.4f));
        var sheet = it.Picture(Art.School.Sheet, (1.08f, -0.44f));
        sheet.sceneObject.Picture(Icons.Snail, (0, 0.12f), 0.5f);
        sheet.Says(Sfx.Squish);
        return board;
    }

    public static PlacementCollider PencilBench(SceneObject it)
    {
        it.Standing(Art.School.PencilBench, shadow: 3.8f).Says(Sfx.Knock);
        return it.Seats(width: 3.7f, -1.3f, 0, 1.3f);
    }

    /// <summary>An elephant that squirts into its own bowl.</summary>
    public static SpriteRenderer Fountain(SceneObject it)
    {
        var fountain = it.Standing(Art.School.Fountain, shadow: 1.6f);
        var jet = it.Picture(Art.School.FountainJet, tint: Color.Clear).Glows(Color.White, 0.1f, stays: 2);
        fountain.Tappable().WhenTapped(jet, fountain.Squashes(0.04f), it.Plays(Sfx.Elephant), it.Plays(Sfx.Water));
        it.Surface((0, 0.9f), width: 1.5f, name: "Bowl");
        return fountain;
    }

    // ---- the band ----

    /// <summary>Three steps, the lowest first. The headmistress in her frame sings along when somebody stands on them.</summary>
    public static Bookshelf ChoirSteps(SceneObject it)
    {
        var head = Framed(Icons.Goose, -2.4f, Sfx.Goose);
        Framed(Icons.Frog, 0, Sfx.Frog);
        Framed(Icons.Parrot, 2.4f, Sfx.Budgie);

        it.Standing(Art.School.ChoirSteps, shadow: 5.8f);
        PlacementCollider[] steps =
        [
            .. ((float[])[0.38f, 0.82f, 1.26f]).Select((up, i) => it.Surface((0, up), width: 5.4f, name: $"Step {i + 1}")),
        ];
        it.Trigger((5.4f, 1.3f), (0, 1)).While(If.Character, head.Hops(0.15f), head.Plays(Sfx.Goose));
        return it.Add(new Bookshelf { boards = steps });

        SpriteRenderer Framed(Sprite who, float x, AudioClip sings)
        {
            it.Picture(Art.Kitchen.PictureFrame, (x, 3.14f));
            return it.Picture(who, (x, 3.44f), 0.74f).Says(sings);
        }
    }

    /// <summary>One step for the conductor.</summary>
    public static PlacementCollider Podium(SceneObject it)
    {
        it.StandsAmongToys();
        const float Top = 0.44f;

        it.Standing(Art.School.Podium, shadow: 1.9f).HidesFloor().Says(Sfx.TaDa);
        it.Stand("Conductor", (0, Top)).ReachesDown(0.6f); // or whoever is let go a little low would stand behind it
        return it.Surface((0, Top), width: 1.8f);
    }

    // ---- loose things ----

    public static Draggable ChessPawn(SceneObject it) => it.Draggable(Icons.ChessPawn, 0.5f, Drop.Wood);

    public static Draggable Microscope(SceneObject it) => it.Draggable(Icons.Microscope, 0.66f, Drop.Metal).Says(Sfx.Ratchet);

    public static Draggable Rosette(SceneObject it) => it.Draggable(Icons.Rosette, 0.56f, Drop.Clothes).Says(Sfx.Cheer);

    public static Draggable GoldMedal(SceneObject it) => it.Draggable(Icons._1stPlaceMedal, 0.56f, Drop.LightMetal).Says(Sfx.TaDa);

    public static Draggable SportsMedal(SceneObject it) => it.Draggable(Icons.SportsMedal, 0.56f, Drop.LightMetal).Says(Sfx.Applause);

    public static Draggable BalletShoes(SceneObject it) => Shoes.StrapShoe(it);
}
