namespace Game;

/// <summary>A glove that shows its twin on the other hand of the same character, and on nobody else's.</summary>
public sealed class Gloves : DraggableTwins
{
    protected override void FindSocketAndInstantiate(Socket socket)
    {
        if (BeginSearch(socket) is not { } root)
            return;
        if (sceneObject.Above<CharacterBase>() is { } wearer)
            FillTwinSockets(root, socket, found => found.sceneObject.Above<CharacterBase>() == wearer);
        else
            Debug.LogWarning("You should use the Gloves script only on gloves which are used on characters", sceneObject);
    }
}
