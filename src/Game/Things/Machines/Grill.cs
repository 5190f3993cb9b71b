namespace Game;

/// <summary>Cooks all the food that lies on it, while it is on.</summary>
public sealed class Grill : Component
{
    [Needed]
    public Socket foodSocket;

    [Needed]
    public Clickable grillSwitch;
    public AudioClip fireAudioClip;
    public FrameworkEvent OnStartGrill,
        OnStopGrill,
        OnGrillNotEmpty,
        OnGrillEmpty;
    public bool isGrillOn;

    [NotStored]
    public List<FoodItem> foodItems = [];

    AudioController audioController;

    protected override void Started()
    {
        audioController = this.AllocateHere(fireAudioClip, loops: true);
        grillSwitch.onPointerTap += Switched;
        foodSocket.sparesTheLiving = true;
        foodSocket.onReceivedHandlerBase += Received;
        foodSocket.onRemovedHandlerBase += Removed;
        for (int i = 0; i < foodSocket.Count; i++)
            if (foodSocket.ElementAt(i).Get<FoodItem>() is { } food && !foodItems.Contains(food))
                foodItems.Add(food);
        if (!isGrillOn)
            return;
        foodItems.ForEach(StartCook);
        audioController.OrNull()?.Play();
    }

    protected override void Destroyed()
    {
        if (grillSwitch != null)
            grillSwitch.onPointerTap -= Switched;
        if (foodSocket == null)
            return;
        foodSocket.onReceivedHandlerBase -= Received;
        foodSocket.onRemovedHandlerBase -= Removed;
    }

    void Received(SocketBase socket, SocketHandlerBase item)
    {
        if (item.Get<FoodItem>() is { } food)
        {
            foodItems.Add(food);
            if (isGrillOn)
                StartCook(food);
        }
        TellWhetherEmpty();
    }

    void Removed(SocketBase socket, SocketHandlerBase item)
    {
        if (item.Get<FoodItem>() is { } food && foodItems.Remove(food))
            StopCook(food);
        TellWhetherEmpty();
    }

    void TellWhetherEmpty()
    {
        if (isGrillOn && foodSocket.Count > 0)
            OnGrillNotEmpty.Invoke();
        else
            OnGrillEmpty.Invoke();
    }

    void Switched(UpInputData tap) => ToggleGrill();

    public void ToggleGrill()
    {
        if (isGrillOn)
            StopGrill();
        else
            StartGrill();
    }

    public void StartGrill()
    {
        OnStartGrill.Invoke();
        isGrillOn = true;
        foodItems.ForEach(StartCook);
        TellWhetherEmpty();
        audioController.OrNull()?.Play();
    }

    public void StopGrill()
    {
        OnStopGrill.Invoke();
        isGrillOn = false;
        foodItems.ForEach(StopCook);
        TellWhetherEmpty();
        audioController.OrNull()?.Stop();
    }

    public void StartCook(FoodItem food) => food.OrNull()?.StartCooking();

    public void StopCook(FoodItem food) => food.OrNull()?.StopCooking();
}
