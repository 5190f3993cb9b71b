using System.Collections;

namespace Game;

/// <summary>A drinks dispenser. A press on a tap's button lets it run for a while, and it fills the cup that stands below it.</summary>
public sealed class LiquidPouringMachine : Component
{
    public sealed class JuiceTap
    {
        public Clickable clickable;
        public Socket socket;

        /// <summary>The stream; it needs a sorting group.</summary>
        public ParticleSystemEntity particleSystem;
        public Color color = Color.White;

        /// <summary>Set by its author, it starts running at the machine's first step.</summary>
        public bool isOn;
        public AudioClip withoutCupPouringSound,
            withCupPouringSound;
        public FrameworkEvent BeginPouring = new(),
            EndPouring = new();
        public event Action<JuiceTap> OnBeginPouring,
            OnEndPouring;

        internal AudioController sound;
        internal Routine filling,
            working;
        internal TapStream stream;
        internal LiquidPouringMachine owner;

        internal LiquidItem Cup => socket.Count > 0 ? socket.sceneObject.Below<LiquidItem>() : null;

        public void TogglePouring() => owner.ToggleTap(this);

        internal void TellBegin()
        {
            BeginPouring.Invoke();
            OnBeginPouring.Raise(this);
        }

        internal void TellEnd()
        {
            EndPouring.Invoke();
            OnEndPouring.Raise(this);
        }

        internal void Pressed(DownInputData press) => TogglePouring();

        internal void CupReceived(SocketBase by, SocketHandlerBase cup) => owner.CupReceived(this, cup);

        internal void CupRemoved(SocketBase by, SocketHandlerBase cup) => owner.CupRemoved(this);
    }

    public JuiceTap[] juiceTaps = [];

    /// <summary>Amount a second.</summary>
    public float fillingSpeed;

    /// <summary>Seconds after which a tap stops by itself.</summary>
    public float workDuration = 5;

    IEnumerable<JuiceTap> Taps => juiceTaps.Where(static tap => tap is not null);

    protected override void Started()
    {
        foreach (var tap in Taps)
        {
            if (tap.particleSystem != null)
            {
                tap.particleSystem.ChangeColor(tap.color);
                tap.stream = new(tap.particleSystem, transform);
            }
            tap.owner = this;
            tap.sound = tap.socket.AllocateHere(tap.withoutCupPouringSound, loops: true);
            if (tap.clickable != null)
                tap.clickable.onPointerDown += tap.Pressed;
            tap.socket.onReceivedHandlerBase += tap.CupReceived;
            tap.socket.onRemovedHandlerBase += tap.CupRemoved;
            if (!tap.isOn)
                continue;
            tap.isOn = false;
            StartTap(tap);
        }
    }

    protected override void Destroyed()
    {
        foreach (var tap in Taps)
        {
            if (tap.clickable != null)
                tap.clickable.onPointerDown -= tap.Pressed;
            if (tap.socket == null)
                continue;
            tap.socket.onReceivedHandlerBase -= tap.CupReceived;
            tap.socket.onRemovedHandlerBase -= tap.CupRemoved;
        }
    }

    public void ToggleTap(JuiceTap tap)
    {
        if (tap.isOn)
            StopTap(tap);
        else
            StartTap(tap);
    }

    public void StartTap(int index) => StartTap(juiceTaps[index]);

    public void StopTap(int index) => StopTap(juiceTaps[index]);

    public void StartAllTaps() => Array.ForEach(juiceTaps, StartTap);

    public void StopAllTaps() => Array.ForEach(juiceTaps, StopTap);

    public void StartTap(JuiceTap tap)
    {
        if (tap is not { isOn: false })
            return;
        tap.TellBegin();
        tap.working = StartRoutine(Work(tap));
        tap.sound.OrNull()?.Play();
        tap.isOn = true;
        tap.particleSystem.OrNull()?.Play();
        StartFilling(tap);
    }

    public void StopTap(JuiceTap tap)
    {
        if (tap is not { isOn: true })
            return;
        tap.working?.Stop();
        tap.filling?.Stop();
        tap.sound.OrNull()?.Stop();
        tap.TellEnd();
        tap.particleSystem.OrNull()?.Stop();
        tap.isOn = false;
    }

    IEnumerator Work(JuiceTap tap)
    {
        yield return Wait.Seconds(workDuration);
        StopTap(tap);
    }

    void StartFilling(JuiceTap tap)
    {
        if (tap.Cup.OrNull() is not { } cup)
            return;
        tap.stream?.MoveInto(cup);
        tap.filling?.Stop();
        tap.filling = StartRoutine(Fill(tap, cup));
    }

    IEnumerator Fill(JuiceTap tap, LiquidItem cup)
    {
        while (cup != null && !LiquidItem.IsNothing(cup.ChangeAmount(fillingSpeed, tap.color)))
            yield return Next.Tick;
        StopTap(tap);
    }

    void CupReceived(JuiceTap tap, SocketHandlerBase cup)
    {
        if (tap.sound != null && tap.withCupPouringSound != null)
            tap.sound.Source.clip = tap.withCupPouringSound;
        if (!tap.isOn)
            return;
        if (cup.Get<Draggable>() is { IsRespawning: true })
        {
            StopTap(tap);
            return;
        }
        tap.sound.OrNull()?.Play();
        StartFilling(tap);
    }

    void CupRemoved(JuiceTap tap)
    {
        tap.stream?.MoveBack(tap.socket.zone.sortingGroup.order + 1);
        if (tap.sound != null)
        {
            tap.sound.Source.clip = tap.withoutCupPouringSound;
            if (tap.isOn)
                tap.sound.Play();
        }
        tap.filling?.Stop();
    }

    /// <summary>Changes the stream and what cups are filled with.</summary>
    public void SetJuiceTapColor(int index, Color newColor)
    {
        if (juiceTaps.ElementAtOrDefault(index) is not { } tap)
            return;
        tap.color = newColor;
        tap.particleSystem.OrNull()?.ChangeColor(newColor);
    }

    /// <summary>Changes only the streams: cups are still filled with each tap's own colour.</summary>
    public void SetEveryJuiceTapColor(Color newColor)
    {
        foreach (var tap in Taps)
            tap.particleSystem.OrNull()?.ChangeColor(newColor);
    }
}
