namespace Game;

/// <summary>A scene by its address.</summary>
public readonly record struct RuntimeSceneReference(string Path)
{
    public string GetScenePath() => Path ?? "";

    /// <summary>The name that the scene has once it is loaded.</summary>
    public string GetSceneName() => System.IO.Path.GetFileNameWithoutExtension(GetScenePath());

    public bool IsAssigned() => GetSceneName() != "";

    /// <summary>The scene while it is loaded; null otherwise.</summary>
    public Scene Find()
    {
        if (GetScenePath() == "")
        {
            Debug.LogWarning("Scene was not assigned!!");
            return null;
        }
        for (int i = 0; i < Scenes.Open.Count; i++)
            if (Scenes.Open[i].path == Path)
                return Scenes.Open[i];
        return null;
    }
}
