namespace Engine;

/// <summary>Sinks under a finger and answers when that is lifted on it.</summary>
public sealed class Button : Component, ITouchable
{
    /// <summary>How far what stands on it sinks with it.</summary>
    const float Depth = 5;

    [Needed]
    public Image face;

    /// <summary>The face while a finger holds it.</summary>
    public Sprite pressed;
    public bool interactable = true;

    /// <summary>Who is told; setting it forgets whoever was told before.</summary>
    [NotStored]
    public Action tapped;

    Sprite risen;
    bool isDown;

    void ITouchable.TouchDown(Touch touch)
    {
        if (!interactable || isDown)
            return;
        isDown = true;
        risen = face.sprite;
        if (pressed != null)
            face.sprite = pressed;
        Shift(-Depth);
    }

    void ITouchable.TouchUp(Touch touch, bool isOver)
    {
        if (!isDown)
            return;
        Rise();
        if (isOver && interactable)
            tapped?.Invoke();
    }

    protected internal override void Disabled() => Rise();

    void Rise()
    {
        if (!isDown)
            return;
        isDown = false;
        face.sprite = risen;
        Shift(Depth);
    }

    void Shift(float by)
    {
        foreach (var child in transform.Children)
            child.localPosition += new Vector3(0, by, 0);
    }
}
