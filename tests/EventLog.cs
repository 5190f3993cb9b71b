/*
 * Hooks itself to the public events and event fields of the given components and keeps a line for
 * each firing, so that order can be compared across components. The constructor does all the
 * hooking, both kinds of event end in Write, and Take hands over the lines and starts afresh.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace Tests;

/// <summary>
/// Writes down everything that components tell, in the order in which they tell it: "Ball.onPointerDown", and designers' events as "Ball.pointerDown".
/// </summary>
public sealed class EventLog : DataAsset
{
    readonly List<string> lines = [];

    public EventLog(params Component[] parts)
    {
        // Names are put together here, so renaming an object later does not change its lines.
        foreach (var part in parts)
        {
            foreach (var told in part.GetType().GetEvents())
                if (told.EventHandlerType.Name.StartsWith(nameof(Action))) // the others ask for an answer
                    told.AddEventHandler(part, Handler(told, $"{part.sceneObject.name}.{told.Name}"));
            // Fields are read once: one that is null now is passed over. Listeners already there
            // stay in front of the new one.
            foreach (var field in part.GetType().GetFields())
                if (field.GetValue(part) is FrameworkEventBase told)
                    told.listeners =
                    [
                        .. told.listeners,
                        new()
                        {
                            targetObject = this,
                            methodName = nameof(Write),
                            stringParameters = [new StringValueHolder { value = $"{part.sceneObject.name}.{field.Name}" }],
                        },
                    ];
        }
    }

    Delegate Handler(EventInfo told, string name)
    {
        // A handler must fit the signature of its event, so the lambda takes parameters of the
        // same types and ignores them: for an Action of int it is like x => Write(name).
        var parameters = told
            .EventHandlerType.GetMethod("Invoke")!
            .GetParameters()
            .Select(p => Expression.Parameter(p.ParameterType))
            .ToArray();
        return Expression
            .Lambda(
                told.EventHandlerType,
                Expression.Call(Expression.Constant(this), nameof(Write), null, Expression.Constant(name)),
                parameters
            )
            .Compile();
    }

    public void Write(string what) => lines.Add(what);

    /// <summary>What was told since it was last asked.</summary>
    public string[] Take()
    {
        var told = lines.ToArray();
        lines.Clear();
        return told;
    }
}
