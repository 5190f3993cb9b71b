using static Game.ActionBasicProperty;

namespace Town;

/// <summary>Toys that are too large to be carried away: tap them.</summary>
public static class ToyShopMachines
{
    /// <summary>A little ball that hops through a flip-book; a tap stops it.</summary>
    public static SpriteRenderer FlipSign(SceneObject it)
    {
        var sign = it.Picture(Art.Toyshop.FlipSign);
        var page = it.Picture(Art.Toyshop.FlipSign1, (0, -0.44f), name: "Page");
        var book = page.Leafs(every: 0.16f, [Art.Toyshop.FlipSign1, Art.Toyshop.FlipSign2, Art.Toyshop.FlipSign3, Art.Toyshop.FlipSign2]).Running();
        var tap = it.Tappable();
        tap.clickSound = Sfx.Page;
        tap.pointerTap.Calls(book.Toggle);
        tap.pointerTap.Calls(it.Wobbles(4).Execute);
        return sign;
    }

    /// <summary>Next light, please.</summary>
    public static SpriteRenderer TrafficLight(SceneObject it)
    {
        var light = it.Standing(Art.Toyshop.TrafficLight, shadow: 0.8f);
        var lamps = it.Child("Lamps");
        var turn = lamps.ShowsInTurn(every: 0, stepByStep: true, looks:
        [
            lamps.Picture(Art.Toyshop.TrafficLightGreen), lamps.Picture(Art.Toyshop.TrafficLightYellow), lamps.Picture(Art.Toyshop.TrafficLightRed),
        ]);
        var tap = it.Tappable((0.9f, 2.5f), (0, 1.25f));
        tap.clickSound = Sfx.Switch;
        tap.pointerTap.Calls(turn.Execute);
        return light;
    }

    public static SpriteRenderer Fan(SceneObject it)
    {
        var fan = it.Standing(Art.Toyshop.Fan, shadow: 1);
        var blades = it.Picture(Art.Toyshop.FanBlades, (0, 1.6f));
        it.Picture(Art.Toyshop.FanCage, (0, 1.6f));
        var tap = it.Tappable();
        tap.clickSound = Sfx.Switch;
        tap.pointerTap.Calls(blades.Whirls().ExecuteRevert);
        tap.pointerTap.Calls(blades.Sounds(Sfx.Fan, loop: true).ExecuteRevert);
        return fan;
    }

    /// <summary>Turn the crank, and out he jumps; push him back in.</summary>
    public static SpriteRenderer JackInTheBox(SceneObject it)
    {
        it.Shadow(1.3f);
        var lid = it.Picture(Art.Toyshop.JackLid, (-0.64f, 1.04f));
        it.Picture(Art.Toyshop.JackBack);
        var jack = it.Picture(Art.Toyshop.JackFigure, (0, 0.2f), scale: 0.9f);
        jack.transform.localScale = new(0.5f, 0.05f, 1);
        var box = it.Picture(Art.Toyshop.JackBox);
        var crank = it.Picture(Art.Toyshop.JackCrank, (0.64f, 0.48f));

        var jumps = jack.Stretches((1.8f, 18), 0.9f, EaseType.ElasticOut, EaseType.BackIn);
        var opens = lid.Turns(104, 0.9f, EaseType.BounceOut, EaseType.BounceOut);
        jumps.property.inDelay = opens.property.inDelay = 0.35f;
        jumps.m_transform.ExecuteStarted.Calls(jack.Sounds(Sfx.Boing).Execute);

        var tap = it.Tappable((1.6f, 1.3f), (0.1f, 0.65f));
        tap.clickSound = Sfx.Ratchet;
        tap.pointerTap.Calls(crank.Flicks(-300, 0.5f).Execute);
        tap.pointerTap.Calls(jumps.ExecuteRevert);
        tap.pointerTap.Calls(opens.ExecuteRevert);
        return box;
    }

    public static SpriteRenderer Kettle(SceneObject it)
    {
        var kettle = it.Picture(Art.Toyshop.Kettle);
        var lid = it.Picture(Art.Toyshop.KettleLid, (0, 0.56f));
        var tap = it.Tappable();
        tap.clickSound = Sfx.Kettle;
        tap.pointerTap.Calls(kettle.Trembles(3, 2).Execute);
        tap.pointerTap.Calls(lid.Trembles(12, 2).Execute);
        tap.pointerTap.Calls(it.Put(Effects.Steam, (0.66f, 0.7f)).Bursts().Execute);
        return kettle;
    }

    /// <summary>Another song at every tap.</summary>
    public static SpriteRenderer Jukebox(SceneObject it)
    {
        var jukebox = it.Standing(Art.Toyshop.Jukebox, shadow: 2.1f);
        var record = it.Picture(Art.Toyshop.JukeboxRecord, (0, 1.76f));
        it.Picture(Art.Toyshop.JukeboxFront);
        var lights = it.Picture(Art.Toyshop.JukeboxOn).Vanishes(isGone: true);

        var spins = record.Whirls(0.6f);
        var songs = it.Plays([Sfx.PianoRag, Sfx.SaxLick, Sfx.Banjo, Sfx.FiddleLick, Sfx.MusicBox]);
        foreach (var begins in (ReadOnlySpan<FrameworkEvent>)[songs.ExecuteAllStart, songs.ExecuteNextStarted])
        {
            begins.Calls(spins.Execute);
            begins.Calls(lights.Revert);
        }
        songs.ExecuteNextEnded.Calls(spins.Revert);
        songs.ExecuteNextEnded.Calls(lights.Execute);

        var tap = it.Tappable();
        tap.clickSound = Sfx.Button;
        tap.pointerTap.Calls(songs.Execute);
        tap.pointerTap.Calls(jukebox.Squashes(0.04f).Execute);
        return jukebox;
    }

    public static SpriteRenderer ConfettiGun(SceneObject it)
    {
        it.Shadow(1);
        var barrel = it.Picture(Art.Toyshop.ConfettiGun, (0, 0.34f));
        var wheel = it.Picture(Art.Toyshop.ConfettiGunWheel);
        var confetti = barrel.sceneObject.Put(Effects.Confetti, (-0.66f, 0.84f));
        confetti.direction = 126;
        var tap = it.Tappable();
        tap.clickSound = Sfx.Confetti;
        tap.pointerTap.Calls(confetti.Bursts().Execute);
        tap.pointerTap.Calls(barrel.Wobbles(-16, 0.5f).Execute);
        return wheel;
    }

    public static SpriteRenderer Till(SceneObject it)
    {
        var till = it.Picture(Art.Toyshop.Till);
        it.Picture(Art.Toyshop.Digit2, (-0.11f, 0.68f), 0.34f, tint: Palette.SunLight);
        it.Picture(Art.Toyshop.Digit5, (0.12f, 0.68f), 0.34f, tint: Palette.SunLight);
        it.Says(Sfx.Till);
        return till;
    }

    /// <summary>Always hungry for something to pack.</summary>
    public static SpriteRenderer PackTunnel(SceneObject it)
    {
        var tunnel = it.Picture(Art.Toyshop.PackTunnel);
        it.Picture(Art.Toyshop.PackButton, (0, 1.32f));
        it.Says(Sfx.Conveyor);
        return tunnel;
    }

    /// <summary>A tap, and it rolls to the other end of the wall.</summary>
    public static SpriteRenderer Railway(SceneObject it)
    {
        const float Way = -7.8f, Seconds = 4, WheelTurns = 7;

        foreach (float x in (ReadOnlySpan<float>)[-5.12f, -1.71f, 1.71f, 5.12f])
            it.Picture(Art.Toyshop.TrainTrack, (x, 0));
        it.Picture(Art.Toyshop.TrainBuffer, (-6.61f, 0.17f));
        it.Picture(Art.Toyshop.TrainBuffer, (6.61f, 0.17f), mirror: true);

        var train = it.Child("Train", (2.27f, 0.04f));
        List<ActionBase> rolls = [train.Moves((Way, 0), Seconds)];
        Wagon(1.4f, Icons.Penguin, Palette.Sun);
        Wagon(2.8f, Icons.Panda, Palette.LeafLight);
        Turns(train.Picture(Art.Toyshop.TrainKey, (0.52f, 0.6f)), 2);
        var engine = train.Picture(Art.Toyshop.TrainEngine);
        Wheel(-0.4f);
        Wheel(0.3f);
        train.Tappable().Switches([.. rolls]).WhenTapped(it.Sounds(Sfx.TrainWhistle));
        return engine;

        void Wagon(float x, Sprite passenger, Color colour)
        {
            train.Picture(passenger, (x, 0.34f), 0.66f);
            train.Picture(Art.Toyshop.TrainWagon, (x, 0), tint: colour);
            Wheel(x - 0.3f);
            Wheel(x + 0.3f);
        }

        void Wheel(float x) => Turns(train.Picture(Art.Toyshop.TrainWheel, (x, 0.14f)), WheelTurns);
        void Turns(SpriteRenderer part, float times) => rolls.Add(part.Turns(times * 360, Seconds));
    }

    /// <summary>As big as a wardrobe, and ticklish. Whoever is cuddled on its lap sends it to sleep.</summary>
    public static Socket GiantTeddy(SceneObject it)
    {
        it.Standing(Art.Toyshop.GiantTeddy, shadow: 3.3f);
        var eyesShut = it.Picture(Art.Toyshop.GiantTeddyAsleep, tint: Color.Clear);
        it.Picture(Art.Toyshop.GiantTeddyBow, (0, 2.16f));
        it.Tappable((2.6f, 4), (0, 2.2f)).WhenTapped(it.Squashes(0.04f), it.Sounds(Sfx.Squeak.Up(-7)));
        var lap = it.Seat("Lap", (0, 0.58f)).WhileHolding(eyesShut.Tints(Color.White), it.Sounds(Sfx.Snore));
        it.Picture(Art.Toyshop.GiantTeddyArms);
        return lap;
    }

    /// <summary>One toy is on show on its top; the others want to get out.</summary>
    public static Socket ToyMachine(SceneObject it)
    {
        it.Standing(Art.Toyshop.ToyMachine, shadow: 2.3f);
        var toys = it.Picture(Art.Toyshop.ToyMachineFill3);
        it.Picture(Art.Toyshop.ToyMachineGlass);
        it.Picture(Art.Toyshop.ToyMachineReady, (0.5f, 0.36f));
        var handle = it.Picture(Art.Toyshop.ToyMachineHandle, (0.5f, 0.8f));
        it.Tappable((2, 3.1f), (0, 1.6f)).WhenTapped(handle.Flicks(-360, 0.8f), toys.Trembles(2), it.Sounds(Sfx.Ratchet));
        return it.Slot("Top", (0, 3.22f), [SocketTagValues.SHELF], size: (1, 0.8f));
    }

    public static SpriteRenderer BalloonStand(SceneObject it)
    {
        var stand = it.Standing(Art.Toyshop.BalloonStand, shadow: 2);
        foreach (var (x, up, turn, colour) in new[] { (-0.98f, 2.66f, 16, Palette.Coral), (0.22f, 2.66f, -16, Palette.Sky), (-0.38f, 2.84f, 0, Palette.Sun) })
        {
            it.Picture(Art.Toyshop.BalloonString, (x, up), turn: turn);
            var balloon = it.Picture(Art.Toyshop.Balloon, (x, up), turn: turn, tint: colour);
            balloon.Tappable().WhenTapped(balloon.Wobbles(10, 1.4f), it.Sounds(Sfx.Boing));
        }
        return stand;
    }

    /// <summary>It would like to blow up every balloon there is.</summary>
    public static SpriteRenderer Helium(SceneObject it)
    {
        it.Shadow(0.8f);
        var balloon = it.Picture(Art.Toyshop.BalloonFlatUpright, (0, 1.86f), tint: Palette.Leaf);
        var bottle = it.Picture(Art.Toyshop.Helium);
        it.Tappable().WhenTapped(balloon.Grows((1.6f, 1.2f), 1.2f), bottle.Trembles(1.5f), it.Sounds(Sfx.Gas));
        return bottle;
    }

    /// <summary>Down the first ramp, and up again.</summary>
    public static SpriteRenderer CarRun(SceneObject it)
    {
        it.Shadow(4.3f);
        var run = it.Picture(Art.Toyshop.CarRun);
        it.Picture(Icons.ChequeredFlag, (-1.4f, 0.79f), 0.7f);
        var car = it.Picture(Icons.RacingCar, (-0.8f, 4.47f), 0.78f, turn: -12, mirror: true);
        it.Picture(Art.Toyshop.CarRunFront);
        it.Picture(Art.Toyshop.RaceLamp, (-0.5f, 5.25f));
        it.Picture(Art.Toyshop.RaceLampOn, (0, 5.25f));
        it.Picture(Art.Toyshop.RaceLampOn, (0.5f, 5.25f));
        run.Tappable().Switches(car.Moves((2.1f, -0.45f), 0.9f)).WhenTapped(it.Sounds(Sfx.ToyCar));
        return run;
    }

    /// <summary>Whatever stands on its plate flies.</summary>
    public static PlacementCollider Kicker(SceneObject it)
    {
        it.Standing(Art.Toyshop.Kicker, shadow: 1.5f);
        var stand = it.Surface((0, 0.26f), width: 1.2f);
        var plate = it.Picture(Art.Toyshop.KickerPlate, (-0.6f, 0.12f));
        var tap = it.Tappable();
        tap.clickSound = Sfx.Boing;
        tap.pointerTap.Calls(plate.Flicks(40).Execute);
        tap.pointerTap.Calls(stand.Kicks((0.5f, 7), (2.5f, 10)).Execute);
        return stand;
    }

    /// <summary>The moon on it shines at night. Four buttons open a drawer that nobody sees; pushed back in, it puts them out.</summary>
    public static PlacementCollider Cabinet(SceneObject it)
    {
        it.Standing(Art.Toyshop.Cabinet, shadow: 1.8f);
        var moon = it.Picture(Art.Toyshop.NightLightOff, (0, 1.5f));
        var shines = moon.Becomes(Art.Toyshop.NightLightOn);
        it.WhileNight(it.Child("Night").Changes(shines));
        moon.Tappable((0.7f, 0.8f), (0, 0.35f)).Switches(shines).clickSound = Sfx.Switch;

        var drawer = it.Child("Drawer");
        drawer.Picture(Art.Toyshop.CabinetDrawer);
        var inside = drawer.Surface((0, 0.4f), width: 1.1f);
        var front = drawer.Picture(Art.Toyshop.CabinetDrawerFront);
        var secret = drawer.Vanishes(isGone: true);
        var push = front.Tappable().WhenTapped(secret, it.Sounds(Sfx.Drawer));

        var lit = it.Add(new DataHolderBool { values = [false, false, false, false] });
        it.Add(new DataHolderBoolSaver());
        var isRight = it.Chooses((If.HeldBool.At(0) & If.HeldBool.At(1) & If.HeldBool.At(2) & If.HeldBool.At(3), [it.Sounds(Sfx.TaDa), it.Squashes(0.04f)]));
        isRight.modules[0].executeEvents.Calls(secret.Revert);
        Color[] colours = [Palette.Coral, Palette.Sun, Palette.Sky, Palette.Leaf];
        for (int i = 0; i < colours.Length; i++)
        {
            var button = it.Picture(Art.Toyshop.LockButton, (-0.42f + i * 0.28f, 0.98f), tint: colours[i]);
            var light = button.Becomes(Art.Toyshop.LockButtonOn);
            var tap = button.Tappable((0.28f, 0.5f), (0, 0)).Switches(light).WhenTapped(it.Sounds(Sfx.Chime.Up(i * 4)));
            tap.pointerDown.Calls(lit.SwitchValue, i, false);
            tap.pointerDown.Calls(isRight.Execute);
            push.pointerDown.Calls(light.Revert);
            push.pointerDown.Calls(lit.SetValue, false, i, false);
        }
        return inside;
    }
}
