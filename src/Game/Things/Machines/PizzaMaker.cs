using System.Collections;

namespace Game;

/// <summary>Turns dough in an oven into a pizza, which looks like the toppings that lay on it. Everything else cooks as ever.</summary>
public class PizzaMaker : Component
{
    const string Dough = "dough";

    /// <summary>Seconds.</summary>
    const float BakingTime = 4;

    /// <summary>The look of one kind of pizza.</summary>
    public sealed class PizzaSets
    {
        /// <summary>One for each part of the tray.</summary>
        public Sprite[] traySprites;

        /// <summary>A slice, bite by bite.</summary>
        public Sprite[] sliceSprites;
    }

    [Needed]
    public Oven oven;

    /// <summary>Six looks. The last one is plain.</summary>
    public List<PizzaSets> pizzaSets;

    Socket ovenSocket;
    AudioClip finnishedSound;
    AudioController finnishedSoundAc;

    /// <summary>On the dough that is being baked.</summary>
    DataHolderString doughDataHolderString;

    protected override void Started()
    {
        oven.OnBeginCook += HandleBeginCook;
        (ovenSocket, finnishedSound) = (oven.ovenSocket, oven.finnishedSound);
        ovenSocket.onRemovedHandlerBase += TakenOut;
        if (finnishedSound != null)
            finnishedSoundAc = SoundManager.GetSoundManager()?.Allocate(finnishedSound, lockController: false, is3D: true, transform);
    }

    protected override void Destroyed()
    {
        if (oven != null)
            oven.OnBeginCook -= HandleBeginCook;
        if (ovenSocket != null)
            ovenSocket.onRemovedHandlerBase -= TakenOut;
    }

    void HandleBeginCook()
    {
        doughDataHolderString = ovenSocket.sceneObject.Below<DataHolderString>();
        if (doughDataHolderString == null)
            return;
        if (doughDataHolderString.GetValue() != Dough || doughDataHolderString.sceneObject.Below<Socket>() is null)
        {
            doughDataHolderString = null;
            return;
        }
        StartRoutine(StopCookingAfterAFrame(ovenSocket.sceneObject.Below<FoodItem>(inactive: true)));
        if (!WillCall(nameof(PlaySound)))
            CallLater(nameof(PlaySound), BakingTime);
    }

    /// <summary>It stays dough, with all that lies on it.</summary>
    void TakenOut(SocketBase from, SocketHandlerBase handler)
    {
        if (doughDataHolderString == null || !doughDataHolderString.transform.IsBelow(handler.transform))
            return;
        CancelCalls(nameof(PlaySound));
        doughDataHolderString = null;
    }

    static IEnumerator StopCookingAfterAFrame(FoodItem foodItem)
    {
        yield return Next.EndOfFrame;
        if (foodItem != null)
            foodItem.StopCooking();
    }

    void PlaySound()
    {
        if (doughDataHolderString == null)
            return;
        if (doughDataHolderString.sceneObject.Below<SocketCustomDisplay>(inactive: true) is { } display)
        {
            if (display.sceneObject.IsActive)
                return;
            display.transform.parent.sceneObject.SetActive(true);
        }
        ChangeSprites();
        ManageOnCookedPizzaSprites();
        ovenSocket.ElementAt(0).Get<Draggable>().CalculateColliders(true, true);
        finnishedSoundAc.OrNull()?.Play();
        doughDataHolderString = null;
    }

    /// <summary>The look for what lies on the dough: the first of these that is there decides.</summary>
    public int CalculatePizzaSetInt()
    {
        var toppings = new List<int>();
        foreach (var topping in ovenSocket.sceneObject.AllBelow<DataHolderInt>())
            toppings.Add(topping.GetValue());
        return toppings.Contains(0) ? 0
            : toppings.Contains(2) ? 1
            : toppings.Contains(5) ? 2
            : toppings.Exists(static one => one is 1 or 3 or 4 or 7) ? 3
            : toppings.Contains(6) ? 4
            : 5;
    }

    void ChangeSprites()
    {
        int index = CalculatePizzaSetInt();
        Debug.LogInfo(index);
        var look = pizzaSets[index];
        foreach (var slice in ovenSocket.sceneObject.AllBelow<ActionSpriteAnimator>(inactive: true))
            if (!slice.sceneObject.Has<DataHolderInt>())
                for (int i = 0; i < slice.sprites.Length; i++)
                    slice.sprites[i] = look.sliceSprites[i];
        if (ovenSocket.sceneObject.Below<SocketCustomDisplay>()?.Get<ActionGameObjectAnimator>() is not { gameObjects: var tray })
            return;
        for (int i = 0; i < Math.Min(tray.Length, pizzaSets.Count); i++)
            tray[i].Get<SpriteRenderer>().sprite = look.traySprites[i];
    }

    void ManageOnCookedPizzaSprites()
    {
        var area = ovenSocket.sceneObject.Below<Draggable>().Look.transform.Child(1);
        foreach (var topping in area.sceneObject.AllBelow<Draggable>().ToArray())
        {
            if (!topping.destroyForever)
                StartRoutine(StopCookingAfterAFrame(topping.Get<FoodItem>()));
            topping.draggableCollider.enabled = true;
            topping.DestroyMe(forever: false, scaleDown: false, deactivate: true);
            topping.transform.SetParent(transform);
        }
        area.localScale = new(0.001f);
    }
}
