using System.Collections;

namespace Game;

/// <summary>
/// A board to draw on with the chalk that was tapped last, or to wipe with the sponge. The chalk follows the finger and slides back to its ledge.
/// Drawings last until the room is left or the game put away.
/// </summary>
public class Blackboard : RawImageDrawer, IInput, IBlocker
{
    /// <summary>What a chalk or the sponge draws with.</summary>
    public class Chalk
    {
        public BlackboardChalk obj;
        public Color color = Color.White;

        /// <summary>Half the width of its line, as a part of the board.</summary>
        public float scale = 0.002f;
        public bool isSponge;

        /// <summary>Where it lies, on its parent.</summary>
        public Vector3 ogPos;

        internal Routine goingBack;
    }

    public Chalk currentChalk;

    /// <summary>Of the chalk while it draws.</summary>
    public int chalkOrder = 31;
    public Color boardColor = Color.Black;
    public int textureWidth,
        textureHeight;

    [Needed]
    public ActionAudioControl writeSound,
        eraseSound;

    int origChalkOrder;

    /// <summary>The finger that draws; others wait, or lines from one to the other would fill the board.</summary>
    int? drawingFinger;
    BoxCollider _boxCollider;
    float _endTime;
    Vector2 _lastPosition;
    ManagerRunner managerRunner;

    /// <summary>Where one can draw, in the world.</summary>
    protected Rect Limits { get; private set; }

    internal bool IsDrawing => drawingFinger is not null;

    /// <summary>Of a chalk on the ledge.</summary>
    protected virtual float LyingAngle => 90;

    /// <summary>The colour of the chalk while the finger is that high.</summary>
    protected virtual Color ColorAt(float y) => currentChalk.color;

    protected override void Started()
    {
        currentChalk.ogPos = currentChalk.obj.transform.localPosition;
        _boxCollider = Get<BoxCollider>();
        texture = new(textureWidth, textureHeight) { name = "blackboard" };
        (width, height) = (raw.Box.Width, raw.Box.Height);
        Limits = Rect.Around(raw.transform.Place, raw.Box.Size);
        base.Started();
        Clean();
        managerRunner = ManagerRunner.FindManagerRunner(scene);
        managerRunner.OnUnfocus += Clean;
    }

    protected override void Destroyed()
    {
        if (managerRunner != null)
            managerRunner.OnUnfocus -= Clean;
        base.Destroyed();
    }

    void Clean() => ClearSurface(boardColor);

    // ---- as something that a finger touches ----

    public bool ShouldIgnoreBackground(Vector2 worldPosition, int pointerID, int pointerIndex) => true;

    public SortingGroup GetSortingGroup() => Get<SortingGroup>();

    public Collider GetCollider() => _boxCollider;

    public bool CanBlock(IBlocker toBlock) => true;

    public bool CanBeBlockedBy(List<IBlocker> blockers) => true;

    public bool IsValidBlocker() => true;

    public Vector2 GetPositionWithinLimits(Vector2 position) => Vector2.Clamp(position, Limits.Low, Limits.High);

    public void PointerDown(Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        if (IsDrawing)
            return;
        origChalkOrder = currentChalk.obj.Sprite.order;
        _lastPosition = worldPosition;
    }

    public void PointerHold(Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        const float Still = 0.01f;

        if (IsDrawing && drawingFinger != pointerID || Vector2.Distance(_lastPosition, worldPosition) <= Still)
            return;
        _lastPosition = worldPosition;
        if (currentChalk.obj == null)
            return;
        var (tool, at) = (currentChalk.obj.transform, GetPositionWithinLimits(worldPosition));
        currentChalk.goingBack?.Stop();
        if (!currentChalk.isSponge)
            tool.localRotation = 30;
        tool.Position = new(at, 0);
        currentChalk.obj.Sprite.order = chalkOrder;

        var point = at - transform.Place + _boxCollider.size / 2;
        if (IsDrawing)
            Scratch();
        drawingFinger = pointerID;
        DrawTo(point, currentChalk.scale, ColorAt(worldPosition.Y), smooth: !currentChalk.isSponge);
    }

    void Scratch()
    {
        var (sound, seconds) = currentChalk.isSponge ? (eraseSound, 0.5f) : (writeSound, 0.95f);
        if (Time.Now <= _endTime + seconds)
            return;
        sound.Execute();
        _endTime = Time.Now;
    }

    public void PointerUp(Vector2 worldPosition, int pointerID, int pointerIndex, bool discarded)
    {
        if (currentChalk.obj == null || IsDrawing && drawingFinger != pointerID)
            return;
        currentChalk.obj.Sprite.order = origChalkOrder;
        CallYGoBack();
        drawingFinger = null;
        EndStroke();
        writeSound.Revert();
        eraseSound.Revert();
    }

    /// <summary>Lays the chalk back and draws with another. A finger that is drawing goes on with that one.</summary>
    public void Take(Chalk other)
    {
        CallYGoBack();
        if (IsDrawing)
            currentChalk.obj.Sprite.order = origChalkOrder;
        currentChalk = other;
        origChalkOrder = other.obj.Sprite.order;
    }

    /// <summary>The chalk slides back to its place on the ledge.</summary>
    public void CallYGoBack()
    {
        currentChalk.goingBack?.Stop();
        currentChalk.goingBack = StartRoutine(YGoBack(currentChalk));
    }

    IEnumerator YGoBack(Chalk chalk)
    {
        const float Speed = 5;

        var tool = chalk.obj.transform;
        var start = tool.localPosition;
        for (float t = 0; t < 1; )
        {
            t = MathF.Min(t + Time.Step * Speed, 1);
            tool.localPosition = Vector3.Lerp(start, chalk.ogPos, t);
            if (!chalk.isSponge)
                tool.localRotation = LyingAngle;
            yield return Next.Tick;
        }
    }
}
