namespace Town;

/// <summary>The words for what the main menus of all games have in common: a large door, the game's name above it, and friends who point at it.</summary>
static class MenuStage
{
    /// <summary>Between the banners, also in a narrow window, and above the one at the lower edge.</summary>
    const float Left = 4.45f,
        Right = 9.15f,
        Feet = 0.94f;

    public static void IsMainMenu(this RoomPlan room)
    {
        room.Menu = MenuPreset.ResetOnly;
        room.Environment = EnvironmentType.None;
        room.root.Child("Promotion").Add(new MainMenuPromotion());
    }

    public static RoomNavigator MenuDoor(this RoomPlan room) => room.Put(Doors.Play, (6.83f, 0.8f));

    /// <summary>Layers from back to front, which shift as the device is tilted.</summary>
    public static void Tilts(this SceneObject nearest, params SceneObject[] behind) =>
        nearest.Add(new Paralax { layers = [.. behind, nearest] });

    /// <summary>Moves sideways through all that the widest window sees, to the left below 0, and begins anew.</summary>
    public static T KeepsCrossing<T>(this T it, float speed)
        where T : IPlaced => it.KeepsDrifting(speed, from: -9, to: 22.7f);

    /// <inheritdoc cref="Friend"/>
    public static SceneObject LeftFriend(
        this RoomPlan room,
        Func<SceneObject, CharacterController> who,
        ArmPose? right = null,
        Func<SceneObject, CharacterFishTail> tail = null
    ) => Friend(room, who, Left, right, left: new(88, 4), tail);

    /// <inheritdoc cref="Friend"/>
    public static SceneObject RightFriend(
        this RoomPlan room,
        Func<SceneObject, CharacterController> who,
        ArmPose? left = null,
        Func<SceneObject, CharacterFishTail> tail = null
    ) => Friend(room, who, Right, right: new(88, 4), left, tail);

    /// <summary>Laughs, points at the door, and jumps when somebody taps.</summary>
    /// <returns>What the friend stands on: it can jump by itself, whatever a tap does.</returns>
    static SceneObject Friend(
        RoomPlan room,
        Func<SceneObject, CharacterController> who,
        float x,
        ArmPose? right,
        ArmPose? left,
        Func<SceneObject, CharacterFishTail> tail
    )
    {
        room.Shadow(0.9f, (x, Feet));
        var place = room.root.Child($"{who.Method.Name}'s place", (x, Feet));
        var above = tail is null ? place : place.Child("In the water", (0, 0.3f)).KeepsSwaying(rise: 0.1f);
        var friend = above.Likeness(who, default, emotion: CharacterEmotionType.Laugh, right: right, left: left, tail: tail);
        friend.Tappable().WhenTapped(friend.Hops(), friend.Plays(Sfx.LaughChild));
        return place;
    }

    /// <summary>Comes last: puts the game's name there, and lets all this move when the menu begins, and now and then.</summary>
    public static void OpensWith(this RoomPlan room, RoomNavigator door, params ReadOnlySpan<Animations> friends)
    {
        var title = room.Title((6.83f, 4.78f));
        MenuOpening.Put(room, door.arrow.sceneObject, [MenuOpening.DropsIn(title.Drawn, title.Written), .. friends]);
    }
}
