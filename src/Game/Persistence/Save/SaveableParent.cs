namespace Game;

/// <summary>A slot: the saved things directly below it are written with the room and put back when it is restored.</summary>
public class SaveableParent : SaveableIdentifier
{
    /// <summary>A free slot that keeps what its author put there, at every visit anew.</summary>
    public bool dontSave;
    public SGUID instanceId;

    public SGUID InstanceId { get => instanceId; set => instanceId = value; }
}
