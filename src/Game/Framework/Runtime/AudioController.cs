using System.Collections;

namespace Game;

/// <summary>Plays one sound: later, louder and softer, and tells when it begins and ends.</summary>
public sealed class AudioController : Component
{
    public const float DESTROY_GAME_OBJECT_DELAY = 0.5f, MAX_DISTANCE = 500, SPREAD_DEGREES = 360;

    sealed class Numbers
    {
        public int last = int.MinValue + 1;
    }

    public bool DestroyWhenFinished;
    public AudioSource source;

    [Stored] bool canBeUsed = true;
    [Stored] float volume = 1;

    Routine fade;
    bool fadesOut;

    public event Action<AudioController> OnSoundStart;

    /// <summary>When the sound's length has passed, loops too.</summary>
    public event Action<AudioController> OnSoundEnd;

    /// <summary>Counts up with every sound of the game; the smallest number = never played.</summary>
    public int PlayID { get; private set; } = int.MinValue;

    public AudioSource Source => source == null ? source = Get<AudioSource>() : source;

    public bool Loop
    {
        get => Source != null && source.loop;
        set { if (Source != null) source.loop = value; }
    }

    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            if (Source != null)
                source.volume = volume;
        }
    }

    public float Pitch
    {
        get => Source != null ? source.pitch : 0;
        set { if (Source != null) source.pitch = value; }
    }

    public bool is3D
    {
        get => Source != null && source.spatialBlend > 0;
        set => Set3D(value ? 1 : 0);
    }

    public float MinDistance
    {
        get => Source != null ? source.minDistance : 0;
        set { if (Source != null) source.minDistance = value is > 0 and < MAX_DISTANCE ? value : 1; }
    }

    public float MaxDistance
    {
        get => Source != null ? source.maxDistance : 0;
        set { if (Source != null) source.maxDistance = value is > 0 and < MAX_DISTANCE ? value : MAX_DISTANCE; }
    }

    /// <summary>Read in degrees, written as a part of the full turn.</summary>
    public float Spread
    {
        get => Source != null ? source.spread : 0;
        set { if (Source != null) source.spread = value is > 0 and <= 1 ? value * SPREAD_DEGREES : 0; }
    }

    /// <summary>1 = logarithmic, 2 = linear, anything else the source's own curve.</summary>
    public int Rolloff
    {
        get => Source != null ? (int)source.rolloff : 0;
        set { if (Source != null) source.rolloff = value is 1 or 2 ? (Rolloff)value : Engine.Rolloff.Custom; }
    }

    public Transform Parent
    {
        get => transform.parent;
        set
        {
            if (value == null)
                return;
            transform.SetParent(value);
            transform.localPosition = Vector3.Zero;
        }
    }

    public bool IsPlaying => Source != null && source.isPlaying;

    public bool CanBeUsed
    {
        get => canBeUsed &= !Loop && !IsPlaying;
        set => canBeUsed = value;
    }

    public void Set3D(float value = 1)
    {
        if (Source != null)
            source.spatialBlend = value;
    }

    protected override void Created() => sceneObject.dontSave = true;

    public void Play(AudioClip clip, float delay)
    {
        if (Source != null)
            source.clip = clip;
        Play(delay);
    }

    public void Play(float delay = 0)
    {
        if (!HasClip)
            return;
        if (fadesOut)       // or the new sound would go out with the old one
            fade.Stop();
        if (!sceneObject.ActiveSelf)
            sceneObject.SetActive(true);

        PlayID = ++World.Own<Numbers>().last;
        if (delay == 0)
            source.Play();
        else
            Begin(PlayLater(delay));
        OnSoundStart?.Invoke(this);

        CallLater(nameof(TellEnd), source.clip.length + delay);
        if (DestroyWhenFinished)
            CallLater(nameof(DestroyIfFinished), source.clip.length + DESTROY_GAME_OBJECT_DELAY + delay);
    }

    IEnumerator PlayLater(float delay)
    {
        yield return Wait.Seconds(delay);
        source.Play();
        if (!DestroyWhenFinished)
            yield break;
        yield return Wait.Seconds(source.clip.length);
        sceneObject.Destroy();
    }

    void TellEnd() => OnSoundEnd?.Invoke(this);

    void DestroyIfFinished()
    {
        if (DestroyWhenFinished)
            sceneObject.Destroy();
    }

    /// <summary>A sound that still waited for its beginning stays silent, but its end is told.</summary>
    public void Stop()
    {
        StopRoutines();
        if (!IsPlaying)
            return;
        source.Stop();
        CancelCalls(nameof(TellEnd));
    }

    /// <summary>From as loud as it is to full.</summary>
    public void FadeIn(float duration = 1)
    {
        if (!HasClip)
            return;
        float now = volume;
        fade?.Stop();
        Volume = now;
        if (!IsPlaying)
            Play();
        fade = Begin(Louder(duration));
        OnSoundStart?.Invoke(this);
        CallLater(nameof(TellEnd), source.clip.length);
    }

    IEnumerator Louder(float duration)
    {
        while (volume < 1)
        {
            Volume += Time.Step / duration;
            yield return Next.Tick;
        }
    }

    /// <summary>Stops when it is silent, and is as loud as before for the next time.</summary>
    public void FadeOut(float duration = 1)
    {
        if (!HasClip)
            return;
        fade?.Stop();
        if (!IsPlaying)
            Play();
        fade = Begin(Softer(duration));
    }

    IEnumerator Softer(float duration)
    {
        float before = volume;
        fadesOut = true;
        try
        {
            while (volume > 0)
            {
                Volume -= Time.Step / duration;
                yield return Next.Tick;
            }
        }
        finally
        {
            fadesOut = false;
            Volume = before;
        }
        Stop();
        if (DestroyWhenFinished)
            sceneObject.Destroy();
    }

    /// <summary>For the caller to start.</summary>
    public IEnumerator FadeOutWithDelay(float delay, float duration = 1)
    {
        if (!HasClip)
            yield break;
        if (!IsPlaying)
            Play();
        yield return Wait.Seconds(delay);
        FadeOut(duration);
    }

    /// <summary>What is put away makes no sound and needs no routine.</summary>
    Routine Begin(IEnumerator steps) => sceneObject.IsActive ? StartRoutine(steps) : null;

    bool HasClip => Source != null && source.clip is not null;
}
