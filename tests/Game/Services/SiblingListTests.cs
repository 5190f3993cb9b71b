/*
 * Starts the main menu against a local host that serves different lists of sibling games, and
 * looks at what GamesData holds afterwards. Bad lists must leave the built-in games untouched, and
 * a good one must replace them entirely. The answers and the host's address have to be set before
 * the room is opened. The address is static, so each test resets it in a finally block, after the
 * room has closed and before the host stops.
 */
using Microsoft.AspNetCore.Http;
using static Tests.TestHost;

namespace Tests;

/// <summary>The list of sibling games comes from a host, and may be anything.</summary>
public class SiblingListTests
{
    const string List = "AppStatus/android/Configs/norbel_street_data.json";

    /// <summary>
    /// Builds a list with one group, "Apps", whose items point to the games' files: "norbel.home"
    /// becomes the key "Games/norbel.home.json".
    /// </summary>
    static string Naming(params string[] games) =>
        $$"""{"Groups":[{"GroupKey":"Apps","Items":[{{string.Join(',', games.Select(static game => $$"""{"GameInfoKey":"Games/{{game}}.json"}"""))}}]}]}""";

    /// <summary>
    /// Goes from no answer through broken shapes to well-formed lists in which one game is
    /// unusable. The latter also name norbel.home, so one bad game must be enough to reject the
    /// whole list.
    /// </summary>
    static readonly string[] bad =
    [
        null, // there is none
        "",
        "no list at all",
        "[]",
        "null",
        """{"Groups":null}""",
        """{"Groups":[null,{"GroupKey":null},{"GroupKey":"Others","Items":[]}]}""",
        """{"Groups":[{"GroupKey":"Apps","Items":null}]}""",
        """{"Groups":[{"GroupKey":"Apps","Items":[]}]}""",
        """{"Groups":[{"GroupKey":"Apps","Items":[null]}]}""",
        """{"Groups":[{"GroupKey":"Apps","Items":[{"GameInfoKey":null}]}]}""",
        """{"Groups":[{"GroupKey":"Apps","Items":[{"GameInfoKey":"../../CommonSave.json"}]}]}""",
        Naming("norbel.home", "norbel.unknown"),
        Naming("norbel.home", "norbel.harbour"), // both are damaged below
        Naming("norbel.home", "norbel.circus"),
    ];

    static Task Refuse(HttpContext context)
    {
        context.Response.StatusCode = 404;
        return Task.CompletedTask;
    }

    [TestCaseSource(nameof(bad))]
    public void A_bad_list_leaves_the_own_one_in_use(string list)
    {
        using var host = new TestHost();
        host.Instead[List] = list is null ? Refuse : Sends(list);
        // Valid JSON, but without an identifier. The circus below has one, yet its options are
        // null or contain null.
        host.Instead["AppStatus/Games/norbel.harbour.json"] = Sends("{}");
        host.Instead["AppStatus/Games/norbel.circus.json"] = Sends(
            """{"BundleIdentifier":"norbel.hollow","StringOptions":null,"BooleanOptions":[null]}"""
        );
        Town.Hosting.Host = host.Url;
        try
        {
            using var room = TestRoom.Open(Town.MainMenu.Build);
            // Makes sure the list was really asked for; otherwise the checks could pass before the
            // game had seen it.
            RunUntil(() => host.Answers.Any(static answer => answer.Key == List));
            // Gives a wrong list time to take effect: six seconds of game time, and at least 120
            // milliseconds of real time for the requests that follow the list.
            for (int i = 0; i < 60; i++, Thread.Sleep(2))
                room.Run(0.1f);
            var games = GamesData.Instance;
            // The nine games are the built-in ones. The lookups below show that their contents
            // still work, not just their number.
            Assert.That(games.GameInfos, Has.Length.EqualTo(9));
            Assert.That(games.GetGameIdFromIdentifier("norbel.snow"), Is.EqualTo(Town.Apps.Snow));
            Assert.That(games.IsAppInstalled(Town.Apps.Farm) && !games.IsAppInstalled(7));
        }
        finally
        {
            Town.Hosting.Host = null;
        }
    }

    [Test]
    public void A_good_list_takes_its_place()
    {
        using var host = new TestHost();
        host.Instead[List] = Sends(Naming("norbel.home", "norbel.circus"));
        // The number under "id" is what the game is looked up by, and the identifier differs from
        // the file's name, so a match must come from the contents of this file.
        host.Instead["AppStatus/Games/norbel.circus.json"] = Sends(
            """{"BundleIdentifier":"norbel.new","StringOptions":[{"Key":"id","Value":"2077"}]}"""
        );
        Town.Hosting.Host = host.Url;
        try
        {
            using var room = TestRoom.Open(Town.MainMenu.Build);
            // The list arrives in the background, so the lookup is repeated while the game ticks.
            RunUntil(static () => GamesData.Instance.GetIdentifierFromGameId(2077) == "norbel.new");
            // A built-in game that is not in the new list is gone, so the lists are not merged.
            // Zero is the answer for an unknown identifier.
            Assert.That(GamesData.Instance.GetGameIdFromIdentifier("norbel.snow"), Is.Zero);
        }
        finally
        {
            Town.Hosting.Host = null;
        }
    }
}
