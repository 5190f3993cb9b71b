namespace Game;

/// <summary>Gives drinks one of its colours.</summary>
public sealed class Norbel5ColorChanger : Component
{
    public List<Color> colors = [];

    public void setColor(LiquidItem liquid, int index)
    {
        if (index >= colors.Count)
            Debug.LogError($"No element in list with index={index}", this);
        else if (liquid != null)
            liquid.ChangeColor(colors[index]);
    }
}
