namespace Engine;

/// <summary>Makes the things that stand at the top of a scene, each time anew.</summary>
public delegate IEnumerable<SceneObject> SceneContent();

public static partial class Scenes
{
    /// <summary>Opens the scene at this address in a later tick: beside the open ones, or in place of them.</summary>
    public static AssetHandle<Scene> Load(string address, bool additive = false) => throw new NotImplementedException();

    /// <summary>Done when all its things are gone. What it was made of is let go at once, or when the returned handle is released.</summary>
    public static AssetHandle<Scene> Unload(AssetHandle<Scene> scene, bool release = true) => throw new NotImplementedException();
}
