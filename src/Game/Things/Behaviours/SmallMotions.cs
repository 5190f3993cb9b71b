namespace Game;

/// <summary>Keeps a picture of a screen in the shape of its drawing.</summary>
public sealed class AspectRatioSetter : Component
{
    public Image _image;
    public AspectFitter _fitter;

    protected override void Created() => Editor_Set();

    public void Editor_Set()
    {
        if (_image != null && _image.sprite != null && _fitter != null)
            _fitter.aspectRatio = _image.sprite.box.Width / _image.sprite.box.Height;
    }
}

/// <summary>Moves once to a place beside its parent's middle.</summary>
public sealed class SimpleMove : Component
{
    public Vector2 position;

    /// <summary>Units a second.</summary>
    public float speed = 1;

    protected override void Started() => this.MoveTo(new Vector3(position, 0), ease: Ease.Linear).AtSpeed(speed);
}

/// <summary>Turns for ever, clockwise when its angle is positive.</summary>
public sealed class SimpleRotate : Component
{
    /// <summary>Seconds of one turn.</summary>
    public float duration = 1;

    /// <summary>Degrees of one turn.</summary>
    public float rotation = 360;

    protected override void Started() => StartSpin();

    public void StartSpin()
    {
        transform.Rotation = 0;
        this.SpinTo(-rotation, duration, Ease.Linear).Do(StartSpin);
    }
}

/// <summary>Gives a mirror's picture its size in pixels. Each is seen as a square, and few make it coarse.</summary>
public sealed class Mirror : Component
{
    /// <summary>Draws what the mirror shows.</summary>
    [Needed]
    public Camera renderTexture;
    public int width = 10,
        height = 10;

    protected override void Started() => renderTexture.targetTexture = new(width, height) { isBlocky = true };

    protected override void Destroyed()
    {
        if (renderTexture == null)
            return;
        renderTexture.targetTexture?.Dispose();
        renderTexture.targetTexture = null;
    }
}

/// <summary>What an animation calls, so that authors can wire its moments to anything.</summary>
public sealed class EasyAnimationEventCall : Component
{
    public FrameworkEvent OnAnimation;
    public FrameworkEvent[] OnAnimations = [];

    public void AnimationCall() => OnAnimation?.Invoke();

    public void AnimationCallIndex(int index) => OnAnimations.ElementAtOrDefault(index)?.Invoke();
}

/// <summary>How much of a picture each colour of a palette covers.</summary>
public sealed class PaletteColorizerHelper : Component
{
    public sealed class Index
    {
        public float percent;
    }

    public List<Index> indexes = [];
}
