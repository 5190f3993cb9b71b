namespace Game;

/// <summary>How a turn is counted.</summary>
public enum RotateMode
{
    /// <summary>The shorter way round.</summary>
    Fast,

    /// <summary>To this very angle, several times round if it is that far.</summary>
    FastBeyond360,

    /// <summary>By so much from where it is.</summary>
    WorldAxisAdd,
    LocalAxisAdd,
}
