namespace Game;

/// <summary>A gift that can be carried about.</summary>
public class DailyGiftDraggable : DailyGiftBase;

/// <summary>It stands in its room from the start, but isn't seen before its day: then it grows out of nothing.</summary>
public sealed class DailyGiftScalableDraggbale : DailyGiftDraggable
{
    public AudioClip audioClip;

    DailyGiftManager _dailyGiftManager;

    protected override void Started()
    {
        // Without the manager, in another game, it was brought there by somebody who has it.
        if (ManagerRunner.FindManagerRunner() is not { } runner || !runner.FillManager(ref _dailyGiftManager))
            return;
        if (_dailyGiftManager.GiftWasReceived(this))
            Scale(up: true);
        else if (sceneObject.IsActive && notReceivedYet)
        {
            Get<Body>().type = BodyType.Kinematic;
            transform.localScale = Vector3.Zero;
        }
    }

    public void Scale(bool up)
    {
        var growing = this.ScaleTo(up ? 1 : 0);
        if (up)
            growing.Do(Get<Draggable>().RefreshColliders);
    }

    public override void GiveGift()
    {
        Scale(up: true);
        SoundManager.GetSoundManager()?.Play(audioClip);
        base.GiveGift();
    }
}
