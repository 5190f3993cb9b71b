namespace Town;

/// <summary>Things and furniture that hold other things.</summary>
public static class Containers
{
    static SocketTag[] hangs => [SocketTagValues.KITCHEN_HANGS];

    /// <summary>Three hooks.</summary>
    public static Places CoatRail(SceneObject it)
    {
        it.Picture(Art.Kids.CoatRail);
        return it.Add(new Places { places = [.. new[] { -0.8f, 0, 0.8f }.Select((x, i) => Click(it.Hook($"Hook {i + 1}", (x, -0.16f), hangs, width: 0.8f)))] });
    }

    static Socket Click(Socket place)
    {
        place.receiveData.receiveSound = Sfx.ClickIn;
        return place;
    }

    /// <summary>Three toys fit. One more, and the first jumps out.</summary>
    public static Socket ToyChest(SceneObject it)
    {
        it.Standing(Art.Room.ToyChestOpen, shadow: 2);
        var inside = it.Box("Inside", (0, 0.64f), width: 1.8f, height: 1.1f);
        inside.maxAcceptedItems = 3;
        inside.discardOldestItem = true;
        it.Picture(Art.Room.ToyChestFront);
        return inside;
    }

    /// <summary>It eats what fits between its lips, and burps. One letter is enough: the next one pushes it out.</summary>
    public static Socket LetterBox(SceneObject it)
    {
        it.Standing(Art.Kids.LetterBox, shadow: 1.5f);
        var full = it.Picture(Art.Kids.LetterBoxHappy).sceneObject;
        full.SetActive(false);
        var mouth = it.Slot("Mouth", (0, 0.8f), [SocketTagValues.CONTAINER_BAG], size: (0.7f, 0.7f));
        mouth.receivingRestrictions = SocketBase.ReceivingRestrictions.FitsInside;
        mouth.discardOldestItem = true;
        mouth.receiveData.receiveSound = Sfx.Burp;
        mouth.handlerReceived.Calls(full.SetActive, true);
        mouth.handlerRemoved.Calls(full.SetActive, false);
        it.Picture(Art.Kids.LetterBoxFront);
        return mouth;
    }

    /// <summary>Everybody's favourite goal.</summary>
    public static Socket Wastebasket(SceneObject it)
    {
        it.Standing(Icons.Wastebasket, shadow: 0.9f);
        var mouth = it.Slot("Mouth", (0, 0.3f), [SocketTagValues.SANITARY_TRASHCAN], size: (0.7f, 1)).Swallows();
        mouth.receiveData.receiveSound = Sfx.Crumple;
        return mouth;
    }

    /// <summary>Six small things, each in its own hollow.</summary>
    public static Draggable EggBox(SceneObject it)
    {
        var look = it.Child("Look");
        var all = look.Distributes((0, 0.5f), (1.6f, 0.9f));
        look.Picture(Art.Kids.EggBox);
        Row("Back", 0.26f);
        look.Picture(Art.Kids.EggBoxMiddle);
        Row("Front", 0.06f);
        look.Picture(Art.Kids.EggBoxFront);
        return it.Draggable(Drop.Paper);

        void Row(string name, float up)
        {
            foreach (var (x, side) in new[] { (-0.5f, "left"), (0, "middle"), (0.5f, "right") })
                Click(look.Slot($"{name} {side}", (x, up), [SocketTagValues.CONTAINER_BAG], zone: all));
        }
    }
}

/// <summary>A row of places that hold one thing each, from left to right.</summary>
public sealed class Places : Component
{
    public Socket[] places;
}
