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
    public SnapAxisMode snapAxisX, snapAxisY;

    /// <summary>For what is larger than the collider that it is aligned to.</summary>
    public bool snapAxisOptionX, snapAxisOptionY;
    public float percentX, percentY;
    public Vector2 snapOffset;

    /// <summary>Seconds; 0 seats it at once.</summary>
    public float snapDuration = 0.1f;
    public bool snapRotation;
    public Curve easeCurve = new((0, 0), (1, 1));
    public AudioClip receiveSound;
    public float receiveVolume = 1;

    /// <summary>For one receive, which may change it. Its sound stays behind.</summary>
    public ReceiveData Duplicate()
    {
        var copy = (ReceiveData)MemberwiseClone();
        (copy.receiveSound, copy.receiveVolume) = (null, 1);
        return copy;
    }
}

/// <summary>What is different about one receive.</summary>
public sealed class ReceivingSetting
{
    public bool ignoreMaxLimit, sendElementEvent = true, addToElementList = true, disableTweens, removeFromOtherSockets = true;

    /// <summary>Seconds; above 0 in place of the socket's own.</summary>
    public float overrideTweenDuration;

    public static ReceivingSetting FullSilent => new() { ignoreMaxLimit = true, sendElementEvent = false, addToElementList = false };
    public static ReceivingSetting IgnoreMaxLimit => new() { ignoreMaxLimit = true };
    public static ReceivingSetting DisableTweens => new() { disableTweens = true };
    public static ReceivingSetting SkipFrame => new() { overrideTweenDuration = 0.01f };
}
