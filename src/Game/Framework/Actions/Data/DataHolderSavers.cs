namespace Game;

/// <summary>Saves the values of a holder, not whose turn it is. Restored, it keeps those of the author that the save doesn't reach.</summary>
public abstract class DataHolderSaver<THolder, T> : ComponentSaver<THolder, HeldValues<T>>
    where THolder : DataHolderBase<T>
{
    // Read without being asked for: a save must not turn a lamp to its last colour.
    protected override void Note(THolder from, HeldValues<T> state) => state.values = [.. from.values];

    protected override void Apply(HeldValues<T> state, THolder to)
    {
        for (int i = 0; i < state.values.Length; i++)
            to.SetValue(state.values[i], i);
    }
}

[Serializable]
public sealed class HeldValues<T>
{
    public T[] values = [];
}

public sealed class DataHolderBoolSaver : DataHolderSaver<DataHolderBool, bool>;

public sealed class DataholderIntSaver : DataHolderSaver<DataHolderInt, int>;

public sealed class DataHolderFloatSaver : DataHolderSaver<DataHolderFloat, float>;

public sealed class DataHolderVector2Saver : DataHolderSaver<DataHolderVector2, Vector2>;

public sealed class DataHolderColorSaver : DataHolderSaver<DataHolderColor, Color>;

public sealed class DatahHolderStringSaver : DataHolderSaver<DataHolderString, string>;

public sealed class TextMeshSaver : ComponentSaver<TextRenderer, TextMeshSaver.State>
{
    [Serializable]
    public sealed class State
    {
        public string text;
    }

    protected override void Note(TextRenderer from, State state) => state.text = from.text;

    protected override void Apply(State state, TextRenderer to) => to.text = state.text;
}

/// <summary>Which of some sprites a thing shows.</summary>
public sealed class SpriteRendererSpriteSaver : SaveableBehaviour
{
    public SpriteRenderer target;
    public Sprite[] sprites;

    /// <summary>Its sprites are these.</summary>
    public DataHolderSprite dataHolderSprite;

    public SpriteRenderer Target => target != null ? target : target = Get<SpriteRenderer>();

    IList<Sprite> Sprites => dataHolderSprite != null ? dataHolderSprite.values : sprites;

    public override void Save(USerializer serializer, SerializerOutput output) =>
        serializer.Serialize(output, Sprites.IndexOf(Target.sprite));

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        int spriteIndex = -1;
        serializer.TryDeserialize(input, ref spriteIndex);
        if (spriteIndex >= 0 && spriteIndex < Sprites.Count)
            Target.sprite = Sprites[spriteIndex];
    }
}
