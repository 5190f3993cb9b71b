namespace Game;

/// <summary>One flight: from here to there, growing or shrinking, with the engine as loud as it should be on the way.</summary>
[Serializable]
public sealed class MoveAnimation
{
    public int sortingOrder,
        sortingLayer;

    /// <summary>Seen from its parent.</summary>
    public Vector2 StartPosition,
        EndPosition;

    /// <summary>Seconds.</summary>
    public float MovementTime,
        StartMoveDelay;
    public Ease TransformEase = Ease.Linear;
    public Vector2 StartScale = Vector2.One,
        EndScale = Vector2.One;
    public float ScaleTime;
    public Ease ScaleEase = Ease.Linear;

    /// <summary>The engine's volume from the beginning of the move (0) to its end (1).</summary>
    public Curve soundCurve = new((0, 1), (1, 1));
}
