namespace Game;

/// <summary>Per-axis transform access, parenting and filtered lookups, on a scene object or any of its components.</summary>
public static class ComponentExtensions
{
    // ---- world space ----

    public static float GetXPosition(this IPlaced it) => it.transform.Position.X;

    public static float GetYPosition(this IPlaced it) => it.transform.Position.Y;

    public static float GetZPosition(this IPlaced it) => it.transform.Position.Z;

    public static void SetXPosition(this IPlaced it, float value) => it.transform.Position = it.transform.Position with { X = value };

    public static void SetYPosition(this IPlaced it, float value) => it.transform.Position = it.transform.Position with { Y = value };

    public static void SetZPosition(this IPlaced it, float value) => it.transform.Position = it.transform.Position with { Z = value };

    /// <summary>Degrees, from 0 up to but not including 360.</summary>
    public static float GetRotation(this IPlaced it) => WithinOneTurn(it.transform.Rotation);

    public static void SetRotation(this IPlaced it, float value) => it.transform.Rotation = value;

    public static void SetPositionAndRotation(this IPlaced it, Vector3 position, float rotation) =>
        (it.transform.Position, it.transform.Rotation) = (position, rotation);

    // ---- the parent's space ----

    public static float GetLocalXPosition(this IPlaced it) => it.transform.localPosition.X;

    public static float GetLocalYPosition(this IPlaced it) => it.transform.localPosition.Y;

    public static void SetLocalXPosition(this IPlaced it, float value) => it.transform.MoveX(value);

    public static void SetLocalYPosition(this IPlaced it, float value) => it.transform.MoveY(value);

    public static void SetLocalZPosition(this IPlaced it, float value) =>
        it.transform.localPosition = it.transform.localPosition with { Z = value };

    /// <inheritdoc cref="GetRotation"/>
    public static float GetLocalRotation(this IPlaced it) => WithinOneTurn(it.transform.localRotation);

    public static void SetLocalRotation(this IPlaced it, float value) => it.transform.localRotation = value;

    public static void SetLocalPositionAndRotation(this IPlaced it, Vector3 position, float rotation) =>
        (it.transform.localPosition, it.transform.localRotation) = (position, rotation);

    public static void SetLocalScale(this IPlaced it, float uniformScale) => it.transform.localScale = new(uniformScale);

    public static void SetLocalScale(this IPlaced it, Vector2 scale) => it.transform.localScale = new(scale, 1);

    public static void SetLocalScale(this IPlaced it, Vector3 scale) => it.transform.localScale = scale;

    // The second remainder catches tiny negative angles, whose sum with 360 rounds to 360.
    static float WithinOneTurn(float degrees) => degrees >= 0 ? degrees % 360 : (degrees % 360 + 360) % 360;

    // ---- parents ----

    public static bool HasParent(this IPlaced it) => it.Exists() && it.transform.parent != null;

    /// <summary>True also for the target itself.</summary>
    public static bool IsChildOf(this IPlaced it, IPlaced target) => it.transform.IsBelow(target.transform);

    /// <summary>Keeps the world position. A missing parent detaches it.</summary>
    public static void SetParent(this IPlaced it, IPlaced parent) => it.transform.SetParent(parent.Exists() ? parent.transform : null);

    public static void SetNullParent(this IPlaced it) => it.transform.SetParent(null);

    /// <summary>Whether it is part of a template, which lives in no scene.</summary>
    public static bool IsOnPrefab(this IPlaced it) => it.transform.scene is null;

    /// <inheritdoc cref="IsOnPrefab"/>
    public static bool IsPrefab(this SceneObject it) => it.IsOnPrefab();

    /// <inheritdoc cref="IsChildOf"/>
    public static bool IsChildOfRecurent(this Transform t, Transform parent) => t.IsBelow(parent);

    // ---- components ----

    /// <summary>Its position among the components of its object; -1 when it was removed.</summary>
    public static int IndexOnGameObject(this Component component)
    {
        var all = component.sceneObject.Components;
        for (int i = 0; i < all.Count; i++)
            if (ReferenceEquals(all[i], component))
                return i;
        return -1;
    }

    /// <summary>Switches the object's first such component, if it has one.</summary>
    public static void ComponentSetActive<T>(this IPlaced it, bool enabled)
        where T : Component
    {
        if (it.transform.Get<T>() is { } component)
            component.enabled = enabled;
    }

    public static void ComponentsSetActive<T>(this IPlaced it, bool enabled, Predicate<T> shouldSet)
        where T : Component
    {
        foreach (var component in it.GetComponentsQuery<T>())
            if (shouldSet(component))
                component.enabled = enabled;
    }

    /// <summary>On the object and its descendants, inactive ones included.</summary>
    public static T[] FindAllComponentsOfTypeRecursive<T>(this IPlaced it, Func<T, bool> isOk = null)
        where T : class => [.. it.transform.sceneObject.AllBelow<T>(inactive: true).Where(isOk ?? (static _ => true))];

    /// <summary>False, with null, when the object has none.</summary>
    public static bool GetComponent<T>(this IPlaced it, out T reference)
        where T : class => (reference = it.transform.sceneObject.Get<T>()) is not null;

    /// <summary>The same on the object and below it.</summary>
    public static bool GetComponentInChildren<T>(this IPlaced it, out T reference, bool includeInactive = false)
        where T : class => (reference = it.transform.sceneObject.Below<T>(includeInactive)) is not null;

    /// <summary>The same on the object and above it.</summary>
    public static bool GetComponentInParent<T>(this IPlaced it, out T reference)
        where T : class => (reference = it.transform.sceneObject.Above<T>()) is not null;

    /// <summary>All of them, or none: always true.</summary>
    public static bool GetComponents<T>(this IPlaced it, out T[] reference)
        where T : class => Fill(it.GetComponentsQuery<T>(), out reference);

    /// <inheritdoc cref="GetComponents"/>
    public static bool GetComponentsInChildren<T>(this IPlaced it, out T[] reference, bool includeInactive = false)
        where T : class => Fill(it.ComponentsInChildrenQuery<T>(includeInactive), out reference);

    /// <inheritdoc cref="GetComponents"/>
    public static bool GetComponentsInParent<T>(this IPlaced it, out T[] reference)
        where T : class => Fill(it.ComponentsInParentQuery<T>(), out reference);

    static bool Fill<T>(GetComponentQuery<T> query, out T[] found)
        where T : class
    {
        List<T> all = [];
        foreach (var component in query)
            all.Add(component);
        found = [.. all];
        return true;
    }

    /// <summary>The object's first accepted component; false when there is none.</summary>
    public static bool GetComponentWhere<T>(this IPlaced it, out T reference, Predicate<T> shouldAccept)
        where T : class => (reference = it.GetComponentWhere(shouldAccept)) is not null;

    /// <summary>The object's first accepted component, or null.</summary>
    public static T GetComponentWhere<T>(this IPlaced it, Predicate<T> shouldAccept)
        where T : class => First(it.GetComponentsQuery<T>(), shouldAccept);

    /// <summary>The nearest accepted component on the object or its ancestors, inactive ones included; or null.</summary>
    public static T GetFirstComponentInParent<T>(this IPlaced it, Predicate<T> isOk)
        where T : class => First(it.ComponentsInParentQuery<T>(includeInactive: true), isOk);

    static T First<T>(GetComponentQuery<T> query, Predicate<T> isOk)
        where T : class
    {
        foreach (var component in query)
            if (isOk(component))
                return component;
        return null;
    }
}
