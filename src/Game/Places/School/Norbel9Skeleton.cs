namespace Game;

/// <summary>Dances as soon as all its bones are in their places. A tap on any of them stops the dance, the next one lets it go on.</summary>
public sealed class Norbel9Skeleton : Component
{
    /// <summary>One for each bone.</summary>
    public Socket[] sockets = [];

    /// <summary>The dancing skeleton, with its animator; it takes the place of the bones.</summary>
    [Needed]
    public SceneObject animationGo;

    /// <summary>The music.</summary>
    public ActionAudioControl actionAudioControl;

    [NotStored]
    public bool canAnimate,
        animationIsOn;

    [NotStored]
    public ActionGameObjectAnimator gameObjectAnimator;

    protected override void Started()
    {
        gameObjectAnimator = animationGo.Get<ActionGameObjectAnimator>();
        foreach (var place in sockets)
            if (place != null)
            {
                place.onReceivedHandlerBase += SocketReceive;
                place.onRemovedHandlerBase += SocketRemove;
            }
    }

    protected override void Destroyed()
    {
        foreach (var place in sockets)
            if (place != null)
            {
                place.onReceivedHandlerBase -= SocketReceive;
                place.onRemovedHandlerBase -= SocketRemove;
            }
    }

    void SocketReceive(SocketBase place, SocketHandlerBase bone)
    {
        if (gameObjectAnimator != null && Array.TrueForAll(sockets, static one => one != null && one.Count > 0))
            ExecuteBehaviour();
    }

    void ExecuteBehaviour()
    {
        animationGo.SetActive(true);
        canAnimate = true;
        Dance();
        ForEachBone(isDancing: true);
    }

    void RestartOrStop(UpInputData tap)
    {
        if (!canAnimate)
            return;
        if (animationIsOn)
            Rest();
        else
            Dance();
    }

    void Dance()
    {
        animationIsOn = true;
        gameObjectAnimator.Display(0, 0);
        gameObjectAnimator.Execute();
        actionAudioControl.OrNull()?.Execute();
    }

    void Rest()
    {
        animationIsOn = false;
        gameObjectAnimator.Pause();
        gameObjectAnimator.Display(0, 0);
        actionAudioControl.OrNull()?.Revert();
    }

    void SocketRemove(SocketBase place, SocketHandlerBase bone)
    {
        if (bone is DraggableSocketHandler { snapModules: [var look, ..] })
            look.transform.sceneObject.SetActive(true);
        if (gameObjectAnimator != null && canAnimate)
            RevertBehaviour();
        Switch(bone, isDancing: false);
    }

    void RevertBehaviour()
    {
        Rest();
        animationGo.SetActive(false);
        canAnimate = false;
        ForEachBone(isDancing: false);
    }

    void ForEachBone(bool isDancing)
    {
        foreach (var place in sockets)
            for (int i = 0; i < place.Count; i++)
                Switch(place.ElementAt(i), isDancing);
    }

    /// <summary>A bone that dances isn't seen itself, but listens to taps.</summary>
    void Switch(SocketHandlerBase bone, bool isDancing)
    {
        foreach (var look in bone.sceneObject.AllBelow<SpriteRenderer>(inactive: true))
            look.enabled = !isDancing;
        if (bone.Get<Draggable>() is not { } toy)
            return;
        toy.onPointerTap -= RestartOrStop;
        if (isDancing)
            toy.onPointerTap += RestartOrStop;
    }
}
