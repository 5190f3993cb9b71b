namespace Game;

/// <summary>Gives a wired call the result of another wired call.</summary>
public sealed class DynamicGetObject : DynamicEventParameter
{
    public FrameworkEventListener objectProvider;

    public override object GetObject() => objectProvider.Invoke([], []);

    public override Type GetObjectType() => objectProvider.GetReturnType();
}
