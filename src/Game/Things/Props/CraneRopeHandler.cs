using System.Collections;

namespace Game;

/// <summary>A winch with a lever of five notches: each tap moves it on by one, down to the ground and up again, and the harness with it.</summary>
public sealed class CraneRopeHandler : Component
{
    const int Top = 4,
        Down = 0,
        Up = 1;

    /// <summary>How much taller the rope gets with each notch, and with the lowest one.</summary>
    const float Step = 28,
        LastStep = 41.5f;

    public Clickable leverClickable;

    [Needed]
    public Transform rope;

    /// <summary>Goes down with <see cref="ropePos"/>, the rope's lower end.</summary>
    [Needed]
    public Transform hook,
        ropePos;

    /// <summary>The lever's angle at each notch, the lowest first.</summary>
    public float[] leverRotations;

    /// <summary>The seat in the harness.</summary>
    public Socket characterSocket;

    [Needed]
    public Transform harnessTransform;

    /// <summary>Where the harness hangs while it is empty.</summary>
    public Vector2 harnessDefaultPos;
    public AudioClip audioClip;

    int position = Top,
        direction = Down;
    bool canTap = true;
    float endTime;
    AudioController audioController;

    protected override void Started()
    {
        audioController = this.AllocateHere(audioClip);
        if (leverClickable != null)
            leverClickable.onPointerTap += ClickableTap;
        if (characterSocket == null)
            return;
        characterSocket.onReceivedHandlerBase += SocketReceive;
        characterSocket.onRemovedHandlerBase += SocketRemove;
    }

    protected override void Destroyed()
    {
        if (leverClickable != null)
            leverClickable.onPointerTap -= ClickableTap;
        if (characterSocket == null)
            return;
        characterSocket.onReceivedHandlerBase -= SocketReceive;
        characterSocket.onRemovedHandlerBase -= SocketRemove;
    }

    void ClickableTap(UpInputData input)
    {
        if (!canTap)
            return;
        SetLeverRotation();
        StartRoutine(SetRope());
    }

    void SetLeverRotation()
    {
        if (position is 0 or Top)
            direction = position == Top ? Down : Up;
        position += direction == Down ? -1 : 1;
        leverClickable.transform.localRotation = leverRotations[position];
        canTap = false;
    }

    IEnumerator SetRope()
    {
        const float Seconds = 1.5f,
            SoundEvery = 1;

        float longer = direction == Down ? (position == 0 ? LastStep : Step) : -(position == 1 ? LastStep : Step);
        rope.ScaleTo(new Vector3(1, rope.localScale.Y + longer, 0), Seconds).Do(OnTweenComplete);
        while (!canTap)
        {
            if (audioController != null && Time.Now - endTime > SoundEvery)
            {
                audioController.Play();
                endTime = Time.Now;
            }
            hook.SetYPosition(ropePos.GetYPosition());
            yield return Next.Tick;
        }
        hook.SetYPosition(ropePos.GetYPosition());
        if (audioController != null)
            audioController.Stop();
    }

    void OnTweenComplete() => canTap = true;

    /// <summary>Fits the harness to whoever sits in it.</summary>
    void SocketReceive(SocketBase socket, SocketHandlerBase handler)
    {
        if (socket.ElementAt(0).Get<CharacterBase>() is not { } rider)
            return;
        harnessTransform.Place = rider.socketData.neck.transform.Place;
        if (rider.age is CharacterAge.Teen or CharacterAge.Child)
            harnessTransform.SetLocalScale(0.75f);
        else if (rider.age is CharacterAge.Baby)
            harnessTransform.SetLocalScale(0.5f);
    }

    void SocketRemove(SocketBase socket, SocketHandlerBase handler)
    {
        harnessTransform.localPosition = new(harnessDefaultPos, 0);
        harnessTransform.localScale = Vector3.One;
    }
}
