namespace Engine;

/// <summary>Small values that the game remembers on this machine, by key.</summary>
public static class Preferences
{
    public static bool Has(string key) => throw new NotImplementedException();
    public static int Int(string key, int otherwise = 0) => throw new NotImplementedException();
    public static float Float(string key, float otherwise = 0) => throw new NotImplementedException();
    public static string Text(string key, string otherwise = "") => throw new NotImplementedException();
    public static void Set(string key, int value) => throw new NotImplementedException();
    public static void Set(string key, float value) => throw new NotImplementedException();
    public static void Set(string key, string value) => throw new NotImplementedException();
    public static void Delete(string key) => throw new NotImplementedException();
}
