/*
 * Runs one rod from cast to catch. When the rod is received by a socket or its hook receives bait,
 * TryExecuteRodActionTransform checks the conditions and executes the rod's action; when that
 * ends, TrySendingFishesToHook picks a fish, and a routine waits for the bite. Something received
 * by the fish socket, or a move of the holder or kayak, reverts the action. _baitIsInWater is set
 * at the cast and cleared when the revert starts, so there is no second cast in between.
 * UnSubscribeToEvents ends the listening and the wait.
 */
using System.Collections;

namespace Game;

public sealed partial class FishingRodHandler
{
    /// <summary>One rod of the room, with its line up or down.</summary>
    public sealed class FishingRods
    {
        /// <summary>Every fish likes it.</summary>
        const string _specialBaitString = "specialbait";

        /// <summary>Seconds after which a fish bites for sure, and the chance of that in each second before, in a hundred.</summary>
        const float LongestWait = 10;
        const int Chance = 10;

        public readonly Draggable rodDraggable;

        readonly FishingRodHandler _rodOwner;
        readonly ActionTransform _rodActionTransform;
        readonly DraggableSocketHandler _rodSocketHandler;
        Routine _fishMovementCoroutine;
        Socket _baitSocket,
            fishSocket;
        /// <summary>
        /// Holds the moment at which the wait for a bite began, not one still to come.
        /// </summary>
        float _timeToStartFishing;
        bool _baitIsInWater;

        /// <summary>Dragging one of these reels the line in.</summary>
        Draggable _kayak,
            holder;

        public FishingRods(Draggable rod, FishingRodHandler owner)
        {
            (rodDraggable, _rodOwner) = (rod, owner);
            (_rodActionTransform, _rodSocketHandler) = (rod.Get<ActionTransform>(), rod.Get<DraggableSocketHandler>());
            _baitSocket = FindSocketBySocketTag(rod.transform, owner.baitSocketTag);
            SubscribeToEvents();
        }

        /// <summary>The first active socket on or below it that has this tag first.</summary>
        public Socket FindSocketBySocketTag(Transform parent, SocketTag tag)
        {
            foreach (var socket in parent.sceneObject.AllBelow<Socket>())
                if (socket.tags is [var first, ..] && first == tag)
                    return socket;
            return null;
        }

        public void SubscribeToEvents()
        {
            if (_rodActionTransform != null)
            {
                _rodActionTransform.m_transform.OnExecuteEnd += RodRopeExecuteEnd;
                _rodActionTransform.m_transform.OnRevertStart += RodRopeRevertStart;
            }
            _rodSocketHandler.OrNull()?.onReceivedBySocket += Rod_OnReceived;
            if (_baitSocket == null)
                return;
            _baitSocket.onReceivedHandlerBase += BaitSocket_onReceivedHandlerBase;
        }

        public void UnSubscribeToEvents()
        {
            // Besides the constructor's handlers, this detaches those that a cast added to the
            // fish socket, holder and kayak. Removing a handler that isn't attached does nothing,
            // so it may also run before any cast.
            if (_rodActionTransform != null)
            {
                _rodActionTransform.m_transform.OnExecuteEnd -= RodRopeExecuteEnd;
                _rodActionTransform.m_transform.OnRevertStart -= RodRopeRevertStart;
            }
            _rodSocketHandler.OrNull()?.onReceivedBySocket -= Rod_OnReceived;
            if (_baitSocket != null)
                _baitSocket.onReceivedHandlerBase -= BaitSocket_onReceivedHandlerBase;
            fishSocket.OrNull()?.onReceivedHandlerBase -= FishSocketOnBait_OnReceived;
            holder.OrNull()?.onPointerMoved -= Kayak_OnPointerMoved;
            _kayak.OrNull()?.onPointerMoved -= Kayak_OnPointerMoved;
            // The routine was started on the owner, so it has to be stopped here, or it could
            // still send a fish.
            _fishMovementCoroutine?.Stop();
        }

        // ---- casting ----

        void Rod_OnReceived(Socket by) => TryExecuteRodActionTransform();

        void BaitSocket_onReceivedHandlerBase(SocketBase hook, SocketHandlerBase bait) => TryExecuteRodActionTransform();

        public void TryExecuteRodActionTransform()
        {
            if (rodDraggable == null || _baitIsInWater)
                return;
            // Only active sockets are found, so the answer can change between casts and is looked
            // up afresh.
            _baitSocket = FindSocketBySocketTag(rodDraggable.transform, _rodOwner.baitSocketTag);
            // No cast if the fish socket already holds something, the bait socket is missing or
            // empty, or the rod is outside a fishing place or in no socket. A missing fish socket
            // doesn't block it, since null fails the pattern. The handler's null test must stay
            // ahead of IsRodInCharacterHands, which reads the handler unchecked.
            if (
                FindSocketBySocketTag(rodDraggable.transform, _rodOwner.fishSocketTag) is { Count: > 0 }
                || _rodSocketHandler == null
                || _baitSocket.OrNull() is not { Count: > 0 }
                || !IsCharacterFishinfInFishingArea(rodDraggable.transform)
                || !IsRodInCharacterHands()
            )
                return;
            if (_rodActionTransform != null)
            {
                // Set before Execute, so that an event raised while it runs can't start a second
                // cast.
                _baitIsInWater = true;
                _rodActionTransform.Execute();
            }
            ListenToCharacterOnPointerMoved();
            ListenToKayakOnPointerMoved();
        }

        bool IsCharacterFishinfInFishingArea(Transform rod)
        {
            // Starts at the rod itself and climbs to the root; one object with the key on the way
            // is enough.
            for (var above = rod; above != null; above = above.parent)
                if (above.Get<DataHolderKeyTag>() is { } kind && kind.ValueExists(_rodOwner.fishingPlaceKeyTag))
                    return true;
            return false;
        }

        bool IsRodInCharacterHands() => _rodSocketHandler.InSocket;

        void ListenToCharacterOnPointerMoved()
        {
            holder = rodDraggable.sceneObject.Above<CharacterController>()?.Get<Draggable>();
            // Removing before adding keeps a single subscription, however many casts the same
            // holder sees.
            holder.OrNull()?.onPointerMoved -= Kayak_OnPointerMoved;
            holder.OrNull()?.onPointerMoved += Kayak_OnPointerMoved;
        }

        void ListenToKayakOnPointerMoved()
        {
            UpdataKayak();
            _kayak.OrNull()?.onPointerMoved -= Kayak_OnPointerMoved;
            _kayak.OrNull()?.onPointerMoved += Kayak_OnPointerMoved;
        }

        /// <summary>The outermost one that the rod is in.</summary>
        void UpdataKayak()
        {
            // There is no early exit: a match further up replaces the one found below it.
            for (var above = rodDraggable.transform.parent; above != null; above = above.parent)
                if (above.Get<Draggable>() is { } boat && boat.keyTag != null && boat.keyTag == _rodOwner.kayakKeyTag)
                    _kayak = boat;
        }

        // ---- a bite ----

        void RodRopeExecuteEnd() => TrySendingFishesToHook();

        public void TrySendingFishesToHook()
        {
            fishSocket = rodDraggable == null ? null : FindSocketBySocketTag(rodDraggable.transform, _rodOwner.fishSocketTag);
            if (fishSocket == null)
                return;
            // Every finished cast comes through here, so the handler is removed first to keep it
            // from being attached twice.
            fishSocket.onReceivedHandlerBase -= FishSocketOnBait_OnReceived;
            fishSocket.onReceivedHandlerBase += FishSocketOnBait_OnReceived;
            if (fishSocket.Get<DataHolderString>() is not { } attracts)
                return;
            var wanted = attracts.GetValue();
            // The first match in list order wins. With the special bait that is the first fish
            // with a DataHolderString; a fish without one is passed over for any bait.
            foreach (var fish in _rodOwner.fishMovement.individualFishes)
                if (
                    fish.transform != null
                    && fish.transform.Get<DataHolderString>() is { } kind
                    && (wanted == _specialBaitString || kind.GetValue() == wanted)
                )
                {
                    _timeToStartFishing = Time.Now;
                    _fishMovementCoroutine?.Stop();
                    _fishMovementCoroutine = _rodOwner.StartRoutine(FishGoToHook(fish, fishSocket));
                    return;
                }
        }

        IEnumerator FishGoToHook(Norbel15FishMovement.IndividualFishes fish, Socket fishSocket)
        {
            // Next(100) gives 0 to 99, so a roll of 0 to 9 ends the wait: 10 in 100 at each check,
            // or 19 in 100 within the first two. After 3 seconds a roll of 42 waits on and a roll
            // of 7 sends the fish. Once more than 10 seconds have passed, the roll no longer
            // counts.
            do
            {
                yield return Wait.Seconds(1);
                // Tested after each pause, because the hook may have gone or been filled
                // meanwhile; then no fish is sent.
                if (fishSocket == null || fishSocket.Count > 0)
                    yield break;
            } while (Time.Now - _timeToStartFishing <= LongestWait && World.Random.Next(100) >= Chance);
            _rodOwner.fishMovement.FishGoTo(fish.transform, fishSocket.transform.Place);
        }

        void FishSocketOnBait_OnReceived(SocketBase hook, SocketHandlerBase fish)
        {
            // One catch ends the listening; the next finished cast attaches the handler again.
            hook.onReceivedHandlerBase -= FishSocketOnBait_OnReceived;
            _rodActionTransform.OrNull()?.Revert();
        }

        // ---- reeling in ----

        void RodRopeRevertStart()
        {
            // Cleared as the revert starts, not when it ends. The wait stops too, or a fish would
            // be sent to a hook that is being pulled up.
            _baitIsInWater = false;
            _fishMovementCoroutine?.Stop();
        }

        /// <summary>
        /// Serves holder and kayak alike. The dragged one is then let go of, so the rest of its
        /// drag doesn't revert again.
        /// </summary>
        void Kayak_OnPointerMoved(DragInputData drag)
        {
            _rodActionTransform.OrNull()?.Revert();
            (drag.target as Draggable).OrNull()?.onPointerMoved -= Kayak_OnPointerMoved;
        }

        public void RevertFishingRod()
        {
            if (_rodActionTransform.OrNull() is { isOn: true })
                _rodActionTransform.Revert();
        }
    }
}
