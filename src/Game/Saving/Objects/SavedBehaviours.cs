namespace Game;

/// <summary>
/// Writes and reads the block of savers at the end of an object's or a room's record. Each saver's bytes are framed by its identifier and
/// their size, so that one that reads too much, too little or fails harms only itself.
/// </summary>
static class SavedBehaviours
{
    internal static void Write(IReadOnlyList<SaveableBehaviour> all, object owner, USerializer serializer, SerializerOutput output)
    {
        var block = output.BeginSizeTrack();
        var count = output.BeginLateWriteInt();
        int written = 0;
        foreach (var one in all)
        {
            if (one == null)
                Debug.LogError($"BUT WHY {owner}", owner as EngineObject);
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
        Span<LateWrite> idFields = stackalloc LateWrite[4];
        foreach (ref var field in idFields)
            field = output.BeginLateWriteInt();
        var id = SGUID.Invalid; // stays so when the saver fails: readers then skip what it left
        var size = output.BeginSizeTrack();
        try
        {
            one.Save(serializer, output);
            id = one.LocalId;
        }
        catch (Exception error)
        {
            Debug.LogError($"A error occured while saving {one} check the following error for the exception!", one);
            Debug.LogException(error, one);
        }
        output.EndLateWriteInt(idFields[0], (int)id.Low);
        output.EndLateWriteInt(idFields[1], (int)(id.Low >> 32));
        output.EndLateWriteInt(idFields[2], (int)id.High);
        output.EndLateWriteInt(idFields[3], (int)(id.High >> 32));
        output.WriteSizeTrack(size);
    }

    static EndObject Enter(SerializerInput input) =>
        input.BeginReadSize(out var block) ? block : throw new InvalidDataException("The block of savers is missing");

    internal static void Skip(SerializerInput input) => input.EndObject(Enter(input));

    /// <summary>Loads the savers of an object.</summary>
    internal static void Read(SaveableObject owner, USerializer serializer, SerializerInput input) =>
        Read(owner.FindSaveableBehaviour, owner, skipsEmpty: false, serializer, input);

    /// <summary>Loads the savers of a room. Those that wrote nothing are not called.</summary>
    internal static void Read(Dictionary<SGUID, SaveableBehaviour> savers, string scene, USerializer serializer, SerializerInput input) =>
        Read(savers.GetValueOrDefault, $"scene {scene}", skipsEmpty: true, serializer, input);

    /// <param name="find">Returns null for a saver that no longer exists.</param>
    static void Read(Func<SGUID, SaveableBehaviour> find, object owner, bool skipsEmpty, USerializer serializer, SerializerInput input)
    {
        var block = Enter(input);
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
                if (size > 0 || !skipsEmpty)
                {
                    if (id == SGUID.Invalid)
                        Debug.LogError($"A error occured while saving a behaviour on {owner} we are skipping some bad bytes!");
                    else if (find(id) is not { } one)
                        Debug.LogError($"Could not find original save behaviour for {id} on {owner}");
                    else if (one is not RetiredSaver)
                        Load(one, end.Position, serializer, input);
                }
                input.EndObject(end);
            }
        }
        catch (InvalidDataException damage)
        {
            Debug.LogError($"What the savers of {owner} wrote is damaged: {damage.Message}");
        }
        input.EndObject(block);
    }

    static void Load(SaveableBehaviour one, long end, USerializer serializer, SerializerInput input)
    {
        try
        {
            one.Load(serializer, input);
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
