namespace Game;

/// <summary>The one emotions window: its first part grows open for a face, and shrinks away by itself after a while.</summary>
public sealed class EmotionsUI : Component
{
    sealed class Single
    {
        public EmotionsUI window;
    }

    public event Action<CharacterFace> WindowOpened,
        WindowClosed;

    [NotStored]
    public Transform mainPanel;

    /// <summary>Seconds for which it stays open, and in which it grows or shrinks.</summary>
    public float autoClose = 3,
        openTimer = 1;
    public Curve animationCurve;

    [NotStored]
    public CharacterFace characterFace;

    [NotStored]
    public bool open;

    Tween tween;

    public static EmotionsUI Instance => World.Own<Single>().window.OrNull();

    protected override void Created()
    {
        if (Instance != null && !Instance.IsLeaving)
        {
            sceneObject.Destroy();
            return;
        }
        World.Own<Single>().window = this;
        mainPanel = transform.Child(0);
        CloseWindow(instant: true);
    }

    protected override void Destroyed()
    {
        if (Instance == this)
            World.Own<Single>().window = null;
    }

    public void OpenWindow(CharacterFace characterFace)
    {
        mainPanel.sceneObject.SetActive(true);
        if (!open)
            mainPanel.localScale = Vector3.Zero;
        if (open && characterFace != this.characterFace)
            Scale(0, openTimer).Do(Grow);
        else
            Grow();
        this.characterFace = characterFace;
    }

    public void CloseWindow(bool instant) => Scale(0, instant ? 0.1f : openTimer).Do(Closed);

    Tween Scale(float to, float seconds)
    {
        tween.Stop();
        return tween = mainPanel.ScaleTo(to, seconds, animationCurve);
    }

    void Grow()
    {
        open = true;
        Scale(1, openTimer).Do(Opened);
    }

    void Opened()
    {
        tween = this.Timer(autoClose).Do(() => CloseWindow(instant: false));
        WindowOpened.Raise(characterFace);
    }

    void Closed()
    {
        open = false;
        mainPanel.sceneObject.SetActive(false);
        WindowClosed.Raise(characterFace);
    }
}
