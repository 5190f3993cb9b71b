namespace Town;

/// <summary>Where pets get dirty and clean.</summary>
public static class PetPlaces
{
    public static SpriteRenderer Mud(SceneObject it)
    {
        it.Ground(Tags.Mud, size: (1.2f, 0.5f));
        return it.Picture(Art.Outdoors.Mud).Says(Sfx.Squish);
    }

    /// <summary>A tap, and rings run over the water. It glitters when something is thrown in.</summary>
    public static SpriteRenderer PaddlingPool(SceneObject it)
    {
        const float Size = 0.6f;

        var pool = Pool(it, Size);
        it.Box("Water", (0, 0.78f * Size), width: 2.4f, height: 0.5f, capacity: 3, tags: [SHELF]);
        it.Picture(Art.Playground.PaddlingPoolFront, scale: Size);
        return pool;
    }

    /// <summary>The same without its front rim, in any size.</summary>
    internal static SpriteRenderer Pool(SceneObject it, float size)
    {
        it.Ground(Tags.Water, size: (2.5f * size, 1.3f * size), middle: (0, 0.33f * size));
        var pool = it.Picture(Art.Playground.PaddlingPool, scale: size).Says(Sfx.Splash);
        var ripples = pool.sceneObject.Add(
            new PeltraneRippleEffect
            {
                middle = Ring(Art.Playground.RippleRing1),
                middleOuter1 = Ring(Art.Playground.RippleRing2),
                middleOuter2 = Ring(Art.Playground.RippleRing3),
                outterOutside1 = Ring(Art.Playground.RippleRing4),
                outterOutside2 = Ring(Art.Playground.RippleRing5),
                outterOutside3 = Ring(Art.Playground.RippleRing6),
            }
        );
        it.Trigger((2.67f * size, 0.2f), (0, 0.83f * size)).While(If.Draggable).modules[0].enterEvents.Calls(ripples.Shimmer);
        return pool;

        SpriteRenderer[] Ring(Sprite sprite)
        {
            var ring = it.Picture(sprite, (0, 0.9f * size), size, tint: new(0.73f, 0.89f, 1));
            ring.TintsUnsaved(Color.White, seconds: 0);
            return [ring];
        }
    }

    /// <summary>An area of <see cref="Tags.Mud"/> or <see cref="Tags.Water"/>, which paws feel.</summary>
    internal static void Ground(this SceneObject on, KeyTag kind, (float x, float y) size, (float x, float y) middle = default)
    {
        var area = on.Child(kind.name + " Ground", middle);
        area.Add(new BoxCollider { isTrigger = true, size = new(size.x, size.y) });
        area.IsMarked(kind);
    }
}
