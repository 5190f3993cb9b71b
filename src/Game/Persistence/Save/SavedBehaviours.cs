namespace Game;

/// <summary>
/// What the savers of one thing, or of a room, wrote: each with its identifier and size, so that one that reads too much, too little or
/// fails harms only itself.
/// </summary>
static class SavedBehaviours
{
    internal static void Write(IReadOnlyList<SaveableBehaviour> all, USerializer serializer, SerializerOutput output)
    {
        var block = output.BeginSizeTrack();
        var count = output.BeginLateWriteInt();
        int written = 0;
        foreach (var one in all)
        {
            if (one == null)
                Debug.LogError("BUT WHY ");
            else if (one.LocalId == SGUID.Invalid)
                Debug.LogError($"{one} have invalid local id!", one);
            else
            {
                Write(one, serializer, output);
                written++;
            }
        }
        output.EndLateWriteInt(count, written);
        output.WriteSizeTrack(block);
    }

    static void Write(SaveableBehaviour one, USerializer serializer, SerializerOutput output)
    {
        long start = output.StreamPosition;
        output.WriteUInt64(one.LocalId.Low);
        output.WriteUInt64(one.LocalId.High);
        var size = output.BeginSizeTrack();
        try
        {
            one.Save(serializer, output);
        }
        catch (Exception error)
        {
            Debug.LogError($"A error occured while saving {one} check the following error for the exception!", one);
            Debug.LogException(error, one);

            // Without an identifier nobody will read what it left.
            for (int i = 1; i <= 4; i++)
                output.EndLateWriteInt(new(start + i * sizeof(int)), 0);
        }
        output.WriteSizeTrack(size);
    }

    /// <param name="start">Where in the file it stands.</param>
    /// <param name="find">Who wrote under this identifier; null when there is nobody any more.</param>
    /// <param name="owner">For the log.</param>
    internal static void Read(long start, Func<SGUID, SaveableBehaviour> find, object owner, SerializerInput input, bool skipsEmpty = false)
    {
        input.SetPosition(start);
        if (!input.BeginReadSize(out var block))
            return;
        try
        {
            for (int left = input.ReadInt(); left > 0; left--)
            {
                var id = new SGUID(input.ReadUInt64(), input.ReadUInt64());
                if (!input.BeginReadSize(out var end, out int size))
                {
                    Debug.LogError("This should never happen!");
                    continue;
                }
                if (id == SGUID.Invalid)
                    Debug.LogError($"A error occured while saving a behaviour on {owner} we are skipping some bad bytes!");
                else if (find(id) is not { } one)
                    Debug.LogError($"Could not find original save behaviour for {id} on {owner}");
                else if (size > 0 || !skipsEmpty)
                    Load(one, end.Position, input);
                input.EndObject(end);
            }
        }
        catch (InvalidDataException damage)
        {
            Debug.LogError($"What the savers of {owner} wrote is damaged: {damage.Message}");
        }
        input.EndObject(block);
    }

    static void Load(SaveableBehaviour one, long end, SerializerInput input)
    {
        try
        {
            one.Load(SerializationUtils.Serializer, input);
            if (input.StreamPosition != end)
                Debug.LogError(
                    $"While loading {one} load method read {(input.StreamPosition > end ? "more" : "less")} bytes than it originally wrote, "
                        + "this is a indication save/load is not working properly please check your code!",
                    one
                );
        }
        catch (Exception error)
        {
            Debug.LogError($"A error occured while loading {one} check the following error for the exception!", one);
            Debug.LogException(error, one);
        }
    }
}
