namespace Game;

/// <summary>Keeps a text component at the words of one key, in whatever language the game speaks.</summary>
public abstract class LocalizedTextComponent<T>(string kind) : Component, ILocalize
    where T : Component
{
    [Needed]
    public T Text;

    /// <summary>Replaces line breaks by spaces.</summary>
    public bool InLine;

    /// <summary>What designers choose; play sets <see cref="Key"/>.</summary>
    public string key = "";

    LocalizedTextException format;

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

    protected override void Enabled() => Localization.Instance.OrNull()?.AddOnLocalizeEvent(this);

    // It listens while it is switched off, so that it never comes back in the old language.
    protected override void Destroyed() => Localization.Instance.OrNull()?.RemoveOnLocalizeEvent(this);

    public virtual void OnLocalize()
    {
        if (Text == null)
        {
            Log.Warning($"Missing {kind} component for {this}", this);
            return;
        }
        var value = string.IsNullOrEmpty(key) ? "" : Localization.Get(key);
        SetText(Text, InLine ? value.Replace('\n', ' ') : value);
        if (format != null && format.Now is { } now)
            Format(Text, now);
    }

    protected abstract void SetText(T component, string value);
    protected abstract void Format(T component, LocalizedTextException.FormatException format);
}

/// <summary>A text on a canvas.</summary>
public class LocalizedText() : LocalizedTextComponent<Label>("Text")
{
    protected override void SetText(Label component, string value) => component.text = value;

    protected override void Format(Label component, LocalizedTextException.FormatException format)
    {
        var place = new Vector2(format.TextPosition.X, format.TextPosition.Y);
        if (component.Get<Area>() is { } area)
            area.anchoredPosition = place;
        else
            component.transform.localPosition = new(place, 0);
        component.style = format.Change(component.style);
    }
}

/// <summary>Shows the title artwork instead of the text when the localized title is the one that was drawn.</summary>
public sealed class LocalizedTitle : LocalizedText
{
    [Needed]
    public SceneObject OriginalTitleImage;
    public string OriginalTitle = "";

    public override void OnLocalize()
    {
        bool isOriginal = Localization.Get(key) == OriginalTitle;
        OriginalTitleImage.SetActive(isOriginal);
        if (sceneObject.Above<Canvas>() is { } canvas)
            canvas.enabled = !isOriginal;
        if (!isOriginal)
            base.OnLocalize();
    }
}

/// <summary>A text that stands in the world.</summary>
public sealed class LocalizedTextMesh() : LocalizedTextComponent<TextRenderer>("TextMesh")
{
    protected override void SetText(TextRenderer component, string value) => component.text = value;

    protected override void Format(TextRenderer component, LocalizedTextException.FormatException format)
    {
        component.transform.Position = format.TextPosition;
        component.style = format.Change(component.style);
    }
}

/// <summary>Per-language overrides of position, font size and line spacing for the text on the same object.</summary>
public sealed class LocalizedTextException : Component
{
    public List<FormatException> Languages;

    public sealed class FormatException
    {
        public Language Language;
        public Vector3 TextPosition;
        public float FontSize,
            FontSpacing = 1;

        internal TextStyle Change(TextStyle style) => style with { size = FontSize, lineSpacing = FontSpacing };
    }

    /// <summary>The override for the selected language, or null.</summary>
    public FormatException Now => Languages.Find(static other => other.Language == Localization.Instance.SelectedLanguage);
}
