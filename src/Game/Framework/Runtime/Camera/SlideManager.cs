namespace Game;

/// <summary>A finger on the background slides the room; lifted while it moves, the room glides on and comes to rest.</summary>
public sealed class SlideManager : ManagerBase
{
    public const float UsualRise = 30, UsualSlow = 2.5f;

    /// <summary>World units in a tick; what is slower rests.</summary>
    const float VelocityMinLimit = 0.002f;

    /// <summary>A glide never takes more than this part of what is left of the room in one tick, so that it ends softly.</summary>
    const float EndSoftness = 0.12f;

    /// <summary>How fast the room takes on the speed of the finger: 60 at once, lower values even out a trembling hand.</summary>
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

    /// <summary>Of the camera, in world units a tick.</summary>
    Vector2 velocity;

    MainCameraController Camera => roomManager.GameCameraController;

    public override int Order => ManagerOrder.SLIDE_MANAGER;

    public override void HandleAwake(ManagerRunner runner)
    {
        base.HandleAwake(runner);
        runner.FillManager(ref roomManager);
        runner.FillManager(ref inputManager);
        inputManager.pointerBackground += PointerDrag;
        inputManager.pointerUp += PointerUp;
    }

    public void PointerDrag(Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        if (worldPosition.Y > 0)
            drags.Add((pointerID, worldPosition - Camera.Camera.transform.Place));
    }

    void PointerUp(Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        if (pointerID == lastId)
            lastId = -1;
    }

    public override void HandleUpdate(ManagerRunner runner)
    {
        base.HandleUpdate(runner);
        if (roomManager.CurrentRoom is not { } room || room.useCurvesForCameraMovement && Camera.isMenuCharacterOpen)
            velocity = Vector2.Zero;
        else if (drags.Count > 0 && !room.disableSlide)
            Drag();
        else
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
        var place = drags[at].Place;
        Move();
        velocity = Vector2.Lerp(velocity, lastPlace - place, MathF.Min(VelocityRise * Time.Step, 1));
        lastPlace = place;
    }

    void Glide()
    {
        if (MathF.Abs(velocity.X) <= VelocityMinLimit && MathF.Abs(velocity.Y) <= VelocityMinLimit)
            return;
        bool isHeld = lastId >= 0;
        if (!isHeld)
        {
            float softest = Camera.RoomAhead(velocity.X) * EndSoftness;
            velocity.X = Math.Clamp(velocity.X, -softest, softest);
        }
        Move();
        // Under a finger that rests the room must rest too.
        velocity = Vector2.Lerp(velocity, Vector2.Zero, MathF.Min((isHeld ? VelocityRise : VelocitySlow) * Time.Step, 1));
    }

    void Move()
    {
        var at = Camera.Camera.transform.Place + velocity;
        Camera.MoveCamera(at.X, at.Y);
    }
}
