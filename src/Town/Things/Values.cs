namespace Town;

/// <summary>What things take over from each other: colours, names.</summary>
static class Values
{
    /// <summary>Whoever is told its only value when somebody asks for it hears of every change too.</summary>
    internal static void TellsChanges<T>(this DataHolderBase<T> one)
    {
        one.ValueChanged.Calls(one.GetValue, 0);
        one.ValueTransferred.Passes(one.SetValue, 0, false);
    }

    /// <summary>It becomes that of whatever it is about, if that has one: <c>zone.WhileHovered(name.Takes())</c>.</summary>
    internal static ActionConditions Takes<T>(this DataHolderBase<T> one)
    {
        var takes = one.sceneObject.Chooses((new(), []));
        takes.modules[0].executeEvents.Passes(one.TransferValue, 0, false, 0);
        return takes;
    }
}
