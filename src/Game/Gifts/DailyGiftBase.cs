namespace Game;

/// <summary>A gift of one day, standing in its room. The gift sets find it there by its identifier.</summary>
public abstract class DailyGiftBase : GuidComponent
{
    /// <summary>For the room's author; passes the gift's place.</summary>
    public FrameworkEventTransform GiftReceived;

    public bool notReceivedYet = true;

    public event Action<DailyGiftBase> OnGiftReceived;

    public virtual void GiveGift()
    {
        notReceivedYet = false;
        GiftReceived.Invoke(transform);
        OnGiftReceived.Raise(this);
    }

    public bool IsGiftFromCurrentGame() => true;
}
