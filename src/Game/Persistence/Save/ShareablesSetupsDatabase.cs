namespace Game;

/// <summary>Everybody who can come into the game, and what they are made from when they come for the first time.</summary>
public sealed class ShareablesSetupsDatabase : DataAsset
{
    public sealed class ShareableSetup
    {
        public AssetReference<SceneObject> PrefabReference;
        public ShareableTag Tag;
        public int ShareableCategory;
        public int GameId;
        public string ScriptableProductIdentifier = "";
    }

    public ShareableSetup[] Setups = [];

    /// <summary>An incomplete one is told every time.</summary>
    public IEnumerable<ShareableSetup> ValidSetups
    {
        get
        {
            foreach (var setup in Setups)
                if (setup.PrefabReference is not { IsSet: true })
                    Debug.LogError($"{name} have null entry!", this);
                else if (setup.Tag == null)
                    Debug.LogError($"Null tag in {name}!", this);
                else
                    yield return setup;
        }
    }

    /// <summary>Null when nobody is called so.</summary>
    public ShareableSetup Find(string tag) => ValidSetups.FirstOrDefault(setup => setup.Tag.name == tag);
}
