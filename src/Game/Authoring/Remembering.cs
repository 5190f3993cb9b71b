using Block = Game.RawConditions.Block;

namespace Game;

/// <summary>
/// The words for saved values on a thing: a number, a place, a colour, a name. Listeners of the value also hear of every change:
/// <c>points.ValueRequested.Passes(board.ShowNumber)</c>.
/// </summary>
public static class Remembering
{
    public static DataHolderInt Remembers(this IPlaced part, int number) => Keep<DataHolderInt, int, DataholderIntSaver>(part, number);

    public static DataHolderBool Remembers(this IPlaced part, bool isSo) => Keep<DataHolderBool, bool, DataHolderBoolSaver>(part, isSo);

    public static DataHolderFloat Remembers(this IPlaced part, float number) =>
        Keep<DataHolderFloat, float, DataHolderFloatSaver>(part, number);

    public static DataHolderVector2 Remembers(this IPlaced part, Vector2 place) =>
        Keep<DataHolderVector2, Vector2, DataHolderVector2Saver>(part, place);

    public static DataHolderColor Remembers(this IPlaced part, Color colour) =>
        Keep<DataHolderColor, Color, DataHolderColorSaver>(part, colour);

    public static DataHolderString Remembers(this IPlaced part, string text) =>
        Keep<DataHolderString, string, DatahHolderStringSaver>(part, text);

    static THolder Keep<THolder, T, TSaver>(IPlaced part, T value)
        where THolder : DataHolderBase<T>, new()
        where TSaver : DataHolderSaver<THolder, T>, new()
    {
        var thing = part.transform.sceneObject;
        var one = thing.Add(new THolder { values = [value] });
        thing.Add(new TSaver { target = one });
        one.ValueChanged.Calls(one.GetValue, 0);
        one.ValueTransferred.Passes(one.SetValue, 0, false);
        return one;
    }

    /// <summary>
    /// An action that copies the value from its target, if that has one and is of the kind that is wanted:
    /// <c>zone.WhileHovered(name.Takes(If.Character))</c>.
    /// </summary>
    public static ActionConditions Takes<T>(this DataHolderBase<T> one, Block from = null)
    {
        var takes = one.sceneObject.Chooses((from ?? new(), []));
        takes.modules[0].executeEvents.Passes(one.TransferValue, 0, false, 0);
        return takes;
    }
}
