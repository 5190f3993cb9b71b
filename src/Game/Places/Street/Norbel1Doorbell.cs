using System.Collections;

namespace Game;

/// <summary>The bells of a house: somebody presses any of them, and it lights up with its name.</summary>
public sealed class Norbel1Doorbell : Component
{
    /// <summary>One for each flat.</summary>
    public SceneObject[] buttonLights,
        nameLights;
    public AudioClip[] sounds;

    [NotStored]
    public int randomLight;

    AudioController[] audioControllers;

    protected override void Started() => audioControllers = Array.ConvertAll(sounds, clip => this.AllocateHere(clip));

    public void Execute()
    {
        randomLight = World.Random.Next(buttonLights.Length);
        StartRoutine(Ring(randomLight));
    }

    IEnumerator Ring(int flat)
    {
        Light(flat, true);
        if (flat < audioControllers.Length)
            audioControllers[flat].OrNull()?.Play();
        yield return Wait.Seconds(0.5f);
        Light(flat, false);
    }

    void Light(int flat, bool isOn)
    {
        buttonLights[flat].SetActive(isOn);
        if (flat < nameLights.Length)
            nameLights[flat].SetActive(isOn);
    }
}
