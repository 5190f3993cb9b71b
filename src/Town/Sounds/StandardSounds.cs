/*
 * Pairs the game's general events, such as picking up, dropping, eating and snoring, with the
 * clips that are heard for them. Create fills the data object for the sound manager, using
 * Variants where an event takes several clips. Common is a separate list of clips to be made
 * early, and nothing ties the two together: a clip newly used in Create is not in Common until it
 * is added there as well. Both build new collections on each use, so a caller that changes its
 * result doesn't affect the next one.
 */
using static Game.SoundManager;

namespace Town;

/// <summary>What sounds everywhere in town and belongs to no single thing.</summary>
public static class StandardSounds
{
    /// <summary>
    /// Each kind of drop, bite or snore has one entry, and the type decides which clip belongs to
    /// it, so a new kind needs its own line. Kinds may share a clip, as the two teenagers and the
    /// two children do when they snore.
    /// </summary>
    public static SoundManagerData Create() =>
        new()
        {
            gameStartSound = Tunes.StartJingle,
            gameMainMusic = Tunes.MainMenu,
            dailyGiftPopup = Sfx.GiftHop,
            dailyGiftReveal = Sfx.GiftOpen,
            dailyGiftCollect = Sfx.GiftTake,
            pickUpSound = Sfx.PickUp,
            dropSounds =
            [
                new() { type = DefaultDropSounds.Default, clip = Sfx.Drop },
                new() { type = DefaultDropSounds.Glass, clip = Sfx.DropGlass },
                new() { type = DefaultDropSounds.Heavy, clip = Sfx.DropHeavy },
                new() { type = DefaultDropSounds.Wood, clip = Sfx.DropWood },
                new() { type = DefaultDropSounds.Clothes, clip = Sfx.DropCloth },
                new() { type = DefaultDropSounds.Paper, clip = Sfx.DropPaper },
                new() { type = DefaultDropSounds.Food, clip = Sfx.DropFood },
                new() { type = DefaultDropSounds.Plastic, clip = Sfx.DropPlastic },
                new() { type = DefaultDropSounds.Metal, clip = Sfx.DropMetal },
                new() { type = DefaultDropSounds.LightMetal, clip = Sfx.DropTin },
                new() { type = DefaultDropSounds.Ball, clip = Sfx.DropRubber },
            ],
            consumingSounds =
            [
                new() { type = DefaultConsumeSounds.Default, clips = Variants(Sfx.Crunch) },
                new() { type = DefaultConsumeSounds.Bite, clips = Variants(Sfx.Bite) },
                new() { type = DefaultConsumeSounds.Drink, clips = Variants(Sfx.Gulp) },
            ],
            snoringSounds =
            [
                new() { type = SnoringSoundType.AdultMale, clip = Sfx.Snore },
                new() { type = SnoringSoundType.AdultFemale, clip = Sfx.SnoreWoman },
                new() { type = SnoringSoundType.TeenMale, clip = Sfx.SnoreTeen },
                new() { type = SnoringSoundType.TeenFemale, clip = Sfx.SnoreTeen },
                new() { type = SnoringSoundType.ChildMale, clip = Sfx.SnoreChild },
                new() { type = SnoringSoundType.ChildFemale, clip = Sfx.SnoreChild },
                new() { type = SnoringSoundType.Babies, clip = Sfx.SnoreBaby },
            ],
            fartingSound = new() { audioClip = Sfx.Toot },
        };

    /// <summary>
    /// The clip itself counts as the first, which is why the numbers start at 2: Sfx.Bite gives
    /// Bite, its variant 2 and its variant 3. Common names only the plain clips, so the variants
    /// are not among those it lists.
    /// </summary>
    static List<AudioClip> Variants(AudioClip clip) => [clip, clip.Variant(2), clip.Variant(3)];

    /// <summary>Heard within the first minute: made while the game starts.</summary>
    public static AudioClip[] Common =>
        [
            Sfx.Tap,
            Sfx.Pop,
            Sfx.Button,
            Sfx.Switch,
            Sfx.PickUp,
            Sfx.ClickIn,
            Sfx.No,
            Sfx.Yes,
            Sfx.MenuOpen,
            Sfx.MenuClose,
            Sfx.Swoosh,
            Sfx.Scroll,
            Sfx.Notice,
            Sfx.Drop,
            Sfx.DropWood,
            Sfx.DropTin,
            Sfx.DropMetal,
            Sfx.DropGlass,
            Sfx.DropPlastic,
            Sfx.DropRubber,
            Sfx.DropCloth,
            Sfx.DropPaper,
            Sfx.DropFood,
            Sfx.DropHeavy,
            Sfx.Bite,
            Sfx.Crunch,
            Sfx.Gulp,
            Sfx.Door,
            Sfx.DoorShut,
            Sfx.Drawer,
            Sfx.Rustle,
            Sfx.Step,
        ];
}
