using System.Collections;

namespace Game;

/// <summary>Opens a console when its three buttons are pressed in the right order. After a wrong one its lamps glow red, and all begins anew.</summary>
public sealed class Norbel5ControlPanelActivator : Component
{
    const int Idle = 0,
        Error = 1,
        Right = 2;

    /// <summary>The first, the second and the third step of the code.</summary>
    [Needed]
    public Clickable TriangleButton,
        QuestionButton,
        ZButton;

    /// <summary>The pressed looks of the buttons, executed by their wiring and reverted here.</summary>
    public ActionSpriteSwap[] buttonSprites = new ActionSpriteSwap[3];

    /// <summary>Three on the left and three on the right: a pair for each step.</summary>
    public ActionSpriteTint[] sideBarLights = [];

    /// <summary>At rest, after an error, after a right step.</summary>
    public Color[] colors = [];

    [NotStored]
    public BoxCollider[] buttonColliders = new BoxCollider[3];

    [Needed]
    public SceneObject controlPanel;

    /// <summary>True while the console is open.</summary>
    [Needed]
    public DataHolderBool controlPanelBool;

    /// <summary>They sink when it is closed.</summary>
    public ActionTransform[] waterLevels = [];
    public ParticleSystemEntity bubbleParticles;

    [Needed]
    public ActionAudioControl sound;

    /// <summary>Which steps have been taken.</summary>
    [NotStored]
    public bool[] sequence = new bool[3];

    protected override void Started()
    {
        buttonColliders = Array.ConvertAll(buttonSprites, static button => button.Get<BoxCollider>());
        TriangleButton.onPointerDown += TrianglePressed;
        QuestionButton.onPointerDown += QuestionPressed;
        ZButton.onPointerDown += ZPressed;
    }

    protected override void Destroyed()
    {
        TriangleButton.onPointerDown -= TrianglePressed;
        QuestionButton.onPointerDown -= QuestionPressed;
        ZButton.onPointerDown -= ZPressed;
    }

    void TrianglePressed(DownInputData press) => CheckSequence(0);

    void QuestionPressed(DownInputData press) => CheckSequence(1);

    void ZPressed(DownInputData press) => CheckSequence(2);

    void CheckSequence(int step)
    {
        for (int before = 0; before < step; before++)
            if (!sequence[before])
            {
                StartRoutine(WrongSequence());
                return;
            }
        Light(sideBarLights[step], Right);
        Light(sideBarLights[step + 3], Right);
        if (step == 2)
            OpenConsole();
        else
            sequence[step] = true;
    }

    void Light(ActionSpriteTint lamp, int color)
    {
        lamp.SetExecuteColor(colors[color]);
        lamp.Execute();
    }

    void LightAll(int color)
    {
        foreach (var lamp in sideBarLights)
            Light(lamp, color);
    }

    void OpenConsole()
    {
        sound.Execute();
        controlPanel.SetActive(true);
        controlPanelBool.SetValue(true, 0, add: true);
    }

    IEnumerator WrongSequence()
    {
        foreach (var button in buttonColliders)
            button.enabled = false;
        LightAll(Error);
        yield return Wait.Seconds(2);
        ResetSequence();
    }

    void ResetSequence()
    {
        LightAll(Idle);
        controlPanelBool.SetValue(false, 0, add: true);
        foreach (var button in buttonSprites)
            button.Revert();
        Array.Clear(sequence);
        foreach (var button in buttonColliders)
            button.enabled = true;
    }

    /// <summary>Locks it again. What was shown of it is for its author to hide.</summary>
    public void CloseConsole()
    {
        LightAll(Idle);
        foreach (var level in waterLevels)
            level.Revert();
        if (bubbleParticles != null)
        {
            bubbleParticles.Stop();
            bubbleParticles.Clear();
        }
        ResetSequence();
    }
}
