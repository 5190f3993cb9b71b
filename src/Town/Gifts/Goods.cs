namespace Town;

/// <summary>What the pretend shop sells besides looks. It arrives in its room, or by truck.</summary>
public static class Goods
{
    public static Draggable Panda(SceneObject it) => it.Draggable(Icons.Panda, 0.9f, Drop.Clothes).Says(Sfx.Yawn).Delivered();

    public static Draggable Keyboard(SceneObject it) =>
        it.Draggable(Icons.MusicalKeyboard, 0.9f, Drop.Plastic).Says(Sfx.MusicBox).Delivered();

    /// <summary>Don't touch.</summary>
    public static Draggable Cactus(SceneObject it) => it.Draggable(Icons.Cactus, 0.9f, Drop.Heavy).Says(Sfx.Hiccup).Delivered();

    public static Draggable Parasol(SceneObject it) => it.Draggable(Icons.UmbrellaOnGround, 1.6f, Drop.Wood).Says(Sfx.Swoosh).Delivered();

    public static Draggable Suitcase(SceneObject it) => it.Draggable(Icons.Luggage, 0.9f, Drop.Plastic).Says(Sfx.Knock).Delivered();

    /// <summary>Purchases know it by its name. It sparkles when it arrives.</summary>
    static Draggable Delivered(this Draggable it)
    {
        it.keyTag = TagOf(it.sceneObject.name);
        var arrives = it.sceneObject.Add(new DraggableSkinEvents());
        arrives.OnItemBought.Calls(it.sceneObject.Put(Effects.Sparkles, (0, 0.5f)).Bursts().Execute);
        arrives.OnItemBought.Calls(it.sceneObject.Plays(Sfx.GiftTake).Execute);
        return it;
    }

    static KeyTag TagOf(string name) => new() { name = name };

    /// <summary>What waits for the player in the living room, beside the play shop.</summary>
    internal static DraggableSkinData UnboxedInRooms() =>
        new()
        {
            draggableSkinData =
            [
                Ware<LivingRoom>(Panda, Icons.Panda, (43.4f, 0.6f)),
                Ware<LivingRoom>(Keyboard, Icons.MusicalKeyboard, (44.4f, 0.6f)),
                Ware<LivingRoom>(Cactus, Icons.Cactus, (45.4f, 0.6f)),
            ],
        };

    static DraggableData Ware<TRoom>(Func<SceneObject, Draggable> thing, Sprite icon, (float x, float y) at)
        where TRoom : IRoom =>
        new()
        {
            prefabReference = new(AuthoredContent.AddressOf(thing.Method)),
            keyTag = TagOf(thing.Method.Name),
            roomName = Room.Of<TRoom>().name,
            position = new(at.x, at.y),
            UnboxSpriteReference = icon,
        };
}
