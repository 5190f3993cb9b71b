/*
 * Save copies four settings of a physics body into a State and serializes it; Load reads that
 * State back and sets them on the body, which both reach through TargetRigidbody2D.
 */
namespace Game;

/// <summary>What falls in a save falls on when it is restored, and what lies still lies still.</summary>
public sealed class Rigidbody2DSaver : SaveableBehaviour
{
    [Serializable]
    public sealed class State
    {
        public BodyType bodyType;
        public bool simulated;
        public float drag, gravityScale;
    }

    /// <summary>Its own thing's unless told otherwise.</summary>
    public Body targetRigidbody2D;
    State _state = new();

    /// <summary>
    /// Looks on its own thing only while no target is set, then keeps what it found.
    /// </summary>
    public Body TargetRigidbody2D => targetRigidbody2D == null ? targetRigidbody2D = Get<Body>() : targetRigidbody2D;

    public override void SetTarget(Component target)
    {
        // Anything that is no Body, null included, leaves the earlier target in place.
        if (target is Body body)
            targetRigidbody2D = body;
    }

    public override void Save(USerializer serializer, SerializerOutput output)
    {
        var body = TargetRigidbody2D;
        (_state.bodyType, _state.simulated, _state.drag, _state.gravityScale) = (body.type, body.simulated, body.drag, body.gravityScale);
        serializer.Serialize(output, _state);
    }

    public override void Load(USerializer serializer, SerializerInput input)
    {
        // Sets alreadyLoaded before anything is read from the input.
        base.Load(serializer, input);
        serializer.TryDeserialize(input, ref _state);
        var body = TargetRigidbody2D;
        (body.type, body.simulated, body.drag, body.gravityScale) = (_state.bodyType, _state.simulated, _state.drag, _state.gravityScale);
    }
}
