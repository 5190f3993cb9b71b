namespace Game;

/// <summary>Saves how far a food is cooked and which condiments it carries.</summary>
public sealed class FoodItemSaver : SaveableBehaviour
{
    /// <summary>The saved record; the order of its fields is part of the file format.</summary>
    [Serializable]
    public sealed class State
    {
        public bool[] condimentsState;
        public bool isCooked,
            isOverCooked;
        public float cookProgress;
    }

    State state = new();

    FoodItem Target
    {
        get
        {
            if (field == null)
                field = Get<FoodItem>();
            if (field == null)
                Debug.LogError("FoodItemSaver has no target", this);
            return field;
        }
    }

    public override void Save(USerializer serializer, SerializerOutput output)
    {
        if (Target.OrNull() is not { } food)
            return;
        (state.isCooked, state.isOverCooked, state.cookProgress) = (food.isCooked, food.isBurned, food.CurrentProgress);
        // What lies in a shut drawer has not woken, and so doesn't show yet what it was loaded with.
        state.condimentsState =
            food.HasShownCondiments || food.CondimentsState is null
                ? Array.ConvertAll(food.condiments, static condiment => condiment.spriteRenderer.enabled)
                : food.CondimentsState;
        serializer.Serialize(output, state);
    }

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        if (Target.OrNull() is not { } food)
            return;
        serializer.TryDeserialize(input, ref state);
        (food.isCooked, food.isBurned, food.cookProgress) = (state.isCooked, state.isOverCooked, state.cookProgress);
        // An update may have given it more condiments, or fewer.
        bool[] carried = [.. state.condimentsState ?? []];
        Array.Resize(ref carried, food.condiments.Length);
        food.CondimentsState = carried;
    }
}
