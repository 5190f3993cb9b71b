namespace Engine;

/// <summary>Lets a finger slide a large content behind a small viewport. Beyond its ends the content resists, and springs back.</summary>
public class ScrollView : Component, IDragTarget
{
    /// <summary>What is left of its speed after a second of gliding.</summary>
    const float Friction = 0.135f;

    /// <summary>The part of the way back that it springs in a tick, and the part of a finger's way that it follows beyond an end.</summary>
    const float Spring = 0.2f,
        Give = 0.35f;

    /// <summary>Slower than so many units a second it stops, and nearer than so many units it has arrived.</summary>
    const float LeastSpeed = 5,
        LeastDistance = 0.1f;

    /// <summary>The content is a child of the viewport, which carries the <see cref="Mask"/>.</summary>
    [Needed]
    public Area viewport,
        content;
    public bool horizontal = true,
        vertical = true;

    /// <summary>It glides on after the finger has left.</summary>
    public bool inertia = true;

    /// <summary>Units a second.</summary>
    [NotStored]
    public Vector2 velocity;

    int finger;
    Vector2 grip,
        lastPlace;

    public bool IsDragging { get; private set; }

    /// <summary>How far it is scrolled, from the content's bottom left (0) to its top right (1).</summary>
    public Vector2 normalizedPosition
    {
        get
        {
            var (hidden, passed) = (Hidden, viewport.Box.Low - ContentBox.Low);
            return new(hidden.X > 0 ? passed.X / hidden.X : 0, hidden.Y > 0 ? passed.Y / hidden.Y : 0);
        }
        set
        {
            velocity = Vector2.Zero;
            Place += (viewport.Box.Low - Hidden * value - ContentBox.Low) * Axes;
        }
    }

    Vector2 Axes => new(horizontal ? 1 : 0, vertical ? 1 : 0);

    Vector2 Place
    {
        get => content.anchoredPosition;
        set => content.anchoredPosition = value;
    }

    /// <summary>In the viewport's units.</summary>
    Rect ContentBox
    {
        get
        {
            var (at, scale) = (content.transform.localPosition.AsVector2(), content.transform.localScale.AsVector2());
            return Rect.Between(at + content.Box.Low * scale, at + content.Box.High * scale);
        }
    }

    Vector2 Hidden => Vector2.Max(ContentBox.Size - viewport.Size, Vector2.Zero);

    /// <summary>How far the content lies beyond its ends. One that is smaller than the viewport belongs where its pivot says.</summary>
    Vector2 Beyond
    {
        get
        {
            var (view, box) = (viewport.Box, ContentBox);
            var highest = view.Low + Vector2.Max(view.Size - box.Size, Vector2.Zero) * content.pivot;
            return (box.Low - Vector2.Clamp(box.Low, highest - Hidden, highest)) * Axes;
        }
    }

    public virtual void DragMayBegin(FingerDrag drag) => velocity = Vector2.Zero;

    public virtual void DragBegan(FingerDrag drag)
    {
        if (!IsRunning || IsDragging)
            return;
        (IsDragging, finger, lastPlace) = (true, drag.Id, Place);
        grip = InViewport(drag.ScreenPlace) - Place;
    }

    public virtual void Dragged(FingerDrag drag)
    {
        if (!IsDragging || drag.Id != finger)
            return;
        Place += (InViewport(drag.ScreenPlace) - grip - Place) * Axes;
        Place -= Beyond * (1 - Give);
    }

    public virtual void DragEnded(FingerDrag drag)
    {
        if (drag.Id == finger)
            IsDragging = false;
    }

    Vector2 InViewport(Vector2 screenPlace) => viewport.transform.ToLocal(sceneObject.Above<Canvas>().FromScreen(screenPlace));

    protected internal override void Disabled() => (IsDragging, velocity) = (false, Vector2.Zero);

    protected internal override void LateUpdate()
    {
        if (IsDragging)
        {
            velocity = inertia ? Vector2.Lerp(velocity, (Place - lastPlace) / Time.Step, 0.3f) : Vector2.Zero;
            lastPlace = Place;
            return;
        }

        var beyond = Beyond;
        velocity *= beyond == Vector2.Zero ? MathF.Pow(Friction, Time.Step) : 0.6f;
        if (velocity.Length() < LeastSpeed)
            velocity = Vector2.Zero;
        var step = velocity * Time.Step - (beyond.Length() < LeastDistance ? beyond : beyond * Spring);
        if (step != Vector2.Zero)
            Place += step;
    }
}
