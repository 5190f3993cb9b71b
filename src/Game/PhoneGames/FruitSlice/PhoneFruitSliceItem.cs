namespace Game;

/// <summary>A fruit that is thrown up to be cut, or a bomb that had better not be.</summary>
public sealed class PhoneFruitSliceItem : Component
{
    /// <summary>How far below its start it is out of sight.</summary>
    const float FallenOut = 1;

    public float minYForce = 55,
        maxYForce = 70;

    /// <summary>0 for a bomb.</summary>
    public int scoreValue = 1;
    public AudioClip sliceItemSound;
    public ParticleSystemEntity[] sliceParticleSystemEntitys = [];

    PhoneFruitSlice phoneFruitSlice;

    protected override void Started()
    {
        phoneFruitSlice = sceneObject.Above<PhoneFruitSlice>();
        phoneFruitSlice.OnPlayingGame += HandlePlayingGame;
    }

    protected override void Destroyed()
    {
        if (phoneFruitSlice != null)
            phoneFruitSlice.OnPlayingGame -= HandlePlayingGame;
    }

    void HandlePlayingGame()
    {
        if (transform.localPosition.Y >= phoneFruitSlice.itemsYLocalPosition - FallenOut)
            return;
        phoneFruitSlice.RemoveItemFromInstantiatedItems(sceneObject);
        sceneObject.Destroy();
    }

    public void SliceItem()
    {
        foreach (var effect in sliceParticleSystemEntitys)
        {
            effect.GeneratedParticleSystem.transform.SetParent(phoneFruitSlice.gameTransform); // it outlives the fruit
            effect.Play();
        }
        if (sliceParticleSystemEntitys.Length > 0)
            SoundManager.GetSoundManager()?.Play(sliceItemSound);
        phoneFruitSlice.CalculateItemScore(this);
        sceneObject.Destroy();
    }
}
