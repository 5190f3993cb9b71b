namespace Game;

/// <summary>The texts of the tags by which teeth and tools of the dentist's game know each other.</summary>
static class DentistTags
{
    internal const string YellowTooth = "YellowToothTag (KeyTag)",
        BlackTooth = "BlackToothTag (KeyTag)",
        BlackToothHolder = "BlackToothHolder (KeyTag)",
        BrushDown = "ToothBrushDown (KeyTag)",
        BrushUp = "ToothBrushUp (KeyTag)",
        Cleaner = "CleanerTool (KeyTag)",
        Drill = "DrillTool (KeyTag)";

    internal static string TagText(this Collider other) => other.Get<DataHolderKeyTag>()?.GetValueAsString(0);
}
