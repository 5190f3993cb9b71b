namespace Tests;

/// <summary>Objects that exist once in the whole game.</summary>
public class ShareableTests
{
    public static class Cast
    {
        sealed class Page : Component, IShareableCategoryProvider
        {
            public int GetShareableCategory() => 4;
        }

        [Shareable(GameId = 2012, Product = "snow")]
        public static Draggable Yeti(SceneObject it)
        {
            it.Add(new Page());
            return it.Draggable(Town.Icons.Girl);
        }

        [Shareable(GameId = 7, Category = 4)]
        public static Draggable Stranger(SceneObject it) => it.Draggable(Town.Icons.Girl);

        [Shareable(typeof(ShareableRoomTag))]
        public static ElevatorShareable Cabin(SceneObject it) => it.Add(new ElevatorShareable());

        public static void Hall(RoomPlan room) { }

        public static void Loft(RoomPlan room) { }
    }

    TestRoom room;

    static RoomSaver Saver => ManagerRunner.Find<RoomManager>().RoomSaver;
    static SaveManager Saves => ManagerRunner.Find<SaveManager>();

    [SetUp]
    public void Open()
    {
        room = TestRoom.Open(Cast.Hall, Cast.Loft);
        var inactiveWrapper = new SceneObject("Wrapper");
        inactiveWrapper.Put(Cast.Cabin).sceneObject.SetActive(false);
        Assets.Add(
            new MadeContent
            {
                ["Cast.Yeti"] = static () => Template.Of(Cast.Yeti).root,
                ["Cast.Stranger"] = static () => Template.Of(Cast.Stranger).root,
                ["Cast.Cabin"] = () => inactiveWrapper,
            }
        );
        Saves.shareablesSetupsDatabase.Setups = ShareableAttribute.SetupsIn(typeof(Cast).Assembly).Setups;
    }

    [TearDown]
    public void Close() => room.Dispose();

    static SceneObject Load(string tag) => Saver.LoadShareableToRoom(tag, loadSync: true).Result;

    [Test]
    public void Only_those_of_installed_games_are_offered_and_come()
    {
        using var offered = new UnmanagedObjectMap<string>(64, Allocator.Temp);
        Saves.RuntimeShareables.GetTagsForCategory(4, offered);
        Assert.That(offered, Has.Member("Yeti").And.No.Member("Stranger").And.No.Member("Cabin"));
        Assert.That(Load("Stranger"), Is.Null);

        Load("Yeti");
        room.GoTo(Cast.Loft);
        Saves.RuntimeShareables.TryGetShareableInformations("Yeti", out var record);
        Assert.That((record.GameId, record.ScriptableProductIdentifier, record.ShareableCategory), Is.EqualTo((2012, "snow", 4)));
        Device.Current.installedApps.Clear();
        Assert.That(Load("Yeti"), Is.Null);
    }

    [Test]
    public void One_comes_unwrapped_and_active_and_takes_its_state_from_room_to_room()
    {
        var cabin = Load("Cabin");
        Assert.That((cabin.IsActive, cabin.transform.parent), Is.EqualTo((true, (Transform)null)));
        cabin.Get<ElevatorShareable>().lastFloorIndex = 3;

        room.GoTo(Cast.Loft);
        Assert.That(Load("Cabin").Get<ElevatorShareable>().lastFloorIndex, Is.EqualTo(3));
        room.GoTo(Cast.Hall);
        Assert.That(room.Census(), Is.Empty);
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void A_room_does_not_bring_back_one_that_the_list_has_elsewhere()
    {
        Load("Cabin");
        room.GoTo(Cast.Loft);
        Saves.RuntimeShareables.ForceGetShareableInformations(ShareableAttribute.TagOf(Cast.Cabin)).CurrentRoomIdentifier = (RoomIdentifier)
            7;
        room.GoTo(Cast.Hall);
        Assert.That(room.Census(), Is.Empty);
    }
}
