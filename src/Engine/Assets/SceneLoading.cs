namespace Engine;

/// <summary>Makes the things that stand at the top of a scene, each time anew.</summary>
public delegate IEnumerable<SceneObject> SceneContent();

public static partial class Scenes
{
    /// <summary>Takes a thing to a scene that stays when another one takes the place of all.</summary>
    public static void Keep(SceneObject thing) => (Now.lasting ??= Create("Lasting")).Add(thing);

    /// <summary>Opens the scene at this address in a later tick: beside the open ones, or in place of them.</summary>
    public static AssetHandle<Scene> Load(string address, bool additive = false)
    {
        var content = Assets.Claim(address);
        return new(content.Loading, Open, () => Assets.Drop(content));

        Scene Open()
        {
            var things = ((SceneContent)content.Loading.Result)();
            if (!additive)
                CloseAll();
            var scene = Create(Path.GetFileNameWithoutExtension(address), address);
            if (!additive)
                Active = scene;
            scene.Fill(things);
            return scene;
        }
    }

    // The old scenes have said their farewells before anything of the new one wakes.
    static void CloseAll()
    {
        foreach (var scene in Now.open.ToArray())
            if (!ReferenceEquals(scene, Now.lasting))
                Close(scene);
        Steps.DestructionPass();
    }

    /// <summary>Done when all its things are gone. What it was made of is let go at once, or when the returned handle is released.</summary>
    public static AssetHandle<Scene> Unload(AssetHandle<Scene> loaded, bool release = true)
    {
        if (loaded.Wait() is { } scene)
            Close(scene);
        if (release)
            loaded.Release();
        return new(Task.CompletedTask, () => loaded.Result, loaded.Release);
    }
}
