namespace Game;

/// <summary>Shows a number in digits of seven lights each.</summary>
public class DigitalNumberDisplay : Component
{
    const int Segments = 7;

    /// <summary>Finds the digits when they stand elsewhere.</summary>
    public DynamicGetReference numbersRef;

    /// <summary>Which lights make which digit: top, upper left, lower left, middle, bottom, upper right, lower right.</summary>
    static readonly string[] nums =
    [
        "1110111",
        "0000011",
        "1011110",
        "1001111",
        "0101011",
        "1101101",
        "1111101",
        "1000011",
        "1111111",
        "1101111",
    ];

    /// <summary>Has a child for each digit, the highest first, and each of those has its seven lights.</summary>
    public Transform numbers;

    protected override void Started()
    {
        if (numbersRef != null && numbersRef.GetObject() is Component found)
            numbers = found.transform;
    }

    /// <summary>Begins at the highest place; those after the last digit keep what they show. Only 0 is shown on all.</summary>
    public void SetNum(int num)
    {
        long left = Math.Abs((long)num),
            unit = 1;
        while (unit * 10 <= left)
            unit *= 10;
        for (int place = 0; place < numbers.childCount && (unit > 0 || num == 0); place++)
        {
            Light(numbers.Child(place), num == 0 ? 0 : (int)(left / unit % 10));
            unit /= 10;
        }
    }

    static void Light(Transform digit, int value)
    {
        for (int i = 0; i < Segments; i++)
            digit.Child(i).sceneObject.SetActive(nums[value][i] == '1');
    }
}
