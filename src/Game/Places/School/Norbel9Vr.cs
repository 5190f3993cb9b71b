/*
 * A trip needs two things at once: a character on the seat and glasses of a listed kind on its
 * face. The seat's events set characterController and connect the events of that character's face
 * socket, so a change at either place can start the trip through StartVr or end it through StopVr.
 * The HandleAnimation routine checks isOn as it goes and runs out once that turns false.
 */
using System.Collections;

namespace Game;

/// <summary>Whoever sits here with virtual-reality glasses on travels through space: one planet after the other drifts by.</summary>
public sealed class Norbel9Vr : Component
{
    const float EndScale = 0.7f,
        Speed = 0.2f,
        Arrived = 0.95f;
    const int BehindTheOthers = -2;

    /// <summary>The seat.</summary>
    [Needed]
    public Socket socket;

    /// <summary>What is seen during the trip only.</summary>
    [Needed]
    public SceneObject goWithSprites;

    /// <summary>A planet drifts to the nearer of the two.</summary>
    [Needed]
    public Transform endPointLeft,
        endPointRight;

    /// <summary>Each has a sorting group.</summary>
    public Transform[] planetsTransforms = [];

    /// <summary>Glasses for such trips.</summary>
    public KeyTag[] vrKeyTags = [];
    public FrameworkEvent OnStart,
        OnStop;

    [NotStored]
    public bool isOn;

    CharacterController characterController;
    Routine animationCoroutine;

    protected override void Started()
    {
        socket.onReceivedHandlerBase += OnSocketReceive;
        socket.onRemovedHandlerBase += OnSocketRemove;
        if (socket.Count > 0)
            characterController = socket.ElementAt(0).Get<CharacterController>();
        else if (isOn)
            StopVr();
    }

    protected override void Destroyed()
    {
        if (socket != null)
        {
            socket.onReceivedHandlerBase -= OnSocketReceive;
            socket.onRemovedHandlerBase -= OnSocketRemove;
        }
        WatchFace(false);
    }

    void OnSocketReceive(SocketBase seat, SocketHandlerBase handler)
    {
        // The former character's face is let go before the field changes, because WatchFace works
        // on whoever the field holds.
        WatchFace(false);
        characterController = handler.Get<CharacterController>();
        WatchFace(true);
        StartVr();
    }

    void OnSocketRemove(SocketBase seat, SocketHandlerBase handler)
    {
        if (isOn)
            StopVr();
        // Has to come before the field is cleared, or the handlers would stay on the face of
        // someone who has left.
        WatchFace(false);
        characterController = null;
    }

    void WatchFace(bool isWatched)
    {
        if (characterController == null)
            return;
        var face = characterController.socketData.face;
        // Both handlers come off first whatever is asked, so a repeated call doesn't connect them
        // twice.
        face.onReceivedHandlerBase -= CharacterFaceReceive;
        face.onRemovedHandlerBase -= CharacterFaceRemove;
        if (!isWatched)
            return;
        face.onReceivedHandlerBase += CharacterFaceReceive;
        face.onRemovedHandlerBase += CharacterFaceRemove;
    }

    void CharacterFaceReceive(SocketBase face, SocketHandlerBase glasses) => StartVr();

    void CharacterFaceRemove(SocketBase face, SocketHandlerBase glasses)
    {
        if (isOn)
            StopVr();
    }

    /// <summary>
    /// Besides answering, it sets isOn once a key tag is found on the face, while the early exit
    /// leaves it untouched. StartVr asks only while isOn is false, so a miss keeps it false.
    /// </summary>
    bool CheckVRGlasses()
    {
        if (
            characterController == null
            || characterController.socketData.face.OrNull() is not { Count: > 0 } face
            || face.ElementAt(0).Get<DataHolderKeyTag>() is not { } worn
        )
            return false;
        var kind = worn.GetValue();
        return isOn = Array.Exists(vrKeyTags, tag => tag == kind);
    }

    // ---- the trip ----

    void StartVr()
    {
        if (isOn || !CheckVRGlasses())
            return;
        goWithSprites.SetActive(true);
        OnStart.Invoke();
        // StopVr leaves the routine to notice isOn at its next tick. If isOn is true again by
        // then, that same routine carries on.
        if (animationCoroutine is not { Running: true }) // glasses that are only put straight
            animationCoroutine = StartRoutine(HandleAnimation());
    }

    void StopVr()
    {
        OnStop.Invoke();
        isOn = false;
        goWithSprites.SetActive(false);
    }

    IEnumerator HandleAnimation()
    {
        float middle = (endPointLeft.localPosition.X + endPointRight.localPosition.X) / 2;
        // Without the length check an empty array would keep this loop spinning, as nothing in it
        // would yield.
        while (isOn && planetsTransforms.Length > 0)
            foreach (var planet in planetsTransforms)
            {
                var (place, size, group) = (planet.localPosition, planet.localScale, planet.Get<SortingGroup>());
                // With end points at -4 and 6 the middle is 1: a planet at 3 goes right, one at 1
                // or less goes left.
                var end = (place.X > middle ? endPointRight : endPointLeft).localPosition;
                int order = group.order;
                group.order = BehindTheOthers;
                // At 0.2 a second, t reaches 0.95 after about 4.75 seconds, just short of the end
                // point. If isOn turns false the drift breaks off, the planet is still put back,
                // and the remaining ones pass through without a tick.
                for (float t = 0; isOn && t < Arrived; )
                {
                    t += Time.Step * Speed;
                    planet.localPosition = Vector3.Lerp(place, end, t);
                    planet.localScale = Vector3.Lerp(size, new(EndScale, EndScale, 1), t);
                    yield return Next.Tick;
                }
                (group.order, planet.localPosition, planet.localScale) = (order, place, size);
            }
    }
}
