namespace Game;

/// <summary>A game against somebody who marks any free field. The board clears itself a second after the end.</summary>
public sealed class TicTacToeWithBot : Component
{
    const float ClearDelay = 1;

    /// <summary>Diagonals count only on a board of this size.</summary>
    const int DiagonalLength = 3;

    /// <summary>Row by row.</summary>
    public TicTacToeWithBotPiece[] pieces = [];
    public int rowCount = 3;

    /// <summary>Takes all taps while the board may not.</summary>
    [Needed]
    public Clickable blockerClickable;

    /// <summary>The next mark is an X.</summary>
    public bool nextIsX;

    public FrameworkEvent Match,
        Failed;
    public event Action OnMatch,
        OnFailed;

    readonly List<TicTacToeWithBotPiece> remainingPieces = [];

    protected override void Started()
    {
        ClearPieces();
        int first = World.Random.Next(pieces.Length);
        for (int i = 0; i < pieces.Length; i++)
        {
            pieces[i].OnChanged += PlayerMarked;
            (pieces[i].rowIndex, pieces[i].columnIndex) = (i / rowCount, i % rowCount);
        }
        Mark(pieces[first]);
    }

    void ClearPieces()
    {
        nextIsX = true;
        remainingPieces.Clear();
        remainingPieces.AddRange(pieces);
        foreach (var piece in pieces)
            piece.Clear();
        blockerClickable.sceneObject.SetActive(false);
    }

    void Mark(TicTacToeWithBotPiece piece)
    {
        piece.ChangeValue();
        Count(piece);
    }

    void Count(TicTacToeWithBotPiece piece)
    {
        remainingPieces.Remove(piece);
        nextIsX = !nextIsX;
    }

    void PlayerMarked(TicTacToeWithBotPiece piece)
    {
        blockerClickable.sceneObject.SetActive(true);
        Count(piece);
        if (!IsOver(piece))
            BotMove();
    }

    void BotMove()
    {
        if (remainingPieces.Count == 0)
            return;
        blockerClickable.sceneObject.SetActive(false);
        var piece = remainingPieces[World.Random.Next(remainingPieces.Count)];
        Mark(piece);
        IsOver(piece);
    }

    bool IsOver(TicTacToeWithBotPiece piece)
    {
        if (HasLine(piece))
            Match.InvokeThen(OnMatch);
        else if (remainingPieces.Count == 0)
            Failed.InvokeThen(OnFailed);
        else
            return false;
        if (!WillCall(nameof(ClearPieces))) // or a tap after the end would clear the next game too
            CallLater(nameof(ClearPieces), ClearDelay);
        return true;
    }

    bool HasLine(TicTacToeWithBotPiece piece)
    {
        var (row, column) = (piece.rowIndex, piece.columnIndex);
        return IsFull(other => other.rowIndex == row)
            || IsFull(other => other.columnIndex == column)
            || rowCount == DiagonalLength
                && (
                    row == column && IsFull(static other => other.rowIndex == other.columnIndex)
                    || row + column + 1 == rowCount && IsFull(other => other.rowIndex + other.columnIndex + 1 == rowCount)
                );
    }

    bool IsFull(Predicate<TicTacToeWithBotPiece> isInLine)
    {
        var line = Array.FindAll(pieces, isInLine);
        return Array.TrueForAll(line, one => one.alreadyUsed && one.value == line[0].value);
    }
}

public class TicTacToeWithBotPiece : Component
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

    public event Action<TicTacToeWithBotPiece> OnChanged;
    public FrameworkEvent Changed;

    /// <summary>It holds a mark.</summary>
    public bool alreadyUsed;

    /// <summary>The one above it when it is empty.</summary>
    public TicTacToeWithBot ticTacToe;

    protected override void Created()
    {
        ticTacToe = ticTacToe != null ? ticTacToe : sceneObject.Above<TicTacToeWithBot>();
        clickable = clickable != null ? clickable : Get<Clickable>();
        clickable.onPointerTap += Tapped;
    }

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerTap -= Tapped;
    }

    void Tapped(UpInputData tap)
    {
        if (alreadyUsed)
            return;
        ChangeValue();
        OnChanged.Raise(this);
        Changed.Invoke();
    }

    /// <summary>Marks it with the symbol whose turn it is.</summary>
    public virtual void ChangeValue()
    {
        alreadyUsed = true;
        clickable.enabled = false;
        value = ticTacToe.nextIsX;
        xPiece.SetActive(value);
        oPiece.SetActive(!value);
    }

    public void Clear()
    {
        alreadyUsed = false;
        clickable.enabled = true;
        xPiece.SetActive(false);
        oPiece.SetActive(false);
    }
}
