using System.Text.Json.Nodes;

namespace Tests;

/// <summary>A save is whole or not there, whatever happens while it is written.</summary>
public class SandboxTests
{
    static string SaveData => Path.Combine(Storage.Persistent, "SaveData");

    [SetUp]
    public void Begin()
    {
        World.Begin();
        Storage.StartEmpty();
        Save("1.room=lamp on", "1/ball.append=ball");
    }

    /// <summary>Nothing after the "=" deletes the file.</summary>
    static void Save(params string[] files)
    {
        using var sandbox = new FileSandbox();
        foreach (var file in files.Select(file => file.Split('=')))
            if (file[1] == "")
                sandbox.DeleteFile(Path.Combine(SaveData, file[0]));
            else
                File.WriteAllText(sandbox.GetFile(Path.Combine(SaveData, file[0])), file[1]);
        sandbox.MoveFiles();
    }

    static string[] Saved() =>
        [
            .. from file in Directory.GetFiles(SaveData, "*", SearchOption.AllDirectories).Order()
            select $"{Path.GetRelativePath(SaveData, file).Replace('\\', '/')}={File.ReadAllText(file)}",
        ];

    static string[] Waiting => Directory.GetFiles(Path.Combine(Storage.Persistent, "Unfinished"));

    static readonly string[] before = ["1.room=lamp on", "1/ball.append=ball"],
        after = ["1.room=lamp off, ball", "2/cup.append=cup", "Ann.share=Ann"];

    static void SaveNext() => Save("1.room=lamp off, ball", "Ann.share=Ann", "2/cup.append=cup", "1/ball.append=");

    /// <summary>
    /// Dies after some steps. What had not been flushed by then is lost or not, as the bits of a number say: the file's content, or that it
    /// came, went or was replaced.
    /// </summary>
    sealed class DyingDisk(int stepsLeft, int lost) : Disk
    {
        readonly HashSet<string> flushed = [];
        readonly List<(string Folder, Action Undo)> loose = [];

        public int Loose => loose.Count;

        void Step()
        {
            if (stepsLeft-- <= 0)
                throw new InvalidOperationException("dead");
        }

        public override void Flush(string file)
        {
            lock (flushed)
            {
                Step();
                flushed.Add(file);
            }
        }

        public override void FlushFolder(string folder)
        {
            lock (flushed)
            {
                Step();
                loose.RemoveAll(change => change.Folder == folder);
            }
        }

        public override void Move(string from, string to)
        {
            Step();
            Assert.That(flushed, Does.Contain(from), "nothing takes its place before its content is safe");
            Remember(to, to, from);
            base.Move(from, to);
        }

        public override void Delete(string file)
        {
            Step();
            Remember(file, file);
            base.Delete(file);
        }

        void Remember(string changed, params string[] files)
        {
            var contents = files.Select(file => File.Exists(file) ? File.ReadAllBytes(file) : null).ToArray();
            loose.Add(
                (
                    Path.GetDirectoryName(changed),
                    () =>
                    {
                        for (int i = 0; i < files.Length; i++)
                            if (contents[i] is null)
                                File.Delete(files[i]);
                            else
                                File.WriteAllBytes(files[i], contents[i]);
                    }
                )
            );
        }

        public void CutPower()
        {
            for (int i = loose.Count - 1; i >= 0; i--)
                if ((lost >> i & 1) != 0)
                    loose[i].Undo();
            foreach (var waiting in Waiting)
                if (lost != 0 && !flushed.Contains(waiting) && Path.GetExtension(waiting) != ".json")
                    File.WriteAllText(waiting, "");
        }
    }

    [Test]
    public void A_save_that_dies_at_any_step_is_whole_or_not_there()
    {
        bool isSaved = false;
        for (int steps = 0; !isSaved; steps++)
        for (int lost = 0, loose = 0; lost < 1 << loose; lost++)
        {
            Begin();
            var disk = new DyingDisk(steps, lost);
            Disk.Current = disk;
            try
            {
                SaveNext();
                isSaved = true;
            }
            catch (Exception death) when (death is InvalidOperationException or AggregateException) { }
            loose = disk.Loose;
            disk.CutPower();

            World.Begin();
            FileSandbox.Recover();
            Assert.That(Saved(), isSaved ? Is.EqualTo(after) : Is.EqualTo(before).Or.EqualTo(after), $"after {steps} steps, lost {lost:b}");
            Assert.That(Waiting, Is.Empty);
        }
    }

    /// <summary>Refuses some files, as a full disk or another program does.</summary>
    sealed class BusyDisk : Disk
    {
        public string full = "",
            held = "";

        public override void Flush(string file)
        {
            if (full != "")
                throw new IOException("no space left");
        }

        public override void Move(string from, string to)
        {
            if (held != "" && to.EndsWith(held, StringComparison.Ordinal))
                throw new IOException("held by another program");
            base.Move(from, to);
        }
    }

    [Test]
    public void A_save_that_fails_changes_nothing_and_the_next_one_works()
    {
        using var errors = new LogTexts();
        using (var givenUp = new FileSandbox())
        {
            Assert.That(File.ReadAllText(givenUp.GetFile(Path.Combine(SaveData, "1.room"))), Is.EqualTo("lamp on"));
            File.WriteAllText(givenUp.GetFile(Path.Combine(SaveData, "1.room")), "half a ro");
            givenUp.DeleteFile(Path.Combine(SaveData, "1/ball.append"));
        }
        Assert.That(errors, Has.Some.Contains("MoveFiles"), "whoever forgets the commit is told");
        Assert.That(Saved(), Is.EqualTo(before));

        var disk = new BusyDisk { full = "yes" };
        Disk.Current = disk;
        Assert.That(SaveNext, Throws.Exception);
        Assert.That(Saved(), Is.EqualTo(before));

        disk.full = "";
        SaveNext();
        Assert.That(Saved(), Is.EqualTo(after));
        Assert.That(Waiting, Is.Empty);
    }

    [TestCase(true, TestName = "The next save puts in place what another program held")]
    [TestCase(false, TestName = "The next start puts in place what another program held")]
    public void Held(bool isPlaying)
    {
        var disk = new BusyDisk { held = "1.room" };
        Disk.Current = disk;
        SaveNext();
        Assert.That(
            Saved(),
            Is.EqualTo(new[] { "1.room=lamp on", "1/ball.append=ball", "2/cup.append=cup", "Ann.share=Ann" }),
            "the ball stays until the room that has it is in place"
        );

        disk.held = "";
        if (isPlaying)
            Save("Ann.share=Ann waves");
        else
            FileSandbox.Recover();
        Assert.That(Saved(), Is.EqualTo(after[..2].Append(isPlaying ? "Ann.share=Ann waves" : after[2])));
        Assert.That(Waiting, Is.Empty);
    }

    [TestCase("SaveData/1.room")]
    [TestCase(@"SaveData\1.room")]
    public void A_save_that_died_on_another_system_is_finished_here(string path)
    {
        var unfinished = Path.Combine(Storage.Persistent, "Unfinished");
        File.WriteAllText(Path.Combine(unfinished, "a.tmp"), "lamp off");
        File.WriteAllText(
            Path.Combine(unfinished, "Journal.json"),
            new JsonObject { ["changes"] = new JsonArray(new JsonObject { ["path"] = path, ["staged"] = "a.tmp" }) }.ToJsonString()
        );
        FileSandbox.Recover();
        Assert.That(Saved(), Is.EqualTo(new[] { "1.room=lamp off", "1/ball.append=ball" }));
        Assert.That(Waiting, Is.Empty);
    }

    [Test]
    public void Nothing_is_written_outside_the_players_folder()
    {
        using var sandbox = new FileSandbox();
        Assert.That(() => sandbox.GetFile(Path.Combine(SaveData, "../../1.room")), Throws.ArgumentException);
        Assert.That(() => sandbox.DeleteFile(Path.GetFullPath("/1.room")), Throws.ArgumentException);
    }

    [TestCase("../stolen.txt", "")]
    [TestCase("SaveData/1.room", "../SaveData/1/ball.append")]
    public void A_journal_from_elsewhere_reaches_no_other_file(string path, string staged)
    {
        var other = Path.Combine(Storage.Root, "stolen.txt");
        File.WriteAllText(other, "mine");
        File.WriteAllText(
            Path.Combine(Storage.Persistent, "Unfinished", "Journal.json"),
            $$"""{"changes":[{"path":"{{path}}","staged":"{{staged}}"}]}"""
        );
        FileSandbox.Recover();
        Assert.That((File.ReadAllText(other), Saved()), Is.EqualTo(("mine", before)));
    }
}
