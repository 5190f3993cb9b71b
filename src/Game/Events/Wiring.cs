using System.Linq.Expressions;
using System.Reflection;

namespace Game;

/// <summary>
/// How authors wire things together. The compiler checks method and arguments; what is stored is the target, the method's name and the values,
/// so that a copy's event calls the copy's parts.
/// </summary>
public static class Wiring
{
    public static void Calls(this FrameworkEventBase it, Action method) => Wire(it, method);

    public static void Calls<R>(this FrameworkEventBase it, Func<R> method) => Wire(it, method);

    public static void Calls<A>(this FrameworkEventBase it, Action<A> method, A a) => Wire(it, method, a);

    public static void Calls<A, R>(this FrameworkEventBase it, Func<A, R> method, A a) => Wire(it, method, a);

    public static void Calls<A, B>(this FrameworkEventBase it, Action<A, B> method, A a, B b) => Wire(it, method, a, b);

    public static void Calls<A, B, R>(this FrameworkEventBase it, Func<A, B, R> method, A a, B b) => Wire(it, method, a, b);

    public static void Calls<A, B, C>(this FrameworkEventBase it, Action<A, B, C> method, A a, B b, C c) => Wire(it, method, a, b, c);

    public static void Calls<A, B, C, D>(this FrameworkEventBase it, Action<A, B, C, D> method, A a, B b, C c, D d) =>
        Wire(it, method, a, b, c, d);

    public static void Calls<A, B, C, D, E>(this FrameworkEventBase it, Action<A, B, C, D, E> method, A a, B b, C c, D d, E e) =>
        Wire(it, method, a, b, c, d, e);

    /// <summary>Gives a property a value: <c>bell.pointerTap.Sets(() => lamp.enabled, true)</c>.</summary>
    public static void Sets<T>(this FrameworkEventBase it, Expression<Func<T>> property, T value) => Wire(it, SetterOf(property), value);

    /// <summary>Gives a property what the event passes: <c>colours.ValueRequested.Sets(() => lamp.ownColor)</c>.</summary>
    public static void Sets<T>(this FrameworkEvent<T> it, Expression<Func<T>> property) =>
        Wire(it, SetterOf(property), default(T)).remap = [0, 0];

    static Action<T> SetterOf<T>(Expression<Func<T>> property) =>
        property.Body is MemberExpression { Member: PropertyInfo { SetMethod.IsPublic: true } found, Expression: { } owner }
            ? found.SetMethod.CreateDelegate<Action<T>>(ValueOf(owner))
            : throw new ContentException($"Only a property can be set by a wire, not {property.Body}");

    /// <summary>Wires a call, with its arguments, to whatever a finder has found by the time the event is raised.</summary>
    internal static void CallsThrough<T>(this FrameworkEventBase it, EngineObject finder, Expression<Action<T>> call)
    {
        if (call.Body is not MethodCallExpression { Method.IsPublic: true } body || body.Object != call.Parameters[0])
            throw new ContentException($"Only a public method of the {typeof(T).Name} itself can be told, not {call.Body}");
        Wire(it, finder, body.Method, [.. body.Arguments.Select(ValueOf)]);
    }

    // Compiling the expression would ask the same, but costs a room milliseconds.
    static object ValueOf(Expression local) =>
        local switch
        {
            null => null, // the owner of a static field
            ConstantExpression held => held.Value,
            MemberExpression { Member: FieldInfo field } part => field.GetValue(ValueOf(part.Expression)),
            _ => throw new ContentException($"Put {local} into a variable first, and wire that"),
        };

    /// <summary>Hands on what the event passes.</summary>
    public static void Passes<T>(this FrameworkEvent<T> it, Action<T> method) => Wire(it, method, default(T)).remap = [0, 0];

    public static void Passes<T, R>(this FrameworkEvent<T> it, Func<T, R> method) => Wire(it, method, default(T)).remap = [0, 0];

    /// <summary>Hands on what the event passes, and a value of the author's behind it.</summary>
    public static void Passes<T, A>(this FrameworkEvent<T> it, Action<T, A> method, A a) => Wire(it, method, default(T), a).remap = [0, 0];

    /// <inheritdoc cref="Passes{T, A}(FrameworkEvent{T}, Action{T, A}, A)"/>
    public static void Passes<T, A, B>(this FrameworkEvent<T> it, Action<T, A, B> method, A a, B b) =>
        Wire(it, method, default(T), a, b).remap = [0, 0];

    public static void Passes<T, A, B, C>(this FrameworkEvent<T> it, Action<T, A, B, C> method, A a, B b, C c) =>
        Wire(it, method, default(T), a, b, c).remap = [0, 0];

    public static void Passes<T, T1>(this FrameworkEvent<T, T1> it, Action<T, T1> method) =>
        Wire(it, method, default(T), default(T1)).remap = [0, 0, 1, 1];

    public static void Asks(this FrameworkBoolEvent it, Func<bool> method) => Wire(it, method);

    // ---- arguments that are computed when the call is made ----

    /// <summary>Uses a method's result as an argument: <c>die.pointerTap.Calls(sides.Show, it.Asks(math.GetRandom, 0, 5))</c>.</summary>
    public static Answer<R> Asks<R>(this SceneObject on, Func<R> method) => Ask<R>(on, method);

    public static Answer<R> Asks<A, R>(this SceneObject on, Func<A, R> method, A a) => Ask<R>(on, method, a);

    public static Answer<R> Asks<A, B, R>(this SceneObject on, Func<A, B, R> method, A a, B b) => Ask<R>(on, method, a, b);

    static Answer<R> Ask<R>(SceneObject on, Delegate method, params object[] values) =>
        new(on.Add(new DynamicGetObject { objectProvider = Wire(new FrameworkEvent(), method, values) }));

    /// <summary>Uses whatever component of this kind is below a part by then as an argument; none when there is none.</summary>
    public static Answer<T> Finds<T>(this SceneObject below)
        where T : Component =>
        new(
            below.Add(
                new DynamicGetComponent { getComponentIn = DynamicGetComponent.GetComponentInType.Children, serializableType = typeof(T) }
            )
        );

    public readonly record struct Answer<R>(DynamicEventParameter From);

    public static void Calls<A>(this FrameworkEventBase it, Action<A> method, Answer<A> a) =>
        Wire(it, method, default(A)).GetParameterFromArray(0).valueProvider = a.From;

    public static void Calls<A, B>(this FrameworkEventBase it, Action<A, B> method, Answer<A> a, B b) =>
        Wire(it, method, default(A), b).GetParameterFromArray(0).valueProvider = a.From;

    public static void Calls<A, B, C>(this FrameworkEventBase it, Action<A, B, C> method, Answer<A> a, B b, C c) =>
        Wire(it, method, default(A), b, c).GetParameterFromArray(0).valueProvider = a.From;

    static FrameworkEventListener Wire(FrameworkEventBase it, Delegate method, params object[] values)
    {
        if (method.Target is not EngineObject target || !method.Method.IsPublic || method.Method.Name.Contains('<'))
            throw new ContentException(
                "Wire a public method and put its arguments behind it: Calls(lamp.Show, true), not Calls(() => lamp.Show(true))"
            );

        var listener = Wire(it, target, method.Method, values);
        listener.useDynamicParameter = false; // what finds other objects is meant itself here
        return listener;
    }

    static FrameworkEventListener Wire(FrameworkEventBase it, EngineObject target, MethodInfo method, object[] values)
    {
        var listener = new FrameworkEventListener { targetObject = target, methodName = method.Name };
        var parameters = method.GetParameters();
        var holders = new ParameterBase[values.Length];
        for (int i = 0; i < values.Length; i++)
        {
            var holder =
                FrameworkEventListener.GetInstantiator(parameters[i].ParameterType)?.Invoke()
                ?? throw new ContentException(
                    $"A wired call can't carry a {parameters[i].ParameterType.Name} ({target.name}.{listener.methodName})"
                );
            if (values[i] is not null)
                holder.SetValue(values[i]);
            holders[i] = holder;
        }
        listener.SaveParametersToArrays(holders);
        it.listeners = [.. it.listeners, listener];
        return listener;
    }
}
