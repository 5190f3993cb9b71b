namespace Game;

/// <summary>How a socket seats what it receives.</summary>
public sealed class ReceiveData
{
    public enum SnapAxisMode
    {
        /// <summary>Where it was let go.</summary>
        None = 0,
        PivotToSocket = 10,

        /// <summary>The bottom or the left edge of its support at the snap point.</summary>
        BaseToSocket = 20,

        /// <summary>A part of the way across it lies at the snap point.</summary>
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

    /// <summary>For what is larger than the collider that it is aligned to.</summary>
    public bool snapAxisOptionX,
        snapAxisOptionY;
    public float percentX,
        percentY;
    public Vector2 snapOffset;

    /// <summary>Seconds; 0 seats it at once.</summary>
    public float snapDuration = 0.1f;
    public bool snapRotation;
    public Curve easeCurve = new((0, 0), (1, 1));
    public AudioClip receiveSound;
    public float receiveVolume = 1;

    /// <summary>For one receive, which may change it.</summary>
    public ReceiveData Duplicate() => (ReceiveData)MemberwiseClone();
}

/// <summary>What is different about one receive.</summary>
public sealed class ReceivingSetting
{
    /// <summary>Nothing is thrown out for it.</summary>
    public bool ignoreMaxLimit;

    /// <summary>It sits there at once.</summary>
    public bool disableTweens;

    public static ReceivingSetting IgnoreMaxLimit => new() { ignoreMaxLimit = true };
    public static ReceivingSetting DisableTweens => new() { disableTweens = true };
}
