namespace Game;

/// <summary>A switch on a canvas: it shows its mark while it is on. The button beside it flips it.</summary>
public sealed class Toggle : Component
{
    [Needed]
    public Graphic mark;

    /// <summary>What its author wired.</summary>
    public FrameworkEvent<bool> onValueChanged;

    /// <summary>Listeners in code, told after the wired ones.</summary>
    [NotStored]
    public Action<bool> changed;

    public bool isOn
    {
        get => mark.enabled;
        set
        {
            if (value == isOn)
                return;
            SetIsOnWithoutNotify(value);
            onValueChanged.Invoke(value);
            changed.Raise(value);
        }
    }

    public void SetIsOnWithoutNotify(bool value) => mark.enabled = value;

    public void Flip() => isOn = !isOn;
}
