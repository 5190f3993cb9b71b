namespace Game;

/// <summary>Saves the text of a text renderer.</summary>
public sealed class TextMeshSaver : SaveableBehaviour<TextMeshSaver.State>
{
    [Serializable]
    public sealed class State
    {
        public string text;
    }

    /// <summary>The one on its own object when empty.</summary>
    public TextRenderer target;

    public TextRenderer Target
    {
        get
        {
            if (target == null)
                target = Get<TextRenderer>();
            if (target == null)
                Debug.LogError("<b>TextMeshSaver</b> has not target", this);
            return target;
        }
    }

    protected override bool HasRecord => Target != null;

    protected override void Saving() => state.text = target.text;

    protected override void Loaded() => target.text = state.text;
}
