/*
 * Looks for food beneath the socket when cooking starts, sets it going and listens for its two end
 * events. The food keeps its own progress; the oven only answers with sounds and events. Food that
 * is done or burnt doesn't switch the oven off: isOn holds until StopCooking. ForgetFood is where
 * foodItem is let go together with its handlers, and starting, stopping and destruction all pass
 * through it.
 */
namespace Game;

/// <summary>Cooks the food in its socket while it is on. A button switches it; without one, shutting and opening its door does.</summary>
public sealed class Oven : Component
{
    [Needed]
    public Socket ovenSocket;
    public Clickable toggleButton,
        doorClickable;

    /// <summary>Its state 0 is the closed door.</summary>
    public ActionBaseAnimator doorAnimator;

    /// <summary>While it runs, when the food is done, and when it is burnt.</summary>
    public AudioClip workingSound,
        finnishedSound,
        drasticFinnishedSound;
    public FrameworkEvent BeginCook,
        NormalCookEnded,
        OverCookEnded,
        EndCook,
        FailedToBegin;
    public event Action OnBeginCook,
        OnNormalCookEnded,
        OnOverCookEnded,
        OnEndCook,
        OnFailedToBegin;
    /// <summary>
    /// Whether the search for food also finds inactive objects.
    /// </summary>
    public bool getInactiveFoodItems;

    [NotStored]
    public FoodItem foodItem;

    [NotStored]
    public bool isOn;

    /// <summary>
    /// The first loops while the oven is on. The second plays both end sounds, and exists only when
    /// finnishedSound is set.
    /// </summary>
    AudioController working,
        indicator;

    protected override void Started()
    {
        ovenSocket.sparesTheLiving = true;
        working = this.AllocateHere(workingSound, loops: true);
        if (finnishedSound != null)
            indicator = SoundManager.GetSoundManager()?.Allocate(finnishedSound, lockController: false, is3D: true, transform);
        if (toggleButton != null)
            toggleButton.onPointerTap += ButtonTapped;
        else if (doorClickable != null)
            doorClickable.onPointerTap += DoorTapped;
    }

    protected override void Destroyed()
    {
        // Food that outlives the oven must not go on calling it.
        ForgetFood();
        if (toggleButton != null)
            toggleButton.onPointerTap -= ButtonTapped;
        if (doorClickable != null)
            doorClickable.onPointerTap -= DoorTapped;
    }

    /// <summary>
    /// While the oven is off and its door is open, a tap does nothing.
    /// </summary>
    void ButtonTapped(UpInputData tap)
    {
        if (isOn)
            StopCooking();
        else if (DoorIsClosed())
            StartCooking();
    }

    void DoorTapped(UpInputData tap)
    {
        // Asked before the animator moves, so it tells where the door comes from: a shut door is
        // about to open, which ends the cooking, and an open one is about to shut, which begins
        // it.
        if (DoorIsClosed())
            StopCooking();
        else
            StartCooking();
        if (doorAnimator != null)
            doorAnimator.ExecuteRevert();
    }

    public bool DoorIsClosed() => doorAnimator == null || doorAnimator.currentIndex < 1;

    public bool FoodItemInside() => FindFood() != null;

    FoodItem FindFood() => ovenSocket.sceneObject.Below<FoodItem>(inactive: getInactiveFoodItems);

    public void StartCooking()
    {
        // Starting twice would otherwise add the handlers twice, and each end would be announced
        // double.
        ForgetFood();
        foodItem = FindFood();
        if (foodItem == null)
        {
            FailedToBegin.InvokeThen(OnFailedToBegin);
            return;
        }
        // Raised before isOn is set and before the food starts, so listeners act ahead of both.
        BeginCook.InvokeThen(OnBeginCook);
        isOn = true;
        foodItem.StartCooking();
        working.OrNull()?.Play();
        foodItem.OnCookingEnded += NormalCookingEnd;
        foodItem.OnOvercooked += OverCookingEnd;
    }

    /// <summary>
    /// Works without food too: EndCook is raised in any case. Its listeners find foodItem already
    /// null and isOn not yet changed.
    /// </summary>
    public void StopCooking()
    {
        if (foodItem != null)
            foodItem.StopCooking();
        ForgetFood();
        EndCook.InvokeThen(OnEndCook);
        isOn = false;
        working.OrNull()?.Stop();
        indicator.OrNull()?.Stop();
    }

    void ForgetFood()
    {
        if (foodItem != null)
        {
            foodItem.OnCookingEnded -= NormalCookingEnd;
            foodItem.OnOvercooked -= OverCookingEnd;
        }
        foodItem = null;
    }

    /// <summary>
    /// Takes itself off, so it is heard once per cooking. The handler for burning stays, since the
    /// food cooks on.
    /// </summary>
    public void NormalCookingEnd()
    {
        if (foodItem != null)
            foodItem.OnCookingEnded -= NormalCookingEnd;
        NormalCookEnded.InvokeThen(OnNormalCookEnded);
        Indicate(finnishedSound);
    }

    public void OverCookingEnd()
    {
        if (foodItem != null)
            foodItem.OnOvercooked -= OverCookingEnd;
        OverCookEnded.InvokeThen(OnOverCookEnded);
        Indicate(drasticFinnishedSound);
    }

    void Indicate(AudioClip sound)
    {
        if (sound != null && indicator != null)
            indicator.Play(sound, 0);
    }
}
