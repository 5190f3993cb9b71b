/*
 * Builds the main menu of the snow game from back to front: sky, Santa and distant snow,
 * mountains, village, ground, then door, friends and a last layer of snow. Build calls the local
 * helpers for the scenery and the MenuStage extensions for what menus share. OpensWith closes it,
 * since it needs the door and the animations of friends, penguin and snowball.
 */
namespace Town;

/// <summary>The way to the snow village, in thick flakes. Santa crosses the sky.</summary>
[RoomKind(Room.RoomTypes.MainMenu)]
[InApp(Apps.Snow)]
public sealed class SnowMenu : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.IsMainMenu();
        var sky = room.Panorama(Art.Snow.MenuSkyBack).sceneObject;
        var far = room.root.Child("Far");
        SantaInTheSky(far);
        // Smaller flakes are also slower, which makes this layer look further away than the one
        // before all.
        Snowfall(far, size: 0.7f);
        room.Panorama(Art.Snow.Mountains);
        Village(room);

        room.Panorama(Art.Snow.MenuGround);
        var door = room.MenuDoor();
        var near = room.root.Child("Near");
        near.Put(SnowThings.Snowman, (2.4f, 0.9f)).transform.parent.localScale = new(1.3f, 1.3f, 1);
        // Three layers shift with the tilt: sky, far and near. Mountains, village and ground are
        // not among them.
        near.Tilts(sky, far);
        // The argument is the free arm, the right one here and the left one for the teacher; the
        // other arm points at the door.
        var seller = room.LeftFriend(People.CocoaSeller, ArmPose.Hold);
        var teacher = room.RightFriend(People.SkiTeacher, ArmPose.Hold);
        var penguin = room.Picture(Icons.Penguin, (10.6f, 0.3f), scale: 0.9f).Says(Sfx.Goose);
        var ball = room.Picture(Art.Snow.Snowball, (3.2f, 0.3f)).Says(Sfx.Snowball);
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(0.7f, -0.2f, 1.3f), (2, -0.3f, 0.9f), (12.8f, -0.2f, 1.3f), (11.6f, -0.3f, 0.9f)]
        )
            room.Picture(Art.Snow.SnowPile, (x, y), size).Says(Sfx.StepSnow);
        Snowfall(room.root.Child("Before all"), size: 1.2f);
        room.OpensWith(
            door,
            MenuOpening.Cheers(seller),
            MenuOpening.Cheers(teacher),
            MenuOpening.Jumps(penguin, 0.3f),
            MenuOpening.Rolls(ball)
        );
    }

    static void Village(RoomPlan room)
    {
        // The last two firs stand beyond the sides, for wide windows. Multiplying keeps whatever
        // scale a fir already has.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(4.7f, 2.1f), (5.4f, 2), (8.6f, 2.1f), (-1.2f, 1.9f), (14.6f, 2)])
            room.Put(SnowThings.Fir, (x, y)).transform.localScale *= 0.5f;
        room.Put(Chalet, (2.9f, 2), name: "Left chalet");
        room.Put(SnowThings.ChristmasTree, (10, 1.95f)).transform.parent.localScale = new(0.48f, 0.48f, 1);
        room.Put(Chalet, (11.9f, 2), name: "Right chalet");
    }

    static SpriteRenderer Chalet(SceneObject it)
    {
        it.transform.localScale = new(0.6f, 0.6f, 1);
        var chalet = it.Picture(Art.Snow.Chalet).Says(Sfx.Knock);
        it.Picture(Art.Room.DoorClosed, (-1.05f, 0.02f), scale: 0.72f);
        // Each window carries its light as a child; the shutters below repeat the position of the
        // first window and must move with it.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0.9f, 1.26f), (0, 2.92f)])
            it.Picture(Art.Street.WindowSmall, (x, y)).sceneObject.Picture(Art.Town.WindowLit);
        it.Picture(Art.Street.WindowShutters, (0.9f, 1.26f), tint: Palette.Coral);
        it.Picture(Art.Snow.ChaletRoof).Says(Sfx.SnowSlide);
        return chalet;
    }

    static void SantaInTheSky(SceneObject on)
    {
        var santa = on.Child("Santa", (1.8f, 4.9f));
        santa.transform.localScale = new(0.4f, 0.4f, 1);
        santa.Put(SnowThings.Reindeer, (2.62f, 0.56f));
        santa.Picture(Art.Snow.SleighRein, (1.48f, 1.08f));
        santa.Picture(Art.Snow.Sleigh);
        // Goes in between the sleigh and its front, so that he sits inside.
        santa.Likeness(People.Santa, (0.5f, 0.84f), sits: true, left: ArmPose.Wave);
        santa.Picture(Art.Snow.SleighFront);
        santa.Says(Sfx.SleighBells).KeepsCrossing(0.6f);
    }

    /// <summary>So wide that no window sees where it ends.</summary>
    static void Snowfall(SceneObject on, float size)
    {
        // Called twice with different sizes, so it relies on getting a separate system each time.
        var snow = Climate.Snowflakes;
        (snow.area, snow.rate, snow.size) = (new(30, 0), 26, (0.5f * size, size));
        (snow.speed, snow.lifetime) = ((0.7f * size, size), 9 / size);
        // The lifetime set above is 9 divided by the size, so the fastest flakes fall 9 units at
        // any size: 0.7 for about 12.9 seconds, or 1.2 for 7.5. From 7.9 that ends below the lower
        // edge. Prewarming fills the sky from the start.
        snow.loop = snow.prewarm = snow.playsAtOnce = true;
        on.Child("Snow", (6.83f, 7.9f)).Add(snow);
    }
}
