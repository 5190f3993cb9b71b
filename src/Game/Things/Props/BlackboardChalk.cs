using System.Collections;

namespace Game;

/// <summary>
/// A chalk or the sponge on the ledge of a blackboard: a tap, it hops, and the board draws with it. A finger that pulls it up onto the board draws
/// at once.
/// </summary>
public class BlackboardChalk : Component
{
    [Needed]
    public Blackboard board;
    public Blackboard.Chalk chalk;

    /// <summary>The angle at which it lies.</summary>
    public float rotation;

    Clickable clickable;
    float initialWorldYPos;
    bool isPulled;

    /// <summary>What the board knows the finger by that pulls it: unlike any on the board itself.</summary>
    int Finger => -identity;

    public SpriteRenderer Sprite { get; private set; }

    // Before the board's first step, which asks for it.
    protected override void Created() => Sprite = sceneObject.Below<SpriteRenderer>(inactive: true);

    protected override void Started()
    {
        chalk.obj = this;
        chalk.ogPos = transform.localPosition;
        initialWorldYPos = this.GetYPosition();
        clickable = Get<Clickable>();
        clickable.onPointerHold += Pull;
        clickable.onPointerUp += HandleClick;
    }

    protected override void Destroyed()
    {
        if (clickable == null)
            return;
        clickable.onPointerHold -= Pull;
        clickable.onPointerUp -= HandleClick;
    }

    void Pull(HoldInputData input)
    {
        var finger = input.worldPosition;
        if (!isPulled)
        {
            if (board.IsDrawing || finger != board.GetPositionWithinLimits(finger))
                return;
            if (board.currentChalk != chalk)
                board.Take(chalk);
            board.PointerDown(finger, Finger, input.pointerIndex);
            isPulled = true;
        }
        board.PointerHold(finger, Finger, input.pointerIndex);
    }

    void HandleClick(UpInputData input)
    {
        if (isPulled)
        {
            isPulled = false;
            board.PointerUp(input.worldPosition, Finger, input.pointerIndex, input.discarded);
            return;
        }
        board.Take(chalk);
        StartRoutine(Animate());
    }

    IEnumerator Animate()
    {
        const float HalfHop = 0.15f,
            Height = 0.08f,
            Wobble = 30,
            WobbleSpeed = 2.5f;

        float step = 0;
        for (float end = Time.Now + HalfHop; Time.Now < end; )
        {
            Turn();
            this.SetYPosition(this.GetYPosition() + Height * (1 - (end - Time.Now) / HalfHop));
            yield return Next.Tick;
        }
        for (float end = Time.Now + HalfHop; Time.Now < end; )
        {
            Turn();
            this.SetYPosition(float.Lerp(this.GetYPosition(), initialWorldYPos, 1 - (end - Time.Now) / HalfHop));
            yield return Next.Tick;
        }
        this.SetYPosition(initialWorldYPos);
        transform.Rotation = rotation;

        void Turn()
        {
            transform.Rotation += Wobble * MathF.Sin(step);
            step += Time.Step * WobbleSpeed;
        }
    }
}
