using Play;

namespace Tests;

/// <summary>A toy whose parts were changed by actions is found as it was left.</summary>
public class SavedActionTests
{
    static class Nursery
    {
        static readonly Sprite[] looks = [Town.Icons.Star, Town.Icons.TeddyBear, Town.Icons.Balloon];

        public static Draggable Mobile(SceneObject it)
        {
            Part<ActionSpriteSwap, ActionSpriteSwapSaver>(new() { original = looks[0], swap = looks[1] });
            Part<ActionSpriteTint, ActionSpriteTintSaver>(new());
            Part<ActionSpriteAnimator, ActionAnimatorBaseSaver>(new() { sprites = looks, changeInterval = 60 });
            Part<ActionAudioControl, ActionAudioControlSaver>(
                new()
                {
                    control = new() { clip = Town.Sfx.MusicBox, loop = true },
                }
            ).audioClips = [Town.Sfx.MusicBox, Town.Sfx.Pop];
            var lid = it.Child("Lid");
            lid.Add(new ActionGameObjectActivator());
            lid.Add(new ActionGameObjectActivatorSaver());
            return it.Draggable(Town.Icons.Star, 0.6f);

            TSaver Part<TAction, TSaver>(TAction action)
                where TAction : ActionBase
                where TSaver : ActionBaseSaver, new()
            {
                var part = it.Child(typeof(TAction).Name);
                part.Add(new SpriteRenderer { sprite = looks[0] });
                var saver = part.Add(new TSaver());
                saver.SetTarget(part.Add(action));
                return saver;
            }
        }

        public static void Room(RoomPlan room) => room.Put(Mobile, at: (3, 0.6f));
    }

    static T Of<T>()
        where T : ActionBase => Things.Find("Mobile").Below<T>(inactive: true);

    static string Shown<T>()
        where T : ActionBase => Of<T>().Get<SpriteRenderer>().sprite.source;

    [Test]
    public void Is_tomorrow_as_it_was_left()
    {
        using var room = TestRoom.Open(Nursery.Room);
        Of<ActionSpriteSwap>().Execute();
        Of<ActionSpriteTint>().SetExecuteColor(new(1, 0, 0));
        Of<ActionSpriteAnimator>().Display(1);
        Of<ActionAudioControl>().SetAudioClip(Town.Sfx.Pop);
        Of<ActionAudioControl>().SetVolume(0.5f, 0);
        Of<ActionAudioControl>().Execute();
        Of<ActionGameObjectActivator>().Execute();
        room.Run(0.1f);
        room.Restart();
        room.Run(0.1f);

        Assert.That(
            (Shown<ActionSpriteSwap>(), Shown<ActionSpriteAnimator>()),
            Is.EqualTo((Town.Icons.TeddyBear.source, Town.Icons.TeddyBear.source))
        );
        Assert.That(Of<ActionSpriteTint>().tint.executeValue, Is.EqualTo(new Color(1, 0, 0)));
        var sound = Of<ActionAudioControl>().control.AudioController;
        Assert.That((sound.Source.clip, sound.Volume, sound.IsPlaying), Is.EqualTo(((AudioClip)Town.Sfx.Pop, 0.5f, true)));
        Assert.That(Of<ActionGameObjectActivator>().sceneObject.ActiveSelf, Is.False);
        Of<ActionSpriteSwap>().ExecuteRevert();
        Assert.That(Shown<ActionSpriteSwap>(), Is.EqualTo(Town.Icons.Star.source), "it knows that it was swapped");
    }
}
