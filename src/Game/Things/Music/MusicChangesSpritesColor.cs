namespace Game;

/// <summary>Gives pictures the colour that belongs to how loud its music is.</summary>
public sealed class MusicChangesSpritesColor : LoudnessAudioControlBase
{
    /// <summary>So many pictures in a row take a colour that lies further on in the list.</summary>
    public int renderersToSkip,
        skippedRenderersColorOffset;

    [Needed]
    public SpriteRenderer[] lightSpritesArray;

    /// <summary>At least one for each interval.</summary>
    [Needed]
    public Color[] colorsArray;
    public Color silentSoundColor = Color.White;

    protected override void LoudnessSorted(int index)
    {
        base.LoudnessSorted(index);
        int every = renderersToSkip + 1;
        for (int i = 0; i < lightSpritesArray.Length; i++)
            lightSpritesArray[i].ownColor = colorsArray[
                i % every == 0 ? index : (index + skippedRenderersColorOffset) % colorsArray.Length
            ];
    }

    protected override void LoudnessIsZero()
    {
        base.LoudnessIsZero();
        foreach (var light in lightSpritesArray)
            light.ownColor = silentSoundColor;
    }
}
