using System.Collections;

namespace Game;

/// <summary>Plays one sound: later, louder and softer, and tells when it begins and ends.</summary>
public sealed class AudioController : Component
{
    const float DESTROY_GAME_OBJECT_DELAY = 0.5f,
        MAX_DISTANCE = 500;

    sealed class Numbers
    {
        public int last = int.MinValue + 1;
    }

    public bool DestroyWhenFinished;

    Routine louder,
        softer;

    public event Action<AudioController> OnSoundStart;

    /// <summary>When the sound's length has passed, loops too.</summary>
    public event Action<AudioController> OnSoundEnd;

    /// <summary>Counts up with every sound of the game; the smallest number = never played.</summary>
    public int PlayID { get; private set; } = int.MinValue;

    public AudioSource Source => field != null ? field : field = Get<AudioSource>();

    public bool IsPlaying => Source.isPlaying;
    public bool Loop
    {
        get => Source.loop;
        set => Source.loop = value;
    }
    public float Volume
    {
        get => Source.volume;
        set => Source.volume = Math.Clamp(value, 0, 1);
    }
    public float Pitch
    {
        get => Source.pitch;
        set => Source.pitch = value;
    }
    public bool is3D
    {
        get => Source.spatialBlend > 0;
        set => Source.spatialBlend = value ? 1 : 0;
    }
    public float MinDistance
    {
        get => Source.minDistance;
        set => Source.minDistance = value is > 0 and < MAX_DISTANCE ? value : 1;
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

    protected override void Created() => sceneObject.dontSave = true;

    public void Play(AudioClip clip, float delay)
    {
        Source.clip = clip;
        Play(delay);
    }

    public void Play(float delay = 0)
    {
        if (Source.clip == null)
            return;
        softer?.Stop(); // or the new sound would go out with the old one
        if (!sceneObject.ActiveSelf)
            sceneObject.SetActive(true);

        PlayID = ++World.Own<Numbers>().last;
        if (delay == 0)
            Source.Play();
        else
            Begin(PlayLater(delay));
        OnSoundStart.Raise(this);

        CallLater(nameof(TellEnd), Source.clip.length + delay);
        if (DestroyWhenFinished)
            CallLater(nameof(DestroyIfFinished), Source.clip.length + DESTROY_GAME_OBJECT_DELAY + delay);
    }

    IEnumerator PlayLater(float delay)
    {
        yield return Wait.Seconds(delay);
        Source.Play();
    }

    void TellEnd() => OnSoundEnd.Raise(this);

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
        Source.Stop();
        CancelCalls(nameof(TellEnd));
    }

    /// <summary>From as loud as it is to full.</summary>
    public void FadeIn(float duration = 1)
    {
        if (Source.clip == null)
            return;
        float now = Volume;
        EndFades();
        Volume = now;
        if (!IsPlaying)
            Play();
        louder = Begin(Louder(duration));
        OnSoundStart.Raise(this);
        CallLater(nameof(TellEnd), Source.clip.length);
    }

    IEnumerator Louder(float duration)
    {
        while (Volume < 1)
        {
            Volume += Time.Step / duration;
            yield return Next.Tick;
        }
    }

    /// <summary>Stops when it is silent, and is as loud as before for the next time.</summary>
    public void FadeOut(float duration = 1)
    {
        if (Source.clip == null)
            return;
        EndFades();
        if (!IsPlaying)
            Play();
        softer = Begin(Softer(duration));
    }

    IEnumerator Softer(float duration)
    {
        float before = Volume;
        try
        {
            while (Volume > 0)
            {
                Volume -= Time.Step / duration;
                yield return Next.Tick;
            }
        }
        finally
        {
            Volume = before;
        }
        Stop();
        if (DestroyWhenFinished)
            sceneObject.Destroy();
    }

    void EndFades()
    {
        louder?.Stop();
        softer?.Stop();
    }

    /// <summary>What is put away makes no sound and needs no routine.</summary>
    Routine Begin(IEnumerator steps) => sceneObject.IsActive ? StartRoutine(steps) : null;
}
