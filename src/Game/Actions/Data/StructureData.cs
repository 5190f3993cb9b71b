namespace Game;

/// <summary>Describes an object with everything below it, part by part.</summary>
public sealed class StructureData : DataAsset
{
    public sealed class Module
    {
        public string name;

        /// <summary>The name of the part that it hangs from, and its place among that one's children.</summary>
        public string parent;
        public int sibling;

        public Vector3 position;
        public Quaternion rotation;
        public Vector3 scale;
        public bool active;
        public int layer;
        public string tag;
        public ComponentModule[] comps;
    }

    public sealed class ComponentModule
    {
        public string type;

        /// <summary>The component's fields.</summary>
        public string json;
    }

    /// <summary>Whether the first module is the object itself.</summary>
    public bool includeRoot;
    public Module[] modules;
}

/// <summary>Says which description an object was built from.</summary>
public sealed class StructureBase : Component
{
    public int version;
    public StructureData data;
}
