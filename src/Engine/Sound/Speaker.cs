using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// The audio output and its mixer. While it is closed the game runs all the same: every sound takes its time, in silence.
/// </summary>
public static unsafe class Speaker
{
    static readonly Lock mixing = new();
    static readonly List<Voice> voices = [];
    static SDL_AudioStream* card;
    static float[] buffer = [];

    /// <summary>The current and the wanted master gain. A pause fades it to silence, and then the voices stand still.</summary>
    static float loudness,
        wanted;
    static bool isPaused;

    public static bool IsOpen { get; private set; }

    /// <summary>False, with a line in the log, where there is no sound card. Unheard, it plays for whoever calls <see cref="Read"/>.</summary>
    public static bool Open(bool isHeard = true)
    {
        if (isHeard && !OpenCard())
        {
            Log.Warning($"The game stays silent: no sound card can be opened ({SDL_GetError()})");
            return false;
        }
        return IsOpen = true;
    }

    static bool OpenCard()
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_AUDIO))
            return false;
        var format = new SDL_AudioSpec
        {
            format = SDL_AUDIO_F32,
            channels = 2,
            freq = AudioClip.frequency,
        };
        card = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0);
        return card is not null && SDL_ResumeAudioStreamDevice(card);
    }

    public static void Close()
    {
        SDL_DestroyAudioStream(card); // it waits for the card's thread
        card = null;
        IsOpen = false;
        voices.Clear();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint _, SDL_AudioStream* stream, int needed, int total)
    {
        int count = needed / sizeof(float);
        if (buffer.Length < count)
            buffer = new float[count];
        Read(buffer.AsSpan(0, count));
        fixed (float* sound = buffer)
            SDL_PutAudioStreamData(stream, (nint)sound, count * sizeof(float));
    }

    /// <summary>The next samples that the player hears, left and right in turn.</summary>
    public static void Read(Span<float> into)
    {
        into.Clear();
        lock (mixing)
        {
            if (isPaused && loudness == 0)
                return;
            for (int i = voices.Count - 1; i >= 0; i--)
                if (!voices[i].Mix(into))
                    voices.RemoveAt(i);
        }

        float step = 1 / (0.03f * AudioClip.frequency),
            to = isPaused ? 0 : wanted;
        for (int i = 0; i < into.Length; i += 2)
        {
            loudness += Math.Clamp(to - loudness, -step, step);
            into[i] = Limit(into[i] * loudness / short.MaxValue);
            into[i + 1] = Limit(into[i + 1] * loudness / short.MaxValue);
        }
    }

    /// <summary>A soft limiter: compresses what goes beyond 0.7.</summary>
    static float Limit(float sample)
    {
        const float calm = 0.7f,
            rest = 1 - calm;
        return MathF.Abs(sample) <= calm ? sample : MathF.CopySign(calm + rest * Synth.Soften((MathF.Abs(sample) - calm) / rest), sample);
    }

    internal static void Set(float loudness, bool isPaused)
    {
        wanted = loudness;
        Speaker.isPaused = isPaused;
    }

    /// <summary>Starts a voice. The same sound twice at one moment would only be twice as loud: the louder one is heard.</summary>
    internal static void Add(Voice voice)
    {
        if (card is null) // who reads wants the same every time
            voice.Wait();
        lock (mixing)
        {
            for (int i = 0; i < voices.Count; i++)
            {
                if (voice.IsTwinOf(voices[i]))
                {
                    voices[i] = voice.IsLouderThan(voices[i]) ? voice : voices[i];
                    return;
                }
                voice.TakesOverFrom(voices[i]);
            }
            voices.Add(voice);
        }
    }

    internal static void Silence()
    {
        lock (mixing)
            foreach (var voice in voices)
                voice.End(0.03f);
    }
}
