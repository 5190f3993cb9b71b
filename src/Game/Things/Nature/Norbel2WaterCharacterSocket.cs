namespace Game;

/// <summary>Puts people into a socket in the water; wired to whatever notices them.</summary>
public sealed class Norbel2WaterCharacterSocket : Component
{
    [Needed]
    public Socket socket;

    /// <summary>The person that this is a part of, or null.</summary>
    public SceneObject GetCharacterGameObject(SceneObject part) => part == null ? null : part.Above<CharacterController>()?.sceneObject;

    public void TryToSetCharacterInSocket(Transform target)
    {
        if (
            target != null
            && GetCharacterGameObject(target.sceneObject) is { } person
            && person.Get<Body>() is { simulated: true }
            && person.Get<DraggableSocketHandler>() is { } handler
        )
            socket.TryToReceive(handler);
    }
}
