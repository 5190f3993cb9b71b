namespace Game;

/// <summary>
/// Checks that the parts of a character hang where poses, outfits, machines and effects look for them; a wrong tree would fail silently.
/// <code>
/// Mia                    its pivot is the middle of the hips
///   0 Look               Limbs
///       0 Head           CharacterFace; companions attach here
///           2 Hair       CharacterHair
///       1 Hips           empty, scaled like the torso: a fish tail takes its size
///       2 Body           hidden in bed
///           Torso, Arm Right, Arm Left, Leg Right, Leg Left: each a renderer with an outfit anchor and a socket directly below it
///   Menu                 ContextMenu
/// </code>
/// </summary>
static class CharacterTree
{
    const int MenuButtons = 10;

    /// <summary>Of the hair among the parts of the head.</summary>
    internal const int HairIndex = 2;

    internal static IEnumerable<string> Mistakes(CharacterBase character)
    {
        var sockets = character.socketData;
        if (sockets.GetSocketsForSubscription(character).Contains(null) || sockets.gloveLeft == null || sockets.gloveRight == null)
            yield return "lacks one of its twelve sockets";
        if (CharacterBase.FindRenderer(character, "head") is null)
            yield return "has no renderer called head";

        foreach (var socket in new[] { sockets.outfit, sockets.handRight, sockets.handLeft, sockets.shoeRight, sockets.shoeLeft })
            if (socket == null)
                yield return "lacks the socket of its clothes, of a hand or of a shoe";
            else if (!socket.transform.parent.sceneObject.Has<SpriteRenderer>())
                yield return $"has no renderer directly above {socket.sceneObject.name}";
            else if (CharacterBase.FindAnchor(socket.transform.parent) is not { } anchor || anchor == socket.transform)
                yield return $"has no outfit anchor beside {socket.sceneObject.name}";

        List<string> positions = [.. CharacterData.PositionNames],
            colliders = [.. CharacterData.ColliderNames];
        CharacterData.LoadStateTargets(character.transform, positions, colliders, sockets.GetAllSockets());
        foreach (var name in positions.Concat(colliders))
            yield return $"has no part called {name} for its poses to move";

        Outfit[] clothes = sockets.outfit == null ? [] : [.. sockets.outfit.sceneObject.AllBelow<Outfit>(inactive: true)];
        for (int i = 1; i < clothes.Length; i++)
            if (Array.Find(clothes[..i], clothes[i].Replaces) is { } other)
                yield return $"can't wear {other.sceneObject.name} and {clothes[i].sceneObject.name} together";

        if (character is CharacterController)
            foreach (var mistake in MistakesOfPlayable(character))
                yield return mistake;
    }

    static IEnumerable<string> MistakesOfPlayable(CharacterBase character)
    {
        var (root, sockets) = (character.sceneObject, character.socketData);
        if (character.characterData == null)
            yield return "has no CharacterData";
        if (!root.Has<Draggable>() || !root.Has<DraggableSocketHandler>())
            yield return "needs a Draggable and a DraggableSocketHandler beside it";
        if (!root.Has<Shareable>())
            yield return "needs [Shareable] above the function that makes it";
        if (!root.transform.Children.Any(static child => child.Get<ContextMenu>() is { modules.Length: MenuButtons }))
            yield return $"has no menu of {MenuButtons} buttons directly below it";

        var look = root.transform.Child(0);
        if (look.childCount < 2 || look.Get<Limbs>() is not { limbs.Length: > Limbs.LeftLeg } limbs)
        {
            yield return "needs Limbs with arms and legs on its first part, and head and hips below that";
            yield break;
        }
        (int module, Socket socket)[] ends =
        [
            (Limbs.RightArm, sockets.handRight),
            (Limbs.LeftArm, sockets.handLeft),
            (Limbs.RightLeg, sockets.shoeRight),
            (Limbs.LeftLeg, sockets.shoeLeft),
        ];
        foreach (var (module, socket) in ends)
            if (socket != null && limbs.limbs[module].transform != socket.transform.parent)
                yield return $"has another part than that of {socket.sceneObject.name} as limb {module}";

        if (look.Child(0).Get<CharacterFace>() is not { } face || face.Get<SpriteRenderer>() != CharacterBase.FindRenderer(root, "head"))
            yield return "needs its head, with the CharacterFace, as the first part of its first part";
        else if (face.sceneObject.Below<CharacterHair>(inactive: true) is not { } hair || hair.transform.siblingIndex != HairIndex)
            yield return "needs its hair as the third part of its head";

        (Socket socket, string name)[] underwear =
        [
            (sockets.outfit, "torso underwear"),
            (sockets.outfit, "pelvis underwear"),
            (sockets.shoeRight, "underwear"),
            (sockets.shoeLeft, "underwear"),
        ];
        foreach (var (socket, name) in underwear)
            if (socket != null && CharacterBase.FindRenderer(socket.transform.parent, name) is null)
                yield return $"has no {name} below {socket.transform.parent.sceneObject.name}";
    }
}
