namespace Game;

/// <summary>A dentist's chair: each press on its pedal lifts it to the next height, and a mask that sits on the patient's mouth goes along.</summary>
public sealed class Norbel3DentistChairLifter : Component
{
    /// <summary>Of the hose, where its mask goes.</summary>
    [InNames(Named.Parts)]
    const string Mouth = "mouth";

    /// <summary>The mask's flags: whether it sits on the mouth, and whether it is to be left alone.</summary>
    const int OnMouth = 0,
        LeftAlone = 1;

    /// <summary>The height of the place for the mask while nobody sits there: nobody reaches it.</summary>
    public const float Away = 100;

    public float timeToMove = 0.6f;

    /// <summary>The seat's heights, in the order of the pedal.</summary>
    public float[] positions = [0];

    /// <summary>The seat.</summary>
    [Needed]
    public Transform moveThis;

    [Needed]
    public SpriteRenderer pedal;
    public Sprite defaultPedal,
        pressedPedal;

    /// <summary>On the chair itself; it knows the hose's object.</summary>
    [NotStored]
    public DynamicGetComponent hoseComp;

    [NotStored]
    public Hose hose;

    /// <summary>Where the hose's end snaps to the mouth.</summary>
    [NotStored]
    public Transform mouthZone;

    /// <summary>The hose's end.</summary>
    [NotStored]
    public Clickable maskPos;

    [NotStored]
    public Socket socket_;

    /// <summary>The patient.</summary>
    [NotStored]
    public CharacterController character;

    [NotStored]
    public int index_;

    Tween seatMove,
        maskMove;

    protected override void Started()
    {
        hoseComp = Get<DynamicGetComponent>();
        if (hoseComp != null && hoseComp.target != null && hoseComp.target.Get<Hose>() is { } found)
        {
            hose = found;
            maskPos = hose.lineStartEnd.lineEnd.Get<Clickable>();
            maskPos.Get<ObjectDrag>()?.ResetIfOutOfBound(false);
            mouthZone = hose
                .sceneObject.AllBelow<TriggerEvents>()
                .FirstOrDefault(static zone => zone.name.Contains(Mouth, StringComparison.OrdinalIgnoreCase))
                ?.transform;
        }
        socket_ = sceneObject.Below<Socket>();
        if (socket_ == null)
            return;
        socket_.onReceivedHandlerBase += PatientReceived;
        socket_.onRemovedHandlerBase += PatientRemoved;
        character = socket_.sceneObject.Below<CharacterController>();
    }

    protected override void Destroyed()
    {
        if (socket_ == null)
            return;
        socket_.onReceivedHandlerBase -= PatientReceived;
        socket_.onRemovedHandlerBase -= PatientRemoved;
    }

    // ---- the pedal ----

    public void Execute()
    {
        index_ = (index_ + 1) % positions.Length;
        float height = positions[index_];
        SetMaskPosition(height - moveThis.localPosition.Y, animated: true);
        seatMove.Stop();
        seatMove = moveThis.MoveToY(height, timeToMove, Ease.OutSine);
        pedal.sprite = pressedPedal;
    }

    public void RevertPedal() => pedal.sprite = defaultPedal;

    // ---- the mask ----

    bool Has(int flag) => maskPos != null && maskPos.Get<DataHolderBool>() is { } flags && flags.values.ElementAtOrDefault(flag);

    /// <summary>Puts the place for the mask on the patient's mouth, and takes the mask along that sits there.</summary>
    /// <param name="offset">How far the patient is about to be lifted.</param>
    public void SetMaskPosition(float offset, bool animated)
    {
        if (mouthZone == null)
            return;
        if (character == null)
        {
            mouthZone.localPosition = mouthZone.localPosition with { Y = Away };
            return;
        }
        var mouth = character.socketData.mouth.transform.Position;
        mouthZone.Position = mouthZone.Position with { Y = mouth.Y + offset };
        if (!Has(OnMouth) || Has(LeftAlone))
            return;
        var mask = maskPos.transform;
        float maskY = mask.Position.Y;
        maskMove.Stop();
        mask.Position = mask.Position with { X = mouth.X };
        if (animated)
            maskMove = mask.MoveToWorldY(maskY + offset, timeToMove, Ease.OutSine);
        else
            mask.Position = mask.Position with { Y = mouth.Y };
    }

    void PatientReceived(SocketBase chair, SocketHandlerBase patient)
    {
        character = patient.Get<CharacterController>();
        SetMaskPosition(0, animated: false);
    }

    /// <summary>A mask on the mouth falls off.</summary>
    void PatientRemoved(SocketBase chair, SocketHandlerBase patient)
    {
        character = null;
        if (maskPos == null || mouthZone == null || Has(LeftAlone))
            return;
        if (!Has(OnMouth) && maskPos.transform.Position.X != mouthZone.Position.X)
            return;
        maskMove.Stop();
        hose.IsInZone = false;
        maskPos.Get<Body>().type = BodyType.Dynamic;
        maskPos.Get<DataHolderBool>()?.SetValue(false, OnMouth);
    }
}
