namespace Game;

/// <summary>The words for what the player is given, day by day.</summary>
public static class GiftAuthoring
{
    /// <summary>Stays hidden until it is given as a daily gift; then it grows out of nothing, with this sound.</summary>
    public static Draggable ComesAsGift(this Draggable it, AudioClip sound)
    {
        it.sceneObject.Add(new DailyGiftScalableDraggbale { sguid = IdOf(it.sceneObject.name), audioClip = sound });
        return it;
    }

    /// <summary>Is a daily gift that waits in a bubble, in a chest; the bubble bursts with this sound.</summary>
    public static Draggable ComesInBubble(this Draggable it, AudioClip burst)
    {
        it.sceneObject.Add(new DailyGiftDraggableOndrel { sguid = IdOf(it.sceneObject.name), bubbleBurst = burst });
        return it;
    }

    /// <summary>A day of a set: this thing, which the room has and which comes as a gift.</summary>
    public static DailyGiftManagerData.Gift Gift<TRoom>(Func<SceneObject, Component> thing, Sprite icon)
        where TRoom : IRoom => Gift<TRoom>(thing.Method.Name, icon);

    /// <summary>A day of a set: this look, which some furniture of the room can have.</summary>
    public static DailyGiftManagerData.Gift Gift<TRoom>(SkinTag look, Sprite icon)
        where TRoom : IRoom => Gift<TRoom>(look.name, icon);

    static DailyGiftManagerData.Gift Gift<TRoom>(string name, Sprite icon)
        where TRoom : IRoom =>
        new()
        {
            icon = icon,
            reference = new() { sguid = IdOf(name) },
            scene = Room.Of<TRoom>().SaveHierarchy,
            failSafeName = name,
        };

    internal static SGUID IdOf(string name) => Identity.Of($"Gift {name}");
}
