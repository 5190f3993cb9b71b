/*
 * Checks how sibling games leave notes for each other through files, and how they cope with
 * services that hang or die. StartAs begins a new world as one of the apps, while the storage is
 * emptied only before each test. A note that Leave stores as one app can therefore be looked for
 * after a second StartAs as another. Tasks finish only while the game is ticked, so the tests wait
 * with RunUntil, Await or a player that runs for a given time.
 */
using static Tests.TestHost;

namespace Tests;

public class SharedFileTests
{
    [SetUp]
    public void Begin() => Storage.StartEmpty();

    /// <summary>
    /// The apps in hanging are set up as services that do not answer. The clock stands at noon plus
    /// minutesLater, so two starts in one test can lie a chosen time apart.
    /// </summary>
    static AndroidFileInterfaceInstallTracker StartAs(string app, int minutesLater = 0, params string[] hanging)
    {
        World.Begin();
        ActionQueueRunner.CheckInstance();
        Device.Current.appIdentifier = app;
        Device.Current.installedApps.UnionWith(["town", "farm", "harbour"]);
        Device.Current.hangingApps.UnionWith(hanging);
        Device.Current.clock = () => new DateTimeOffset(2030, 1, 1, 12, 0, 0, TimeSpan.Zero).AddMinutes(minutesLater);
        return new();
    }

    static void Leave(IInstallTracker tracker, string target, string claimedSender = null)
    {
        var note = CrossPromoUtils.CreateTrackEntry(
            target,
            new() { Name = "corner", Customizations = [new("icon", "b.png", 1, isMainAB: true)] }
        );
        // Without a claimed sender the note keeps the one that CreateTrackEntry filled in.
        note.SenderApplication = claimedSender ?? note.SenderApplication;
        var storing = tracker.AddInstallTrackEntry(note);
        // Waits for the end without asking for the result, so a refused note does not throw here
        // and the tests can look at what was written.
        RunUntil(() => storing.IsCompleted);
    }

    /// <summary>
    /// The two times lie on either side of the hour: 12:59 still finds the note of 12:00, 13:01
    /// does not. The third note is fresh, and fails only because it says "farm" although "town"
    /// left it.
    /// </summary>
    [TestCase(59, null, true)]
    [TestCase(61, null, false)]
    [TestCase(1, "farm", false, TestName = "A note that names another sender is not believed")]
    public void A_note_is_found_once_within_an_hour(int minutes, string claimedSender, bool isFound)
    {
        Leave(StartAs("town"), "harbour", claimedSender);
        var note = Await(StartAs("harbour", minutes).TryGetInstallTrackEntry());
        Assert.That(note is not null, Is.EqualTo(isFound));
        if (isFound)
            Assert.That((note.SenderApplication, CrossPromoUtils.GetABIndex(note.Customizations, note.Sender)), Is.EqualTo(("town", 1)));
        // Holds for the refused and the outdated note as well: looking removes the file, so a
        // second look cannot find it.
        Assert.That(Directory.GetFiles(Storage.Persistent, "harbour.json", SearchOption.AllDirectories), Is.Empty);
    }

    [TestCase("../../../SaveData/CommonSave")]
    [TestCase("../farm")]
    [TestCase("/tmp/farm")]
    public void A_hosted_name_never_chooses_where_a_note_is_written(string target)
    {
        // The folder must exist, or a write that climbs into it could fail for want of a folder
        // and the test would pass for the wrong reason.
        Directory.CreateDirectory(Path.Combine(Storage.Persistent, "SaveData"));
        Leave(StartAs("town"), target);
        Assert.That(Directory.GetFiles(Storage.Persistent, "*.json", SearchOption.AllDirectories), Is.Empty);
    }

    [Test]
    public void No_service_is_waited_for_longer_than_five_seconds()
    {
        var tracker = StartAs("town", hanging: ["town", "farm"]);
        // Both tasks are started before any time passes, so one run of the clock measures both.
        Task[] waits = [tracker.TryGetInstallTrackEntry(), tracker.AddInstallTrackEntry(new() { TargetApplication = "harbour" })];
        new Play.Player().Run(4.9f);
        Assert.That(waits.Select(wait => wait.IsCompleted), Is.All.False);
        // Brings the total to 5.1 seconds, just over the limit. The waits must then end without an
        // error, as a hanging service counts as one with nothing to say.
        new Play.Player().Run(0.2f);
        Assert.That(waits.Select(wait => wait.IsCompletedSuccessfully), Is.All.True);
    }

    [Test]
    public void Both_file_interfaces_replace_whole_files_and_keep_to_their_folder()
    {
        StartAs("town");
        using var connection = Await(AndroidCoreAppFileInterfaceConnection.TryCreateAsync("farm", default));
        // The same rules are checked for the connection to another app and for the game's own
        // interface, as callers use both through one type.
        foreach (var files in new[] { connection.FileInterface, AppFileInterface.GetDefaultInterface("") })
        {
            files.Initialize("v1");
            var path = Path.Join(files.BasePath, "note");
            files.WriteAllText(path, "a long first text");
            // The second text is shorter, so a write that did not cut the file would leave the
            // tail of the first. The ü takes two bytes in UTF-8, which shows up any mix of
            // character and byte counts.
            files.WriteAllText(path, "kürzer");
            Assert.That(files.ReadAllText(path), Is.EqualTo("kürzer"));
            // This neighbouring folder begins with the same characters as the base path, so
            // comparing prefixes without a separator would let it through. The next path does
            // begin with the folder, but climbs out of it.
            Assert.That(() => files.WriteAllText(files.BasePath + "0/note", ""), Throws.Exception.Message.EqualTo("Using bad path"));
            Assert.That(() => files.CreateFile(files.BasePath + "/../../note"), Throws.Exception.Message.EqualTo("Using bad path"));
        }
    }

    [Test]
    public void A_service_that_dies_is_reported_on_the_games_own_thread()
    {
        StartAs("town");
        var connection = Await(AndroidCoreAppFileInterfaceConnection.TryCreateAsync("farm", default));
        var files = connection.FileInterface;
        Thread told = null;
        connection.OnDied += () => told = Thread.CurrentThread;
        // The death is announced on a pool thread, and the handler must still run on the thread
        // that ticks the game, which here is the test's own.
        Task.Run(connection.Died);
        RunUntil(() => told is not null);
        Assert.That(told, Is.SameAs(Thread.CurrentThread));
        // The interface was taken before the death, so one that a caller still holds must refuse
        // work too.
        Assert.That(() => files.Initialize("v1"), Throws.InvalidOperationException.With.Message.EqualTo("Object was disposed"));
    }
}
