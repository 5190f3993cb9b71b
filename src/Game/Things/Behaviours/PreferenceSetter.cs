namespace Game;

/// <summary>Remembers a text or a number on this machine when it is pressed: a choice, or that something was seen.</summary>
public sealed class PreferenceSetter : Component
{
    public string key,
        value;
    public string keyInt;
    public int valueInt;

    /// <summary>The number before anybody set one.</summary>
    public int defaultValue;

    /// <summary>A press sets what is chosen below; otherwise only wired calls do.</summary>
    public bool setOnPointerDown = true;
    public bool isString = true,
        isInt;

    /// <summary>The one on its own object, if there is one, comes first.</summary>
    public Clickable clickable;

    protected override void Started()
    {
        clickable = Get<Clickable>() ?? clickable;
        if (clickable != null && setOnPointerDown)
            clickable.onPointerDown += Pressed;
    }

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerDown -= Pressed;
    }

    void Pressed(DownInputData press)
    {
        if (isString && !string.IsNullOrEmpty(value))
            SetValue(value);
        if (isInt)
            SetValueInt(valueInt);
    }

    public void SetValue(string value)
    {
        this.value = value;
        if (!string.IsNullOrEmpty(key))
            Preferences.Set(key, value);
    }

    public string GetValue() => Preferences.Text(key ?? "");

    public void SetValueInt(int value)
    {
        valueInt = value;
        if (!string.IsNullOrEmpty(keyInt))
            Preferences.Set(keyInt, value);
    }

    public int GetValueInt() => Preferences.Int(keyInt ?? "", defaultValue);
}
