namespace Game;

/// <summary>For actions that change the look of a draggable: its colliders must fit the new one.</summary>
static class Refitting
{
    internal static void RefitColliders(this ActionBase action)
    {
        if (action.Get<Draggable>() is { } toy)
            toy.CalculateColliders(true, true);
        else
            Debug.LogWarning($"{action.GetType().FullName} no draggable found to update colliders on: {action}");
    }
}
