using System.Globalization;

namespace Game;

/// <summary>Days as saves keep them. They are written in one way whatever the device's language is, so that changing it loses none.</summary>
public static class CalendarDay
{
    /// <summary>How older versions wrote them in other languages than English.</summary>
    static readonly string[] elsewhere = ["d.M.yyyy", "d/M/yyyy", "d-M-yyyy"];

    public static string Write(DateTime day) => day.ToString("d", CultureInfo.InvariantCulture);

    /// <summary>Null when it is no date.</summary>
    public static DateTime? Read(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, out var day)
        || DateTime.TryParseExact(text, elsewhere, CultureInfo.InvariantCulture, DateTimeStyles.None, out day)
            ? day.Date
            : null;
}
