namespace Game;

/// <summary>Lists the templates of everything that rooms save, for tools.</summary>
public sealed class SaveableObjectsDataBase : DataAsset
{
    public SaveableObject[] prefabs = [];

    /// <summary>Templates without the saved things in their slots, for tools that make some.</summary>
    [NotStored]
    public readonly Dictionary<SGUID, SceneObject> strippedPrefabs = [];

    public SaveableObject[] Prefabs => prefabs;

    /// <summary>Takes the saved things out of a template's slots.</summary>
    public static void StripPrefab(SceneObject template)
    {
        foreach (var held in template.AllBelow<SaveableObject>(inactive: true).ToArray())
            if (held != null && held.sceneObject != template)
                held.sceneObject.DestroyNow();
    }
}

/// <summary>A picture of each template in a list.</summary>
public sealed class SaveablePrefabInformations : DataAsset
{
    public sealed class SaveablePreview(SceneObject prefab, Texture texture)
    {
        public readonly SceneObject prefab = prefab;
        public readonly Texture texture = texture;
    }

    const int Size = 256;

    public SaveablePreview[] saveablePreviews = [];
    public SaveableObjectsDataBase saveableObjectsDataBase;

    SceneObject[] prefabs = [];

    /// <summary>Taken, and not yet shown as previews.</summary>
    Texture[] pictures = [];

    public SceneObject[] Prefabs
    {
        get
        {
            if (prefabs.Length != saveableObjectsDataBase.Prefabs.Length)
                prefabs = Array.ConvertAll(saveableObjectsDataBase.Prefabs, static template => template.sceneObject);
            return [.. prefabs];
        }
    }

    /// <summary>Takes new pictures of all templates; <see cref="TexturesAreDone"/> shows them.</summary>
    public void UpdateInformations()
    {
        saveablePreviews = new SaveablePreview[Prefabs.Length];
        pictures = Array.ConvertAll(prefabs, TakePicture);
    }

    static Texture TakePicture(SceneObject template)
    {
        var model = template.Copy(active: false);
        foreach (var part in model.AllBelow<Component>(inactive: true).ToArray())
            if (part is not (Transform or Sorted))
                part.Destroy(); // its looks are enough; nothing of it shall run
        Scenes.Active.Add(model);
        model.SetActive(true);
        try
        {
            return new GameObjectCapture().Capture(Size, Size, model);
        }
        finally
        {
            model.DestroyNow();
        }
    }

    public void TexturesAreDone()
    {
        if (pictures.Length == saveablePreviews.Length)
            saveablePreviews = [.. prefabs.Zip(pictures, static (template, picture) => new SaveablePreview(template, picture))];
    }
}
