namespace Game;

public sealed class DataHolderFloat : DataHolderBase<float>;

public sealed class DataHolderKeyTag : DataHolderBase<KeyTag>;

public sealed class DataHolderSprite : DataHolderBase<Sprite>;

public sealed class DataHolderColor : DataHolderBase<Color>
{
    protected override bool AreEqual(Color a, Color b) => a.Compare(b);
}

public sealed class DataHolderString : DataHolderBase<string>
{
    /// <summary>Whether one of them has this text in it, in capitals or not.</summary>
    /// <param name="contains">Off: it must be the whole of it.</param>
    public bool ValueExists(string value, bool contains) =>
        contains && value is not null
            ? values.Exists(held => held is not null && held.Contains(value, StringComparison.OrdinalIgnoreCase))
            : ValueExists(value);
}

public sealed class DataHolderBool : DataHolderBase<bool>
{
    public bool CheckAnyTrue() => values.Contains(true);

    public bool CheckAllTrue() => !values.Contains(false);

    /// <summary>No more than so many are true, whatever the name says.</summary>
    public bool CheckAtLeastTrue(int howMany) => values.Count(static value => value) <= howMany;

    public void SetOneRandomTrue()
    {
        if (values.Count == 0)
            return;
        int chosen = Random.Shared.Next(values.Count);
        for (int i = 0; i < values.Count; i++)
            values[i] = i == chosen;
        ValueChanged.Invoke();
    }

    /// <summary>Tells nobody.</summary>
    public void SwitchValue(int index, bool all)
    {
        if (all)
            for (int i = 0; i < values.Count; i++)
                values[i] = !values[i];
        else
            values[index] = !values[index];
    }
}

public sealed class DataHolderInt : DataHolderBase<int>
{
    public enum ClampType
    {
        Clamp,

        /// <summary>Past one end it goes on at the other.</summary>
        Loop,

        /// <summary>Stops at the end and notes in <see cref="direction"/> which way it is to go from there.</summary>
        PingPong,
    }

    public int direction = 1;

    public void IncrementValue(int index, int increment)
    {
        if (Has(index) && increment != 0)
            SetValue(values[index] + increment, index, add: false);
    }

    /// <summary>Whoever hears of the change still sees the value beyond its bounds.</summary>
    public void IncrementAndClampValue(int index, int increment, int clampMin, int clampMax, ClampType clampType = ClampType.Clamp)
    {
        if (!Has(index) || increment == 0)
            return;
        var (minimum, maximum) = (Math.Min(clampMin, clampMax), Math.Max(clampMin, clampMax));
        if (minimum == maximum)
            values[index] = minimum;
        IncrementValue(index, increment);

        bool isAbove = values[index] > maximum;
        if (!isAbove && values[index] >= minimum)
            return;
        values[index] = isAbove == (clampType is ClampType.Loop) ? minimum : maximum;
        if (clampType is ClampType.PingPong)
            direction = isAbove ? -1 : 1;
    }
}

/// <summary>Places that count from a thing: the given one, or the holder's own.</summary>
public sealed class DataHolderVector2 : DataHolderBase<Vector2>
{
    public bool IsInRange(int index, float range, Transform transform = null) =>
        values.Count > 0 && Distance(values[index], transform) <= range;

    /// <summary>(0, 0) when there is none.</summary>
    public Vector2 GetFurthest(Transform transform = null)
    {
        var (best, distance) = (Vector2.Zero, 0f);
        foreach (var value in values)
            if (Distance(value, transform) is var other && other > distance)
                (best, distance) = (value, other);
        return best;
    }

    /// <inheritdoc cref="GetFurthest"/>
    public Vector2 GetClosest(Transform transform = null)
    {
        var (best, distance) = (Vector2.Zero, float.PositiveInfinity);
        foreach (var value in values)
            if (Distance(value, transform) is var other && other < distance)
                (best, distance) = (value, other);
        return best;
    }

    float Distance(Vector2 value, Transform from) => Vector2.Distance(value, (from == null ? transform : from).Place);
}

/// <summary>Sounds that come from the thing.</summary>
public sealed class DataHolderAudio : DataHolderBase<AudioClip>
{
    public void Play(int index, float volume = 1, bool is3D = true, bool lockIt = false)
    {
        if (Has(index))
            PlayAudio(values[index], volume, is3D, lockIt);
    }

    public void PlayNext(float volume = 1, bool is3D = true, bool lockIt = false) => PlayAudio(GetValue(), volume, is3D, lockIt);

    public void PlayRandom(float volume = 1, bool is3D = true, bool lockIt = false) => PlayAudio(GetRandomValue(), volume, is3D, lockIt);

    /// <param name="lockIt">Changes nothing.</param>
    public void PlayAudio(AudioClip clip, float volume = 1, bool is3D = true, bool lockIt = false)
    {
        if (clip != null && SoundManager.GetSoundManager() is { } sounds && sounds != null)
            sounds.Play(clip, volume, is3D: is3D, target: transform);
    }
}

/// <summary>Other things, to show and hide, move, turn and scale.</summary>
public sealed class DataHolderTransform : DataHolderBase<Transform>
{
    Transform At(int index) => Has(index) && values[index] != null ? values[index] : null;

    public void SetActive(int index, bool active) => At(index)?.sceneObject.SetActive(active);

    /// <summary>All others the other way round.</summary>
    public void SetActiveExclusive(int index, bool active)
    {
        for (int i = 0; i < values.Count; i++)
            SetActive(i, i == index ? active : !active);
    }

    public void SetActiveRandom(bool active) => SetActive(Random.Shared.Next(values.Count), active);

    public void SetActiveRandomExclusive(bool active) => SetActiveExclusive(Random.Shared.Next(values.Count), active);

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
