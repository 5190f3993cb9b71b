namespace Game;

/// <summary>Where the climber can land: it holds, gives way after a moment, or ends the climb.</summary>
public sealed class PhoneJumpingNinjaPlatform : Component
{
    public enum PlatformType
    {
        Normal,
        Weak,
        Prohibited,
    }

    /// <summary>Seconds that a landing wins.</summary>
    const float TIME_BONUS_CONST = 0.3f;

    const float ShakeSeconds = 1,
        ShakeDegrees = 10;
    const int ShakeVibrations = 20;

    [Needed]
    public SpriteRenderer platformSpriteRenderer;

    /// <summary>What is seen and heard at a landing, by the type.</summary>
    public ParticleSystemEntity[] landingParticleEntitys = [];
    public ActionAudioControl[] landingAudioControls = [];

    ParticleSystemEntity currentParticleSystemEntity;
    ActionAudioControl currentAudioControl;

    public PlatformType currentPlatformType { get; private set; }

    /// <summary>The game makes the first ones safe before they wake.</summary>
    PhoneJumpingNinja phoneJumpingNinja => field != null ? field : field = sceneObject.Above<PhoneJumpingNinja>();

    public PlatformType RandomizePlatform(bool cantBeProhibited)
    {
        currentPlatformType = (PlatformType)World.Random.Next(cantBeProhibited ? 2 : 3);
        ResetPlatform();
        ChangeToCurrentPlatformType();
        return currentPlatformType;
    }

    public void ResetPlatform()
    {
        transform.StopTweens();
        transform.localRotation = 0;
        currentParticleSystemEntity.OrNull()?.StopAndClear();
        currentAudioControl.OrNull()?.Revert();
    }

    public void ChangeToCurrentPlatformType()
    {
        int type = (int)currentPlatformType;
        platformSpriteRenderer.sprite = Array
            .FindLast(phoneJumpingNinja.platforms, look => look.type == currentPlatformType)
            .platformSprite;
        currentParticleSystemEntity = landingParticleEntitys[type];
        currentAudioControl = landingAudioControls[type];
    }

    public void ForceChangeToNormal()
    {
        currentPlatformType = PlatformType.Normal;
        ResetPlatform(); // or the last landing would still take its picture away
        ChangeToCurrentPlatformType();
    }

    public void CharacterLandedOnMe()
    {
        currentParticleSystemEntity.Play();
        currentAudioControl.Execute();
        if (currentPlatformType == PlatformType.Prohibited)
        {
            phoneJumpingNinja.CharacterFell();
            return;
        }
        if (currentPlatformType == PlatformType.Weak)
            LandedOnAWeakPlatform();
        phoneJumpingNinja.Score++;
        phoneJumpingNinja.AddToTimeLeft(TIME_BONUS_CONST);
    }

    public void LandedOnAWeakPlatform()
    {
        phoneJumpingNinja.WillFallUnlessJumps();
        this.ShakeTurn(ShakeDegrees, ShakeSeconds, ShakeVibrations).Do(HandleShakeComplete);
    }

    /// <summary>It has given way.</summary>
    void HandleShakeComplete() => platformSpriteRenderer.sprite = null;
}
