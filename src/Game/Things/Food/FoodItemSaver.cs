namespace Game;

/// <summary>Saves how far a food is cooked and which condiments it carries.</summary>
public sealed class FoodItemSaver : SaveableBehaviour<FoodItemSaver.State>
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

    protected override bool HasRecord => Target != null;

    protected override void Saving()
    {
        var food = Target;
        (state.isCooked, state.isOverCooked, state.cookProgress) = (food.isCooked, food.isBurned, food.CurrentProgress);
        // What lies in a shut drawer has not woken, and so doesn't show yet what it was loaded with.
        state.condimentsState =
            food.HasShownCondiments || food.CondimentsState is null
                ? Array.ConvertAll(food.condiments, static condiment => condiment.spriteRenderer.enabled)
                : food.CondimentsState;
    }

    protected override void Loaded()
    {
        var food = Target;
        (food.isCooked, food.isBurned, food.cookProgress) = (state.isCooked, state.isOverCooked, state.cookProgress);
        // An update may have given it more condiments, or fewer.
        bool[] carried = [.. state.condimentsState ?? []];
        Array.Resize(ref carried, food.condiments.Length);
        food.CondimentsState = carried;
    }
}
