using System.Globalization;

namespace Game;

/// <summary>Days as saves keep them. They are written in one way whatever the device's language is, so that changing it loses none.</summary>
public static class CalendarDay
{
    public static string Write(DateTime day) => day.ToString("d", CultureInfo.InvariantCulture);

    /// <summary>Also reads what older versions wrote in the device's own way. Null when it is no date.</summary>
    public static DateTime? Read(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, out var day) || DateTime.TryParse(text, CultureInfo.CurrentCulture, out day)
            ? day.Date
            : null;
}
