using System.Collections.Frozen;
using System.Runtime.CompilerServices;

namespace Game;

/// <summary>The table of the tags that the game's code asks for. The key CHARACTER_MOUTH stands for the tag named "CharacterMouth".</summary>
public static class SocketTagValues
{
    static readonly FrozenDictionary<string, SocketTag> tags = typeof(SocketTagValues)
        .GetProperties()
        .ToFrozenDictionary(static key => key.Name, static key => new SocketTag { name = PascalCase(key.Name) });

    static string PascalCase(string key) => string.Concat(key.Split('_').Select(static word => word[0] + word[1..].ToLowerInvariant()));

    /// <summary>Null for a key that isn't in the table.</summary>
    public static SocketTag GetSocketTag([CallerMemberName] string key = "") => tags.GetValueOrDefault(key);

    public static SocketTag AREA_CHARACTER_STANDING => GetSocketTag();
    public static SocketTag AREA_CHARACTER_SITTING => GetSocketTag();
    public static SocketTag AREA_CHARACTER_SITTING_ON_TOILET => GetSocketTag();
    public static SocketTag AREA_CHARACTER_SLEEPING => GetSocketTag();
    public static SocketTag AREA_CHARACTER_LAYING_DOWN => GetSocketTag();
    public static SocketTag AREA_CHARACTER_SITTING_BABY => GetSocketTag();
    public static SocketTag AREA_CHARACTER_SLEEPING_BABY => GetSocketTag();
    public static SocketTag AREA_PET_SITTING => GetSocketTag();
    public static SocketTag AREA_PET_SLEEPING => GetSocketTag();
    public static SocketTag AREA_YETI_STANDING => GetSocketTag();
    public static SocketTag AREA_YETI_SITTING => GetSocketTag();
    public static SocketTag AREA_YETI_SLLEEPING => GetSocketTag();
    public static SocketTag CHARACTER_BODY => GetSocketTag();
    public static SocketTag CHARACTER_FACE => GetSocketTag();
    public static SocketTag CHARACTER_NECK => GetSocketTag();
    public static SocketTag CHARACTER_OUTFIT => GetSocketTag();
    public static SocketTag CHARACTER_ACCESSORY => GetSocketTag();
    public static SocketTag CHARACTER_HAT => GetSocketTag();
    public static SocketTag CHARACTER_MOUTH => GetSocketTag();
    public static SocketTag CHARACTER_TORSO => GetSocketTag();
    public static SocketTag CHARACTER_WIG => GetSocketTag();
    public static SocketTag CHARACTER_GLOVE_LEFT => GetSocketTag();
    public static SocketTag CHARACTER_GLOVE_RIGHT => GetSocketTag();
    public static SocketTag CHARACTER_HAND_LEFT => GetSocketTag();
    public static SocketTag CHARACTER_HAND_RIGHT => GetSocketTag();
    public static SocketTag CHARACTER_SHOE_LEFT => GetSocketTag();
    public static SocketTag CHARACTER_SHOE_RIGHT => GetSocketTag();
    public static SocketTag CHARACTER_HAND_HEAVY => GetSocketTag();
    public static SocketTag PET_NECK => GetSocketTag();
    public static SocketTag PET_MOUTH_ACCESSROY => GetSocketTag();
    public static SocketTag CONSUME_FOOD => GetSocketTag();
    public static SocketTag CONSUME_LIQUID => GetSocketTag();
    public static SocketTag CONTAINER_BAG => GetSocketTag();
    public static SocketTag CONTAINER_BOTTLE => GetSocketTag();
    public static SocketTag CONTAINER_GLASS => GetSocketTag();
    public static SocketTag KITCHEN_HANGS => GetSocketTag();
    public static SocketTag KITCHEN_PLATE => GetSocketTag();
    public static SocketTag KITCHEN_OVEN => GetSocketTag();
    public static SocketTag KITCHEN_STOVE => GetSocketTag();
    public static SocketTag KITCHEN_TOASTER => GetSocketTag();
    public static SocketTag SHELF => GetSocketTag();
    public static SocketTag FIRE => GetSocketTag();
    public static SocketTag PAPER_BOARD => GetSocketTag();
    public static SocketTag MISC_MAKEUP_COLOR => GetSocketTag();
    public static SocketTag MISC_AQUARIUM => GetSocketTag();
    public static SocketTag MISC_NEWSPAPER => GetSocketTag();
    public static SocketTag MISC_UMBRELLA => GetSocketTag();
    public static SocketTag MISC_MAGNET => GetSocketTag();
    public static SocketTag MISC_SEED => GetSocketTag();
    public static SocketTag HAIR_DRYER => GetSocketTag();
    public static SocketTag PEN_HOLDER => GetSocketTag();
    public static SocketTag BEDROOM_PILLOW => GetSocketTag();
    public static SocketTag SANITARY_TOILET => GetSocketTag();
    public static SocketTag SANITARY_TOILETBRUSH => GetSocketTag();
    public static SocketTag SANITARY_TOILERPAPER_LEFT => GetSocketTag();
    public static SocketTag SANITARY_TOILETPAPER_RIGHT => GetSocketTag();
    public static SocketTag SANITARY_TOWEL => GetSocketTag();
    public static SocketTag SANITARY_TRASHCAN => GetSocketTag();
}
