using System.Collections;

namespace Game;

/// <summary>The gems of a recipe, joined by rays of light to a triangle or a square around its monster.</summary>
public sealed class Norbel5HologramAnimation : Component
{
    /// <summary>In a ring; the last one belongs only to recipes of four. The second part of each is its ray, one unit long.</summary>
    public Transform[] allDiamonds = [];

    [Needed]
    public Transform monster;

    /// <summary>The two that change their height.</summary>
    [NotStored]
    public Transform[] diamonds = [];

    /// <summary>Heights for recipes of four gems, and of three.</summary>
    public float[] monsterPos = [0, 0],
        diamondPos = [0, 0];

    /// <summary>Seconds in which they move there.</summary>
    public float moveTime;

    [NotStored]
    public bool fourDiamondRecipe;

    [NotStored]
    public Transform[] lines = new Transform[4];

    Routine calcCor;

    protected override void Started()
    {
        Prepare();
        SetRecipe(fourDiamondRecipe, start: true);
    }

    /// <summary>Its machine may show a recipe before this has started.</summary>
    void Prepare()
    {
        if (diamonds.Length > 0)
            return;
        for (int i = 0; i < allDiamonds.Length; i++)
            lines[i] = allDiamonds[i].Child(1);
        diamonds = [allDiamonds[0], allDiamonds[2]];
        fourDiamondRecipe = true;
    }

    public void SetRecipe(bool fourDiamond, bool start)
    {
        Prepare();
        if (!start && fourDiamondRecipe == fourDiamond)
            return;
        fourDiamondRecipe = fourDiamond;
        StartRoutine(ActivateDiamond(fourDiamond));
        int heights = fourDiamond ? 0 : 1;
        foreach (
            var (part, y) in (ReadOnlySpan<(Transform, float)>)
                [(monster, monsterPos[heights]), (diamonds[0], diamondPos[heights]), (diamonds[1], diamondPos[heights])]
        )
        {
            part.StopTweens();
            part.MoveToY(y, moveTime);
        }
    }

    IEnumerator ActivateDiamond(bool active)
    {
        calcCor?.Stop();
        calcCor = StartRoutine(CalculateLinesCoroutine());
        var own = calcCor;
        allDiamonds[^1].sceneObject.SetActive(active);
        yield return Wait.Seconds(moveTime);
        CalculateLines();
        own.Stop();
    }

    IEnumerator CalculateLinesCoroutine()
    {
        while (true)
        {
            yield return Wait.Seconds(0.05f);
            CalculateLines();
        }
    }

    /// <summary>Each ray goes from its own gem to the one before it.</summary>
    void CalculateLines()
    {
        int count = fourDiamondRecipe ? 4 : 3;
        for (int k = 0; k < count; k++)
        {
            var way = lines[(k + count - 1) % count].Place - lines[k].Place;
            lines[k].localScale = new(1, way.Length(), 0);
            lines[k].localRotation = way.Angle() - 90;
        }
    }
}
