namespace Game;

/// <summary>Shows a number.</summary>
public sealed class Display : Component
{
    public IntToSpritesConverter digits;

    public void ShowNumber(int number) => digits.ShowNumber(number);
}
