namespace Game;

/// <summary>Moves a marker over the days of a wall calendar: to the next one at the first look on every day.</summary>
public sealed class StaticCalendar : Component
{
    /// <summary>The day that the marker goes to next, counted from 0.</summary>
    public int indexDay;

    /// <summary>How many weeks it shows.</summary>
    public int numberCols;

    /// <summary>How many days there are in one of them.</summary>
    public int numberLines;

    /// <summary>From one day to the next, and down to the next week.</summary>
    public float distanceToMoveMarkOnX,
        distanceToMoveMarkOnY;

    [Needed]
    public Transform mark;

    /// <summary>The day of the year that was counted last.</summary>
    int lastDay = -1;
    Vector3 vectorToAddOnX,
        vectorToAddOnY;

    protected override void Started()
    {
        vectorToAddOnX = new(distanceToMoveMarkOnX, 0, 0);
        vectorToAddOnY = new(0, distanceToMoveMarkOnY, 0);
        UpdateMarkPosition();
    }

    public void UpdateMarkPosition()
    {
        if (!IsNewDay())
            return;
        MoveMark();
        indexDay++;
    }

    public bool IsNewDay()
    {
        int today = Device.Current.Now.DayOfYear;
        if (lastDay == today)
            return false;
        lastDay = today;
        return true;
    }

    public void MoveMark()
    {
        mark.localPosition += vectorToAddOnX;
        if (indexDay + 1 == numberCols * numberLines)
            indexDay = -1; // all over again tomorrow
        else if (indexDay == 0)
        {
            mark.localPosition = Vector3.Zero;
            return;
        }
        if (numberLines != 0 && indexDay % numberLines == 0)
            mark.localPosition = new Vector3(0, mark.localPosition.Y, 0) - vectorToAddOnY;
    }
}
