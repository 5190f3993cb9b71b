namespace Game;

/// <summary>A bed behind a curtain. When that has been drawn before somebody who expects a baby, the baby is there.</summary>
public sealed class Norbel5PregnantBedHandler : Component
{
    /// <summary>The curtain.</summary>
    public GuidComponent animatorGUIDComponent;

    /// <summary>Fetches the baby into its own socket.</summary>
    public TransferCharacterToSocket transferCharacterToSocket;

    /// <summary>Where the mother lies.</summary>
    public Socket pregnantBedSocket;

    /// <summary>Heard when a baby arrives.</summary>
    public AudioClip audioClip,
        crySoundLoop;

    ActionBaseAnimator _animator;
    AudioController _audioController;

    /// <summary>A baby that was just born is on its way into the cot.</summary>
    bool isDiscard;

    protected override void Started()
    {
        if (pregnantBedSocket == null)
            Debug.LogWarning($"{GetType().Name} missing socket!", this);
        if (transferCharacterToSocket == null)
            Debug.LogWarning($"{GetType().Name} missing transfer character script reference!", this);
        else if (transferCharacterToSocket.socket.OrNull() is { } cot)
        {
            cot.onBeforeRecevingTry += Socket_onBeforeRecevingTry;
            cot.onRemovedHandlerBase += Socket_onRemovedHandlerBase;
        }
        if (animatorGUIDComponent == null)
        {
            Debug.LogWarning($"{GetType().Name} missing reference to curtain!", this);
            return;
        }
        _animator = animatorGUIDComponent.Get<ActionBaseAnimator>();
        if (_animator != null)
            _animator.OnAnimationExecuteEnd += Animator_OnAnimationExecuteEnd;
        _audioController = this.AllocateHere(audioClip);
    }

    protected override void Destroyed()
    {
        if (_audioController != null && _audioController.IsPlaying)
            _audioController.Stop();
        if (_animator != null)
            _animator.OnAnimationExecuteEnd -= Animator_OnAnimationExecuteEnd;
        if (transferCharacterToSocket == null || transferCharacterToSocket.socket.OrNull() is not { } cot)
            return;
        cot.onBeforeRecevingTry -= Socket_onBeforeRecevingTry;
        cot.onRemovedHandlerBase -= Socket_onRemovedHandlerBase;
    }

    void Animator_OnAnimationExecuteEnd(object sender, int index, int length)
    {
        isDiscard = true;
        AddBabyToSocket();
    }

    void AddBabyToSocket()
    {
        var outfit = pregnantBedSocket.OrNull()?.sceneObject.Below<PregnantOutfit>(inactive: true);
        if (
            outfit == null
            || transferCharacterToSocket == null
            || !outfit.IsPregnantStateActive()
            || transferCharacterToSocket.socket.Count > 0 // it would still bring another baby into the room
            || !transferCharacterToSocket.GetRandomCharacterAndAddItToSocket()
        )
        {
            isDiscard = false;
            return;
        }
        outfit.HidePregnantState();
        if (_audioController != null && !_audioController.IsPlaying)
            _audioController.Play();
    }

    // ---- the cot ----

    void Socket_onBeforeRecevingTry(SocketBase cot, SocketHandlerBase arriving)
    {
        if (arriving.sceneObject.Below<CharacterController>(inactive: true) is not { } arrived)
            return;
        bool isBaby = arrived.age == CharacterAge.Baby;
        if (isDiscard && isBaby && arrived.socketData.outfit.sceneObject.Below<Outfit>(inactive: true) is { } outfit)
            Undress(arrived, outfit, cot.transform.Place.X);
        isDiscard = false;
        if (!isBaby || arrived.Get<Limbs>() is not { } limbs)
            return;
        limbs.SetToDefaults(capturePose: false);
        limbs.SetFreeze(true);
    }

    /// <summary>Nobody is born in a romper: it drops beside the cot.</summary>
    static void Undress(CharacterController baby, Outfit outfit, float x)
    {
        const float Above = 1.52f;
        const int Order = 5;

        var torso = baby.socketData.outfit;
        torso.Adopt(outfit.Get<DraggableSocketHandler>()); // a baby that has just come into the room has not put it on yet
        torso.TryToRemoveAll(drop: true, supressErrors: true);
        outfit.transform.Position = new(x, Above, 0);
        outfit.Get<Draggable>().BeginFall();
        var draggable = baby.Get<Draggable>();
        (draggable.sortingGroup.order, draggable.sortingGroup.sortingLayer) = (Order, SortingLayer.Default);
        draggable.draggableRigidbody2D.simulated = true;
    }

    static void Socket_onRemovedHandlerBase(SocketBase cot, SocketHandlerBase leaving)
    {
        if (leaving.sceneObject.Below<Limbs>(inactive: true) is { } limbs)
            limbs.SetFreeze(false);
    }
}
