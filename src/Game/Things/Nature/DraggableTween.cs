/*
 * Moves things that lie on the water and notices when a finger takes them out. A DraggableTween
 * steers one thing's height: its constructor lifts and measures it, then a chain of tweens runs
 * from DoFallTween over DoBackTween to DoFloatingTween, which repeats. A press stops the chain,
 * and the release either starts it anew or, off the water, ends the object. SaveKinematicWhenDown
 * follows the same press and release but only switches a flag of the thing. Both listen from
 * construction until Forget; End also takes them off the water's list.
 */
namespace Game;

public sealed partial class Norbel15ObjectFloatingOnCollider
{
    /// <summary>Something that floats: it sinks, comes up and bobs.</summary>
    public sealed class DraggableTween
    {
        const float Highest = 100,
            LeastDepth = 0.3f,
            LongestMove = 5;

        public readonly Draggable draggable;
        readonly Norbel15ObjectFloatingOnCollider objectFloating;

        /// <summary>Where it was when it came down.</summary>
        public float collisionYOffset;

        /// <summary>Its height at rest, and at the low end of its bobbing.</summary>
        public float colliderQuarterValue,
            colliderHalfValue;
        public float velocityValue;

        Tween tween;
        Curve animationCurve;
        /// <summary>
        /// Copies of the water's settings, renewed on each release on the water; a change there
        /// reaches a floating thing only then.
        /// </summary>
        float fallYClamp,
            floatingSpeed,
            fallSpeed;

        public DraggableTween(Draggable item, Norbel15ObjectFloatingOnCollider water, bool afterSave)
        {
            (draggable, objectFloating) = (item, water);
            Listen();
            TakeSettings();
            if (Y < water.transform.Place.Y)
                MoveTo(water.transform.Place.Y + Height / 2 - Middle);
            // After the lift, since the heights are reckoned from where it is now.
            Measure();
            CalmPet();
            water.onFloating.Raise(item);
            // No tween starts here and no splash sounds; RestartTween can begin the bobbing later
            // from the heights just measured.
            if (afterSave)
                return;
            DoFallTween();
            PlaySound();
        }

        float Y => draggable.transform.Place.Y;
        float Height => draggable.draggableCollider.Bounds.Height;

        /// <summary>From its pivot up to its middle.</summary>
        float Middle => draggable.draggableCollider.Bounds.Middle.Y - Y;

        void MoveTo(float y) => draggable.transform.Position = new(draggable.transform.Place.X, y, 0);

        void TakeSettings()
        {
            collisionYOffset = Y;
            animationCurve = objectFloating.animationCurve;
            (fallYClamp, floatingSpeed, fallSpeed) = (objectFloating.fallYClamp, objectFloating.floatingSpeed, objectFloating.fallSpeed);
        }

        void Measure()
        {
            if (draggable.Get<CharacterController>() is not null)
            {
                // From above the collider's pivot this is the pivot's own height: 3 - |1 - 3| = 1.
                // From below it lies as far again beneath: 1 - |3 - 1| = -1.
                colliderQuarterValue = Y - MathF.Abs(objectFloating.floatingCollider.transform.Place.Y - Y);
                colliderHalfValue = colliderQuarterValue - objectFloating.characterFloatingSubstractionValue;
            }
            else
                (colliderQuarterValue, colliderHalfValue) = (Y - Height * 0.25f, Y - Height * 0.5f);
        }

        void CalmPet()
        {
            if (draggable.sceneObject.Below<PetAnimator>() is not { } animator)
                return;
            animator.SetToIdle();
            if (draggable.Get<PetBase>() is not { } pet)
                return;
            pet.StopMovementAnimation();
            pet.StopTrick();
            pet.ChangeState(StateType.Standing);
            // Gravity does not pull a kinematic body, so the tween alone decides its height.
            draggable.draggableRigidbody2D.type = BodyType.Kinematic;
        }

        // ---- down, up, and to and fro ----

        public void DoFallTween()
        {
            // A velocity of 8 gives a depth of 0.8, one of 2 the least, 0.3. From height 1 with
            // fallYClamp 0.5 the first stops at 0.5, the second at 0.7. fallYClamp must not exceed
            // Highest, or Math.Clamp throws.
            float depth = MathF.Max(0.1f * MathF.Abs(velocityValue), LeastDepth),
                lowest = Math.Clamp(Y - depth, fallYClamp, Highest);
            Move(lowest, GetDuration(lowest, floating: false)).Do(DoBackTween);
        }

        public void DoBackTween() =>
            Move(colliderQuarterValue, GetDuration(colliderQuarterValue, floating: false), Ease.Linear).Do(DoFloatingTween);

        public void DoFloatingTween() => Move(colliderHalfValue, GetDuration(colliderHalfValue, floating: true), animationCurve).Repeat();

        Tween Move(float y, float seconds, Ease ease = default)
        {
            // One tween at a time, or two would pull at the same height.
            tween.Stop();
            return tween = draggable.MoveToWorldY(y, seconds, ease);
        }

        public float GetDuration(float endValue, bool floating)
        {
            float speed = floating ? floatingSpeed : fallSpeed;
            // 1 unit at speed 0.5 takes 2 seconds; 10 units at speed 1 are cut to 5. A speed of
            // zero or less also gives 5, and nothing is divided by it.
            return speed <= 0 ? LongestMove : MathF.Min(MathF.Abs(Y - endValue) / speed, LongestMove);
        }

        public void RestartTween()
        {
            // Forget first, or the handlers would be added twice and each press and release
            // answered double.
            Forget();
            Listen();
            MoveTo(colliderQuarterValue);
            DoFloatingTween();
        }

        public void PlaySound()
        {
            if (draggable == null || objectFloating == null)
                return;
            var splash = draggable.Get<CharacterController>() is not null
                ? objectFloating.characterInWaterAudioController
                : objectFloating.itemInWaterAudioController;
            splash.OrNull()?.Play();
        }

        // ---- fingers ----

        void Listen()
        {
            draggable.onPointerDown += DraggablePointerDown;
            draggable.onPointerUp += DraggablePointerUp;
        }

        /// <summary>Stops it, and hears no finger any more.</summary>
        internal void Forget()
        {
            tween.Stop();
            if (draggable == null)
                return;
            draggable.onPointerDown -= DraggablePointerDown;
            draggable.onPointerUp -= DraggablePointerUp;
        }

        internal void End()
        {
            Forget();
            objectFloating.draggablesTween.Remove(this);
            if (draggable != null)
                objectFloating.onLeft.Raise(draggable);
        }

        void DraggablePointerDown(DownInputData press) => tween.Stop();

        void DraggablePointerUp(UpInputData release)
        {
            if (!objectFloating.IsOnMe(draggable))
            {
                End();
                return;
            }
            TakeSettings();
            // Puts the collider's lower edge a quarter of its height under the water's pivot: with
            // height 2 and the pivot at 0 it spans -0.5 to 1.5.
            MoveTo(objectFloating.transform.Place.Y + Height * 0.25f - Middle);
            Measure();
            CalmPet();
            DoFallTween();
            PlaySound();
        }
    }

    /// <summary>Something that would bounce or roll on land; on the water it lies still.</summary>
    public sealed class SaveKinematicWhenDown
    {
        public readonly Draggable draggable;
        readonly Norbel15ObjectFloatingOnCollider objectFloating;

        public SaveKinematicWhenDown(Draggable item, Norbel15ObjectFloatingOnCollider water)
        {
            (draggable, objectFloating) = (item, water);
            item.kinematicWhenDown = true;
            item.onPointerDown += Draggable_onPointerDown;
            item.onPointerUp += Draggable_OnPointerUp;
        }

        internal void Forget()
        {
            if (draggable == null)
                return;
            draggable.kinematicWhenDown = false;
            draggable.onPointerDown -= Draggable_onPointerDown;
            draggable.onPointerUp -= Draggable_OnPointerUp;
        }

        internal void End()
        {
            Forget();
            objectFloating.savedKinematicWhenDown.Remove(this);
        }

        /// <summary>
        /// Off while a finger holds it; the release decides whether it comes back on or End drops
        /// this object.
        /// </summary>
        void Draggable_onPointerDown(DownInputData press) => draggable.kinematicWhenDown = false;

        void Draggable_OnPointerUp(UpInputData release)
        {
            if (objectFloating.IsOnMe(draggable))
                draggable.kinematicWhenDown = true;
            else
                End();
        }
    }
}
