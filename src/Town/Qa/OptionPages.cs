using System.Reflection;

namespace Town;

/// <summary>Shows the options of the debug console, one in a row, as they are when the card is opened. A press changes what can be chosen.</summary>
public sealed class OptionPages : Component
{
    [Needed]
    public SceneObject rows;

    protected override void Enabled()
    {
        foreach (var row in rows.transform.Children.ToArray())
            row.sceneObject.Destroy();
        foreach (var container in DebugConsole.OptionContainers)
        foreach (var option in container.GetType().GetProperties(BindingFlags.Instance | BindingFlags.Public))
            Show(container, option);
    }

    void Show(object container, PropertyInfo option)
    {
        var row = Template.Of(TestersPanel.RoomButton).root.Copy(rows.transform);
        var name = row.Below<Label>();
        Write();
        if (option is { CanWrite: true, PropertyType.IsEnum: true })
            row.Get<Button>().tapped = () =>
            {
                var values = Enum.GetValues(option.PropertyType);
                int next = (Array.IndexOf(values, option.GetValue(container)) + 1) % values.Length;
                option.SetValue(container, values.GetValue(next));
                Write();
            };

        void Write() => name.text = $"{option.Name}: {option.GetValue(container)}";
    }
}
