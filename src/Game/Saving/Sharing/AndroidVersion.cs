using System.Globalization;

namespace Game;

/// <summary>The version of the phone that the device profile pretends to be; -1 and empty texts on a desktop.</summary>
public static class AndroidVersion
{
    public static class VersionCodes
    {
        public const int Kitkat = 19,
            Lollipop = 21,
            Marshmallow = 23,
            Nougat = 24,
            Oreo = 26,
            Pie = 28,
            Q = 29,
            R = 30;
    }

    public static int SDK_INT => Device.Current.apiLevel;
    public static string SDK => SDK_INT < 0 ? "" : SDK_INT.ToString(CultureInfo.InvariantCulture);

    /// <summary>Every released version has the same one.</summary>
    public static string CODENAME => SDK_INT < 0 ? "" : "REL";

    /// <summary>The build that a patched system is based on; a pretended one has none.</summary>
    public static string BASE_OS => "";
}
