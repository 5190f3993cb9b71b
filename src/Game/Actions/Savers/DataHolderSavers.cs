/*
 * Binds the generic DataHolderSaver to one holder and value type per class. The base does the
 * copying; the properties here only expose its Target under a specific name. A further value type
 * needs a holder derived from DataHolderBase and a class like these.
 */
namespace Game;

public sealed class DataHolderBoolSaver : DataHolderSaver<DataHolderBool, bool>
{
    public DataHolderBool TargetDataHolderBool => Target;
}

public sealed class DataholderIntSaver : DataHolderSaver<DataHolderInt, int>
{
    public DataHolderInt TargetDataHolderInt => Target;
}

public sealed class DataHolderFloatSaver : DataHolderSaver<DataHolderFloat, float>
{
    public DataHolderFloat TargetDataHolderFloat => Target;
}

public sealed class DataHolderVector2Saver : DataHolderSaver<DataHolderVector2, Vector2>
{
    public DataHolderVector2 TargetDataHolderVector2 => Target;
}

public sealed class DataHolderColorSaver : DataHolderSaver<DataHolderColor, Color>
{
    public DataHolderColor TargetDataHolderColor => Target;
}

public sealed class DatahHolderStringSaver : DataHolderSaver<DataHolderString, string>
{
    public DataHolderString TargetDataHolderString => Target;
}
