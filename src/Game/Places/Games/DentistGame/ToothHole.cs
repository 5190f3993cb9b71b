namespace Game;

/// <summary>A hole in a tooth. It is gone when a drill has stayed on it for a while.</summary>
public sealed class ToothHole : Component
{
    const float stayTime = 1.5f;

    ParticleSystemEntity mudParticles;
    ActionAudioControl drillSound;
    string keyTag;

    /// <summary>A drill is on it.</summary>
    bool onTimer;

    protected override void Started() => (mudParticles, drillSound) = (Get<ParticleSystemEntity>(), Get<ActionAudioControl>());

    protected override void Disabled() => onTimer = false;

    protected override void TriggerEntered(Collider other)
    {
        keyTag = other.TagText();
        if (keyTag != DentistTags.Drill)
            return;
        onTimer = true;
        CancelCalls(nameof(RemoveHole)); // who left too early begins anew
        CallLater(nameof(RemoveHole), stayTime);
        mudParticles.Play();
        drillSound.Execute();
    }

    protected override void TriggerLeft(Collider other) => Rest();

    void Rest()
    {
        onTimer = false;
        mudParticles.Stop();
        drillSound.Revert();
    }

    void RemoveHole()
    {
        if (!onTimer)
            return;
        Rest();
        sceneObject.Above<Tooth>().RemoveHole();
        sceneObject.SetActive(false);
    }
}
