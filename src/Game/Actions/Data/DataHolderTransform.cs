namespace Game;

/// <summary>Transforms that it can activate, move, turn and scale by index.</summary>
public sealed class DataHolderTransform : DataHolderBase<Transform>
{
    Transform At(int index) => Has(index) && values[index] != null ? values[index] : null;

    public void SetActive(int index, bool active) => At(index)?.sceneObject.SetActive(active);

    /// <summary>Sets one entry's active flag, and all others to the opposite.</summary>
    public void SetActiveExclusive(int index, bool active)
    {
        for (int i = 0; i < values.Count; i++)
            SetActive(i, i == index ? active : !active);
    }

    public void SetActiveRandom(bool active) => SetActive(World.Random.Next(values.Count), active);

    public void SetActiveRandomExclusive(bool active) => SetActiveExclusive(World.Random.Next(values.Count), active);

    public void SetPosition(int index, Vector2 position, bool local)
    {
        if (At(index) is not { } it)
            return;
        if (local)
            it.localPosition = new(position, 0);
        else
            it.Position = new(position, 0);
    }

    public void SetRotation(int index, float rotation, bool local)
    {
        if (At(index) is not { } it)
            return;
        if (local)
            it.localRotation = rotation;
        else
            it.Rotation = rotation;
    }

    public void SetUniformScale(int index, float scale)
    {
        if (At(index) is { } it)
            it.localScale = new(scale);
    }

    /// <param name="local">Changes nothing: scales are always those under the parent.</param>
    public void SetFreeScale(int index, Vector2 scale, bool local)
    {
        if (At(index) is { } it)
            it.localScale = new(scale, 1);
    }
}
