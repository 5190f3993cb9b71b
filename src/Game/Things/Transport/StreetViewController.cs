namespace Game;

/// <summary>Turns the street into one of its versions: how far it reaches, where the player begins, and what isn't there.</summary>
public sealed class StreetViewController : Component
{
    public sealed class StreetVersions
    {
        public string versionName = "";

        /// <summary>Its left and right end.</summary>
        public Vector2 roomLimits;

        /// <summary>From the left end (0) to the right one (1).</summary>
        public float initialCameraPosition = 0.5f;
        public SceneObject[] deactivateFromOwnScene = [];
    }

    [Needed]
    public StreetVersions[] streetVersions = [];

    [Needed]
    public Room streetViewRoom;

    /// <summary>They stand at the ends of the room.</summary>
    [Needed]
    public SceneObject leftEffector,
        rightEffector;

    /// <summary>The saved half of the room has one thing for each version, which isn't there in it either.</summary>
    public GuidReference otherSceneTransformHolder;

    public StreetVersions currentVersion;
    public int currentIndex;

    public void UpdateStreet()
    {
        var others = ResetStreet();
        var (left, right) = (currentVersion.roomLimits.X, currentVersion.roomLimits.Y);
        (streetViewRoom.LeftLimit, streetViewRoom.RightLimit) = (left, right);
        leftEffector.transform.Position = new(left, leftEffector.transform.Place.Y, 0);
        rightEffector.transform.Position = new(right, rightEffector.transform.Place.Y, 0);
        streetViewRoom.CameraPositionInRoom = currentVersion.initialCameraPosition;
        SetActive(currentVersion, currentIndex, others, isActive: false);
    }

    /// <summary>Brings back what the other versions have taken away.</summary>
    /// <returns>The things in the saved half; null when they can't be reached.</returns>
    public DataHolderTransform ResetStreet()
    {
        var holder = otherSceneTransformHolder?.gameObject;
        if (holder == null && !streetViewRoom.IsLoaded)
            Debug.LogWarning(
                $"if your otherSceneTransformHolder is not null, please load {streetViewRoom.name} and then press the button again"
            );
        var others = holder != null && streetViewRoom.IsLoaded ? holder.Get<DataHolderTransform>() : null;
        for (int i = 0; i < streetVersions.Length; i++)
            if (i != currentIndex)
                SetActive(streetVersions[i], i, others, isActive: true);
        return others;
    }

    static void SetActive(StreetVersions version, int index, DataHolderTransform others, bool isActive)
    {
        foreach (var thing in version.deactivateFromOwnScene)
            if (thing != null)
                thing.SetActive(isActive);
        if (others != null && others.GetValue(index) is { } other)
            other.sceneObject.SetActive(isActive);
    }
}
