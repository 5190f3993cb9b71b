namespace Game;

/// <summary>The only kind of outfit that babies wear. The first part of its torso group is the top, the second the pants area.</summary>
public sealed class BabyOutfit : Outfit
{
    /// <summary>Set while the wearer has a fish tail.</summary>
    public bool disableBabyPantsArea;

    public override bool ShouldBeReceived(Socket socket, ZoneEventData zone, DraggableEventData draggable) =>
        WearerOf(socket) is null or { age: CharacterAge.Baby };

    protected override void Enabled()
    {
        base.Enabled();
        if (disableBabyPantsArea)
            DisableBabyPantsAreaClone();
    }

    public override void Equip(CharacterBase characterBase, Socket socket)
    {
        base.Equip(characterBase, socket);
        if (disableBabyPantsArea)
            DisableBabyPantsAreaClone();
    }

    /// <summary>From now on nothing switches its clones by itself.</summary>
    public void DisableBabyPantsAreaClone()
    {
        if (character == null)
            character = sceneObject.Above<CharacterController>();
        if (character == null)
            return;

        var anchor = character.outfitData.torso;
        foreach (var part in anchor.sceneObject.AllBelow<Transform>(inactive: true))
            if (part != anchor && part.sceneObject.ActiveSelf)
            {
                ShowChild(part, 0, true);
                ShowChild(part, 1, false);
            }
        ShowChild(anchor, 0, true);
        LockAutoClonesUpdate();
    }

    public void EnableBabyPantsAreaClone()
    {
        if (character == null || character.outfitData.torso.OrNull() is not { childCount: > 0 } anchor)
            return;
        ShowChild(anchor, 0, true);
        ShowChild(anchor.Child(0), 0, true);
        ShowChild(anchor.Child(0), 1, true);
    }

    static void ShowChild(Transform parent, int index, bool show)
    {
        if (index < parent.childCount)
            parent.Child(index).sceneObject.SetActive(show);
    }
}
