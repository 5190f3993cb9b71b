namespace Game;

/// <summary>Sinks under a finger and answers when that is lifted on it.</summary>
public sealed class Button : Component, ITouchable
{
    /// <summary>How far what stands on it sinks with it.</summary>
    const float Depth = 5;

    [Needed]
    public Image face;

    /// <summary>The face while a finger holds it; without one it doesn't sink.</summary>
    public Sprite pressed;
    public bool interactable = true;

    /// <summary>What its author wired; copies call their own parts.</summary>
    public FrameworkEvent onClick;

    /// <summary>Listeners in code, told after the wired ones. Setting it forgets whoever listened before.</summary>
    [NotStored]
    public Action tapped;

    Sprite risen;
    bool isDown;

    void ITouchable.TouchDown(Touch touch)
    {
        if (!interactable || isDown)
            return;
        isDown = true;
        if (pressed == null)
            return;
        (risen, face.sprite) = (face.sprite, pressed);
        Shift(-Depth);
    }

    void ITouchable.TouchUp(Touch touch, bool isOver)
    {
        if (!isDown)
            return;
        Rise();
        if (isOver)
            Click();
    }

    /// <summary>As if a finger had tapped it.</summary>
    public void Click()
    {
        if (!interactable || !IsRunning)
            return;
        onClick.Invoke();
        tapped.Raise(this);
    }

    protected override void Disabled() => Rise();

    void Rise()
    {
        if (!isDown)
            return;
        isDown = false;
        if (pressed == null)
            return;
        if (face.sprite == pressed) // somebody may have given it a new face meanwhile
            face.sprite = risen;
        Shift(Depth);
    }

    void Shift(float by)
    {
        foreach (var child in transform.Children)
            child.localPosition += new Vector3(0, by, 0);
    }
}
