namespace Game;

/// <summary>The slot of one button in a <see cref="ContextMenu"/>: where it flies to, and how it looks while it can't be used.</summary>
public sealed class ContextMenuModule
{
    public enum TintUsage
    {
        Default,
        Custom,
    }

    public ContextMenuBase interactionBase;

    /// <summary>A button that is not enabled is tinted; one that is not active either stays away.</summary>
    public bool enabled = true,
        active = true;
    public TintUsage disabledTintUsage;
    public Color disabledTint;

    /// <summary>Where the button stands while the menu is open.</summary>
    public Vector3 position;

    /// <summary>The part of the way out at which the hidden button waits.</summary>
    public float originOffset;

    [NotStored]
    public bool flippedX;

    public ContextMenuModule() { }

    public ContextMenuModule(ContextMenuModule other)
    {
        interactionBase = other.interactionBase;
        enabled = other.enabled;
        disabledTintUsage = other.disabledTintUsage;
        disabledTint = other.disabledTint;
        position = other.position;
    }

    /// <summary>The <see cref="position"/>, on the side to which the menu opens.</summary>
    public Vector3 Target => flippedX ? position with { X = -position.X } : position;

    Vector3 Home(float distance) => Target * (1 - Math.Clamp((1 - originOffset) * distance, 0, 1));

    public void Show(float distance, float duration, float delay)
    {
        if (interactionBase == null)
            return;
        var button = interactionBase.transform;
        button.StopTweens();
        if (!button.sceneObject.ActiveSelf)
            button.localPosition = Home(distance);
        button.sceneObject.SetActive(enabled || active);
        button.MoveTo(Target, duration).After(delay).Do(() => interactionBase.SetActive(true));
        button.TurnTo(0, duration).After(delay);
        button.ScaleTo(Vector3.One, 3 * duration, Ease.OutElastic).After(delay);
    }

    public void Hide(float distance, float duration, float delay, float spin)
    {
        if (interactionBase == null)
            return;
        var button = interactionBase.transform;
        button.StopTweens();
        interactionBase.SetActive(false);
        if (MathF.Abs(duration) < 1e-6f)
        {
            button.localRotation = spin;
            button.localScale = Vector3.Zero;
            PutAway();
            return;
        }
        button.MoveTo(Home(distance), duration).After(delay).Do(PutAway);
        button.TurnTo(spin, duration).After(delay);
        button.ScaleTo(Vector3.Zero, duration).After(delay);
    }

    void PutAway()
    {
        interactionBase.sceneObject.SetActive(false);
        interactionBase.transform.localPosition = Vector3.Zero;
    }

    /// <summary>Makes the button usable and white, or unusable and tinted.</summary>
    public void Refresh(bool isUsable, Color defaultTint)
    {
        if (interactionBase == null)
            return;
        interactionBase.SetActive(isUsable);
        var color =
            isUsable ? Color.White
            : disabledTintUsage == TintUsage.Custom ? disabledTint
            : defaultTint;
        foreach (var renderer in interactionBase.sceneObject.AllBelow<SpriteRenderer>(inactive: true))
            renderer.ownColor = color;
        foreach (var image in interactionBase.sceneObject.AllBelow<Image>(inactive: true))
            image.color = color;
    }

    public bool ShouldFlip(ContextMenu.FlipMode mode)
    {
        if (interactionBase == null || Camera.Main == null)
            return false;
        float middle = Camera.Main.transform.Place.X,
            x = interactionBase.transform.Place.X;
        return mode switch
        {
            ContextMenu.FlipMode.IfOnRightSide => middle < x,
            ContextMenu.FlipMode.IfOnLeftSide => middle > x,
            ContextMenu.FlipMode.IfOutsideScreen => LeavesScreen(),
            _ => false,
        };
    }

    bool LeavesScreen()
    {
        var button = interactionBase.transform;
        var before = (button.localPosition, button.localRotation, button.localScale);
        (button.localPosition, button.localRotation, button.localScale) = (Vector3.Zero, 0, Vector3.One);
        var bounds = interactionBase.GetBounds();
        (button.localPosition, button.localRotation, button.localScale) = before;

        var way = position.AsVector2();
        return Camera.Main.ToScreen(bounds.Low + way).X <= 0 || Camera.Main.ToScreen(bounds.High + way).X >= Screen.Width;
    }
}
