namespace Game;

/// <summary>Pulls black teeth: the nearer one is, the further it closes. The tooth stays in it until it is over the dish.</summary>
public sealed class Forceps : Component
{
    const float maxRotation = 42,
        minRotation = 0,
        smallRadius = 0.1f,
        bigRadius = 1.5f;

    /// <summary>How far it is closed by the distance to the tooth: all of it at 0.7 units.</summary>
    const float DegreesPerUnit = -46.6667f,
        DegreesAtTooth = 74.6667f;

    [Needed]
    public CircleCollider detectorCollider;

    /// <summary>The jaw that moves.</summary>
    [Needed]
    public Transform secondPiece;

    /// <summary>The tooth that is seen in it.</summary>
    [Needed]
    public SceneObject fakeTooth;

    /// <summary>Brings the dish.</summary>
    [Needed]
    public ActionTransformCurves badToothHolderUnhider;

    [Needed]
    public ActionAudioControl pullTooth;

    /// <summary>What it met last, and the text of its tag.</summary>
    DataHolderKeyTag key;
    string keyTag;

    /// <summary>The black tooth in reach.</summary>
    Tooth tooth;
    Vector2 toothPos,
        forcepsPos;
    float distance,
        rotation;

    bool hasTooth,
        isOurTooth;

    protected override void TriggerEntered(Collider other)
    {
        key = other.Get<DataHolderKeyTag>();
        keyTag = key.OrNull()?.GetValueAsString(0);
        if (keyTag == DentistTags.BlackTooth && !isOurTooth)
            (tooth, isOurTooth) = (other.Get<Tooth>(), true);
        else if (keyTag == DentistTags.BlackToothHolder && hasTooth)
            PutDown();
    }

    protected override void TriggerStays(Collider other)
    {
        if (hasTooth || other.Get<Tooth>() is not { isBlack: true } near)
            return;
        // Of two black teeth side by side the nearer one counts.
        if (!isOurTooth || near != tooth && DistanceTo(near) < DistanceTo(tooth))
            (tooth, isOurTooth) = (near, true);
        if (near != tooth)
            return;
        (toothPos, forcepsPos) = (tooth.transform.Place, transform.Place);
        distance = Vector2.Distance(toothPos, forcepsPos);
        rotation = distance * DegreesPerUnit + DegreesAtTooth;
        if (rotation >= maxRotation)
            Pull();
        else if (rotation >= minRotation)
            Close(rotation);
    }

    float DistanceTo(Tooth other) => Vector2.Distance(other.transform.Place, transform.Place);

    void Pull()
    {
        hasTooth = true;
        tooth.RemoveTooth();
        fakeTooth.SetActive(true);
        Close(maxRotation);
        badToothHolderUnhider.Execute();
        detectorCollider.radius = smallRadius;
        pullTooth.Execute();
    }

    void PutDown()
    {
        hasTooth = false;
        fakeTooth.SetActive(false);
        Close(minRotation);
        badToothHolderUnhider.Revert();
        detectorCollider.radius = bigRadius;
    }

    /// <summary>Clockwise.</summary>
    void Close(float degrees) => secondPiece.localRotation = -degrees;

    protected override void TriggerLeft(Collider other)
    {
        if (other.TagText() != DentistTags.BlackTooth)
            return;
        isOurTooth = false;
        if (!hasTooth)
            Close(minRotation);
    }
}
