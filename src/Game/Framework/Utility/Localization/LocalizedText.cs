namespace Game;

/// <summary>Keeps a text component at the words of one key, in whatever language the game speaks.</summary>
public abstract class LocalizedTextComponent<T> : Component, ILocalize where T : Component
{
    [Needed] public T Text;

    /// <summary>Shows what is written in several lines in one.</summary>
    public bool InLine;

    /// <summary>What designers choose; play sets <see cref="Key"/>.</summary>
    public string key = "";

    protected LocalizedTextException format;

    public string Key
    {
        get => key;
        set
        {
            key = value;
            OnLocalize();
        }
    }

    protected override void Created() => format = Get<LocalizedTextException>();
    protected override void Enabled() => Localization.Instance?.AddOnLocalizeEvent(this);

    // It listens while it is switched off, so that it never comes back in the old language.
    protected override void Destroyed() => Localization.Instance?.RemoveOnLocalizeEvent(this);

    public virtual void OnLocalize() => SetText(Text, string.IsNullOrEmpty(key) ? "" : Localization.Get(key));

    protected abstract void SetText(T component, string value);
}

/// <summary>A text that stands in the world.</summary>
public sealed class LocalizedTextMesh : LocalizedTextComponent<TextRenderer>
{
    protected override void SetText(TextRenderer component, string value)
    {
        if (component == null)
        {
            Log.Warning($"Missing TextMesh component for {this}", this);
            return;
        }
        component.text = InLine ? value.Replace('\n', ' ') : value;
        if (format != null)
            format.Format(component);
    }
}

/// <summary>Another place and size for the text beside it in some languages, where words are longer.</summary>
public sealed class LocalizedTextException : Component
{
    public List<FormatException> Languages;

    public sealed class FormatException
    {
        public Language Language;
        public Vector3 TextPosition;
        public float FontSize, FontSpacing = 1;
    }

    public void Format(TextRenderer text)
    {
        var now = Localization.Instance.SelectedLanguage;
        if (Languages.Find(other => other.Language == now) is not { } format)
            return;
        text.transform.Position = format.TextPosition;
        text.style = text.style with { size = format.FontSize, lineSpacing = format.FontSpacing };
    }
}
