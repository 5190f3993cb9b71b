namespace Town;

/// <summary>Where pets get dirty and clean.</summary>
public static class PetPlaces
{
    public static SpriteRenderer Mud(SceneObject it)
    {
        it.Ground(Tags.Mud, size: (1.2f, 0.5f));
        return it.Picture(Art.Outdoors.Mud).Says(Sfx.Squish);
    }

    public static SpriteRenderer PaddlingPool(SceneObject it)
    {
        it.Ground(Tags.Water, size: (1.5f, 0.8f), middle: (0, 0.2f));
        var pool = it.Picture(Art.Playground.PaddlingPool, scale: 0.6f).Says(Sfx.Splash);
        it.Picture(Art.Playground.PaddlingPoolFront, scale: 0.6f);
        return pool;
    }

    /// <summary>An area of <see cref="Tags.Mud"/> or <see cref="Tags.Water"/>, which paws feel.</summary>
    internal static void Ground(this SceneObject on, KeyTag kind, (float x, float y) size, (float x, float y) middle = default)
    {
        var area = on.Child(kind.name + " Ground", middle);
        area.Add(new BoxCollider { isTrigger = true, size = new(size.x, size.y) });
        area.Add(new DataHolderKeyTag { values = [kind] });
    }
}
