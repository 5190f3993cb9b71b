namespace Game;

/// <summary>A pad to sign on. The whole window counts as its paper. It reports when the pen has been away for a while, whatever was written.</summary>
public sealed class CheckSignature : RawImageDrawer
{
    public delegate void SignatureEvent();

    public event SignatureEvent OnFinished;

    /// <summary>Half the width of a line, as a part of the paper.</summary>
    public float penWidth = 0.01f;
    public Color penColor;

    /// <summary>Seconds without the pen until it counts as signed.</summary>
    public float delay = 4;
    public bool hideAtStart = true;

    /// <summary>The scratching of the pen.</summary>
    [Needed]
    public ActionAudioControl drawSound;

    bool canDraw;

    /// <summary>The last finger that was down when the pad was cleaned. It pressed what opened the pad, and writes nothing.</summary>
    int lastOpener;

    Vector2 _oldPos;

    protected override void Started()
    {
        (width, height) = (raw.Box.Width, raw.Box.Height);
        texture = raw.texture is { } size ? new(size.width, size.height) : new((int)width, (int)height);
        texture.name = "signature";
        base.Started();
        CleanBoard(countdown: false);
        if (hideAtStart)
            sceneObject.SetActive(false);
    }

    protected override void Destroyed()
    {
        CancelCalls(nameof(Finished));
        base.Destroyed();
    }

    /// <param name="countdown">Counts as signed after ten seconds, if nobody touches it.</param>
    public void CleanBoard(bool countdown)
    {
        const float Patience = 10;

        if (countdown)
        {
            CancelCalls();
            CallLater(nameof(Finished), Patience);
            if (Touches.Now is [.., var opener])
                lastOpener = opener.Id;
        }
        ClearSurface(Color.Clear);
    }

    void Finished() => OnFinished?.Invoke();

    protected override void Update()
    {
        const float ShortestLine = 0.01f,
            ShortestScratch = 0.02f;

        var fingers = Touches.Now;
        while (fingers is [var early, ..] && early.Id <= lastOpener)
            fingers = fingers[1..];
        if (fingers is not [var finger, ..])
            return;
        var _newPos = GetScreenToViewPosition(finger.ScreenPlace);
        if (finger.Phase == TouchPhase.Began)
        {
            _oldPos = _newPos;
            canDraw = true;
            DrawTo(_newPos, penWidth, penColor, smooth: true);
            CancelCalls(nameof(Finished));
        }
        else if (finger.IsOver)
        {
            drawSound.Revert();
            canDraw = false;
            EndStroke();
            CancelCalls(nameof(Finished)); // a second finger may have been lifted before
            CallLater(nameof(Finished), delay);
        }
        if (!canDraw || raw == null)
            return;
        float distance = Vector2.Distance(_oldPos, _newPos);
        if (distance > ShortestLine)
            DrawTo(_newPos, penWidth, penColor, smooth: true);
        if (!drawSound.isOn && distance > ShortestScratch)
            drawSound.Execute();
        _oldPos = _newPos;
    }

    public Vector2 GetScreenToViewPosition(Vector2 screen) => screen / Screen.Size * new Vector2(width, height);
}
