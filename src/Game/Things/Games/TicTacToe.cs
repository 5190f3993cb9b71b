namespace Game;

/// <summary>A board without turns: every field always shows X or O, and a tap turns it. Three in a row are a match.</summary>
public sealed class TicTacToe : Component
{
    /// <summary>Row by row.</summary>
    public TicTacToePiece[] pieces = [];
    public int rowCount = 3;

    public FrameworkEvent Match;
    public event Action OnMatch;

    protected override void Started()
    {
        for (int i = 0; i < pieces.Length; i++)
        {
            pieces[i].OnChanged += Changed;
            (pieces[i].rowIndex, pieces[i].columnIndex) = (i / rowCount, i % rowCount);
        }
    }

    void Changed(TicTacToePiece piece)
    {
        var (row, column) = (piece.rowIndex, piece.columnIndex);
        bool isMatch =
            AreEqual(other => other.rowIndex == row)
            || AreEqual(other => other.columnIndex == column)
            || row == column && AreEqual(static other => other.rowIndex == other.columnIndex)
            || row + column + 1 == rowCount && AreEqual(other => other.rowIndex + other.columnIndex + 1 == rowCount);
        if (isMatch)
            Match.InvokeThen(OnMatch);
    }

    bool AreEqual(Predicate<TicTacToePiece> isInLine)
    {
        var line = Array.FindAll(pieces, isInLine);
        return Array.TrueForAll(line, one => one.value == line[0].value);
    }
}

public sealed class TicTacToePiece : Component
{
    [NotStored]
    public int rowIndex,
        columnIndex;

    /// <summary>X, or else O.</summary>
    public bool value;

    /// <summary>Its own when it is empty.</summary>
    public Clickable clickable;

    [Needed]
    public SceneObject xPiece,
        oPiece;

    public event Action<TicTacToePiece> OnChanged;
    public FrameworkEvent Changed;

    protected override void Started()
    {
        clickable = clickable != null ? clickable : Get<Clickable>();
        clickable.onPointerTap += Tapped;
        Show(value);
    }

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerTap -= Tapped;
    }

    void Tapped(UpInputData tap)
    {
        Show(!value);
        OnChanged.Raise(this);
        Changed.Invoke();
    }

    void Show(bool isX)
    {
        value = isX;
        xPiece.SetActive(isX);
        oPiece.SetActive(!isX);
    }
}
