namespace Game;

/// <summary>Finds what an author has put where no child would: in the air, beside a board, beyond the walls.</summary>
static class Footing
{
    /// <summary>So little above the ground it looks as if it stood there.</summary>
    const float Unseen = 0.3f;

    /// <summary>For the content check: each mistake with the object that has it.</summary>
    public static IEnumerable<(SceneObject Thing, string Mistake)> Mistakes(RoomPlan plan)
    {
        var surfaces = plan
            .root.AllBelow<PlacementCollider>(inactive: true)
            .Select(static surface => surface.EventCollider.Bounds)
            .ToArray();
        foreach (var saved in plan.root.AllBelow<SaveableObject>(inactive: true))
        {
            var (thing, holder) = (saved.sceneObject, saved.transform.parent);
            float x = saved.transform.Place.X;
            if (!holder.sceneObject.Has<SaveableParent>())
                yield return (thing, $"{holder.sceneObject.name} can't hold it: give that a surface or a slot");
            else if (
                holder.sceneObject.Has<SubPlacementCollider>()
                && holder.parent.Get<Collider>() is { Bounds: var board }
                && !IsAbove(board, x)
            )
                yield return (thing, $"it stands beside the {holder.parent.sceneObject.name}, in the air");
            else if (ReferenceEquals(holder.sceneObject, plan.floor) && saved.Get<Draggable>() is { } loose)
            {
                if (x < 0 || x > plan.Width)
                    yield return (thing, $"it is outside the room, which goes from 0 to {plan.Width}");
                else if (!IsFlying(loose) && loose.supportCollider.Bounds.Bottom is var foot && foot > plan.GroundBack(x) + Unseen)
                    if (!Array.Exists(surfaces, surface => IsAbove(surface, x) && foot > surface.Bottom && foot < surface.Top + Unseen))
                        yield return (thing, "it hangs in the air: put it lower, or on something");
            }
        }
    }

    static bool IsAbove(Rect ground, float x) => x >= ground.Left && x <= ground.Right;

    /// <summary>Some are held up by a machine of their room, which knows them by a key.</summary>
    static bool IsFlying(Draggable loose) => loose.ignoreGravity || loose.sceneObject.Has<DataHolderKeyTag>();
}
