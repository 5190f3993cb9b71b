namespace Game;

public sealed partial class Norbel15FishMovement
{
    /// <summary>One fish of the school, which swims one straight leg after the other.</summary>
    public sealed class IndividualFishes
    {
        /// <summary>Headings, in degrees, at which its picture is turned over, so that it never swims on its back.</summary>
        const float LeftFrom = 79,
            LeftTo = 269;

        public Transform transform;

        [NotStored]
        public bool isMoving,
            initialized;

        /// <summary>All of it stays in the water.</summary>
        [NotStored]
        public Collider fishCollider;

        [NotStored]
        public Norbel15FishMovement fishBase;

        [NotStored]
        public Tween tween;

        [NotStored]
        public bool moveOnX,
            moveOnY;

        /// <summary>Which end of the water the next leg along one axis leads to.</summary>
        [NotStored]
        public bool toggleDirection = true;

        /// <summary>Where it is going.</summary>
        [NotStored]
        public Vector2 endValue;

        /// <summary>It goes there because it was told to.</summary>
        internal bool wasSent { get; private set; }

        Action arrived;

        public void StartMovement(Norbel15FishMovement fishBase, bool moveOnX, bool moveOnY)
        {
            (this.fishBase, this.moveOnX, this.moveOnY) = (fishBase, moveOnX, moveOnY);
            toggleDirection = World.Random.Next(2) == 1;
            if (!isMoving)
                FishMovement(default);
        }

        public void StopMovement()
        {
            tween.Stop();
            isMoving = false;
        }

        public void MovementTo(Vector2 position)
        {
            StopMovement();
            FishMovement(position);
        }

        /// <summary>Without a position it chooses one.</summary>
        void FishMovement(Vector2 position)
        {
            const float Nowhere = 1e-10f;

            isMoving = true;
            toggleDirection = !toggleDirection;
            tween.Stop();
            wasSent = position.LengthSquared() >= Nowhere;
            if (!wasSent)
                GetMovementPosition();
            else
                endValue = position;
            tween = transform
                .MoveToWorld(new Vector3(endValue, 0), ease: Ease.Linear)
                .AtSpeed(fishBase.SpeedInterval)
                .Do(arrived ??= OnMovementCompleted);
            transform.localRotation = AngleDirection(transform.Place, endValue);
            Flip();
        }

        void GetMovementPosition()
        {
            var (least, most) = Range();
            var at = transform.Place;
            if (moveOnX && moveOnY)
            {
                endValue = fishBase.GetRandomPosition();
                LimitMovementPosition();
            }
            else if (moveOnX)
                endValue = new(toggleDirection ? most.X : least.X, at.Y);
            else if (moveOnY)
                endValue = new(at.X, toggleDirection ? most.Y : least.Y);
        }

        /// <summary>Where its pivot may be, so that it touches the edges from inside.</summary>
        (Vector2 Least, Vector2 Most) Range()
        {
            Rect water = fishBase.waterCollider.Bounds;
            var half = fishCollider.Bounds.Size / 2;
            return (
                new Vector2(water.Left, water.Bottom) + half - fishCollider.offset,
                new Vector2(water.Right, water.Top) - half - fishCollider.offset
            );
        }

        /// <summary>In water that is narrower than the fish, the lower end wins.</summary>
        void LimitMovementPosition()
        {
            var (least, most) = Range();
            endValue = Vector2.Max(Vector2.Min(endValue, most), least);
        }

        static float AngleDirection(Vector2 from, Vector2 to) => (to - from).Angle() + 360;

        void Flip()
        {
            if (transform != null && transform.sceneObject.Below<SpriteRenderer>() is { } picture)
                picture.flipY = transform.GetLocalRotation() is >= LeftFrom and <= LeftTo;
        }

        void OnMovementCompleted()
        {
            isMoving = false;
            FishMovement(default);
        }

        internal void FishClickable_onPointerTap(UpInputData tap) => MovementTo(default);

        /// <summary>Also the water's own socket, when it comes from elsewhere.</summary>
        internal void SocketHandler_onReceivedBySocket(Socket by)
        {
            StopMovement();
            Forget();
            transform.sceneObject.Layer = Layers.ObjectInteractive;
        }

        /// <summary>Answers neither taps nor sockets any more.</summary>
        internal void Forget()
        {
            if (transform == null)
                return;
            if (transform.sceneObject.Below<Clickable>() is { } touched)
            {
                touched.clickableCollider.enabled = false;
                touched.onPointerTap -= FishClickable_onPointerTap;
            }
            if (transform.Get<DraggableSocketHandler>() is { } handler)
                handler.onReceivedBySocket -= SocketHandler_onReceivedBySocket;
        }

        /// <summary>Makes it a thing that can be carried, or a fish again.</summary>
        public void ToggleDraggable(bool activate, bool toggleOnlyDraggableComponent)
        {
            if (transform == null || transform.Get<Draggable>() is not { } draggable)
                return;
            if (!toggleOnlyDraggableComponent)
            {
                transform.sceneObject.Layer = activate ? Layers.ObjectInteractive : Layers.ObjectWithSelf;
                if (activate)
                {
                    transform.localRotation = 0;
                    transform.sceneObject.Below<SpriteRenderer>()?.flipY = false;
                }
            }
            draggable.enabled = activate;
        }
    }
}
