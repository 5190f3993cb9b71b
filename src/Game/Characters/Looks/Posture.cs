namespace Game;

/// <summary>Shows a character sitting or lying already while they are carried over a seat or a bed, and lays the head of one who lies on the pillow.</summary>
public sealed class Posture : Component
{
    const float OnTheSide = 82;

    CharacterController character;
    DraggableSocketHandler handler;
    Limbs.Module head;

    /// <summary>What the socket under them asks for; they aren't in it yet.</summary>
    CharacterState shown;

    /// <summary>How far the head is turned on the pillow; null while they are up.</summary>
    float? lies;

    protected override void Created()
    {
        (character, handler) = (Get<CharacterController>(), Get<DraggableSocketHandler>());
        head = sceneObject.Below<Limbs>(inactive: true).limbs[0];
        handler.onOverSocketStay += (socket, _, _) => Preview(socket);
        handler.onReceivingBySocket += Preview;
        handler.onOverSocketExit += (_, _, _) => EndPreview();
        handler.onRemovedFromSocket += TakenOut;
        character.onBodyStateChanged += BodyStateChanged;
    }

    /// <summary>Over several sockets at once, the first that asks for something counts.</summary>
    void Preview(SocketBase socket)
    {
        var asked = CharacterController.StateIn(socket);
        if (shown != CharacterState.Standing || asked == CharacterState.Standing)
            return;
        if (CharacterController.IsForLying(socket))
        {
            character.ShowBody(false);
            Lie(socket);
        }
        else
            character.ChangeBodyState(CharacterState.Sitting);
        shown = asked;
    }

    void EndPreview()
    {
        if (shown != CharacterState.Standing && !handler.InSocket)
            character.ChangeBodyState(CharacterState.Standing);
    }

    /// <summary>Who is lifted out of bed doesn't hang from the finger by the head.</summary>
    void TakenOut(Socket socket)
    {
        if (CharacterController.IsForLying(socket))
            handler.draggable.GripMiddle();
    }

    void BodyStateChanged(CharacterBase who, CharacterState state)
    {
        shown = CharacterState.Standing;
        bool isDown = handler.InSocket && who.isLying;
        Lie(isDown ? handler.CurrentSocket : null);
    }

    void Lie(SocketBase bed)
    {
        float? turn = bed == null ? null : bed.Get<Pillow>()?.turn ?? OnTheSide;
        if (lies == turn)
            return;
        (lies, head.active, enabled) = (turn, turn is null, true);
        head.transform.localRotation = turn ?? 0;
    }

    // Runs only while they lie: whoever resets the limbs would set the head upright.
    protected override void LateUpdate()
    {
        enabled = lies is not null;
        if (lies is { } turn && head.transform.localRotation != turn)
            head.transform.localRotation = turn;
    }
}
