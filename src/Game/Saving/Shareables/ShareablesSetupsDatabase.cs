namespace Game;

/// <summary>Lists the shareables that can come into the game, each with the template that it is made from the first time.</summary>
public sealed class ShareablesSetupsDatabase : DataAsset
{
    public sealed class ShareableSetup
    {
        public AssetReference<SceneObject> PrefabReference;
        public ShareableTag Tag;
        public int GameId = ShareableInformations.DefaultGameId;
        public string ScriptableProductIdentifier = "";

        /// <summary>Asked once, when no category was given: finding it may mean building the template.</summary>
        internal Func<int> findCategory;
        int? category;

        public int ShareableCategory
        {
            get => category ??= findCategory?.Invoke() ?? 0;
            set => category = value;
        }
    }

    readonly Func<IEnumerable<ShareableSetup>> findSetups;

    public ShareablesSetupsDatabase() { }

    /// <param name="findSetups">Asked at the first use, so that the game's start doesn't wait for it.</param>
    public ShareablesSetupsDatabase(Func<IEnumerable<ShareableSetup>> findSetups) => this.findSetups = findSetups;

    public IReadOnlyList<ShareableSetup> Setups
    {
        get => field ??= [.. findSetups?.Invoke() ?? []];
        set;
    }

    /// <summary>Logs each incomplete setup at every enumeration.</summary>
    public IEnumerable<ShareableSetup> ValidSetups
    {
        get
        {
            foreach (var setup in Setups)
                if (setup?.PrefabReference is not { IsSet: true })
                    Debug.LogError($"{name} have null entry!", this);
                else if (setup.Tag == null)
                    Debug.LogError($"Null tag in {name}!", this);
                else
                    yield return setup;
        }
    }

    public bool TryGetSetup(string tag, out ShareableSetup setup) =>
        (setup = ValidSetups.FirstOrDefault(one => one.Tag.name == tag)) is not null;
}
