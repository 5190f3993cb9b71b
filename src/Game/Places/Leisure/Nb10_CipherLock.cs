namespace Game;

/// <summary>A lock with keys and a handle: the handle opens it when the right keys were pressed in the right order, and clears it otherwise.</summary>
public sealed class Nb10_CipherLock : Component
{
    const char Empty = '0';

    /// <summary>One character for each key.</summary>
    public string cipherCode = "";

    [NotStored]
    public string insertedCipher = "";

    /// <summary>Keys pressed so far.</summary>
    [NotStored]
    public int counter;
    public FrameworkEvent OnSafeUnlocked,
        OnCipherReset;

    [NotStored]
    public bool hasCombinationStarted;

    protected override void Started() => Clear();

    /// <param name="code">Its first character is entered.</param>
    public void SetCipher(string code)
    {
        if (counter >= cipherCode.Length || string.IsNullOrEmpty(code))
            return;
        insertedCipher = insertedCipher[..counter] + code[0] + insertedCipher[(counter + 1)..];
        counter++;
        hasCombinationStarted = true;
    }

    public void CheckCipher()
    {
        if (!hasCombinationStarted)
            return;
        if (insertedCipher == cipherCode)
            OnSafeUnlocked.Invoke();
        else
            ResetCipher();
    }

    public void ResetCipher()
    {
        OnCipherReset.Invoke();
        Clear();
    }

    void Clear() => (insertedCipher, counter, hasCombinationStarted) = (new(Empty, cipherCode.Length), 0, false);
}
