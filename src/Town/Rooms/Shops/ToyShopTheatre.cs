namespace Town;

public static partial class ToyShopThings
{
    /// <summary>The puppet theatre; whoever wants to be seen climbs on its boards.</summary>
    public static PlacementCollider Stage(SceneObject it)
    {
        const float Open = 0.22f; // wider, and they would hide the face of whoever stands at the edge

        it.Standing(Art.Toyshop.StageBack, shadow: 5.4f);
        it.Put(PaintLamp, (0, 4.1f)).transform.parent.localScale = new(0.8f, 0.8f, 1);
        it.Put(ShyGhost, (0.76f, 0.5f));
        var boards = it.Surface((0, 0.5f), width: 2.8f); // between the open curtains
        SpriteRenderer left = it.Picture(Art.Toyshop.StageCurtain, (-2.12f, 3.9f)),
            right = it.Picture(Art.Toyshop.StageCurtain, (2.12f, 3.9f), mirror: true);
        left.transform.localScale = right.transform.localScale = new(Open, 1, 1);
        ActionTransform leftDraws = left.StaysStretched((1 / Open, 1), 0.9f),
            rightDraws = right.StaysStretched((1 / Open, 1), 0.9f);
        foreach (var curtain in (ReadOnlySpan<SpriteRenderer>)[left, right])
        {
            boards.IsBehind(curtain);
            curtain.Tappable().Switches(leftDraws, rightDraws).WhenTapped(it.Plays(Sfx.Curtain));
        }
        it.Picture(Art.Toyshop.StageFront);
        return boards;
    }

    /// <summary>The spotlight of the theatre.</summary>
    public static SpriteRenderer PaintLamp(SceneObject it) => Spotlight(it, Palette.Pink, 0.82f, 0.82f);

    /// <summary>A lamp that gets the next of six colours at every tap.</summary>
    /// <param name="first">Its colour until then.</param>
    internal static SpriteRenderer Spotlight(SceneObject it, Color first, float width, float height = 1.34f)
    {
        var lamp = it.Picture(Art.Toyshop.PaintLamp);
        var lens = it.Picture(Art.Toyshop.PaintLampLens, (0, -0.96f), tint: first).Shines();
        var beam = it.Picture(Art.Toyshop.PaintLampBeam, (0, -0.96f), tint: first).Shines();
        beam.transform.localScale = new(width, height, 1);

        var colours = it.Add(
            new DataHolderColor { values = [first, Palette.Orange, Palette.Yellow, Palette.Lime, Palette.Azure, Palette.Purple] }
        );
        colours.ValueRequested.Sets(() => lens.ownColor);
        colours.ValueRequested.Sets(() => beam.ownColor);

        // The holder forgets whose turn it is, this number doesn't.
        var turn = it.Remembers(0);
        turn.ValueRequested.Passes(colours.GetValue);

        var tap = lamp.Tappable((1.2f, 1.4f), (0, -0.6f)).WhenTapped(it.Wobbles(8)).TapsAtLast(Sfx.Switch);
        tap.pointerTap.Calls(turn.IncrementAndClampValue, 0, 1, 0, colours.values.Count - 1, DataHolderInt.ClampType.Loop);
        tap.pointerTap.Calls(turn.GetValue, 0);
        return lamp;
    }

    /// <summary>A ghost that trembles at every touch in the shop, and fades away while something is held near it.</summary>
    public static SpriteRenderer ShyGhost(SceneObject it)
    {
        var ghost = it.Picture(Icons.Ghost, scale: 1.04f);
        it.Trigger((1.4f, 1.4f), (0, 0.5f)).While(If.Draggable, ghost.TintsUnsaved(Color.Clear, 0.4f), it.Plays(Sfx.WonderBaby));
        it.Tappable().WhenTapped(ghost.Hops(), it.Plays(Sfx.Giggle));
        it.WhenAnythingIsTouched(ghost.Trembles(8, 0.4f));
        return ghost;
    }

    /// <summary>A tap opens its doors: the bird calls three times, and the hands whirl.</summary>
    public static SpriteRenderer CuckooClock(SceneObject it)
    {
        it.Picture(Art.Toyshop.CuckooPendulum, (0, -1.66f), turn: -8).KeepsSwaying(16, seconds: 0.6f);
        var clock = it.Picture(Art.Toyshop.CuckooClock);
        var bird = it.Picture(Art.Toyshop.CuckooBird, (0, -0.8f), scale: 0.7f);
        var left = it.Picture(Art.Toyshop.CuckooDoor, (-0.2f, -0.82f));
        var right = it.Picture(Art.Toyshop.CuckooDoor, (0.2f, -0.82f), mirror: true);
        var hour = it.Picture(Art.Toyshop.CuckooHand, (0, -1.24f), scale: 0.7f, turn: -90);
        var minute = it.Picture(Art.Toyshop.CuckooHand, (0, -1.24f));
        KitchenThings.Cuckoo(
            it,
            bird,
            left.StaysStretched((-0.45f, 1), 0.3f),
            right.StaysStretched((-0.45f, 1), 0.3f),
            hour.Whirls(0.4f),
            minute.Whirls(2)
        );
        return clock;
    }

    /// <summary>A toy traffic light that shows its next light at every tap.</summary>
    public static SpriteRenderer TrafficLight(SceneObject it)
    {
        var light = it.Standing(Art.Toyshop.TrafficLight, shadow: 0.8f);
        var lamps = it.Child("Lamps");
        var turn = lamps.ShowsInTurn([
            lamps.Picture(Art.Toyshop.TrafficLightGreen),
            lamps.Picture(Art.Toyshop.TrafficLightYellow),
            lamps.Picture(Art.Toyshop.TrafficLightRed),
        ]);
        it.Tappable((0.9f, 2.5f), (0, 1.25f)).WhenTapped(turn, it.Plays(Sfx.Switch));
        return light;
    }

    /// <summary>A fan. While it runs it blows whatever comes before it up to the theatre.</summary>
    public static SpriteRenderer Fan(SceneObject it)
    {
        var fan = it.Standing(Art.Toyshop.Fan, shadow: 1);
        var blades = it.Picture(Art.Toyshop.FanBlades, (0, 1.6f));
        it.Picture(Art.Toyshop.FanCage, (0, 1.6f));
        var wind = it.Wind((4, 2), (-2.2f, 0), speed: (-2.5f, 1.2f));
        it.Tappable()
            .Switches(blades.Whirls(), blades.Plays(Sfx.Fan, loop: true), wind.Vanishes(isGone: true))
            .WhenTapped(it.Plays(Sfx.Switch));
        return fan;
    }

    /// <summary>A jack-in-the-box: one tap lets him jump out, the next one pushes him back in.</summary>
    public static SpriteRenderer JackInTheBox(SceneObject it)
    {
        it.Shadow(1.3f);
        var lid = it.Picture(Art.Toyshop.JackLid, (-0.64f, 1.04f));
        it.Picture(Art.Toyshop.JackBack);
        var jack = it.Picture(Art.Toyshop.JackFigure, (0, 0.2f), scale: 0.9f);
        jack.transform.localScale = new(0.5f, 0.05f, 1);
        var box = it.Picture(Art.Toyshop.JackBox);
        var crank = it.Picture(Art.Toyshop.JackCrank, (0.64f, 0.48f));

        var jumps = jack.StaysStretched((1.8f, 18), 0.9f, EaseType.ElasticOut, EaseType.BackIn);
        var opens = lid.StaysTurned(104, 0.9f, EaseType.BounceOut, EaseType.BounceOut);
        jumps.property.inDelay = opens.property.inDelay = 0.35f;
        jumps.m_transform.ExecuteStarted.Calls(jack.Plays(Sfx.Boing).Execute);

        it.Tappable().Switches(jumps, opens).WhenTapped(crank.TurnsBriefly(-300, 0.5f), it.Plays(Sfx.Ratchet));
        return box;
    }

    /// <summary>Shoots confetti, and what was put into its barrel.</summary>
    public static SpriteRenderer ConfettiGun(SceneObject it)
    {
        it.Shadow(1);
        var load = it.Slot("Load", (-0.66f, 1), [CONTAINER_BAG]).ReachedOver(it.Zone((1.3f, 1.3f), (-0.5f, 1))).Welcomes(Sfx.Pop);
        var barrel = it.Picture(Art.Toyshop.ConfettiGun, (0, 0.34f));
        var wheel = it.Picture(Art.Toyshop.ConfettiGunWheel);
        var confetti = barrel.sceneObject.Put(Effects.Confetti, (-0.66f, 0.84f));
        confetti.direction = 126;
        it.Tappable((1.3f, 1.4f), (-0.3f, 0.7f)) // not its handle, which reaches below Jack's box
            .WhenTapped(confetti.Bursts(), load.Shoots((-5, 5), (-7, 8)), barrel.Wobbles(-16, 0.5f))
            .TapsAtLast(Sfx.Confetti);
        return wheel;
    }

    /// <summary>A catapult: a tap throws up what stands on its plate.</summary>
    public static PlacementCollider Kicker(SceneObject it)
    {
        it.Standing(Art.Toyshop.Kicker, shadow: 1.5f);
        var stand = it.Surface((0, 0.26f), width: 1.2f);
        var plate = it.Picture(Art.Toyshop.KickerPlate, (-0.6f, 0.12f));
        it.Tappable().WhenTapped(plate.TurnsBriefly(40, 0.5f), stand.Kicks((0.5f, 7), (2.5f, 10)), it.Plays(Sfx.Boing));
        return stand;
    }
}
