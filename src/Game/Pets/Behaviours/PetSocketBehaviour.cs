using static Game.SocketTagValues;

namespace Game;

/// <summary>Makes a pet sit on a seat, dangle from a hand and sleep in a basket.</summary>
public sealed class PetSocketBehaviour : PetBehaviour, IPetSocketBehaviour, IDisposable
{
    readonly DraggableSocketHandler socketHandler;

    public PetSocketBehaviour(PetBase pet, DraggableSocketHandler socketHandler)
        : base(pet)
    {
        this.socketHandler = socketHandler;
        socketHandler.onReceivedBySocket += SocketHandler_OnReceivedBySocket;
        socketHandler.onRemovedFromSocket += SocketHandler_OnRemovedFromSocket;
        socketHandler.onOverSocketEnter += SocketHandler_OnOverSocketEnter;
        socketHandler.onOverSocketExit += SocketHandler_OnOverSocketExit;
    }

    public void Dispose()
    {
        socketHandler.onReceivedBySocket -= SocketHandler_OnReceivedBySocket;
        socketHandler.onRemovedFromSocket -= SocketHandler_OnRemovedFromSocket;
        socketHandler.onOverSocketEnter -= SocketHandler_OnOverSocketEnter;
        socketHandler.onOverSocketExit -= SocketHandler_OnOverSocketExit;
    }

    public void SocketHandler_OnOverSocketEnter(SocketBase socket, ZoneEventData zone, DraggableEventData draggable) { }

    public void SocketHandler_OnOverSocketExit(SocketBase socket, ZoneEventData zone, DraggableEventData draggable) { }

    public void SocketHandler_OnReceivedBySocket(Socket socket) => pet.ChangeState(StateIn(socket) ?? StateType.Standing);

    public void SocketHandler_OnRemovedFromSocket(Socket socket) => pet.ChangeState(StateType.Standing);

    public void MouthAccessorySocket_onReceivedHandlerBase(SocketBase socket, SocketHandlerBase item) => pet.DisableMouth();

    public void MouthAccessorySocket_onRemovedHandlerBase(SocketBase socket, SocketHandlerBase item) => pet.EnableMouth();

    public bool IsSittingSocket(Socket socket) => StateIn(socket) == StateType.Sitting;

    public bool IsSleepingSocket(Socket socket) => socket.HasTag(AREA_PET_SLEEPING);

    public static bool IsCharacterHandSocket(Socket socket) => socket.HasTag(CHARACTER_HAND_LEFT) || socket.HasTag(CHARACTER_HAND_RIGHT);

    /// <summary>The state that a socket's tags ask for; null when they mean nothing to a pet.</summary>
    internal static StateType? StateIn(Socket socket) =>
        socket.HasTag(AREA_PET_SITTING) || socket.HasTag(AREA_CHARACTER_SITTING) ? StateType.Sitting
        : IsCharacterHandSocket(socket) ? StateType.Dragged
        : socket.HasTag(AREA_PET_SLEEPING) ? StateType.Sleeping
        : null;
}
