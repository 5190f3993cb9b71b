/*
 * Finds C# events by name through reflection and turns them into framework events. EventListener
 * is set to one target and event: GetData binds a handler, then StartListen and EndListen attach
 * and detach it. RuntimeEventListener gets target and name with each call and keeps its handlers
 * by event. Both let CodeEvents bind one of their own DelegateN methods, where N is the event's
 * parameter count.
 */
using System.Reflection;

namespace Game;

/// <summary>
/// Lets authors wire to an event that exists only in code: hears it on its target and raises its own.
/// It hears nothing until something calls <see cref="StartListen"/>.
/// </summary>
public sealed class EventListener : Component
{
    /// <summary>
    /// GetData reads this and the event's name, so a change needs GetData again. EndListen works on
    /// the target that is set at that moment; call it before changing the target.
    /// </summary>
    public EngineObject targetObject;
    public string eventName;
    public FrameworkEvent eventCalled;

    EventInfo eventInfo;
    Delegate handler;

    /// <summary>What the event passed when it was last raised.</summary>
    public object ParamOne { get; private set; }
    public object ParamTwo { get; private set; }
    public object ParamThree { get; private set; }
    public object ParamFour { get; private set; }

    protected override void Created() => GetData();

    public void GetData()
    {
        if (targetObject == null)
            return;
        eventInfo = targetObject.GetType().GetEvent(eventName);
        if (eventInfo is null)
            return;
        // The count picks the method by name: two parameters bind Delegate2, none bind plain
        // Delegate.
        int count = CodeEvents.Parameters(eventInfo).Length;
        if (count > 4)
            Log.Info("Event have too manny params", this);
        else
            handler = CodeEvents.Handler(eventInfo, this, count == 0 ? nameof(Delegate) : nameof(Delegate) + count);
    }

    /// <summary>
    /// Each call adds the handler once more, so two calls raise eventCalled twice per event and
    /// need two calls of EndListen.
    /// </summary>
    public void StartListen()
    {
        if (targetObject != null && handler is not null)
            eventInfo.AddEventHandler(targetObject, handler);
    }

    public void EndListen()
    {
        if (targetObject != null && handler is not null)
            eventInfo.RemoveEventHandler(targetObject, handler);
    }

    public void SubscribeEvent() => StartListen();

    public void UnsubscribeEvent() => EndListen();

    /// <summary>
    /// Found by name through reflection, as are its numbered siblings: they must stay public, keep
    /// their names and have no overloads.
    /// </summary>
    public void Delegate() => Delegate4(null, null, null, null);

    public void Delegate1(object param1) => Delegate4(param1, null, null, null);

    public void Delegate2(object param1, object param2) => Delegate4(param1, param2, null, null);

    public void Delegate3(object param1, object param2, object param3) => Delegate4(param1, param2, param3, null);

    /// <summary>
    /// All forms end here. Missing arguments arrive as null, so no value of an earlier event stays
    /// behind. The values are stored before the raise because listeners of eventCalled can read
    /// them only from the properties.
    /// </summary>
    public void Delegate4(object param1, object param2, object param3, object param4)
    {
        (ParamOne, ParamTwo, ParamThree, ParamFour) = (param1, param2, param3, param4);
        eventCalled.Invoke();
    }
}

/// <summary>Hears code events of any target on request and passes on their sender, the event's first argument.</summary>
public sealed class RuntimeEventListener : Component
{
    public sealed class ObjectEvent : FrameworkEvent<EngineObject>;

    public ObjectEvent WhenEventCalled;

    // Bound to this component and not to a target, so one handler serves every target that has the event.
    readonly Dictionary<EventInfo, Delegate> handlers = [];

    public void SubscribeToEvent(EngineObject target, string eventName)
    {
        if (target == null)
        {
            Log.Error("Passed target is null", this);
            return;
        }
        if (Find(target, eventName) is not { } found)
            return;
        // The parameter checks run only before the first binding; later subscriptions to the same
        // event reuse the stored handler.
        if (!handlers.TryGetValue(found, out var handler))
        {
            var parameters = CodeEvents.Parameters(found);
            if (parameters.Length is 0 or > 5)
            {
                Log.Error($"{found} have no params. It needs at least one, the sender, as a scene object", this);
                return;
            }
            // The declared type counts: an event that declares its first parameter as plain object
            // is refused, even if it would pass an EngineObject.
            if (!typeof(EngineObject).IsAssignableFrom(parameters[0].ParameterType))
            {
                Log.Error($"{found} first param must be a scene object named sender", this);
                return;
            }
            handlers[found] = handler = CodeEvents.Handler(found, this, "Delegate" + parameters.Length);
        }
        found.AddEventHandler(target, handler);
    }

    /// <summary>
    /// Does nothing for an event that was never subscribed to through this component, since no
    /// handler is stored for it.
    /// </summary>
    public void UnsubscribeToEvent(EngineObject target, string eventName)
    {
        if (target == null)
            Log.Error("Passed target is null!", this);
        else if (Find(target, eventName) is { } found && handlers.TryGetValue(found, out var handler))
            found.RemoveEventHandler(target, handler);
    }

    EventInfo Find(EngineObject target, string eventName)
    {
        var found = target.GetType().GetEvent(eventName);
        if (found is null)
            Log.Error(target.GetType().FullName + "have no event called" + eventName, this);
        return found;
    }

    /// <summary>
    /// All forms end here with only the first argument. A null sender raises nothing.
    /// </summary>
    public void Delegate1(object param1)
    {
        if (param1 is EngineObject sender)
            WhenEventCalled.Invoke(sender);
    }

    public void Delegate2(object param1, object param2) => Delegate1(param1);

    public void Delegate3(object param1, object param2, object param3) => Delegate1(param1);

    public void Delegate4(object param1, object param2, object param3, object param4) => Delegate1(param1);

    public void Delegate5(object param1, object param2, object param3, object param4, object param5) => Delegate1(param1);
}

/// <summary>
/// The bound methods take objects and return nothing, so an event's parameters must be reference
/// types and its delegate must return void; CreateDelegate throws otherwise.
/// </summary>
static class CodeEvents
{
    /// <summary>
    /// An event's parameters are those of its delegate type's Invoke method: EventHandler gives
    /// two.
    /// </summary>
    internal static ParameterInfo[] Parameters(EventInfo found) => found.EventHandlerType!.GetMethod("Invoke")!.GetParameters();

    // Bound by MethodInfo: binding by name would demand exactly the parameter types of the event.
    internal static Delegate Handler(EventInfo found, Component listener, string method) =>
        Delegate.CreateDelegate(found.EventHandlerType!, listener, listener.GetType().GetMethod(method)!);
}
