using System.Collections;

namespace Game;

/// <summary>Whatever its socket receives is gone, with all that it carries. Unless that is forever, each comes home after a while.</summary>
public sealed class SocketDestroyOnReceive : Component
{
    /// <summary>The one on or below its own thing when it is empty.</summary>
    public Socket socket;
    public bool destroyForever;

    /// <summary>All at once; otherwise one after the other.</summary>
    public bool destroyInstant = true;

    /// <summary>Seconds before each.</summary>
    public float childrenDestroyInterval = 0.5f;

    /// <summary>Where they go meanwhile; to the top of the room when it is empty.</summary>
    public Transform destroyedParent;

    public event Action<Draggable> OnItemBeforeDestroyed;
    public FrameworkEventTransform ItemBeforeDestroyed;

    List<Draggable> draggables = [];

    protected override void Started()
    {
        socket = socket != null ? socket : sceneObject.Below<Socket>(inactive: true);
        if (socket == null)
            Debug.LogError($"{GetType()} missing socket component on {name}", this);
        else
            socket.onReceivedHandlerBase += Take;
    }

    void Take(SocketBase by, SocketHandlerBase received)
    {
        draggables = [.. received.sceneObject.AllBelow<Draggable>(inactive: true)];
        if (destroyInstant)
            draggables.ForEach(DestroyOne);
        else
            StartRoutine(OneByOne());
    }

    IEnumerator OneByOne()
    {
        for (int i = 0; i < draggables.Count; i++)
        {
            var next = draggables[i];
            yield return Wait.Seconds(childrenDestroyInterval);
            if (next != null)
                DestroyOne(next);
        }
    }

    void DestroyOne(Draggable draggable)
    {
        if (draggable.destroyOnlyIfActive && !draggable.sceneObject.IsActive)
            return;
        socket.TryToRemove(draggable, drop: false, supressWarnings: true);
        draggable.transform.SetParent(destroyedParent);
        draggable.transform.localPosition = Vector3.Zero;
        OnItemBeforeDestroyed.Raise(draggable);
        ItemBeforeDestroyed.Invoke(draggable.transform);
        draggable.DestroyMe(destroyForever, scaleDown: true, deactivate: true);
    }
}
