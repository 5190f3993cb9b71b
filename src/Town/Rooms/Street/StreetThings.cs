namespace Town;

/// <summary>What stands along the street.</summary>
public static class StreetThings
{
    public static SpriteRenderer Mailbox(SceneObject it)
    {
        it.Shadow(0.4f);
        var full = it.Picture(Icons.ClosedMailboxWithRaisedFlag, scale: 1.1f);
        full.Swaps(it.Picture(Icons.OpenMailboxWithRaisedFlag, scale: 1.1f), Sfx.Creak);
        return full;
    }

    public static PlacementCollider BusStop(SceneObject it)
    {
        it.Picture(Art.Town.BusStop).Says(Sfx.Clink);
        it.Picture(Art.Town.BusStopMap, (0.88f, 1.54f), scale: 0.8f).Says(Sfx.Horn);
        var bench = it.Child("Bench", (-0.12f, -0.04f));
        bench.Shadow(2.1f);
        bench.Picture(Art.Street.Bench, scale: 0.92f);
        return bench.Seats(width: 1.8f, -0.48f, 0.48f);
    }

    public static SpriteRenderer ParkingSign(SceneObject it)
    {
        var post = it.Standing(Art.Town.SignPost, shadow: 0.5f);
        it.Picture(Icons.Automobile, (0, 2.46f), scale: 0.54f).Says(Sfx.Horn);
        return post;
    }

    /// <summary>A tap and it sprays, another and it is dry.</summary>
    public static SpriteRenderer Hydrant(SceneObject it)
    {
        var hydrant = it.Standing(Art.Town.Hydrant, shadow: 0.7f);
        var jet = it.Picture(Art.Outdoors.FountainJet, (0, 0.9f));
        hydrant
            .Tappable()
            .Switches(jet.Vanishes(isGone: true), it.Plays(Sfx.Hose, loop: true, volume: 0.5f))
            .WhenTapped(it.Put(Effects.Splash, (0, 0.9f)).Bursts(), it.Plays(Sfx.Squeak));
        return hydrant;
    }

    /// <summary>Somebody lives below the street.</summary>
    public static SpriteRenderer Manhole(SceneObject it)
    {
        var hole = it.Picture(Art.Town.Manhole);
        it.TakesTurns((0, -0.18f), (Icons.Raccoon, 0.78f, Sfx.Chitter), (Icons.Mouse, 0.6f, Sfx.Mouse), (Icons.Frog, 0.7f, Sfx.Frog));
        it.Picture(Art.Town.ManholeFront);
        it.Picture(Art.Town.ManholeLid, (1, -0.1f)).Says(Sfx.DropMetal);
        return hole;
    }

    /// <summary>Another thing to want at every tap.</summary>
    public static SpriteRenderer Billboard(SceneObject it)
    {
        var board = it.Picture(Art.Town.Billboard, scale: 0.9f);
        it.Picture(Art.Town.BillboardSheet, scale: 0.9f, tint: Palette.SkyLight);
        it.TakesTurns(
            (0, 1.68f),
            (Icons.IceCream, 0.96f, Sfx.Yum),
            (Icons.RollerCoaster, 0.96f, Sfx.Whee),
            (Icons.TeddyBear, 0.96f, Sfx.Squeak),
            (Icons.Umbrella, 0.96f, Sfx.Rain)
        );
        return board;
    }

    /// <summary>The diving bell hangs on it.</summary>
    public static SpriteRenderer Winch(SceneObject it)
    {
        var winch = it.Picture(Art.Town.Winch).Says(Sfx.Ratchet);
        it.Picture(Art.Town.LiftRope, (0, 4.04f)).transform.localScale = new(1, 1.2f, 1);
        return winch;
    }

    /// <summary>A circus is being built behind the fence. The giraffe can't wait, and somebody looks back through the peephole.</summary>
    public static SpriteRenderer CircusSite(SceneObject it)
    {
        const float Panel = 2.28f;

        var top = it.Picture(Art.Town.CircusTop).Says(Sfx.TaDa);
        it.Picture(Icons.Giraffe, (-3.53f, 1.18f), scale: 1.9f).KeepsSwaying(rise: 0.25f, seconds: 1.8f).Says(Sfx.Crunch);
        for (int i = 0; i < 6; i++)
            it.Picture(Art.Town.SiteFence, (-5.69f + i * Panel, 0)).Says(Sfx.Knock);
        it.Picture(Art.Town.SiteFenceHole, (2.31f, 1.2f));
        it.TakesTurns((2.31f, 1.02f), (Icons.Eye, 0.36f, Sfx.Giggle), (Icons.Elephant, 0.4f, Sfx.Elephant), (Icons.Lion, 0.4f, Sfx.Lion));
        foreach (
            var (x, sheet, says, sound) in new[]
            {
                (-5.43f, Palette.SunLight, Icons.PerformingArts, Sfx.LaughMan),
                (-4.33f, Palette.LeafLight, Icons.Lion, Sfx.Lion),
                (6.07f, Palette.CoralLight, Icons.Ticket, Sfx.Paws),
            }
        )
        {
            var poster = it.Child("Poster " + says.source, (x, 0.54f));
            poster.Picture(Art.Town.Poster, tint: sheet);
            poster.Picture(says, (0, 0.3f), scale: 0.7f);
            poster.Says(sound);
        }
        return top;
    }
}
