/*
 * Runs the downloading file client against a real local server and checks what it fetches, keeps
 * on disk and serves when something goes wrong. Begin empties the storage, starts the host and
 * makes a client; StartAgain then plays a restart, in which only the files on disk survive. The
 * host lives through restarts, so its list of answers covers the whole test. Requests make
 * progress while the game is ticked, which Get does and Ask leaves to the caller.
 */
using Microsoft.AspNetCore.Http;
using static Tests.TestHost;

namespace Tests;

public class WebFileClientTests
{
    const string Config = Town.Hosting.ConfigFile,
        Picture = "CrossPromo/Pictures/more.png";

    TestHost host;
    WebFileClient client;

    static byte[] Shipped => File.ReadAllBytes(Path.Combine(Town.Hosting.Folder, Picture));
    /// <summary>
    /// The pattern needs a dash in the name, which keeps the index CacheFile.json out. The folder
    /// is read anew at each use, so half-written copies count as well.
    /// </summary>
    static string[] Copies => Directory.GetFiles(Path.Combine(Storage.Persistent, "CacheFilesV2"), "*-*");
    /// <summary>
    /// Counts answers that have begun, whether or not they succeeded or ended.
    /// </summary>
    int Downloads => host.Answers.Count(answer => answer.Key == Picture);

    [SetUp]
    public void Begin()
    {
        Storage.StartEmpty();
        host = new();
        // Comes last because the client is given the host's address.
        StartAgain();
    }

    [TearDown]
    public void End()
    {
        World.Begin();
        // Also ends the answers that Stalls holds open, so a test may leave downloads hanging.
        host.Dispose();
    }

    /// <summary>A pause saves the index, as the end of the game does.</summary>
    void StartAgain()
    {
        // The tick after closing lets the index be saved while the old world still exists. The new
        // client then knows nothing but what is on disk.
        App.Close();
        World.Current.Tick();
        World.Begin();
        client = new($"{host.Url}/{Config}", Storage.Persistent);
    }

    Task<string> Ask(string key = Picture, CancellationToken token = default) => client.GetFileAsync(new(key), token);

    string Get(string key = Picture) => Await(Ask(key));

    /// <summary>
    /// Gives the listed keys one shared hash. Calling it again with another hash is how a test
    /// publishes a new version.
    /// </summary>
    void Lists(string hash, params string[] keys) =>
        host.Instead[Config] = Sends(
            Json.Write(
                new DataHostingConfig
                {
                    BaseUrl = host.Url,
                    FileInfos = [.. keys.Select(key => new DataHostingConfig.FileInfo { Key = key, Hash = hash })],
                }
            )
        );

    [Test]
    public void A_file_is_downloaded_once_and_the_next_start_fetches_no_body()
    {
        (long Written, ulong Length) progress = default;
        // Asks twice for the same file before the first download is done; the list of answers
        // below shows that the two shared one download.
        var both = Await(
            Task.WhenAll(client.GetFileAsync(new(Picture) { ProgressCallback = (done, all) => progress = (done, all) }, default), Ask())
        );
        Assert.That(File.ReadAllBytes(both[0]), Is.EqualTo(Shipped));
        Assert.That(progress, Is.EqualTo(((long)Shipped.Length, (ulong)Shipped.Length)));

        StartAgain();
        Assert.That(Get(), Is.EqualTo(both[0]).And.EqualTo(both[1]));
        // The second start asks for the configuration again, but 304 says that it is unchanged,
        // and the picture is not asked for at all.
        Assert.That(host.Answers, Is.EqualTo([(Config, 200), (Picture, 200), (Config, 304)]));
    }

    [Test]
    public void A_file_that_is_listed_without_a_version_is_downloaded_once_too()
    {
        host.Instead[Config] = Sends($$"""{"BaseUrl":".","FileInfos":[{"Key":"{{Picture}}"}]}""");
        var copy = Get();
        StartAgain();
        // The tuple is filled from left to right, so the downloads are counted after the file was
        // fetched again.
        Assert.That((Get(), Downloads), Is.EqualTo((copy, 1)));
    }

    [Test]
    public void A_new_version_replaces_the_copy()
    {
        Lists("1", Picture);
        var old = Get();
        Lists("2", Picture);
        // Reads the new list without a restart. The task is not awaited here, because asking for
        // the state below ticks the game until the answer is there.
        client.InitializeAsync(force: true, default).Forget();
        Assert.That(Await(client.GetFileState(Picture, default)), Is.EqualTo(FileState.RequireUpdate));
        // Get runs before Copies is read, so this shows that the new copy has another name and
        // that the old one is already deleted.
        Assert.That(new[] { Get() }, Is.EqualTo(Copies).And.No.Member(old));
        Assert.That(Await(client.GetFileState(Picture, default)), Is.EqualTo(FileState.Ready));
    }

    [Test]
    public void Without_a_network_or_a_host_the_copies_are_served()
    {
        var copy = Get();
        StartAgain();
        Device.Current.isOnline = false;
        Assert.That(Get(), Is.EqualTo(copy));
        // A file without a copy cannot be served offline, and that is an exception rather than
        // null.
        Assert.Throws<InternetNotReachableException>(() => Get("CrossPromo/Looks.zip"));

        Device.Current.isOnline = true;
        // The device is online again, but the host drops the connection. The client reports the
        // failed start and still serves the copy.
        host.Instead[Config] = context => Task.Run(context.Abort);
        Assert.That(Get(), Is.EqualTo(copy));
        Assert.That(client.InitState, Is.EqualTo(InitializationState.Failed));
    }

    [Test]
    public void Four_downloads_run_at_once_and_a_cancelled_one_leaves_nothing_but_a_free_place()
    {
        string[] keys = ["a", "b", "c", "d", "e"];
        Lists("1", keys);
        foreach (var key in keys)
            host.Instead[key] = host.Stalls;
        var cancels = keys.ToDictionary(key => key, _ => new CancellationTokenSource());
        var asked = keys.ToDictionary(key => key, key => Ask(key, cancels[key].Token));
        // One answer for the configuration and four for the downloads.
        RunUntil(() => host.Answers.Count >= 1 + 4);
        // Gives a fifth download the chance to start, if nothing held it back.
        for (int i = 0; i < 60; i++)
            World.Current.Tick();
        Assert.That(Copies, Has.Length.EqualTo(4));

        // Answer 0 is the configuration, so this is whichever download began first; their order is
        // not fixed.
        var first = host.Answers.ElementAt(1).Key;
        Assert.That(Await(client.GetFileState(first, default)), Is.EqualTo(FileState.Downloading));
        cancels[first].Cancel();
        Assert.Catch<OperationCanceledException>(() => Await(asked[first]));
        // The waiting fifth file takes the free place. There are four copies again because the
        // cancelled one was deleted as the new one began.
        RunUntil(() => host.Answers.Count == 1 + 5);
        Assert.That(Copies, Has.Length.EqualTo(4));
        Assert.That(Await(client.GetFileState(first, default)), Is.EqualTo(FileState.None));
    }

    /// <summary>
    /// An error comes with a body that must not be kept, a short one promises 500,000 bytes and
    /// sends 100,000, and a huge one goes one byte over the limit without stating its length.
    /// </summary>
    [TestCase("error")]
    [TestCase("cut short")]
    [TestCase("huge")]
    public void A_failed_download_leaves_no_copy(string how)
    {
        host.Instead[Picture] = async context =>
        {
            context.Response.StatusCode = how == "error" ? 500 : 200;
            context.Response.ContentLength = how == "cut short" ? 500_000 : null;
            await context.Response.Body.WriteAsync(new byte[how == "huge" ? HttpGet.MostBytes + 1 : 100_000]);
        };
        Assert.That(Get(), Is.Null);
        Assert.That(Copies, Is.Empty);
        // The same client must try again, so a failure is not remembered.
        host.Instead.Clear();
        Assert.That(File.ReadAllBytes(Get()), Is.EqualTo(Shipped));
    }

    [Test]
    public void Half_a_picture_that_came_as_a_whole_body_is_fetched_again()
    {
        // No length is stated, so the transfer itself counts as complete and only decoding the
        // picture reveals the damage.
        host.Instead[Picture] = context => context.Response.Body.WriteAsync(Shipped.AsMemory(0, Shipped.Length / 2)).AsTask();
        Assert.Throws<InvalidDataException>(() => Await(client.CreateTextureFromKeyAsync(Picture, true, default)));
        host.Instead.Clear();
        // This works only if the failed decoding also dropped the copy; otherwise the same half
        // would be read again.
        Assert.That(Await(client.CreateTextureFromKeyAsync(Picture, true, default)).width, Is.EqualTo(128));
    }

    [Test]
    public void What_was_half_downloaded_when_the_game_ended_is_never_served()
    {
        host.Instead[Picture] = host.Stalls;
        Ask();
        // Waits until bytes are on disk, so that there really is a partial file to be mistaken for
        // a copy.
        RunUntil(() => Downloads == 1 && Copies.Any(copy => new FileInfo(copy).Length > 0));
        var whole = Get("CrossPromo/Looks.zip"); // the index is saved while the picture is under way
        StartAgain();
        Device.Current.isOnline = false;
        Assert.Throws<InternetNotReachableException>(() => Get());
        // The restart also cleared away the partial file, and the finished one beside it was kept.
        Assert.That(Copies, Is.EqualTo([whole]));
    }

    [TestCase("")]
    [TestCase("<html>")]
    [TestCase("""{"BaseUrl":".","FileInfos":[{"Key":"CrossPromo/Pictures/more.png"},{"Key":"CrossPromo/Pictures/more.png"}]}""")]
    public void A_useless_configuration_is_not_kept_and_costs_no_copy(string garbage)
    {
        var copy = Get();
        StartAgain();
        bool isMended = false;
        host.Instead[Config] = context =>
        {
            // Useless and mended configurations carry the same tag. A client that kept the tag of
            // the useless one would be told 304 and would not get to see the mended one.
            context.Response.Headers.ETag = "\"same\"";
            if (context.Request.Headers.IfNoneMatch != "\"same\"")
                return context.Response.WriteAsync(isMended ? """{"BaseUrl":"."}""" : garbage);
            context.Response.StatusCode = 304;
            return Task.CompletedTask;
        };
        Assert.That((Get(), client.InitState), Is.EqualTo((copy, InitializationState.Failed)));
        isMended = true;
        // The mended configuration lists no files, and the copy is still served: a missing entry
        // does not cost a copy.
        Assert.That((Get(), client.InitState), Is.EqualTo((copy, InitializationState.Initialized)));
    }

    [Test]
    public void A_damaged_index_costs_only_a_download()
    {
        Get();
        // The index has to be written out before it is damaged, or there would be no finished file
        // to spoil.
        App.Close();
        World.Current.Tick();
        File.WriteAllText(Path.Combine(Storage.Persistent, "CacheFilesV2", "CacheFile.json"), "{\"Entries\":[{\"Ke");
        StartAgain();
        // The copy that the lost index knew of is gone too, so just the new download remains.
        Assert.That(new[] { Get() }, Is.EqualTo(Copies));
        Assert.That(Downloads, Is.EqualTo(2));
    }

    [Test]
    public void No_key_leads_out_of_the_cache_or_the_shipped_folder()
    {
        // Climbs two folders up, which from the cache would lead to the saved game. The host has
        // content for the resulting address, so the download itself succeeds and only the place of
        // the copy is in question.
        const string Key = "../../SaveData/CommonSave";
        Lists("1", Key);
        host.Instead["SaveData/CommonSave"] = Sends("mine now");
        Assert.That(new[] { Get(Key) }, Is.EqualTo(Copies));

        var folder = new DirectoryFileClient { _basePath = Town.Hosting.Folder };
        // Shows that the client does find files in its folder, so the two nulls below come from
        // their keys.
        Assert.That(folder.GetFileAsync(new(Picture), default).Result, Is.Not.Null);
        Assert.That(folder.GetFileAsync(new("../Town.dll"), default).Result, Is.Null);
        // An absolute path needs its own check, because Path.Combine drops the base folder when
        // the second part is absolute.
        Assert.That(folder.GetFileAsync(new(typeof(Town.Hosting).Assembly.Location), default).Result, Is.Null);
    }

    /// <summary>
    /// Plain http passes for localhost alone; the same scheme with another host is refused, and so
    /// is a file address.
    /// </summary>
    [TestCase("https://files.example/a", true)]
    [TestCase("http://localhost:8000/a", true)]
    [TestCase("http://files.example/a", false)]
    [TestCase("file:///etc/passwd", false)]
    public void Only_this_machine_is_asked_without_encryption(string url, bool isAllowed) =>
        Assert.That(HttpGet.IsAllowed(url), Is.EqualTo(isAllowed));
}
