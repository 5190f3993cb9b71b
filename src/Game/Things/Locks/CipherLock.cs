namespace Game;

/// <summary>A lock that is opened by pressing its keys in the right order.</summary>
public sealed class CipherLock : Component
{
    const char Empty = '0';

    /// <summary>One character for each key.</summary>
    public string cipherCode = "";

    /// <summary>After a wrong entry all begins anew.</summary>
    public bool autoResetCode = true;

    /// <summary>An entry is checked as soon as it is long enough.</summary>
    public bool autoCheckCipher = true;

    public FrameworkEvent OnUnlock,
        OnLock,
        OnInsertedCorrectKey,
        OnInsertedIncorrectKey;

    string insertedCipher = "";
    int counter;

    protected override void Started() => ResetCipher();

    /// <param name="code">Its first character is entered.</param>
    public void SetCipher(string code)
    {
        if (counter >= cipherCode.Length || string.IsNullOrEmpty(code))
            return;
        if (cipherCode[counter] == code[0])
            OnInsertedCorrectKey.Invoke();
        else
            OnInsertedIncorrectKey.Invoke();
        insertedCipher = insertedCipher[..counter] + code[0] + insertedCipher[(counter + 1)..];
        counter++;
        if (autoCheckCipher && counter == cipherCode.Length)
            CheckCipher();
    }

    public void CheckCipher()
    {
        if (insertedCipher == cipherCode)
            Unlock();
        else
            Lock();
    }

    public void Unlock() => OnUnlock.Invoke();

    public void Lock()
    {
        OnLock.Invoke();
        if (autoResetCode)
            ResetCipher();
    }

    public void ResetCipher() => (insertedCipher, counter) = (new(Empty, cipherCode.Length), 0);
}
