namespace Town;

public static class JukeBoxes
{
    /// <summary>A jukebox that plays a song for a coin. Its arrows leaf through three records.</summary>
    public static JukeBox JukeBox(SceneObject it)
    {
        const float Third = 120;

        it.Standing(Art.Toyshop.Jukebox, shadow: 2.1f).Says(Sfx.Knock);
        var records = it.Child("Records", (0, 1.86f));
        for (int i = 0; i < 3; i++)
        {
            float angle = i * Third * MathF.PI / 180;
            records.Picture(Art.Toyshop.JukeboxRecord, (-0.18f * MathF.Sin(angle), 0.18f * MathF.Cos(angle)), 0.76f);
        }
        it.Picture(Art.Toyshop.JukeboxFront);
        var lights = it.Picture(Art.Toyshop.JukeboxOn).Shines().sceneObject;
        lights.SetActive(false);
        var notes = it.Emits(Effects.Notes, (0, 2.3f), loop: true);
        notes.duration = 0.5f;

        var slot = it.Child("Coin slot", (0.76f, 0.34f));
        slot.Picture(Art.Travel.CoinSlot, scale: 0.6f);
        var coin = slot.Slot("Slot", default, [Tags.CoinSlot], size: (1, 0.9f)).Welcomes(Sfx.CoinIn);
        var box = it.Add(
            new JukeBox
            {
                leftArrow = Button(Art.Kids.ArrowButton, -0.62f, Sfx.CardFlip.Up(-3), mirror: true),
                rightArrow = Button(Art.Kids.ArrowButton, 0.62f, Sfx.CardFlip),
                buttonToggle = Button(Art.Arcade.HockeyButtonOn, 0, Sfx.Button),
                audioClips = [Tunes.JukeRock, Tunes.JukeDance, Tunes.JukeWaltz],
                leftRotation = Third,
                rightRotation = -Third,
                cdsTransform = records.transform,
                coinSocket = coin,
                actionAudioControl = it.Add(
                    new ActionAudioControl
                    {
                        target = it.transform,
                        control = new() { clip = Tunes.JukeRock, lockController = true },
                    }
                ),
            }
        );
        var falls = it.Add(new EventDelayer());
        falls.After(0.35f, box.TransformExecuteEnd, it.Plays(Sfx.Yes).Execute);
        coin.handlerReceived.Calls(falls.StartDelay, 0);
        it.PlaysAlone(box.isOn, box.StopMusic);
        box.isOn.Calls(lights.SetActive, true);
        box.isOn.Calls(notes.Play);
        foreach (var ends in (ReadOnlySpan<FrameworkEvent>)[box.isOff, box.actionAudioControl.control.ExecuteEnded])
        {
            ends.Calls(lights.SetActive, false);
            ends.Calls(notes.Stop);
        }
        return box;

        Clickable Button(Sprite picture, float x, AudioClip sound, bool mirror = false) =>
            it.Picture(picture, (x, 0.74f), 0.68f, mirror: mirror).Pressable(sound, (0.75f, 0.8f));
    }
}
