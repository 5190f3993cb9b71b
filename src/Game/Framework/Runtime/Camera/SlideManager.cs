namespace Game;

/// <summary>The room sticks to a finger on the background; lifted while it moves, the room glides on and comes to rest.</summary>
public sealed class SlideManager : ManagerBase
{
    public const float UsualRise = 15,
        UsualSlow = 2.5f;

    /// <summary>World units in a tick; what is slower rests.</summary>
    const float VelocityMinLimit = 0.002f;

    /// <summary>A glide never takes more than this part of what is left of the room in one tick, so that it ends softly.</summary>
    const float EndSoftness = 0.12f;

    /// <summary>How soon a glide begins at the finger's latest speed; lower values even out a trembling hand.</summary>
    public float VelocityRise = UsualRise;

    /// <summary>How fast a glide comes to rest.</summary>
    public float VelocitySlow = UsualSlow;

    InputManager inputManager;
    RoomManager roomManager;

    /// <summary>Where fingers moved on the background in this tick, seen from the middle of the picture.</summary>
    readonly List<(int Id, Vector2 Place)> drags = [];

    /// <summary>The finger that slides the room, moving or resting; -1 when there is none.</summary>
    int lastId = -1;
    Vector2 lastPlace;

    /// <summary>Of the glide that would follow if the finger were lifted now, in world units a tick.</summary>
    Vector2 velocity;

    MainCameraController Camera => roomManager.GameCameraController;

    public override int Order => ManagerOrder.SLIDE_MANAGER;

    public override void HandleAwake(ManagerRunner runner)
    {
        base.HandleAwake(runner);
        runner.FillManager(ref roomManager);
        runner.FillManager(ref inputManager);
        inputManager.pointerBackground += PointerDrag;
        inputManager.pointerDown += Catch;
        inputManager.pointerUp += PointerUp;
    }

    public void PointerDrag(Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        if (worldPosition.Y > 0)
            drags.Add((pointerID, worldPosition - Camera.Camera.transform.Place));
    }

    /// <summary>A finger stops a room that glides.</summary>
    void Catch(Vector2 worldPosition, int pointerID, int pointerIndex) => velocity = Vector2.Zero;

    void PointerUp(Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        if (pointerID == lastId)
            lastId = -1;
    }

    public override void HandleUpdate(ManagerRunner runner)
    {
        if (
            roomManager.IsLoadingRoom
            || roomManager.CurrentRoom.OrNull() is not { } room
            || room.useCurvesForCameraMovement && Camera.isMenuCharacterOpen
        )
            velocity = Vector2.Zero;
        else if (drags.Count > 0 && !room.disableSlide)
            Drag();
        else if (lastId >= 0)
            Follow(Vector2.Zero);
        else if (MathF.Abs(velocity.X) > VelocityMinLimit || MathF.Abs(velocity.Y) > VelocityMinLimit)
            Glide();
        drags.Clear();
    }

    void Drag()
    {
        int at = drags.FindIndex(drag => drag.Id == lastId);
        if (at < 0)
        {
            (lastId, lastPlace) = drags[at = 0];
            velocity = Vector2.Zero;
        }
        var way = lastPlace - drags[at].Place;
        lastPlace = drags[at].Place;
        Move(way);
        Follow(way);
    }

    void Follow(Vector2 finger) => velocity = Vector2.Lerp(velocity, finger, MathF.Min(VelocityRise * Time.Step, 1));

    void Glide()
    {
        float softest = Camera.RoomAhead(velocity.X) * EndSoftness;
        velocity.X = Math.Clamp(velocity.X, -softest, softest);
        Move(velocity);
        velocity *= 1 - MathF.Min(VelocitySlow * Time.Step, 1);
    }

    void Move(Vector2 way)
    {
        var at = Camera.Camera.transform.Place + way;
        Camera.MoveCamera(at.X, at.Y);
    }
}
