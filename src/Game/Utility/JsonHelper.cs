namespace Game;

public static class JsonHelper
{
    public sealed class Wrapper<T>
    {
        public T[] array = [];
    }

    /// <summary>Reads a JSON text whose top level is an array; the engine's reader takes only objects.</summary>
    public static T[] GetJsonArray<T>(string json) => Json.Read<Wrapper<T>>("{ \"array\": " + json + "}").array;
}
