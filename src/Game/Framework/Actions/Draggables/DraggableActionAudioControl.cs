namespace Game;

/// <summary>Lets a toy be heard when it is handled.</summary>
public class DraggableActionAudioControl : DraggableActionBase
{
    public ActionModuleAudioControl control;

    protected override void Started()
    {
        control.debugGO = sceneObject;
        if (!updateOnStart)
            return;
        if (isOn)
            Execute();
        else
            Revert();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        Forget();
    }

    public override void Execute()
    {
        if (!enabled)
            return;
        isOn = true;
        Forget();
        control.Execute(Target, null);
        if (control.AudioController != null)
            control.AudioController.OnSoundEnd += SoundEnded;
    }

    public override void Revert()
    {
        if (!enabled)
            return;
        isOn = false;
        Forget();
        control.Revert(Target, null);
    }

    // Loops are told after each round.
    void SoundEnded(AudioController sound)
    {
        if (control.loop)
            return;
        Forget();
        control.ExecuteEnd();
        isOn = false;
    }

    void Forget()
    {
        if (control.AudioController != null)
            control.AudioController.OnSoundEnd -= SoundEnded;
    }

    public void SetAudioClip(AudioClip clip) => control.SetAudioClip(Target, clip);
}
