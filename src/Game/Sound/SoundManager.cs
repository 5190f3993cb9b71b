namespace Game;

/// <summary>Pools the audio controllers by clip and plays the standard sounds: landing, eating, snoring.</summary>
public sealed class SoundManager : ManagerBase
{
    public const float DEFAULT_MIN_DISTANCE = 1,
        DEFAULT_MAX_DISTANCE = 15,
        DEFAULT_SPREAD = 0.25f;
    public const Rolloff DEFAULT_ROLLOFF_MODE = Rolloff.Linear;

    public enum DefaultDropSounds
    {
        Default = 0,
        Glass = 10,
        Heavy = 15,
        Wood = 20,
        Clothes = 25,
        Paper = 30,
        Food = 35,
        Plastic = 40,
        Metal = 45,
        LightMetal = 50,
        Ball = 55,
        Custom = 99,
        None = 100,
    }

    public enum DefaultConsumeSounds
    {
        Default = 0,
        Bite = 10,
        Drink = 15,
        Custom = 99,
        None = 100,
    }

    public enum SnoringSoundType
    {
        AdultMale,
        AdultFemale,
        TeenMale,
        TeenFemale,
        ChildMale,
        ChildFemale,
        Babies,
    }

    public sealed class SoundData
    {
        public string name;
        public AudioClip audio;
        public float volume = 1;
    }

    public sealed class DropData
    {
        public DefaultDropSounds type;
        public AudioClip clip;
        public float volume = 1;
    }

    public sealed class ConsumeData
    {
        public DefaultConsumeSounds type;
        public List<AudioClip> clips;
        public float volume = 1;
    }

    public sealed class SnoreSoundData
    {
        public SnoringSoundType type;
        public AudioClip clip;
    }

    public sealed class FartingSoundData
    {
        public AudioClip audioClip;
    }

    public SoundManagerData soundManagerData;

    /// <summary>The pool, by clip. Locked controllers are not in it.</summary>
    readonly Dictionary<AudioClip, List<AudioController>> controllers = [];
    SceneObject instanceExample;
    AudioListener listener;

    public override int Order => ManagerOrder.SOUND_MANAGER;

    public static SoundManager GetSoundManager() => ManagerRunner.Find<SoundManager>();

    public AudioListener Listener =>
        listener != null ? listener : listener = SceneExtensions.FindComponent<AudioListener>(static _ => true);

    // ---- controllers ----

    /// <summary>Forgets the clip's pool: the controllers handed out so far are never handed out again.</summary>
    public void LockAudio(AudioClip clip) => controllers.Remove(clip);

    AudioController Make(AudioClip clip)
    {
        if (instanceExample == null)
        {
            instanceExample = new("instanceExample");
            instanceExample.Add(new AudioSource());
            instanceExample.Add(new AudioController());
            instanceExample.transform.SetParent(managerRunner.transform);
        }
        var copy = instanceExample.Copy(managerRunner.transform);
        copy.name = clip is null ? "empty_sound" : "sound_" + clip.name;
        var controller = copy.Get<AudioController>();
        controller.Source.clip = clip;
        return controller;
    }

    /// <summary>The clip's first controller that isn't playing, or a new one.</summary>
    AudioController Take(AudioClip clip)
    {
        if (!controllers.TryGetValue(clip, out var all))
            controllers[clip] = all = [];
        all.RemoveAll(static controller => controller == null || controller.IsLeaving);
        foreach (var controller in all)
            if (!controller.IsPlaying)
            {
                if (!controller.sceneObject.IsActive) // it was left on something that is put away, where nobody would hear it
                    controller.Parent = managerRunner.transform;
                return controller;
            }
        var made = Make(clip);
        made.pool = all;
        all.Add(made);
        return made;
    }

    static bool PlaceOn(Transform target, AudioController controller)
    {
        if (target == null || !target.sceneObject.IsActive || !controller.Parent.sceneObject.IsActive)
            return false;
        controller.MinDistance = DEFAULT_MIN_DISTANCE;
        controller.MaxDistance = DEFAULT_MAX_DISTANCE;
        controller.Rolloff = DEFAULT_ROLLOFF_MODE;
        controller.Spread = 1;
        controller.Parent = target;
        return true;
    }

    /// <summary>A controller for the caller to keep and play. A locked one leaves the pool.</summary>
    public AudioController Allocate(AudioClip clip, bool lockController, bool is3D, Transform target = null)
    {
        var controller = clip is null ? Make(null) : Take(clip);
        if (clip is not null && lockController)
            controllers[clip].Remove(controller);
        if (PlaceOn(target, controller))
            controller.is3D = is3D;
        return controller;
    }

    /// <summary>Null without a clip. With one of the fades it comes or goes over a second, whatever the delay.</summary>
    public AudioController Play(
        AudioClip clip,
        float volume = 1,
        float delay = 0,
        bool loop = false,
        bool is3D = false,
        Transform target = null,
        bool fadeIn = false,
        bool fadeOut = false,
        float distance = 1
    )
    {
        if (clip is null)
            return null;
        var controller = Take(clip);
        if (target != null)
            controller.Parent = managerRunner.transform;
        Prepare(controller, volume, loop, is3D, target, distance);

        if (fadeIn == fadeOut)
            controller.Play(delay);
        else if (fadeIn)
            controller.FadeIn();
        else
            controller.FadeOut();
        return controller;
    }

    /// <summary>A controller that is ready to play but not started; null without a clip.</summary>
    public AudioController Get(
        AudioClip clip,
        float volume = 1,
        bool loop = false,
        bool is3D = false,
        Transform target = null,
        float distance = 1
    ) => clip == null ? null : Prepare(Take(clip), volume, loop, is3D, target, distance);

    static AudioController Prepare(AudioController controller, float volume, bool loop, bool is3D, Transform target, float distance)
    {
        if (PlaceOn(target, controller))
            controller.MinDistance = distance;
        controller.is3D = is3D;
        controller.Loop = loop;
        controller.Volume = volume;
        return controller;
    }

    // ---- the standard sounds ----

    /// <summary>A volume below 0 is the sound's own; any other is a factor on that.</summary>
    public AudioController Play(
        DefaultConsumeSounds type,
        float volume = -1,
        float delay = 0,
        bool loop = false,
        bool is3D = false,
        Transform target = null,
        bool fadeIn = false,
        bool fadeOut = false,
        float distance = 1
    )
    {
        if (GetFoodSoundData(type) is { } data)
            return Play(
                data.clips.Count == 0 ? null : data.clips[World.Random.Next(data.clips.Count)],
                ScaledVolume(data.volume, volume),
                delay,
                loop,
                is3D,
                target,
                fadeIn,
                fadeOut,
                distance
            );
        Debug.LogWarning("ConsumeSound not found: " + type);
        return null;
    }

    /// <inheritdoc cref="Play(DefaultConsumeSounds, float, float, bool, bool, Transform, bool, bool, float)"/>
    public AudioController Play(
        DefaultDropSounds type,
        float volume = -1,
        float delay = 0,
        bool loop = false,
        bool is3D = false,
        Transform target = null,
        bool fadeIn = false,
        bool fadeOut = false,
        float distance = 1
    )
    {
        if (GetDropData(type) is { } data)
            return Play(data.clip, ScaledVolume(data.volume, volume), delay, loop, is3D, target, fadeIn, fadeOut, distance);
        Debug.LogWarning("Dropsound not found: " + type);
        return null;
    }

    static float ScaledVolume(float own, float volume) => volume < 0 ? own : own * volume;

    public DropData GetDropData(DefaultDropSounds type) => soundManagerData.dropSounds.Find(data => data.type == type);

    public ConsumeData GetFoodSoundData(DefaultConsumeSounds type) => soundManagerData.consumingSounds.Find(data => data.type == type);

    public SnoreSoundData[] GetSnoreSoundData(SnoringSoundType type) =>
        soundManagerData.snoringSounds.FindAll(data => data.type == type).ToArray();

    public FartingSoundData GetFartingSoundData() => soundManagerData.fartingSound;
}

/// <summary>The sounds that belong to no single thing.</summary>
public sealed class SoundManagerData : DataAsset
{
    public AudioClip gameStartSound,
        gameMainMusic;
    public AudioClip pickUpSound;
    public List<SoundManager.DropData> dropSounds = [];
    public List<SoundManager.ConsumeData> consumingSounds = [];
    public AudioClip dailyGiftPopup,
        dailyGiftReveal,
        dailyGiftCollect;
    public List<SoundManager.SnoreSoundData> snoringSounds = [];
    public SoundManager.FartingSoundData fartingSound;
}
