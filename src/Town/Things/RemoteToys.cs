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
        it.Add(new RemoteControlledToy { audioClip = motor, zRotationOnMove = tilt });

        var remote = it.Child("Remote").Shines();
        remote.Add(new SortingGroup { sortingLayer = SortingLayer.Overlay });
        var body = remote.Picture(Art.Kids.Remote, scale: Size);
        remote.Tappable(); // so that no finger gets past it
        var control = remote.Add(
            new RemoteControl
            {
                left = remote.Arrow((-0.6f, 0.04f), turn: 90, Size),
                right = remote.Arrow((0.6f, 0.04f), turn: -90, Size),
                up = remote.Arrow((0, 0.28f), turn: 0, Size),
                down = remote.Arrow((0, -0.24f), turn: 180, Size),
                mainCameraPos = new(3.9f, -1),
                spriteRenderer = body,
                clickSound = Sfx.Switch,
            }
        );
        foreach (var arrow in (ReadOnlySpan<Clickable>)[control.left, control.right, control.up, control.down])
            arrow.pointerDown.Calls(control.PlayClickSound);
        remote.SetActive(false);
        return toy;
    }

    static Clickable Arrow(this SceneObject remote, (float x, float y) at, float turn, float size)
    {
        var arrow = remote.Picture(Art.Kids.RemoteArrow, (at.x * size, at.y * size), size, turn);
        var button = arrow.Tappable().WhenTapped(arrow.Squashes(0.2f, 0.3f));
        (button.shouldIgnoreBackground, button.inputCoolDown) = (true, 0);
        return button;
    }

    /// <summary>A toy that can't be carried off: a tap brings its remote, and it drives about in its own area, which the room gives it.</summary>
    public static Norbel2StaticRemoteControlledToy DrivesAbout(this SceneObject it, Sprite picture, float size, AudioClip motor)
    {
        const float Size = 1.25f;

        it.StandsAmongToys();
        it.Picture(picture, scale: size, mirror: true);
        var toy = it.Add(
            new Norbel2StaticRemoteControlledToy
            {
                clickable = it.Tappable().TapsAtOnce(Sfx.Switch),
                movingSound = motor,
                psEntity = it.Emits(Effects.DustCloud, (-size * 0.4f, 0.1f), loop: true),
            }
        );

        var remote = it.Child("Remote").Shines();
        remote.transform.localScale = new(Size, Size, 1);
        remote.Add(new SortingGroup { sortingLayer = SortingLayer.Overlay });
        remote.Add(new SpriteRenderer { sprite = Art.Kids.Remote });
        remote.Tappable().clickSound = Sfx.Switch; // so that no finger gets past it
        var control = remote.Add(
            new Norbel2StaticRemoteController
            {
                localPosOnCamera = new(3.9f, -1, 0),
                left = remote.Arrow((-0.6f, 0.04f), turn: 90, size: 1),
                right = remote.Arrow((0.6f, 0.04f), turn: -90, size: 1),
                up = remote.Arrow((0, 0.28f), turn: 0, size: 1),
                down = remote.Arrow((0, -0.24f), turn: 180, size: 1),
            }
        );
        foreach (var arrow in (ReadOnlySpan<Clickable>)[control.left, control.right, control.up, control.down])
            arrow.clickSound = Sfx.Switch;
        remote.SetActive(false);
        return toy;
    }
}
