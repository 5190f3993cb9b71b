using System.Collections;

namespace Game;

/// <summary>Lets whoever lies in this bed snore now and then, each in the voice of their age.</summary>
public sealed class CharactersSnoring : Component
{
    const float Snoring = 5,
        Silence = 5;

    public AudioClip adultMaleClip,
        malesClip,
        femalesClip,
        babyClip;

    /// <summary>1 snores, 0 doesn't.</summary>
    [NotStored]
    public int randomNumber;

    Socket socket;
    AudioController adultMaleAc,
        malesAc,
        femalesAc,
        babyAc;
    Routine cycle;

    CharacterController Sleeper => socket.sceneObject.Below<CharacterController>();

    protected override void Started() => StartRoutine(Begin());

    IEnumerator Begin()
    {
        yield return Wait.Seconds(0.3f);
        adultMaleAc = this.AllocateHere(adultMaleClip, loops: true);
        malesAc = this.AllocateHere(malesClip, loops: true);
        femalesAc = this.AllocateHere(femalesClip, loops: true);
        babyAc = this.AllocateHere(babyClip, loops: true);
        socket = Get<Socket>();
        if (socket == null)
            yield break;
        socket.onReceivedHandlerBase += Received;
        socket.onRemovedHandlerBase += Removed;
    }

    protected override void Destroyed()
    {
        cycle?.Stop();
        if (socket == null)
            return;
        socket.onReceivedHandlerBase -= Received;
        socket.onRemovedHandlerBase -= Removed;
    }

    void Received(SocketBase bed, SocketHandlerBase item)
    {
        if (Sleeper == null)
            return;
        cycle?.Stop(); // one sleeper, one snore
        cycle = StartRoutine(Cycle());
    }

    void Removed(SocketBase bed, SocketHandlerBase item)
    {
        cycle?.Stop();
        Hush();
    }

    IEnumerator Cycle()
    {
        while (true)
        {
            randomNumber = World.Random.Next(2);
            if (randomNumber == 1)
            {
                VoiceOf(Sleeper)?.Play();
                yield return Wait.Seconds(Snoring);
            }
            Hush();
            yield return Wait.Seconds(Silence);
        }
    }

    AudioController VoiceOf(CharacterController who) =>
        who switch
        {
            null => null,
            { age: CharacterAge.Baby } => babyAc,
            { gender: CharacterGender.Female } => femalesAc,
            { age: CharacterAge.Adult } => adultMaleAc,
            _ => malesAc,
        };

    void Hush()
    {
        adultMaleAc.OrNull()?.Stop();
        malesAc.OrNull()?.Stop();
        femalesAc.OrNull()?.Stop();
        babyAc.OrNull()?.Stop();
    }
}
