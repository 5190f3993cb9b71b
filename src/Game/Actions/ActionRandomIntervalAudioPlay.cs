namespace Game;

/// <summary>Plays a clip at random intervals until it is reverted.</summary>
public class ActionRandomIntervalAudioPlay : ActionBase
{
    public RandomIntervalAudioModule module;
    public AudioClip audioClip;

    protected override void Started() => module.Setup(audioClip, target);

    protected override void Destroyed()
    {
        module.StopPlaying();
        base.Destroyed();
    }

    public override void Execute()
    {
        base.Execute();
        module.StartPlaying();
    }

    public override void Revert()
    {
        base.Revert();
        module.StopPlaying();
    }
}
