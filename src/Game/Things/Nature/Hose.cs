/*
 * Builds a rope of hinged joints between two ends and redraws it each frame. Started hooks the
 * clickable ends and calls Setup, which creates the joints, links them into a chain, snaps the end
 * into its holder if wanted and spreads the joints out. From then on physics moves the chain,
 * Update draws it, and a repeated call can keep it off the ground. Pressing an end makes its body
 * kinematic; releasing it frees it, leaves it or snaps it, depending on _isInZone, which is set
 * from outside.
 */
namespace Game;

public enum RopeTypes
{
    /// <summary>Both ends can be taken.</summary>
    Free_To_Free = 0,

    /// <summary>It hangs from its own place.</summary>
    Free_To_Lock = 1,
}

/// <summary>What is tied to a <see cref="Hose"/>. An end that is left kinematic stays where it is let go; others fall.</summary>
public sealed class LineEndStart
{
    public SceneObject lineStart;
    /// <summary>
    /// Counts only when the end is let go; Setup makes a free start dynamic whatever is set here.
    /// </summary>
    public bool setLineStartAsKinematic;
    public SceneObject lineEnd;
    public bool setLineEndAsKinematic;
}

/// <summary>
/// A chain of joints, drawn as one soft line: a garden hose, a cable. An end that is let go at the holder snaps into it. What moves an end
/// under a finger is a component of its own; only its body is held and let go here.
/// </summary>
public sealed class Hose : Component
{
    public const float INVOKE_REPEATING_INTERVAL = 0.1f;
    public const string DEFAULT_MATERIAL_NAME = "Sprite",
        HINGE_JOINT_GAME_OBJECT_NAME = "Joint";

    /// <summary>Of a joint that is kept above the ground.</summary>
    const float Highest = 10;

    public LineEndStart lineStartEnd = new();
    public RopeTypes type;

    /// <summary>The end begins in its holder.</summary>
    public bool snapToSocketOnStart;
    public bool clampSegmentsBelowMinY;
    public float minYPosition = 0.5f;
    /// <summary>
    /// At least 1, since Setup reads the first and the last joint.
    /// </summary>
    public int segments;
    public float distanceBetweenJoints;
    public float ropeWidth = 0.5f;
    public Color ropeColor = Color.White;

    /// <summary>The middle of the holder.</summary>
    public Transform ropeEndSnapTransform;
    public Material segmentMaterial;
    public Sprite segmentTexture;
    public float Mass = 1,
        LinearDrag = 1,
        AngDrag = 0.02f,
        GravityScale = 1;
    public int hoseSortingOrder;

    /// <summary>An end is in its holder, or was taken out.</summary>
    public FrameworkEvent OnHoseHoldZoneEnter,
        OnHoseHoldZoneExit;
    public event Action OnHoldZoneEnter,
        OnHoldZoneExit;

    /// <summary>
    /// Ordered from the start to the end of the rope. Renderer k draws the piece that begins at
    /// joint k, so both lists must keep the same order.
    /// </summary>
    readonly List<SceneObject> _lineConnections = [];
    readonly List<LineRenderer> _lineRenderers = [];
    Body _lineStartRigidBody,
        _lineEndRigidBody;
    Clickable _lineEndClickable,
        _lineStartClickable;
    /// <summary>
    /// One flag serves both ends.
    /// </summary>
    bool _isInZone;
    EnvironmentManager _environmentManager;

    /// <summary>Whether an end is over its holder.</summary>
    public bool IsInZone
    {
        set => _isInZone = value;
    }

    /// <summary>
    /// Sets both together, because a snap reads the transform as soon as the flag is true.
    /// </summary>
    public void isInZoneSetup(bool zone, Transform transform) => (_isInZone, ropeEndSnapTransform) = (zone, transform);

    protected override void Started()
    {
        _environmentManager = ManagerRunner.Find<EnvironmentManager>();
        _lineEndClickable = HandleOf(lineStartEnd.lineEnd);
        if (_lineEndClickable != null)
        {
            _lineEndClickable.onPointerDown += LineEndDown;
            _lineEndClickable.onPointerUp += LineEndUp;
            // The start gets handlers only if it is free and the other end has a clickable.
            if (type == RopeTypes.Free_To_Free && (_lineStartClickable = HandleOf(lineStartEnd.lineStart)) != null)
            {
                _lineStartClickable.onPointerDown += LineStartDown;
                _lineStartClickable.onPointerUp += LineStartUp;
            }
        }
        Setup();
    }

    Clickable HandleOf(SceneObject end)
    {
        var handle = end.OrNull()?.Get<Clickable>();
        // Only a warning: the rope is still built and hangs, but can't be taken at this end.
        if (handle == null)
            Debug.LogWarning($"{GetType().Name} Requires a clickable in {end}", this);
        return handle;
    }

    protected override void Destroyed()
    {
        // The repeated call was registered under this name, so it is cancelled by the same one.
        CancelCalls(nameof(ClampLinesBelowMininumY));
        if (_lineEndClickable != null)
        {
            _lineEndClickable.onPointerDown -= LineEndDown;
            _lineEndClickable.onPointerUp -= LineEndUp;
        }
        if (_lineStartClickable != null)
        {
            _lineStartClickable.onPointerDown -= LineStartDown;
            _lineStartClickable.onPointerUp -= LineStartUp;
        }
    }

    // ---- the chain ----

    public void Setup()
    {
        // Has to come first, as the links below need the joints and their bodies.
        CreateSegments();
        _lineEndRigidBody = lineStartEnd.lineEnd.Get<Body>();
        _lineEndRigidBody.type = BodyType.Dynamic;
        var first = _lineConnections[0];
        // A locked rope takes its first joint as the fixed start and doesn't use lineStart; a free
        // one ties that joint to lineStart's body.
        if (type == RopeTypes.Free_To_Lock)
        {
            _lineStartRigidBody = first.Get<Body>();
            _lineStartRigidBody.type = BodyType.Kinematic;
            first.Get<HingeJoint>().enabled = false; // it holds by itself, and hangs on nothing
        }
        else
        {
            _lineStartRigidBody = lineStartEnd.lineStart.Get<Body>();
            _lineStartRigidBody.type = BodyType.Dynamic;
            first.Get<HingeJoint>().connectedBody = _lineStartRigidBody;
        }
        lineStartEnd.lineEnd.Get<HingeJoint>().connectedBody = _lineConnections[^1].Get<Body>();
        for (int k = 1; k < _lineConnections.Count; k++)
        {
            var hinge = _lineConnections[k].Get<HingeJoint>();
            // Joint 1 keeps the zero anchor from SetupHindeJoint and so turns about joint 0
            // itself; later ones hang one distance from the joint before.
            if (k > 1)
                hinge.connectedAnchor = new(0, distanceBetweenJoints);
            hinge.connectedBody = _lineConnections[k - 1].Get<Body>();
        }
        if (clampSegmentsBelowMinY)
            CallEvery(nameof(ClampLinesBelowMininumY), INVOKE_REPEATING_INTERVAL, Physics.Step);
        // Must come before HangOut, which reads where the end is. It needs ropeEndSnapTransform to
        // be set.
        if (snapToSocketOnStart)
        {
            _isInZone = true;
            SetRigidbodyToDefault(_lineEndRigidBody);
        }
        HangOut();
    }

    /// <summary>Lets the joints sag between the ends from the start; all in one place, they would burst out of it in a tangle.</summary>
    void HangOut()
    {
        var (from, to) = (_lineStartRigidBody.transform.Place, _lineEndRigidBody.transform.Place);
        // The length to spare. With 10 segments 0.5 apart and the ends 3 apart, it is 0.5 * 9 - 3
        // = 1.5; if the ends are further apart than the rope is long, it is 0 and the joints lie
        // straight.
        float slack = MathF.Max(0, distanceBetweenJoints * (segments - 1) - Vector2.Distance(from, to));
        for (int k = 1; k < segments; k++)
        {
            // The sag grows towards the middle. With 10 segments and a slack of 1.5, joint 2 is
            // lowered by 1.5 * 0.2 = 0.3, joint 5 by 0.75 and joint 8 by 0.3 again.
            float along = (float)k / segments;
            _lineConnections[k].transform.Place = Vector2.Lerp(from, to, along) - Vector2.UnitY * slack * MathF.Min(along, 1 - along);
        }
        // The sag may have put joints below the limit.
        if (clampSegmentsBelowMinY)
            ClampLinesBelowMininumY();
    }

    public void CreateSegments()
    {
        for (int i = 0; i < segments; i++)
            CreateSegment(i);
        SetupLineConnections();
    }

    public void CreateSegment(int index)
    {
        var joint = new SceneObject($"{HINGE_JOINT_GAME_OBJECT_NAME}{index}") { dontSave = true };
        joint.transform.SetParent(transform, keepPlace: false);
        _lineConnections.Add(joint);
        SetupRigidbody(joint.Add(new Body()));
        SetupHindeJoint(joint.Add(new HingeJoint()));
    }

    public void SetupRigidbody(Body body)
    {
        body.transform.localPosition = Vector3.Zero;
        body.continuous = true;
        (body.drag, body.mass, body.gravityScale, body.angularDrag) = (LinearDrag, Mass, GravityScale, AngDrag);
    }

    public void SetupHindeJoint(HingeJoint joint) => joint.connectedAnchor = Vector2.Zero;

    public void SetupLineConnections()
    {
        // Covers a call made before Started has looked it up.
        if (_environmentManager == null)
            _environmentManager = ManagerRunner.Find<EnvironmentManager>();
        foreach (var joint in _lineConnections)
        {
            var line = joint.Add(new LineRenderer());
            SetupLinerenderer(line);
            joint.Add(new FlatLightLine()).Init(_environmentManager.OrNull()?.flatLightManager);
            _lineRenderers.Add(line);
        }
    }

    public void SetupLinerenderer(LineRenderer lineRenderer)
    {
        // Made for the first line and then reused for the others.
        if (segmentMaterial == null)
            segmentMaterial = new()
            {
                name = DEFAULT_MATERIAL_NAME,
                colors = { [Material.MainColor] = Color.White },
                mainTexture = segmentTexture,
            };
        lineRenderer.positionCount = 2;
        lineRenderer.material = segmentMaterial;
        lineRenderer.order = hoseSortingOrder;
        lineRenderer.SetInteractiveSortingLayer();
        lineRenderer.startWidth = lineRenderer.endWidth = ropeWidth;
        lineRenderer.color = ropeColor;
    }

    protected override void Update() => UpdateLineRenderersSegmentsPositions();

    public void UpdateLineRenderersSegmentsPositions()
    {
        for (int k = 0; k < _lineRenderers.Count; k++)
        {
            // The last joint has no successor, so its line runs to the end object. Three joints
            // give 0 to 1, 1 to 2 and 2 to the end.
            var next = k + 1 < _lineConnections.Count ? _lineConnections[k + 1] : lineStartEnd.lineEnd;
            _lineRenderers[k].SetPosition(0, _lineConnections[k].transform.Place);
            _lineRenderers[k].SetPosition(1, next.transform.Place);
        }
    }

    /// <summary>Keeps the inner joints off the ground.</summary>
    public void ClampLinesBelowMininumY()
    {
        // Leaves out the first two joints and the last: of 6 joints, 2, 3 and 4 are checked.
        for (int k = 2; k < _lineConnections.Count - 1; k++)
        {
            var joint = _lineConnections[k].transform;
            var place = joint.Place;
            // minYPosition must not exceed Highest, or Math.Clamp throws.
            float y = Math.Clamp(place.Y, minYPosition, Highest);
            // A joint within the limits keeps its velocity.
            if (y == place.Y)
                continue;
            joint.Place = place with { Y = y };
            var body = joint.Get<Body>();
            body.velocity = body.velocity with { Y = 0 }; // it has landed, and doesn't fall ever faster
        }
    }

    // ---- its ends ----

    void LineEndDown(DownInputData press)
    {
        Hold(_lineEndRigidBody);
        if (_isInZone)
            OnHoseHoldZoneExit.InvokeThen(OnHoldZoneExit);
    }

    void LineEndUp(UpInputData release) => LetGo(_lineEndRigidBody, lineStartEnd.setLineEndAsKinematic);

    void LineStartDown(DownInputData press) => Hold(_lineStartRigidBody);

    void LineStartUp(UpInputData release) => LetGo(_lineStartRigidBody, lineStartEnd.setLineStartAsKinematic);

    static void Hold(Body end)
    {
        // A kinematic body isn't pulled by gravity or the chain, so it can follow the finger; Stop
        // takes away the motion it still had.
        end.type = BodyType.Kinematic;
        end.Stop();
    }

    void LetGo(Body end, bool stays)
    {
        // The type is set before the snap, which overrides it: in the zone an end becomes
        // kinematic even if it would otherwise fall.
        end.type = stays ? BodyType.Kinematic : BodyType.Dynamic;
        SetRigidbodyToDefault(end);
    }

    /// <summary>Snaps an end into the holder, if it is there.</summary>
    public void SetRigidbodyToDefault(Body body)
    {
        if (!_isInZone)
            return;
        body.type = BodyType.Kinematic;
        body.transform.Position = ropeEndSnapTransform.Position;
        body.transform.localScale = Vector3.One;
        OnHoseHoldZoneEnter.InvokeThen(OnHoldZoneEnter);
    }
}
