/*
 * Follows two levels of sockets: its own, for the pan or kettle, and the one inside what stands
 * there, for the food. Their events keep foodItem, fryingPanSocket and kettleSteam up to date,
 * while StartStove and StopStove set isOn. Cooking or boiling begins with whichever comes last,
 * the thing or the switch. Food cooks by itself once started; a kettle is a routine that waits and
 * then lets out steam.
 */
using System.Collections;

namespace Game;

/// <summary>One burner: while it is on, it cooks the food in the pan that stands on it, or brings a kettle to the boil.</summary>
public sealed class Stove : Component
{
    /// <summary>What the text holder of a kettle says.</summary>
    public const string KettleDataHolderStringValue = "kettle";
    public const float KettleBoilDelay = 3;

    public Socket stoveSocket;
    public FrameworkEvent BeginCook,
        EndCook;
    public event Action OnBeginCook,
        OnEndCook;

    public bool isOn;

    /// <summary>The socket of the pan that stands on it.</summary>
    public Socket fryingPanSocket;

    /// <summary>
    /// What is on the burner now. StartStove looks at the food first and at the kettle only when
    /// there is none.
    /// </summary>
    FoodItem foodItem;
    ActionParticleSystemControl kettleSteam;
    Routine boiling;

    protected override void Created()
    {
        if (stoveSocket == null)
        {
            Debug.LogWarning(GetType().FullName + " without a socket the stove will not work", sceneObject);
            return;
        }
        stoveSocket.sparesTheLiving = true;
        stoveSocket.onReceivedHandlerBase += PanReceived;
        stoveSocket.onRemovedHandlerBase += PanRemoved;
        // The field is handed to the method that sets it: handlers are taken off the same socket
        // and put on again, which leaves one of each.
        ListenToPan(fryingPanSocket);
        // A kettle that already stands here may send no arrival event, so it is looked for.
        if (foodItem == null && stoveSocket.Count > 0)
            CheckForKettle(stoveSocket.sceneObject.Below<SocketHandlerBase>());
    }

    protected override void Destroyed()
    {
        // Done before the check of stoveSocket, so that the pan is let go even when that socket is
        // gone.
        ListenToPan(null);
        if (stoveSocket == null)
            return;
        stoveSocket.onReceivedHandlerBase -= PanReceived;
        stoveSocket.onRemovedHandlerBase -= PanRemoved;
    }

    public void StartStove()
    {
        isOn = true;
        if (foodItem != null)
            StartCooking();
        else if (kettleSteam != null)
            StartBoiling();
    }

    public void StopStove()
    {
        isOn = false;
        if (foodItem != null)
            StopCooking();
        else
            boiling?.Stop();
    }

    /// <summary>
    /// The old socket is released before the field changes, as the field is the only way back to
    /// it. Null just releases.
    /// </summary>
    void ListenToPan(Socket pan)
    {
        if (fryingPanSocket != null)
        {
            fryingPanSocket.onReceivedHandlerBase -= FoodReceived;
            fryingPanSocket.onRemovedHandlerBase -= FoodRemoved;
        }
        fryingPanSocket = pan;
        if (pan == null)
            return;
        pan.onReceivedHandlerBase += FoodReceived;
        pan.onRemovedHandlerBase += FoodRemoved;
    }

    void PanReceived(SocketBase socket, SocketHandlerBase pan)
    {
        // A kettle needs a Socket in it as well, because this return comes before the check for
        // kettles.
        if (pan.sceneObject.Below<Socket>() is not { } inside)
        {
            Debug.LogWarning(GetType().FullName + " The Frying Pan doesn't have a socket", sceneObject);
            return;
        }
        ListenToPan(inside);
        foodItem = inside.sceneObject.Below<FoodItem>();
        // The other branch also runs for food on a cold stove; nothing starts then until
        // StartStove.
        if (foodItem != null && isOn)
            StartCooking();
        else
            CheckForKettle(pan);
    }

    /// <summary>
    /// FoodRemoved is called by hand because the food leaves along with its pan and its own socket
    /// reports nothing.
    /// </summary>
    void PanRemoved(SocketBase socket, SocketHandlerBase pan)
    {
        ListenToPan(null);
        FoodRemoved(socket, pan);
        boiling?.Stop();
        kettleSteam = null;
    }

    void FoodReceived(SocketBase socket, SocketHandlerBase food)
    {
        foodItem = food.Get<FoodItem>();
        if (foodItem != null && isOn)
            StartCooking();
    }

    void FoodRemoved(SocketBase socket, SocketHandlerBase food)
    {
        // Must come before the field is cleared, since StopCooking uses it.
        if (foodItem != null && isOn)
            StopCooking();
        foodItem = null;
    }

    /// <summary>
    /// Needs foodItem to be set; the callers check that first.
    /// </summary>
    void StartCooking()
    {
        (foodItem.foodTintModule.executeValue, foodItem.foodTintModule.recursive) = (foodItem.cookTint, true);
        foodItem.StartCooking();
        BeginCook.InvokeThen(OnBeginCook);
    }

    void StopCooking()
    {
        foodItem.StopCooking();
        EndCook.InvokeThen(OnEndCook);
    }

    void CheckForKettle(SocketHandlerBase handler)
    {
        // A handler without a text holder yields null, which differs from the kettle's text, so it
        // is passed over too.
        if (handler == null || handler.Get<DataHolderString>()?.GetValue() != KettleDataHolderStringValue)
            return;
        kettleSteam = handler.Get<ActionParticleSystemControl>();
        if (isOn)
            StartBoiling();
    }

    void StartBoiling()
    {
        // One routine at a time: a restart drops the old wait and counts the three seconds from
        // zero.
        boiling?.Stop();
        boiling = StartRoutine(Boil());
    }

    IEnumerator Boil()
    {
        if (kettleSteam == null)
            yield break;
        yield return Wait.Seconds(KettleBoilDelay);
        // Checked again, because the kettle may have been taken off or destroyed during the wait.
        kettleSteam.OrNull()?.Execute();
        boiling = null;
    }
}
