/*
 * Sorts the outfits of the open room and of the active scene into lists by what they cover, and
 * offers them as top, middle and bottom pieces. Each room load refills the lists, and ShowCategory
 * then picks which of them feed the three slots. The Get methods step through a slot and return a
 * fresh copy, which the caller puts on a character and stores in the matching old field. The
 * DestroyOld methods take that copy off again, and they also run before a room is saved.
 */
namespace Game;

/// <summary>The wardrobe viewer's clothes, in four categories for what is worn together, and one for babies.</summary>
public sealed class OutfitsTestModule : WardrobeTestModule
{
    /// <summary>
    /// Must match the cases in ShowCategory, where the last one is the default.
    /// </summary>
    const int Categories = 4;

    public readonly List<Outfit> shirts = [],
        jackets = [],
        pants = [],
        shirtsPants = [],
        shirtsJackets = [],
        shirtsPantsJackets = [];
    public readonly List<BabyOutfit> babyOutfits = [];

    /// <summary>Babies leave it as it is.</summary>
    public int currentCategoryIndex;

    /// <summary>
    /// What the three slots step through at present. These are separate lists built by Show, so
    /// dropping destroyed entries while stepping leaves the catalogues above untouched.
    /// </summary>
    List<Draggable> topDraggables = [],
        middleDraggables = [],
        bottomDraggables = [];
    int topDraggableIndex,
        middleDraggableIndex,
        bottomDraggableIndex;

    /// <summary>What is worn now.</summary>
    public SceneObject oldTopOutfit,
        oldMiddleOutfit,
        oldBottomOutfit;

    public OutfitsTestModule(ManagerRunner runner) => HandleStart(runner);

    protected override void RoomManager_OnRoomLoaded(Room room)
    {
        Collect(room, babyOutfits, static _ => true);
        Collect(room, shirts, static outfit => Is(outfit, shirt: true));
        Collect(room, jackets, static outfit => Is(outfit, jacket: true));
        Collect(room, pants, static outfit => Is(outfit, pants: true));
        Collect(room, shirtsPants, static outfit => Is(outfit, shirt: true, pants: true));
        Collect(room, shirtsJackets, static outfit => Is(outfit, shirt: true, jacket: true));
        Collect(room, shirtsPantsJackets, static outfit => Is(outfit, shirt: true, pants: true, jacket: true));
        ShowCategory();
    }

    protected override void RoomManager_OnRoomBeforeSave(Room room)
    {
        DestroyOldTopOutfit();
        DestroyOldMiddleOutfit();
        DestroyOldBottomOutfit();
    }

    /// <summary>
    /// All three flags must match exactly: a shirt with trousers is (true, false, true), so it
    /// fails the test for shirts, (true, false, false), and lands in shirtsPants alone.
    /// </summary>
    static bool Is(Outfit outfit, bool shirt = false, bool jacket = false, bool pants = false) =>
        outfit is not BabyOutfit && (outfit.isShirt, outfit.isJacket, outfit.isPants) == (shirt, jacket, pants);

    static void Collect<T>(Room room, List<T> into, Predicate<T> isWanted)
        where T : Outfit
    {
        // Emptied first, so that pieces of the previous room do not stay listed.
        into.Clear();
        into.AddRange(room.SaveScene.FindComponents<T>().FindAll(isWanted));
        into.AddRange(Scenes.Active.FindComponents<T>().FindAll(isWanted));
    }

    // ---- categories ----

    public void ChangeToNextCategory()
    {
        // Wraps round: 0, 1, 2, 3, then (3 + 1) % 4 = 0.
        currentCategoryIndex = (currentCategoryIndex + 1) % Categories;
        ShowCategory();
    }

    public void ChangeToBabyCategory() => Show(babyOutfits);

    void ShowCategory()
    {
        // The outermost layer comes first. Where one piece covers several layers, the slots left
        // over get empty lists and their Get methods return null.
        switch (currentCategoryIndex)
        {
            case 0:
                Show(jackets, shirts, pants);
                break;
            case 1:
                Show(jackets, shirtsPants);
                break;
            case 2:
                Show(shirtsJackets, pants);
                break;
            default:
                Show(shirtsPantsJackets);
                break;
        }
    }

    void Show(IEnumerable<Outfit> top, IEnumerable<Outfit> middle = null, IEnumerable<Outfit> bottom = null)
    {
        (topDraggables, middleDraggables, bottomDraggables) = (DraggablesOf(top), DraggablesOf(middle), DraggablesOf(bottom));
        // Every slot starts at 0, so the first step back wraps to the last piece and the first
        // step forward gives the second, if there is one.
        topDraggableIndex = middleDraggableIndex = bottomDraggableIndex = 0;

        static List<Draggable> DraggablesOf(IEnumerable<Outfit> outfits) =>
            [.. (outfits ?? []).Where(static outfit => outfit != null).Select(static outfit => outfit.Get<Draggable>())];
    }

    // ---- pieces ----

    public SceneObject GetNextTopOutfit() => Next(topDraggables, ref topDraggableIndex);

    public SceneObject GetPreviousTopOutfit() => Previous(topDraggables, ref topDraggableIndex);

    public SceneObject GetNextMiddleOutfit() => Next(middleDraggables, ref middleDraggableIndex);

    public SceneObject GetPreviousMiddleOutfit() => Previous(middleDraggables, ref middleDraggableIndex);

    public SceneObject GetNextBottomOutfit() => Next(bottomDraggables, ref bottomDraggableIndex);

    public SceneObject GetPreviousBottomOutfit() => Previous(bottomDraggables, ref bottomDraggableIndex);

    public void DestroyOldTopOutfit() => TakeOffAndDestroy(ref oldTopOutfit);

    public void DestroyOldMiddleOutfit() => TakeOffAndDestroy(ref oldMiddleOutfit);

    public void DestroyOldBottomOutfit() => TakeOffAndDestroy(ref oldBottomOutfit);

    static void TakeOffAndDestroy(ref SceneObject piece)
    {
        // Outfit pieces are equipped without emptying the socket, so the old one is still worn
        // here and must leave its socket before it is destroyed. The field becomes null, which
        // makes a repeated call harmless.
        if (piece != null)
            piece.Get<DraggableSocketHandler>().DiscardFromCurrentSocket(true);
        Destroy(ref piece);
    }
}
