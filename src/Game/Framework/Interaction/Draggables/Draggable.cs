namespace Game;

/// <summary>Everything in a room that a child can pick up has one.</summary>
public sealed class Draggable : DraggableBase
{
    public override void PointerDown(Vector2 worldPosition, int pointerID, int pointerIndex) { }
    public override void PointerUp(Vector2 worldPosition, int pointerID, int pointerIndex, bool discarded) { }
    public override void PointerHold(Vector2 worldPosition, int pointerID, int pointerIndex) { }
    public void PointerDrag(Vector2 worldPosition, int pointerID, int pointerIndex, Vector2 delta) { }

    /// <summary>Passes through these and whatever else can't hold it, down to the next surface.</summary>
    public override void BeginFall(List<Collider> collidersToIgnore) { }
    public void BeginFall() => BeginFall(null);
    public void EndFall() { }

    /// <summary>The floors under it within a zone's height, all but the lowest.</summary>
    public List<Collider> GetCollidersToIgnore(Zone zone, float distance, string layerName) => [];

    /// <summary>A volume below 0 follows from how far it fell.</summary>
    public void PlayDropSound(Transform droppedOn, float volume, AudioClip clip, bool force) { }
    public void EnableDropSound() => muteNextDropsound = false;

    /// <summary>Fits its touch area to its pictures, and its support under that.</summary>
    public void CalculateColliders(bool draggable, bool support) { }

    /// <summary>Whatever touches it hears of it again.</summary>
    public void RefreshColliders() { }

    public Tween TransformOffset(Vector2 offset, float duration, float delay = 0, Curve curve = null, Action onComplete = null) => default;
    public Tween TransformRotate(float angle, float duration, float delay = 0, Curve curve = null, Action onComplete = null) => default;
    public Tween TransformScale(Vector3 scale, float duration, float delay = 0, Curve curve = null, Action onComplete = null) => default;
    public Tween TransformScale(float scale, float duration, float delay = 0, Curve curve = null, Action onComplete = null)
        => TransformScale(new Vector3(scale, scale, 1), duration, delay, curve, onComplete);
    public void CancelReceivingTransforms() { }

    /// <summary>Eaten, used up or thrown away: it comes home after a while, unless forever.</summary>
    public void DestroyMe(bool forever, bool scaleDown, bool deactivate) { }
    public void TryToRespawn(bool force) { }
    public DraggableRespawnModule RespawnModule => default;
}
