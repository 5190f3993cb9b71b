using System.Reflection;

namespace Game;

/// <summary>
/// Lets authors wire to an event that exists only in code: hears it on its target and raises its own.
/// It hears nothing until something calls <see cref="StartListen"/>.
/// </summary>
public sealed class EventListener : Component
{
    public EngineObject targetObject;
    public string eventName;
    public FrameworkEvent eventCalled;

    static MethodInfo delegateInfo,
        delegate1Info,
        delegate2Info,
        delegate3Info,
        delegate4Info;

    EventInfo eventInfo;
    MethodInfo addMethod,
        removeMethod;
    Delegate handler;

    MethodInfo AddMethod => addMethod ??= eventInfo.AddMethod;
    MethodInfo RemoveMethod => removeMethod ??= eventInfo.RemoveMethod;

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
        (addMethod, removeMethod, handler) = (null, null, null);
        eventInfo = targetObject.GetType().GetEvent(eventName ?? "", BindingFlags.Instance | BindingFlags.Public);
        if (eventInfo is null)
            return;
        var method = eventInfo.EventHandlerType!.GetMethod("Invoke")!.GetParameters().Length switch
        {
            0 => delegateInfo ??= MethodCalled(nameof(Delegate)),
            1 => delegate1Info ??= MethodCalled(nameof(Delegate1)),
            2 => delegate2Info ??= MethodCalled(nameof(Delegate2)),
            3 => delegate3Info ??= MethodCalled(nameof(Delegate3)),
            4 => delegate4Info ??= MethodCalled(nameof(Delegate4)),
            _ => null,
        };
        if (method is null)
            Log.Info("Event have too manny params", this);
        else
            handler = System.Delegate.CreateDelegate(eventInfo.EventHandlerType, this, method);
    }

    static MethodInfo MethodCalled(string name) => typeof(EventListener).GetMethod(name);

    public void StartListen()
    {
        if (targetObject != null && handler is not null)
            AddMethod.Invoke(targetObject, [handler]);
    }

    public void EndListen()
    {
        if (targetObject != null && handler is not null)
            RemoveMethod.Invoke(targetObject, [handler]);
    }

    public void SubscribeEvent() => StartListen();

    public void UnsubscribeEvent() => EndListen();

    public void Delegate() => Delegate4(null, null, null, null);

    public void Delegate1(object param1) => Delegate4(param1, null, null, null);

    public void Delegate2(object param1, object param2) => Delegate4(param1, param2, null, null);

    public void Delegate3(object param1, object param2, object param3) => Delegate4(param1, param2, param3, null);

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

    /// <summary>How to start and stop hearing one event, and this component's own handler for it.</summary>
    public sealed class CachedData(MethodInfo addMethod, MethodInfo removeMethod, Delegate generatedDelegate)
    {
        public MethodInfo AddMethod { get; } = addMethod;
        public MethodInfo RemoveMethod { get; } = removeMethod;
        public Delegate GeneratedDelegate { get; } = generatedDelegate;
    }

    static MethodInfo delegate1Info,
        delegate2Info,
        delegate3Info,
        delegate4Info,
        delegate5Info;

    // A handler is bound to this component and not to a target, so one serves every target that has the event.
    Dictionary<EventInfo, CachedData> cache;

    Dictionary<EventInfo, CachedData> Cache => cache ??= new(1);

    public CachedData GetCachedData(EventInfo eventInfo) => Cache.GetValueOrDefault(eventInfo);

    public void AddCachedData(EventInfo eventInfo, CachedData cachedData) => Cache.Add(eventInfo, cachedData);

    public void SubscribeToEvent(EngineObject target, string eventName)
    {
        if (target == null)
        {
            Log.Error("Passed target is null", this);
            return;
        }
        if (Find(target, eventName) is not { } found)
            return;
        if (GetCachedData(found) is not { } known)
        {
            if (HandlerFor(found) is not { } handler)
                return;
            AddCachedData(found, known = new(found.AddMethod, found.RemoveMethod, handler));
        }
        known.AddMethod.Invoke(target, [known.GeneratedDelegate]);
    }

    public void UnsubscribeToEvent(EngineObject target, string eventName)
    {
        if (target == null)
            Log.Error("Passed target is null!", this);
        else if (Find(target, eventName) is { } found && GetCachedData(found) is { } known)
            known.RemoveMethod.Invoke(target, [known.GeneratedDelegate]);
    }

    EventInfo Find(EngineObject target, string eventName)
    {
        var found = target.GetType().GetEvent(eventName);
        if (found is null)
            Log.Error(target.GetType().FullName + "have no event called" + eventName, this);
        return found;
    }

    Delegate HandlerFor(EventInfo found)
    {
        if (found.EventHandlerType?.GetMethod("Invoke") is not { } invoke)
        {
            Log.Error("Could not find invoke on event wtf??", this);
            return null;
        }
        var parameters = invoke.GetParameters();
        if (parameters.Length is 0 or > 5)
            Log.Error($"{found} have no params. It needs at least one, the sender, as a scene object", this);
        else if (!typeof(EngineObject).IsAssignableFrom(parameters[0].ParameterType))
            Log.Error($"{found} first param must be a scene object named sender", this);
        else
            return Delegate.CreateDelegate(found.EventHandlerType, this, GetDelegateMethod(parameters.Length));
        return null;
    }

    public static MethodInfo GetDelegateMethod(int paramsLength) =>
        paramsLength switch
        {
            1 => delegate1Info ??= MethodCalled(nameof(Delegate1)),
            2 => delegate2Info ??= MethodCalled(nameof(Delegate2)),
            3 => delegate3Info ??= MethodCalled(nameof(Delegate3)),
            4 => delegate4Info ??= MethodCalled(nameof(Delegate4)),
            5 => delegate5Info ??= MethodCalled(nameof(Delegate5)),
            _ => throw new NotImplementedException(),
        };

    static MethodInfo MethodCalled(string name) => typeof(RuntimeEventListener).GetMethod(name);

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
