namespace Game;

/// <summary>A box that drops from a truck, shakes and opens.</summary>
public abstract class StreetTruckBox : Component
{
    /// <summary>For the authors of boxes; code hears <see cref="OnOpen"/> first.</summary>
    public FrameworkEvent Opened;

    /// <summary>It is thrown off the truck with anything between the two.</summary>
    public Vector2 throwVelocityMin,
        throwVelocityMax;

    protected Body rb;
    protected Draggable draggable;

    public event Action OnOpen;

    protected override void Started()
    {
        draggable = Get<Draggable>();
        rb = Get<Body>();
        if (draggable == null)
            Refuse("Draggable");
        else if (rb == null)
            Refuse("Rigidbody2D");
        else
        {
            draggable.onPointerTap += OnTapped;
            // It rides along, out of reach, until it is dropped.
            draggable.enabled = false;
            rb.type = BodyType.Kinematic;
        }

        void Refuse(string missing)
        {
            Debug.LogError($"No {missing} found on <b>{sceneObject.name}</b>!");
            enabled = false;
        }
    }

    public abstract void OnTapped(UpInputData tap);

    public abstract void DropBoxFromTruck(TruckBoxInfo info);

    public virtual void InvokeOpenEvent()
    {
        OnOpen.Raise(this);
        Opened.Invoke();
    }

    public void StartDropAnimation()
    {
        transform.SetParent(null);
        draggable.enabled = true;
        draggable.BeginFall();
        rb.type = BodyType.Dynamic;
        Between aside = (throwVelocityMin.X, throwVelocityMax.X),
            up = (throwVelocityMin.Y, throwVelocityMax.Y);
        draggable.ThrowOut(new Vector2(aside.Any(), up.Any()) * 0.5f * Physics.Step);
    }

    /// <summary>It has landed by then.</summary>
    protected Tween ShakeBeforeOpening() => this.ShakeTurn(20).After(1.5f);
}
