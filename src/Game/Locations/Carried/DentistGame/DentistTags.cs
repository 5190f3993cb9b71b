namespace Game;

/// <summary>By the texts of their tags teeth and tools know each other.</summary>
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
