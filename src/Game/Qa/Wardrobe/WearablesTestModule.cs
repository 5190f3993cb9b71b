/*
 * Lists the accessories and outfits that can be tried on and hands out copies of them one by one.
 * Every room load refills the lists from the room's save scene and the active scene, outfits from
 * the save scene only. The Get methods step through a list by means of its own index and return a
 * new copy or null. The caller puts it on a character and stores it in the matching old field,
 * which the DestroyOld methods and the handler before a save clear again.
 */
namespace Game;

/// <summary>The wardrobe viewer's hats, glasses, necklaces, shoes and gloves.</summary>
public sealed class WearablesTestModule : WardrobeTestModule
{
    public readonly List<Outfit> outfits = [];
    public readonly List<BabyOutfit> babyOutfits = [];
    public readonly List<Draggable> hats = [],
        glasses = [],
        necklaces = [],
        shoes = [],
        gloves = [];

    /// <summary>
    /// Not reset when a room loads; the next step brings an index back into range. With 7 left over
    /// and only three pieces now, a step forward gives 0 and a step back gives 2.
    /// </summary>
    int currentOutfitIndex,
        currentBabyOutfitIndex,
        currentHatIndex,
        currentGlassesIndex,
        currentNecklacesIndex,
        currentShoesIndex,
        currentGloveIndex;

    /// <summary>Those that lie in the main scene, whatever room is open.</summary>
    List<Draggable> defaultHats = [],
        defaultGlasses = [],
        defaultNecklaces = [],
        defaultShoes = [],
        defaultGloves = [];

    /// <summary>What is worn now.</summary>
    public SceneObject oldOutfit,
        oldHat,
        oldGlasses,
        oldNecklace,
        oldShoe,
        oldGlove;

    public WearablesTestModule(ManagerRunner runner) => HandleStart(runner);

    protected override void RoomManager_OnRoomLoaded(Room room)
    {
        Replace(outfits, room.SaveScene.FindComponents<Outfit>());
        Replace(babyOutfits, room.SaveScene.FindComponents<BabyOutfit>());
        Refresh(hats, ref defaultHats, SocketTagValues.CHARACTER_HAT);
        Refresh(glasses, ref defaultGlasses, SocketTagValues.CHARACTER_FACE);
        Refresh(necklaces, ref defaultNecklaces, SocketTagValues.CHARACTER_NECK);
        Refresh(shoes, ref defaultShoes, SocketTagValues.CHARACTER_SHOE_RIGHT);
        Refresh(gloves, ref defaultGloves, SocketTagValues.CHARACTER_GLOVE_RIGHT);

        void Refresh(List<Draggable> all, ref List<Draggable> ofMainScene, SocketTag tag)
        {
            // Searched again at each load, so pieces that have since joined or left the active
            // scene are accounted for.
            ofMainScene = GetWearableAccesoriesBySocketTag(Scenes.Active, tag);
            // Pieces of the room come first, those of the main scene after them.
            Replace(all, [.. GetWearableAccesoriesBySocketTag(room.SaveScene, tag), .. ofMainScene]);
        }

        // Refills the list in place, since the public lists are readonly and others may hold on to
        // them.
        static void Replace<T>(List<T> list, List<T> with)
        {
            list.Clear();
            list.AddRange(with);
        }
    }

    /// <summary>Without the second shoe of a pair, which is made from the first.</summary>
    static List<Draggable> GetWearableAccesoriesBySocketTag(Scene scene, SocketTag tag) =>
        scene
            .FindComponents<Draggable>()
            .FindAll(draggable =>
                draggable.Get<SocketHandlerBase>()?.HasTag(tag) is not null
                && (draggable.Get<DraggableTwins>() is not { } twin || twin.original == null)
            );

    /// <summary>
    /// Removes the copies before the room is written. Fields that are already null are passed over,
    /// so it does not matter which kinds were tried on.
    /// </summary>
    protected override void RoomManager_OnRoomBeforeSave(Room room)
    {
        DestroyOldOutfit();
        DestroyOldGlasses();
        DestroyOldHat();
        DestroyOldNecklace();
        DestroyOldShoe();
        DestroyOldGlove();
    }

    // ---- stepping ----

    public SceneObject GetNextHat() => Next(hats, ref currentHatIndex);

    public SceneObject GetPreviousHat() => Previous(hats, ref currentHatIndex);

    public SceneObject GetNextGalesses() => Next(glasses, ref currentGlassesIndex);

    public SceneObject GetPreviousGlasses() => Previous(glasses, ref currentGlassesIndex);

    public SceneObject GetNextNecklace() => Next(necklaces, ref currentNecklacesIndex);

    public SceneObject GetPreviousNecklace() => Previous(necklaces, ref currentNecklacesIndex);

    public SceneObject GetNextShoe() => Next(shoes, ref currentShoesIndex);

    public SceneObject GetPreviousShoe() => Previous(shoes, ref currentShoesIndex);

    public SceneObject GetNextGlove() => Next(gloves, ref currentGloveIndex);

    public SceneObject GetPreviousGlove() => Previous(gloves, ref currentGloveIndex);

    /// <summary>
    /// The list is built anew for each call and thrown away; just the index carries over between
    /// steps. An entry that has been destroyed since the room loaded is left out while building.
    /// </summary>
    public SceneObject GetNextOutfit() => Next(DraggablesOf(outfits), ref currentOutfitIndex);

    public SceneObject GetPreviousOutfit() => Previous(DraggablesOf(outfits), ref currentOutfitIndex);

    public SceneObject GetNextBabyOutfit() => Next(DraggablesOf(babyOutfits), ref currentBabyOutfitIndex);

    public SceneObject GetPreviousBabyOutfit() => Previous(DraggablesOf(babyOutfits), ref currentBabyOutfitIndex);

    static List<Draggable> DraggablesOf(IEnumerable<Outfit> outfits) =>
        [.. outfits.Where(static outfit => outfit != null).Select(static outfit => outfit.Get<Draggable>())];

    // ---- taking off ----

    public void DestroyOldHat() => Destroy(ref oldHat);

    public void DestroyOldGlasses() => Destroy(ref oldGlasses);

    public void DestroyOldNecklace() => Destroy(ref oldNecklace);

    public void DestroyOldOutfit() => Destroy(ref oldOutfit);

    /// <summary>
    /// Shoes and gloves come in twos, and the field remembers only the first.
    /// </summary>
    public void DestroyOldShoe() => DestroyPair(ref oldShoe);

    public void DestroyOldGlove() => DestroyPair(ref oldGlove);

    static void DestroyPair(ref SceneObject piece)
    {
        // The second of a pair is an object of its own, so destroying the first would leave it
        // behind. It is found through the first, which therefore goes last. The clones list is
        // emptied when a copy is made, so it cannot lead to the twin of the piece in the room.
        // Inactive objects are searched as well, since taking a piece off deactivates it.
        if (piece != null && piece.Below<DraggableTwins>(inactive: true) is { } pair)
            foreach (var other in pair.clones)
                if (other != null)
                    other.sceneObject.Destroy();
        Destroy(ref piece);
    }
}
