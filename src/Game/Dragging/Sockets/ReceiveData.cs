namespace Game;

/// <summary>How a socket positions, tweens and sounds what it receives.</summary>
public sealed class ReceiveData
{
    public enum SnapAxisMode
    {
        /// <summary>Where it was let go.</summary>
        None = 0,
        PivotToSocket = 10,

        /// <summary>The bottom or the left edge of its support at the snap point.</summary>
        BaseToSocket = 20,

        /// <summary>The point at a given fraction across its bounds lies on the snap point.</summary>
        AlignToSocket = 30,
        AlignToCollider = 40,

        /// <summary>Where it was let go, but all of it inside.</summary>
        InsideCollider = 50,

        /// <summary>Where it was let go, but its base inside; the lower ones are drawn in front.</summary>
        BaseInsideCollider = 60,
    }

    public Transform snapTransform;
    public SnapAxisMode snapAxisX,
        snapAxisY;

    /// <summary>Aligns an edge of what is larger than the collider that it is aligned to.</summary>
    public bool snapAxisOptionX,
        snapAxisOptionY;
    public float percentX,
        percentY;
    public Vector2 snapOffset;

    /// <summary>The front of a box hides what stands in it up to so far above the snap point. Low things stand higher, and look over it. 0 for no front.</summary>
    public float hiddenUpTo;

    /// <summary>Seconds; 0 seats it at once.</summary>
    public float snapDuration = 0.1f;
    public bool snapRotation;
    public Curve easeCurve = new((0, 0), (1, 1));
    public AudioClip receiveSound;
    public float receiveVolume = 1;

    /// <summary>A copy for one receive, which may change it. The sound is always read from the socket's own record.</summary>
    public ReceiveData Duplicate()
    {
        var copy = (ReceiveData)MemberwiseClone();
        (copy.receiveSound, copy.receiveVolume) = (null, 1);
        return copy;
    }
}
