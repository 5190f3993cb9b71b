namespace Game;

/// <summary>One button of a <see cref="ContextMenu"/>. It answers when the finger goes down, not when it is lifted.</summary>
public abstract class ContextMenuBase : Component
{
    public FrameworkEvent tapped;
    public int index;

    /// <summary>With the button and its index.</summary>
    public event Action<ContextMenuBase, int> OnTap;

    public void Init(int index) => this.index = index;

    public virtual void Tap()
    {
        tapped.Invoke();
        OnTap.Raise(this, index);
    }

    /// <summary>The box around it in the world.</summary>
    public virtual Rect GetBounds() => default;

    /// <summary>Whether fingers can use it.</summary>
    public virtual void SetActive(bool active) { }
}
