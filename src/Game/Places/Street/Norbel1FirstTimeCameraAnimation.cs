using System.Collections;

namespace Game;

/// <summary>The opening of the game: the camera begins high above the room, where the game's name stands; that flies away, and the camera comes down.</summary>
public sealed class Norbel1FirstTimeCameraAnimation : Component
{
    [Needed]
    public Transform button,
        icon,
        gameName;

    /// <summary>The opening was seen already: then it plays only when <see cref="StartAnimating"/> is called.</summary>
    public bool inited;

    /// <summary>Where the camera begins and where it ends, and how far up and to the side the title leaves.</summary>
    public Vector2 above = new(1113.31f, 26.46f),
        below = new(1113.31f, 3.84f);
    public float iconLeavesUp = 36.24f,
        nameLeavesTo = 2000;

    RoomManager roomManager;
    Routine flight;
    Vector3 iconPlace,
        namePlace;

    protected override void Started()
    {
        (iconPlace, namePlace) = (icon.localPosition, gameName.localPosition);
        if (inited)
            return;
        inited = true;
        StartAnimating();
    }

    /// <summary>Once more from the beginning, unless it is under way.</summary>
    public void StartAnimating()
    {
        if (!IsFlying)
            flight = StartRoutine(Fly());
    }

    public bool IsFlying => flight is { Running: true };

    IEnumerator Fly()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        var camera = roomManager.GameCameraController;
        (icon.localPosition, gameName.localPosition, button.localScale) = (iconPlace, namePlace, Vector3.One);

        yield return Wait.Seconds(0.05f);
        camera.FreeMoveCamera(above.X, above.Y);
        var down = camera.FreeTweenCamera(below.X, below.Y, 1.5f).After(1.5f); // counts as flying from here on
        button.ScaleTo(new Vector3(1.1f, 1.1f, 1), 0.5f);
        yield return Wait.Seconds(0.5f);
        button.ScaleTo(Vector3.Zero, 0.5f);
        icon.HopTo(new(4, 5), 0.2f, 2, 0.5f, Ease.Linear);
        yield return Wait.Seconds(0.5f);
        icon.MoveToWorldY(iconLeavesUp, 1);
        gameName.MoveToWorldX(nameLeavesTo, 0.5f, Ease.InBack);
        while (down.Running)
            yield return Next.Tick;
        yield return Next.Tick;
    }
}
