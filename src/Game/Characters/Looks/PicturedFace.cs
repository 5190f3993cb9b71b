namespace Game;

/// <summary>The face on a picture of somebody: it blinks and pulls faces, but belongs to no character and saves nothing.</summary>
public sealed class PicturedFace : Component
{
    public CharacterFace.VisualData parts;
    public SpriteRenderer tears;
    public CharacterFace.Emotion[] emotions;
    public CharacterEmotionType emotion;

    protected override void Started()
    {
        float pause = float.Lerp(CharacterFace.BLINK_PAUSE_MIN, CharacterFace.BLINK_PAUSE_MAX, World.Random.NextSingle());
        CallEvery(nameof(Blink), pause, pause);
    }

    /// <summary>Shows the next emotion; after the last, the first.</summary>
    public void PullFace() => Show((CharacterEmotionType)(((int)emotion + 1) % emotions.Length));

    public void Show(CharacterEmotionType type)
    {
        emotion = type;
        parts.Show(emotions[(int)type]);
        tears.enabled = type == CharacterEmotionType.Cry;
        OpenEyes();
    }

    void Blink()
    {
        if (emotion == CharacterEmotionType.Laugh)
            return;
        parts.eyes.sprite = parts.eyesClose;
        CallLater(nameof(OpenEyes), CharacterFace.BLINK_TIME_MIN);
    }

    void OpenEyes() => parts.eyes.sprite = emotion == CharacterEmotionType.Laugh ? parts.eyesLaugh : parts.eyesOpen;
}
