namespace Game;

/// <summary>One of the teeth of the dentist's game. It can be yellow or black, muddy, and have a hole.</summary>
public sealed class Tooth : Component
{
    /// <summary>So long a brush must stay on it.</summary>
    const float stayTime = 1;

    const int MudParts = 3,
        Pulls = 3;

    public static readonly Color yellow = new(1, 0.9137256f, 0.5411765f),
        white = Color.White,
        black = new(0.4f, 0.3333333f, 0.2666667f);

    [Needed]
    public MiniGame miniGame;

    /// <summary>Says of which colour it is.</summary>
    [Needed]
    public DataHolderKeyTag selfKeyTag;

    [Needed]
    public ActionSpriteTint toothSpriteTint;

    /// <summary>Has a <see cref="ToothHole"/>.</summary>
    [Needed]
    public SceneObject toothHole;

    /// <summary>Its first three children are a <see cref="MudPart"/> each.</summary>
    [Needed]
    public SceneObject toothMud;
    public KeyTag whiteTag,
        yellowTag,
        blackTag;

    [NotStored]
    public bool isBlack;

    /// <summary>The pieces of mud that are left.</summary>
    [NotStored]
    public int mudCount;

    /// <summary>What was wrong with it at first.</summary>
    [NotStored]
    public int badScore;

    [NotStored]
    public SceneObject[] mudParts = new SceneObject[MudParts];

    /// <summary>A brush is on it.</summary>
    [NotStored]
    public bool onTimer;

    public void Reset()
    {
        isBlack = onTimer = false;
        mudCount = badScore = 0;
        Colour(white, whiteTag);
        for (int i = 0; i < MudParts; i++)
        {
            mudParts[i] = toothMud.transform.Child(i).sceneObject;
            mudParts[i].SetActive(false);
        }
        toothHole.SetActive(false);
        sceneObject.SetActive(true);
    }

    void Colour(Color colour, KeyTag tag)
    {
        selfKeyTag.SetValue(tag, 0);
        toothSpriteTint.SetExecuteColor(colour);
        toothSpriteTint.Execute();
    }

    /// <summary>Draws what is wrong with it.</summary>
    /// <returns>How much that is.</returns>
    public int Generate()
    {
        if (World.Random.NextDouble() < 0.3)
        {
            Colour(yellow, yellowTag);
            badScore++;
        }
        else if (World.Random.NextDouble() < 0.2)
        {
            isBlack = true;
            Colour(black, blackTag);
            return ++badScore;
        }
        if (World.Random.NextDouble() < 0.3)
        {
            foreach (var part in mudParts)
                part.SetActive(true);
            mudCount = MudParts;
            badScore++;
        }
        if (World.Random.NextDouble() < 0.3)
        {
            toothHole.SetActive(true);
            badScore++;
        }
        return badScore;
    }

    // ---- what the tools do ----

    /// <param name="toolID">3 pulls it; all others brush it.</param>
    public void OnToolEnter(int toolID)
    {
        if (toolID == Pulls)
        {
            RemoveTooth();
            return;
        }
        onTimer = true;
        CancelCalls(nameof(GetToothWhite)); // who left too early begins anew
        CallLater(nameof(GetToothWhite), stayTime);
    }

    public void OnToolExit() => onTimer = false;

    void GetToothWhite()
    {
        if (!onTimer)
            return;
        onTimer = false;
        SetToothWhite();
    }

    public void SetToothWhite()
    {
        Colour(white, whiteTag);
        miniGame.reCheckTotalScore();
    }

    public void RemoveTooth()
    {
        miniGame.reCheckTotalScore();
        sceneObject.SetActive(false);
    }

    public void DecreaseMudCount()
    {
        if (--mudCount == 0)
            miniGame.reCheckTotalScore();
    }

    public void RemoveHole() => miniGame.reCheckTotalScore();
}
