/*
 * Fills a label with the translation of its key, at the start and after each UpdateKey.
 */
namespace Game;

/// <summary>Shows the hosted translation of a key.</summary>
public sealed class TranslatedText : Component
{
    public string _key = "translation_key";

    [Needed]
    public Label _text;

    CancellationTokenSource _tokenSource;

    protected override void Started() => UpdateKey(_key);

    protected override void Destroyed() => _tokenSource?.Cancel();

    public void UpdateKey(string newKey) => Show(newKey).Forget();

    async Task Show(string key)
    {
        _key = key;
        _text.text = "";
        // Without this, a slow answer for the old key could overwrite the newer text. It precedes
        // the check for an empty key, so that clearing the key also stops a pending request.
        _tokenSource?.Cancel();
        if (string.IsNullOrEmpty(key))
            return;
        if (TranslationSystem.Instance is not { } system)
        {
            Log.Error("No translation system!");
            return;
        }
        _tokenSource = new();
        _text.text = await system.Translator.GetTranslationAsync(TranslationSystem.SystemLanguage, key, _tokenSource.Token) ?? "";
    }
}
