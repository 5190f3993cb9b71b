using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>
/// Whole numbers, numbers and texts that the game remembers on this machine, by key. A change is kept at once. When the disk refuses, the
/// game goes on.
/// </summary>
public static class Preferences
{
    sealed class State
    {
        const string Name = "Preferences.json";

        public readonly Dictionary<string, object> values = [];

        static string File => Path.Combine(Storage.Persistent, Name);
        static string Copy => Path.Combine(Storage.Copies, Name);

        /// <summary>Another program held what was saved when the game began: nothing is written over it, and the next start finds it as it was.</summary>
        readonly bool areUnknown;

        public State()
        {
            try
            {
                values = Storage.ReadNewest([File, Copy], Parse, out _) ?? [];
            }
            catch (IOException held)
            {
                areUnknown = true;
                Log.Warning(held.Message);
            }
            if (System.IO.File.Exists(File) != System.IO.File.Exists(Copy))
                Save(); // writes both
        }

        static Dictionary<string, object> Parse(byte[] text)
        {
            var values = new Dictionary<string, object>();
            using var all = JsonDocument.Parse(text);
            foreach (var one in all.RootElement.EnumerateObject())
                if (one.Value.ValueKind == JsonValueKind.String)
                    values[one.Name] = one.Value.GetString();
                else if (one.Value.TryGetInt32(out int whole))
                    values[one.Name] = whole;
                else if (one.Value.TryGetSingle(out float number) && float.IsFinite(number))
                    values[one.Name] = number;
            return values;
        }

        public void Save()
        {
            if (areUnknown)
                return;
            var all = values.Select(one =>
                KeyValuePair.Create(
                    one.Key,
                    one.Value switch
                    {
                        int whole => (JsonNode)whole,
                        float number => number,
                        _ => (string)one.Value,
                    }
                )
            );
            try
            {
                Storage.Write(File, new JsonObject(all).ToJsonString(new() { WriteIndented = true }));
                PatientFile.Copy(File, Storage.MakeWayFor(Copy));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error($"The preferences could not be saved, the next change tries again: {error.Message}");
            }
        }
    }

    static State Own => World.Own<State>();

    public static bool Has(string key) => Own.values.ContainsKey(key);

    public static int Int(string key, int otherwise = 0) => Own.values.GetValueOrDefault(key) is int value ? value : otherwise;

    public static float Float(string key, float otherwise = 0) =>
        Own.values.GetValueOrDefault(key) switch
        {
            float value => value,
            int value => value,
            _ => otherwise,
        };

    public static string Text(string key, string otherwise = "") => Own.values.GetValueOrDefault(key) as string ?? otherwise;

    public static void Set(string key, int value) => Keep(key, value);

    public static void Set(string key, float value) => Keep(key, value);

    public static void Set(string key, string value) => Keep(key, value ?? "");

    public static void Delete(string key)
    {
        if (Own.values.Remove(key))
            Own.Save();
    }

    static void Keep(string key, object value)
    {
        if (value.Equals(Own.values.GetValueOrDefault(key)))
            return;
        Own.values[key] = value;
        Own.Save();
    }
}
