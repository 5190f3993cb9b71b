namespace Game;

/// <summary>Grows a flower wherever it is tapped, unless one stands there.</summary>
public sealed class Norbel1FlowerBush : Component
{
    const float SecondsToGrow = 0.5f;

    /// <summary>It begins as small as its template, and carries a circle collider.</summary>
    [Needed]
    public SceneObject flowerToGenerate;
    public AudioClip sound;

    /// <summary>Those that have grown since the room opened.</summary>
    [NotStored]
    public List<Transform> flowersPos = [];

    Clickable clickable;
    Vector2 pos;
    RoomManager roomManager;

    protected override void Started()
    {
        clickable = Get<Clickable>();
        clickable.onPointerTap += PointerTap;
        clickable.onPointerDown += Clickable_onPointerDown;
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave += FinishGrowing;
    }

    protected override void Destroyed()
    {
        if (clickable != null)
        {
            clickable.onPointerTap -= PointerTap;
            clickable.onPointerDown -= Clickable_onPointerDown;
        }
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= FinishGrowing;
    }

    public void Clickable_onPointerDown(DownInputData finger) => pos = finger.worldPosition;

    // Where every touch counts as a tap at once, the tap comes before its place.
    public void PointerTap(UpInputData finger) => CallLater(nameof(InstantiateGo), 0);

    public void InstantiateGo()
    {
        if (!VerifyPos())
            return;
        var flower = flowerToGenerate.Copy(transform).transform;
        flowersPos.Add(flower);
        flower.Position = new(pos, 0);
        this.PlayHere(sound);
        flower.ScaleTo(1, SecondsToGrow, Ease.OutElastic);
    }

    /// <summary>Whether there is room for one.</summary>
    public bool VerifyPos()
    {
        flowersPos.RemoveAll(static flower => flower == null);
        return !flowersPos.Exists(flower => flower.Get<CircleCollider>().Contains(pos));
    }

    /// <summary>Nobody wants to find half a flower tomorrow.</summary>
    void FinishGrowing(Room room)
    {
        foreach (var flower in flowersPos)
            if (flower != null)
            {
                flower.StopTweens();
                flower.localScale = Vector3.One;
            }
    }
}
