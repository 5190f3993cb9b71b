using System.Collections;

namespace Game;

/// <summary>Lets colours run along a row of lamps, from one tap to the next.</summary>
public sealed class Norbel2ChangeSrColor : Component
{
    public List<SpriteRenderer> itemsToColor;
    public List<Color> colors;

    /// <summary>Seconds.</summary>
    public float changeInterval = 0.2f;

    [Needed]
    public Clickable clickable;

    bool isOn;
    int offsetBetweenLists;

    protected override void Started() => clickable.onPointerTap += Clickable_onPointerTap;

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerTap -= Clickable_onPointerTap;
    }

    void Clickable_onPointerTap(UpInputData tap) => ToggleColorChanging();

    public void ToggleColorChanging()
    {
        isOn = !isOn;
        if (isOn)
            StartRoutine(ChangeColors());
        else
            StopRoutines();
    }

    IEnumerator ChangeColors()
    {
        var wait = Wait.Seconds(changeInterval);
        while (true)
        {
            for (int i = 0; i < itemsToColor.Count; i++)
                itemsToColor[i].ownColor = colors[CalculateOfssetedIndex(i)];
            offsetBetweenLists++;
            yield return wait;
        }
    }

    int CalculateOfssetedIndex(int index) => (index + offsetBetweenLists) % colors.Count;
}
