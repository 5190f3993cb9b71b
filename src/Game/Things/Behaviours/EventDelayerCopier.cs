using System.Reflection;

namespace Game;

/// <summary>
/// Puts a copy of an event delayer on another thing, lets it call the components of that thing, and starts it: so that something happens
/// to a toy a while after it was somewhere.
/// </summary>
public sealed class EventDelayerCopier : Component
{
    /// <summary>Its first module is the one that counts. The copies share it.</summary>
    [Needed]
    public EventDelayer delayer;

    /// <summary>Where to look when nothing else is named.</summary>
    public Transform target;

    /// <summary>The copy goes beside the first component of this type.</summary>
    public SerializableType searchComponent;

    /// <summary>Whom each of the module's calls goes to.</summary>
    public SerializableType[] components;

    public void CopyDelay() => CopyDelay(target);

    /// <param name="t">The other thing; <see cref="target"/> when it is missing.</param>
    public void CopyDelay(Transform t)
    {
        Type type = searchComponent;
        Log.Info("searchtype =" + type.Name, this);
        var c = First(type, t != null ? t : target);
        Log.Info("component c = " + c, this);
        if (c == null)
            return;
        var copy = CopyComponent<EventDelayer>(delayer, c.sceneObject);
        Log.Info("delay copy " + copy, this);
        var module = copy.modules[0];
        module.component = copy;
        for (int i = 0; i < module.events.listeners.Length && i < components.Length; i++)
            module.events.listeners[i].targetObject = First(components[i], copy.transform);
        copy.StartDelay(0);
    }

    static Component First(Type type, Transform on)
    {
        if (on != null)
            foreach (var component in on.sceneObject.AllBelow<Component>())
                if (type.IsInstanceOfType(component))
                    return component;
        return null;
    }

    /// <summary>Adds a component of the same type with the same public values; records are shared with the original. Null when it is no such T.</summary>
    public static T CopyComponent<T>(Component original, SceneObject destination)
        where T : Component
    {
        var copy = (Component)Activator.CreateInstance(original.GetType());
        foreach (var field in original.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
            if (!field.IsInitOnly && field.DeclaringType != typeof(Component) && field.DeclaringType != typeof(EngineObject))
                field.SetValue(copy, field.GetValue(original));
        return destination.Add(copy) as T;
    }

    /// <summary>What may be chosen for the types above.</summary>
    public static bool ShouldShow(Type type) => typeof(Component).IsAssignableFrom(type);
}
