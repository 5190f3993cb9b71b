namespace Game;

/// <summary>Saves the text of a text renderer.</summary>
public sealed class TextMeshSaver : SaveableBehaviour
{
    [Serializable]
    public sealed class State
    {
        public string text;
    }

    /// <summary>The one on its own object when empty.</summary>
    public TextRenderer target;
    State _state = new();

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

    public override void Save(USerializer serializer, SerializerOutput output)
    {
        if (Target == null)
            return;
        _state.text = target.text;
        serializer.Serialize(output, _state);
    }

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        if (Target != null && serializer.TryDeserialize(input, ref _state))
            target.text = _state.text;
    }
}
