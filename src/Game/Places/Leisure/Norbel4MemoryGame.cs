using System.Collections;

namespace Game;

/// <summary>Two equal cards stay open and earn one spin of the wheel; different ones turn back after a second.</summary>
public sealed class Norbel4MemoryGame : Component
{
    /// <summary>The cards are its children.</summary>
    [Needed]
    public Transform frontViewTrans;

    /// <summary>The places on the board, one for each card.</summary>
    [Needed]
    public List<Transform> backViewList;

    [NotStored]
    public List<Clickable> frontViewList = [];

    [Needed]
    public Norbel4WheelOfFortune wheelOfFortune;
    public AudioClip perfectMatchSound,
        wrongMatchSound;

    /// <summary>They blink while the wheel waits for its spin.</summary>
    [Needed]
    public SceneObject lights;

    [NotStored]
    public Clickable clickable,
        previousClickable;

    /// <summary>Places that are taken already.</summary>
    [NotStored]
    public List<float> numbers = [];

    [NotStored]
    public float randNumber;

    /// <summary>Cards that are open and belong to this turn.</summary>
    [NotStored]
    public int count;

    [NotStored]
    public AudioController audioController;

    [NotStored]
    public SoundManager soundManager;

    [NotStored]
    public bool canTap = true;

    protected override void Started()
    {
        soundManager = SoundManager.GetSoundManager();
        audioController = soundManager.OrNull()?.Allocate(wrongMatchSound, true, true, transform.Child(0));
        foreach (var card in frontViewTrans.Children)
            if (card.Get<Clickable>() is { } front)
            {
                frontViewList.Add(front);
                front.onPointerTap += CardTapped;
            }
        StartRoutine(RefreshGame());
    }

    protected override void Destroyed()
    {
        foreach (var card in frontViewList)
            if (card != null)
                card.onPointerTap -= CardTapped;
    }

    // ---- dealing ----

    IEnumerator RefreshGame()
    {
        numbers.Clear();
        previousClickable = null;
        foreach (var card in frontViewList)
            card.Get<SpriteRenderer>().enabled = false;
        for (int i = 0; i < backViewList.Count && i < frontViewList.Count; i++)
        {
            while (!CheckIfNumberInList(NumberGenerator()))
                yield return Next.Tick;
            frontViewList[i].transform.Position = backViewList[(int)randNumber].Position;
        }
    }

    float NumberGenerator() => randNumber = World.Random.Next(backViewList.Count);

    /// <summary>Takes the place; false when it was taken.</summary>
    bool CheckIfNumberInList(float number)
    {
        if (numbers.Contains(number))
            return false;
        numbers.Add(number);
        return true;
    }

    // ---- a turn ----

    void CardTapped(UpInputData tap)
    {
        if (!canTap)
            return;
        clickable = (Clickable)tap.target;
        count++;
        ShowFront(clickable, true);
        clickable.Get<BoxCollider>().enabled = false;
        if (count == 1)
            previousClickable = clickable;
        else if (count == 2)
            Compare();
    }

    static void ShowFront(Clickable card, bool isSeen) =>
        card.Get<SpriteRenderer>().enabled = card.transform.Child(0).Get<SpriteRenderer>().enabled = isSeen;

    static string KeyOf(Clickable card) => card.sceneObject.Below<DataHolderString>().GetValue();

    void Compare()
    {
        canTap = false;
        foreach (var card in frontViewList)
            card.Get<BoxCollider>().enabled = false;
        if (KeyOf(previousClickable) != KeyOf(clickable))
        {
            audioController.OrNull()?.Play();
            CallLater(nameof(HideCards), 1);
            return;
        }
        this.PlayHere(perfectMatchSound);
        previousClickable.Get<DataHolderBool>().SetValue(true, 0);
        clickable.Get<DataHolderBool>().SetValue(true, 0);
        StartRoutine(EnableWheelOfFortune());
        EndTurn();
    }

    void HideCards()
    {
        ShowFront(previousClickable, false);
        ShowFront(clickable, false);
        LetUnmatchedBeTapped();
        EndTurn();
    }

    void EndTurn()
    {
        previousClickable = null;
        canTap = true;
        count = 0;
    }

    /// <summary>Whoever found a pair goes on when the wheel has come to rest.</summary>
    public void LetUnmatchedBeTapped()
    {
        foreach (var card in frontViewList)
            if (!card.Get<DataHolderBool>().GetValue(0))
                card.Get<BoxCollider>().enabled = true;
    }

    IEnumerator EnableWheelOfFortune()
    {
        var blink = Wait.Seconds(0.25f);
        wheelOfFortune.canRotate = true;
        while (wheelOfFortune.canRotate)
        {
            lights.SetActive(true);
            yield return blink;
            lights.SetActive(false);
            yield return blink;
            yield return Next.Tick;
        }
    }
}
