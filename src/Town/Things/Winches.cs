namespace Town;

/// <summary>What hangs on ropes and is wound up and let down.</summary>
public static class Winches
{
    /// <summary>A crank gives a rope so much more than it needs.</summary>
    public const float Slack = 1.1f;

    /// <summary>A crank to turn, at this place: it winds up the basket on the rope. Both ropes and baskets may have several.</summary>
    public static void Crank(this SceneObject it, (float x, float y) at, SceneObject rope, SceneObject basket, float turn = 0)
    {
        foreach (var part in (ReadOnlySpan<SceneObject>)[rope, basket])
            if (!part.Has<TransformSaver>()) // it stays as high as it was wound
                part.Add(new TransformSaver());
        var lever = it.Child("Crank", at);
        lever.transform.localRotation = turn;
        lever.Picture(Art.Farm.WellCrank);
        var handle = lever.Tappable((1.2f, 1.4f), (0, 0.2f));
        handle.clickSound = Sfx.ClickIn;
        lever.Add(
            new Norbel1RopeHandler
            {
                clickable = handle,
                rope = rope.transform,
                lever = lever.transform,
                basket = basket.transform,
                soundAc = lever.LoopsUnsaved(Sfx.Winding).OnceSaved(),
            }
        );
    }

    /// <summary>A harness on a rope that lifts people, one notch at every tap on its lever: down in four, up in four.</summary>
    /// <param name="top">Where the rope begins.</param>
    /// <param name="ropeSize">At 1 it is 4.8 long when the harness is right down.</param>
    public static Socket Crane(this SceneObject it, (float x, float y) top, float ropeSize, (float x, float y) lever)
    {
        const float WoundUp = 12,
            PanelSize = 0.72f;
        float slice = 0.035f * ropeSize;
        var neck = new Vector2(0, -0.12f);

        var above = it.Child("Rope top", top);
        var rope = above.Child("Rope");
        rope.Picture(Art.Farm.CraneRope).transform.localScale = new(1, ropeSize, 1);
        rope.transform.localScale = new(1, WoundUp, 1);
        var end = rope.Child("Rope end", (0, -slice));
        above.Picture(Art.Farm.CraneBeam, (0, 0.06f));

        var hook = above.Child("Hook", (0, -slice * WoundUp));
        hook.Picture(Art.Farm.CraneHook);
        var seat = hook.Stand("Harness seat", (0, -1.96f)).ReachesUp(1.4f); // as high as the rope goes
        var harness = hook.Child("Harness", (neck.X, neck.Y));
        harness.Picture(Art.Farm.Harness);

        var panel = it.Child("Panel", lever);
        panel.Picture(Art.Farm.CraneDial, scale: PanelSize);
        var handle = panel.Picture(Art.Farm.CraneLever, scale: PanelSize, turn: -50, name: "Lever");
        it.Add(
            new CraneRopeHandler
            {
                leverClickable = handle.Tappable((1.4f, 1.6f), (0, 0.4f)).IsPulled(Sfx.Switch),
                leverRotations = [50, 25, 0, -25, -50],
                rope = rope.transform,
                hook = hook.transform,
                ropePos = end.transform,
                characterSocket = seat,
                harnessTransform = harness.transform,
                harnessDefaultPos = neck,
                audioClip = Sfx.Ratchet,
            }
        );
        return seat;
    }
}
