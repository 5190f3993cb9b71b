namespace Game;

/// <summary>A floor of both houses: windows, and a platform on each side. It sinks from step to step, and comes back at the top as another one.</summary>
public sealed class PhoneJumpingNinjaWallPair : Component
{
    const float StepSeconds = 0.2f;

    public SpriteRenderer[] windowSpriteRenderers = [];

    /// <summary>What can be seen in a window.</summary>
    public Sprite[] windowSprites = [];

    /// <summary>The left one and the right one.</summary>
    public PhoneJumpingNinjaPlatform[] platforms = [];

    /// <summary>Among the game's heights.</summary>
    public int currentPositionIndex;

    PhoneJumpingNinja phoneJumpingNinja;
    Tween positionTween;

    float[] Heights => phoneJumpingNinja.wallsYLocalPositions;

    protected override void Started()
    {
        phoneJumpingNinja = sceneObject.Above<PhoneJumpingNinja>();
        ResetWallVisuals();
        if (phoneJumpingNinja.IsWallOnBottom(this))
            ChangePlatformsToNormal();
    }

    public void ResetWallVisuals()
    {
        RandomizeWindowSprites();
        RandomizePlatforms();
    }

    public void RandomizeWindowSprites()
    {
        foreach (var window in windowSpriteRenderers)
            window.sprite = windowSprites[World.Random.Next(windowSprites.Length)];
    }

    /// <summary>One side at least is safe.</summary>
    public void RandomizePlatforms()
    {
        var left = platforms[0].RandomizePlatform(cantBeProhibited: false);
        platforms[1].RandomizePlatform(cantBeProhibited: left == PhoneJumpingNinjaPlatform.PlatformType.Prohibited);
    }

    public void ChangePlatformsToNormal()
    {
        foreach (var platform in platforms)
            platform.ForceChangeToNormal();
    }

    public void CharacterLanded(bool onLeftSide) => platforms[onLeftSide ? 0 : 1].CharacterLandedOnMe();

    public void MoveToNextPosition()
    {
        if (currentPositionIndex + 1 == Heights.Length)
            ResetAndPutOnTop();
        currentPositionIndex++;
        positionTween.Stop();
        positionTween = this.MoveToY(Heights[currentPositionIndex], StepSeconds).Do(PositionTweenCompleted);
    }

    void PositionTweenCompleted()
    {
        if (currentPositionIndex + 1 == Heights.Length)
            ResetAndPutOnTop();
    }

    public void ResetAndPutOnTop()
    {
        currentPositionIndex = 0;
        ResetWallVisuals();
        this.MoveY(Heights[0]);
    }
}
