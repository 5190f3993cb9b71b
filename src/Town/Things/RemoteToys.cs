namespace Town;

/// <summary>The word for toys that drive and fly from afar: <c>it.Draggable(Icons.RacingCar).ComesWithRemote(Sfx.ToyCar)</c>. They are drawn facing left.</summary>
public static class RemoteToys
{
    /// <summary>A tap, and there is a remote for it.</summary>
    /// <param name="motor">Heard while it is driven.</param>
    /// <param name="tilt">In degrees, nose down.</param>
    public static Draggable ComesWithRemote(this Draggable toy, AudioClip motor, float tilt = 0)
    {
        const float Size = 1.25f;

        var it = toy.sceneObject;
        toy.Poked().Calls(it.Add(new RemoteControlledToy { audioClip = motor, zRotationOnMove = tilt }).TakeRemote);

        var remote = it.Child("Remote").Shines();
        remote.Add(new SortingGroup { sortingLayer = SortingLayer.Overlay });
        var body = remote.Picture(Art.Kids.Remote, scale: Size);
        remote.Tappable(); // so that no finger gets past it
        var control = remote.Add(
            new RemoteControl
            {
                left = Arrow(-0.6f, 0.04f, turn: 90),
                right = Arrow(0.6f, 0.04f, turn: -90),
                up = Arrow(0, 0.28f, turn: 0),
                down = Arrow(0, -0.24f, turn: 180),
                mainCameraPos = new(3.9f, -1),
                spriteRenderer = body,
                clickSound = Sfx.Switch,
            }
        );
        foreach (var arrow in (ReadOnlySpan<Clickable>)[control.left, control.right, control.up, control.down])
            arrow.pointerDown.Calls(control.PlayClickSound);
        remote.SetActive(false);
        return toy;

        Clickable Arrow(float x, float y, float turn)
        {
            var arrow = remote.Picture(Art.Kids.RemoteArrow, (x * Size, y * Size), Size, turn);
            var button = arrow.Tappable().WhenTapped(arrow.Squashes(0.2f, 0.3f));
            (button.shouldIgnoreBackground, button.inputCoolDown) = (true, 0);
            return button;
        }
    }
}
