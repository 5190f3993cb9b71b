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

    /// <summary>Lets people down to the pavement and lifts them up to the boards, one notch at every tap on its lever.</summary>
    public static Socket BuildersCrane(SceneObject it)
    {
        const float Size = 1.34f,
            RopeSize = 0.8f,
            RopeSlice = 0.035f * RopeSize,
            WoundUp = 12;

        it.Picture(Art.Town.Winch, scale: Size);
        var top = it.Child("Rope top", (0, 4.04f * Size));
        var rope = top.Child("Rope");
        rope.Picture(Art.Farm.CraneRope).transform.localScale = new(1, RopeSize, 1);
        rope.transform.localScale = new(1, WoundUp, 1);
        var end = rope.Child("Rope end", (0, -RopeSlice));

        var hook = top.Child("Hook", (0, -RopeSlice * WoundUp));
        hook.Picture(Art.Farm.CraneHook);
        var seat = hook.Stand("Harness seat", (0, -1.96f), width: 1.6f);
        var harness = hook.Child("Harness", (0, -0.12f));
        harness.Picture(Art.Farm.Harness);

        var panel = it.Child("Panel", (-1.4f * Size, 1.3f));
        panel.Picture(Art.Farm.CraneDial, scale: 0.8f);
        var lever = panel.Picture(Art.Farm.CraneLever, scale: 0.8f, turn: -50);
        it.Add(
            new CraneRopeHandler
            {
                leverClickable = lever.Tappable((1.4f, 1.6f), (0, 0.4f)).TapsAtOnce(Sfx.Switch),
                leverRotations = [50, 25, 0, -25, -50],
                rope = rope.transform,
                hook = hook.transform,
                ropePos = end.transform,
                characterSocket = seat,
                harnessTransform = harness.transform,
                harnessDefaultPos = new(0, -0.12f),
                audioClip = Sfx.Ratchet,
            }
        );
        return seat;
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
}
