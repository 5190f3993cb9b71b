namespace Game;

/// <summary>Lets foam grow in the shape of somebody's hair. A hat ends it at once.</summary>
public sealed class ShampooReceiver : Component, IShampooInteractor
{
    /// <summary>Seconds until the foam begins to thin out.</summary>
    const float SHAMPOO_PS_DURATION = 10;

    public ShapedParticleSystemPlayer shampooHandler = new();

    [Stored]
    SpriteRenderer hair;

    /// <summary>That of the head.</summary>
    public Socket receivingSocket;

    /// <summary>What is put into these covers the hair.</summary>
    public Socket[] interruptingSockets = [];

    /// <summary>The outline of the hair.</summary>
    public PolygonCollider shapeCollider;

    CharacterFace characterFace;

    /// <summary>The hair's. Whoever gives the head new hair sets it.</summary>
    public SpriteRenderer spriteRenderer
    {
        get
        {
            if (hair == null && characterFace.OrNull()?.CharacterHair.OrNull() is { } found)
                hair = found.front;
            return hair;
        }
        set => hair = value;
    }

    protected override void Started()
    {
        foreach (var socket in interruptingSockets)
            if (socket != null)
                socket.onReceivedHandlerBase += Interrupt;
        if (shapeCollider == null)
            shapeCollider = Get<PolygonCollider>();
        characterFace = sceneObject.Above<CharacterFace>();
    }

    protected override void Destroyed()
    {
        foreach (var socket in interruptingSockets)
            if (socket != null)
                socket.onReceivedHandlerBase -= Interrupt;
    }

    /// <summary>Who is put away comes back without foam: nothing would end it.</summary>
    protected override void Disabled()
    {
        if (shampooHandler.particleEntity.OrNull()?.GetParticleSystemMainModule() != null)
            StopShampooParticles(instant: true);
    }

    bool IsInterrupted => Array.Exists(interruptingSockets, static socket => socket != null && socket.Count > 0);

    public bool CanApplyShampoo() => !IsInterrupted && (receivingSocket == null || receivingSocket.Count == 0);

    public void PlayShampooParticles(ParticleSystemEntity particleSystemEntity)
    {
        if (shampooHandler.particleEntity == null || shampooHandler.particleEntity.IsPlaying || IsInterrupted)
            return;
        shampooHandler.particleEntity.SetEmissionAndShapeModules();
        if (spriteRenderer.OrNull()?.sprite == null)
        {
            Debug.LogWarning($"{GetType().Name} null sprite for shampoo shape. PS will not be played! {name}", this);
            return;
        }
        if (particleSystemEntity != null)
            shampooHandler.particleEntity = particleSystemEntity;
        shampooHandler.PlayParticle(shapeCollider, shapeCollider.transform.Position);
        CallLater(nameof(StopShampooParticlesInvoke), SHAMPOO_PS_DURATION);
    }

    void Interrupt(SocketBase socket, SocketHandlerBase covering) => StopShampooParticles(instant: true);

    void StopShampooParticlesInvoke() => StopShampooParticles(instant: false);

    public void StopShampooParticles(bool instant)
    {
        CancelCalls(nameof(StopShampooParticlesInvoke));
        shampooHandler.StopParticle(instant, this);
    }

    public void CancelStopShampooParticles() => shampooHandler.CancelStopParticle();
}
