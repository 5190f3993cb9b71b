using static Game.SoundManager;

namespace Game;

/// <summary>A sound that a character makes now and then while in one body state.</summary>
public abstract class CharacterSoundModule : RandomIntervalAudioModule
{
    public virtual void Setup(CharacterController characterController) => target = characterController.transform;

    /// <summary>Stops for good and gives its player back; each nap would otherwise leave one on the character.</summary>
    public void Dispose()
    {
        StopPlaying();
        if (audioController != null)
            audioController.sceneObject.Destroy();
    }
}

/// <summary>Snores in the voice of the character's age and gender.</summary>
public sealed class CharacterSnoringModule : CharacterSoundModule
{
    CharacterController _characterController;

    SnoringSoundType Voice =>
        (_characterController.age, _characterController.gender) switch
        {
            (CharacterAge.Adult, CharacterGender.Male) => SnoringSoundType.AdultMale,
            (CharacterAge.Adult, CharacterGender.Female) => SnoringSoundType.AdultFemale,
            (CharacterAge.Teen, CharacterGender.Male) => SnoringSoundType.TeenMale,
            (CharacterAge.Teen, CharacterGender.Female) => SnoringSoundType.TeenFemale,
            (CharacterAge.Child, CharacterGender.Male) => SnoringSoundType.ChildMale,
            (CharacterAge.Child, CharacterGender.Female) => SnoringSoundType.ChildFemale,
            _ => SnoringSoundType.Babies,
        };

    public override void Setup(CharacterController characterController)
    {
        base.Setup(characterController);
        _characterController = characterController;
    }

    public override void PlaySound()
    {
        var snores = GetSoundManager()?.GetSnoreSoundData(Voice) ?? [];
        audioClip = snores.Length == 0 ? null : snores[World.Random.Next(snores.Length)].clip;
        base.PlaySound();
    }
}

/// <summary>Toots on the toilet.</summary>
public sealed class CharacterFartingModule : CharacterSoundModule
{
    public override void PlaySound()
    {
        audioClip = GetSoundManager()?.GetFartingSoundData()?.audioClip;
        base.PlaySound();
    }
}
