/*
 * Each module describes one animation of the target, and a play starts all enabled modules
 * together with the same duration and delay. Module.Play cancels what it ran before, starts one
 * tween per axis and returns the one on which the end callback is hung. Progress recorded before a
 * save is used up by the next play, which skips that far ahead if its tween is still running. A
 * halt sets a flag that makes the next play drop its delay.
 */
namespace Game;

/// <summary>Plays several tweens at once, each axis along its own curve: jumps, arcs, wobbles. The first one reports the end.</summary>
public sealed class ActionModuleTransformCurves : ActionModuleMoving
{
    public enum AnimationType
    {
        Position,
        LocalPosition,
        Rotation,
        LocalRotation,
        UniformScale,
        FreeScale,
    }

    /// <summary>Map the elapsed fraction of the time to the fraction of the way.</summary>
    public sealed class Curves
    {
        /// <summary>
        /// A straight line from (0, 0) to (1, 1) is halfway there at half the time. A curve that
        /// ends at 0 brings the axis back to where it began.
        /// </summary>
        public Curve curveX = Curve.Straight((0, 0), (1, 1)),
            curveY = Curve.Straight((0, 0), (1, 1));
    }

    public sealed class Module
    {
        public bool enabled = true;
        public AnimationType type;

        /// <summary>A revert uses its own curves.</summary>
        public bool separateSets;
        public RotateMode rotateMode;

        /// <summary>Where it goes; angles count clockwise.</summary>
        public Vector2 value;

        /// <summary>Where it goes back to; scales go back to 1.</summary>
        public Vector2 origin;
        public Curves curveExecute = new(),
            curveRevert = new();

        /// <summary>Seconds elapsed when the room was saved during its tween.</summary>
        [NotStored]
        public float savedProgress;
        Tween tween,
            tweenY;
        /// <summary>
        /// The curves of the last play, kept because Cancel judges a tween by the curve it was
        /// started with, and a revert may have a set of its own.
        /// </summary>
        Curves running;

        /// <summary>
        /// These types animate a single number taken from X, so they start no second tween.
        /// </summary>
        public bool UseOnlyX() => type is AnimationType.Rotation or AnimationType.LocalRotation or AnimationType.UniformScale;

        /// <summary>Returns the tween that ends last.</summary>
        internal Tween Play(Transform on, bool isRevert, float seconds, float delay)
        {
            // Must be read before Cancel, which ends the tween and with it the sign that there is
            // something to resume. Zeroing the field lets each record serve one play only.
            float done = tween.Running ? savedProgress : 0;
            savedProgress = 0;
            Cancel();
            var curves = running = isRevert && separateSets ? curveRevert : curveExecute;
            var (from, to) = isRevert ? (value, origin) : (origin, value);
            // A resumed tween has to begin at the start of its way, not at the pose reached when
            // the room was saved, or the skip below would count that stretch twice.
            if (done != 0)
                Put(on, from);

            switch (type)
            {
                case AnimationType.Position:
                    tween = on.MoveToWorldX(to.X, seconds, curves.curveX);
                    tweenY = on.MoveToWorldY(to.Y, seconds, curves.curveY);
                    break;
                case AnimationType.LocalPosition:
                    tween = on.MoveToX(to.X, seconds, curves.curveX);
                    tweenY = on.MoveToY(to.Y, seconds, curves.curveY);
                    break;
                case AnimationType.Rotation:
                    // Negated because the module's angles count clockwise: a value of 90 turns to
                    // -90.
                    tween = on.Turn(PosRotType.World, rotateMode, -to.X, seconds, curves.curveX);
                    break;
                case AnimationType.LocalRotation:
                    tween = on.Turn(PosRotType.Local, rotateMode, -to.X, seconds, curves.curveX);
                    break;
                case AnimationType.UniformScale:
                    tween = on.ScaleTo(isRevert ? 1 : to.X, seconds, curves.curveX);
                    break;
                case AnimationType.FreeScale:
                    tween = on.ScaleToX(isRevert ? 1 : to.X, seconds, curves.curveX);
                    tweenY = on.ScaleToY(isRevert ? 1 : to.Y, seconds, curves.curveY);
                    break;
            }
            tween.After(delay);
            tweenY.After(delay);
            // Both axes skip by the same amount, so a record of 0.4 puts X and Y 0.4 in and they
            // stay in step.
            if (done != 0)
            {
                tween.SkipTo(done);
                tweenY.SkipTo(done);
            }
            // Both axes get the same seconds and delay, and tweenY is started second. For the
            // types with one axis, only the first tween belongs to this play.
            return UseOnlyX() ? tween : tweenY;
        }

        /// <summary>What would have come down again must not stay in the air: the next jump would begin there.</summary>
        void Cancel()
        {
            Cancel(tween, running?.curveX);
            Cancel(tweenY, running?.curveY);
        }

        static void Cancel(Tween tween, Curve curve)
        {
            // A curve ending at exactly 1 arrives at its goal, so stopping midway leaves the
            // target where it is. A jump curve ending at 0 gives At(1) = 0, so its tween is undone
            // and the target returns to the ground. Before the first play there is no curve, and a
            // plain stop will do.
            if (curve is null || curve.At(1) == 1)
                tween.Stop();
            else
                tween.Undo();
        }

        void Put(Transform on, Vector2 at)
        {
            switch (type)
            {
                case AnimationType.Position:
                    on.Position = new(at, 0);
                    break;
                case AnimationType.LocalPosition:
                    on.localPosition = new(at, 0);
                    break;
                case AnimationType.Rotation:
                    on.Rotation = at.X;
                    break;
                case AnimationType.LocalRotation:
                    on.localRotation = at.X;
                    break;
                default:
                    on.localScale = new(at, 0);
                    break;
            }
        }

        /// <summary>
        /// The X tween speaks for both axes, as they start together.
        /// </summary>
        internal void RecordProgress() => savedProgress = tween.Elapsed;
    }

    public Module[] modules = [];

    /// <summary>Set by a halt: the next play starts without its delay.</summary>
    [NotStored]
    public bool wasPaused;

    public override void Execute(Transform target, ActionBasicProperty property)
    {
        base.Execute(target, property);
        Play(target, isRevert: false, property.duration, property.inDelay, AtExecuteEnd);
    }

    public override void Revert(Transform target, ActionBasicProperty property)
    {
        base.Revert(target, property);
        Play(target == null ? lastTarget : target, isRevert: true, property.duration, property.outDelay, AtRevertEnd);
    }

    void Play(Transform target, bool isRevert, float seconds, float delay, Action end)
    {
        if (target == null)
            return;
        this.target = target;
        // Empty and disabled entries are skipped. The end hangs on index 0 alone, so that entry
        // must be enabled for the end to be reported.
        for (int i = 0; i < modules.Length; i++)
            if (modules[i] is { enabled: true } module)
            {
                var last = module.Play(target, isRevert, seconds, wasPaused ? 0 : delay);
                if (i == 0)
                    last.Do(end);
            }
        // Cleared only after the loop, so that all modules of this play start without the delay
        // and stay together.
        wasPaused = false;
    }

    public override void BeforeSave(Room room)
    {
        base.BeforeSave(room);
        foreach (var module in modules)
            module?.RecordProgress();
    }

    public override void Halt(bool finish)
    {
        wasPaused = true;
        base.Halt(finish);
    }
}
