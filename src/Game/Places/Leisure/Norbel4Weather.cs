using System.Globalization;

namespace Game;

/// <summary>Invents the weather of each day of this month, and shows six days of it; two arrows scroll through them, round and round.</summary>
public sealed class Norbel4Weather : Component
{
    const int Types = 6;

    /// <summary>One picture and one colour for each type of weather.</summary>
    [Needed]
    public Sprite[] framesSprites;

    /// <summary>The pictures of the six columns; each hangs on its frame.</summary>
    [Needed]
    public SpriteRenderer[] weatherTypeRenderers;
    public Clickable leftArrow,
        rightArrow;

    [Needed]
    public List<TextRenderer> dayText,
        temperatureText;

    [Needed]
    public Color[] frameColors;

    /// <summary>Of each day of the month its number, its temperature and its type of weather.</summary>
    [NotStored]
    public List<Vector3> dayAndTemperature = [];

    [NotStored]
    public int daysInMonth;

    /// <summary>Which entry a column shows next.</summary>
    [NotStored]
    public int value;

    protected override void Started()
    {
        if (leftArrow != null)
            leftArrow.onPointerTap += Back;
        if (rightArrow != null)
            rightArrow.onPointerTap += Forward;

        var today = Device.Current.Now;
        daysInMonth = DateTime.DaysInMonth(today.Year, today.Month);
        var (coldest, warmest) = today.Month switch
        {
            12 or 1 or 2 => (-20, 3),
            <= 5 => (13, 24),
            <= 8 => (22, 35),
            _ => (2, 19),
        };
        for (int day = 1; day <= daysInMonth; day++)
            dayAndTemperature.Add(new(day, World.Random.Next(coldest, warmest + 1), World.Random.Next(Types)));
        for (int column = 0; column < weatherTypeRenderers.Length; column++)
        {
            dayText[column].text = TextOf(dayAndTemperature[column].X);
            Show(column, dayAndTemperature[column]);
        }
    }

    protected override void Destroyed()
    {
        if (leftArrow != null)
            leftArrow.onPointerTap -= Back;
        if (rightArrow != null)
            rightArrow.onPointerTap -= Forward;
    }

    static string TextOf(float number) => ((int)number).ToString(CultureInfo.InvariantCulture);

    void Show(int column, Vector3 day)
    {
        temperatureText[column].text = TextOf(day.Y) + "°";
        weatherTypeRenderers[column].sprite = framesSprites[(int)day.Z];
        weatherTypeRenderers[column].transform.parent.Get<SpriteRenderer>().FlatLightSpriteRendererSetColor(frameColors[(int)day.Z]);
    }

    void Back(UpInputData tap) => ChangeDays(false);

    void Forward(UpInputData tap) => ChangeDays(true);

    public void ChangeDays(bool rightSide)
    {
        for (int column = 0; column < weatherTypeRenderers.Length; column++)
        {
            int day = DayIn(column);
            if (rightSide)
            {
                if (day >= daysInMonth)
                    day = 0;
                value = day;
            }
            else if (day == 1)
            {
                day = daysInMonth + 1;
                value = daysInMonth - 1;
            }
            else if (day > 1)
                value = day - 2;
            Show(column, dayAndTemperature[value]);
            dayText[column].text = TextOf(day + (rightSide ? 1 : -1));
        }
    }

    int DayIn(int column) => int.TryParse(dayText[column].text, CultureInfo.InvariantCulture, out int day) ? day : 0;
}
