/*
 * Runs its modules as a chain, rooms, people, reset and gift, each started when the one before
 * raises OnEnded. The field current holds the module at work and is null when no run is under way,
 * which End and ErrorLogged check before they act. Beside the chain, Watch measures the time since
 * the last printed line, and the consoles handler reports logged errors. A run finishes in End
 * with a verdict or in Fail with false; StopTestSuite by itself raises no OnFinished.
 */
using System.Collections;

namespace Game;

/// <summary>
/// The smoke test: visits every room twice, opens every page of the drawer of people, makes the town as new and collects a daily gift.
/// It never waits for ever: when a check shows no sign of life, it says where it was and gives up.
/// </summary>
public sealed class AutoTest
{
    /// <summary>Seconds without any progress after which it gives up; the wait for the gift comes on top.</summary>
    public const float PATIENCE = 60;

    readonly AutoTestUI _autoTestUI;
    readonly ConsolesHandler _consolesHandler = new();
    readonly AutoNavigateModule _autoTestNavigateModule;
    readonly CharacterAutoTestModule _characterAutoTestModule;
    readonly ResetAutoTestModule _resetAutoTestModule;
    readonly DailyGiftAutoTestModule _dailyGiftAutoTestModule;
    readonly AutoTestModule[] autoTestModules;

    AutoTestModule current;
    Routine watch;
    float lastProgress;
    bool hasLoggedErrors;

    public AutoTest(AutoTestUI autoTestUI)
    {
        _autoTestUI = autoTestUI;
        autoTestModules =
        [
            _autoTestNavigateModule = new(autoTestUI),
            _characterAutoTestModule = new(autoTestUI),
            _resetAutoTestModule = new(autoTestUI),
            _dailyGiftAutoTestModule = new(autoTestUI),
        ];
        // These handlers stay for the life of this object, so a restart uses the same modules and
        // must not subscribe again.
        _autoTestNavigateModule.OnEnded += () => GoOn("Room navigation test", _characterAutoTestModule);
        _characterAutoTestModule.OnEnded += () => GoOn("Character auto test", _resetAutoTestModule);
        _resetAutoTestModule.OnEnded += () => GoOn("Reset auto test", _dailyGiftAutoTestModule);
        _dailyGiftAutoTestModule.OnEnded += End;
        _consolesHandler.OnErrorLogged += ErrorLogged;
    }

    public void StartTestSuite()
    {
        StopTestSuite();
        // Stop leaves the gift module's handlers in place; Reset removes them and clears the
        // counts of an earlier run.
        ResetModules();
        hasLoggedErrors = false;
        // Comes before Watch starts, or the time since the last run would count as standstill and
        // could end this one at once.
        NoteProgress();
        watch = ManagerRunner.FindManagerRunner().StartRoutine(Watch());
        // Set before Start, because a module can end inside its own Start, and GoOn has then
        // already moved current on.
        current = _autoTestNavigateModule;
        current.Start();
        _consolesHandler.StartMonitoring();
    }

    public void StopTestSuite()
    {
        current = null;
        watch?.Stop();
        foreach (var module in autoTestModules)
            module.Stop();
        _consolesHandler.StopMonitoring();
    }

    public void ResetModules()
    {
        foreach (var module in autoTestModules)
            module.Reset();
    }

    void GoOn(string finished, AutoTestModule next)
    {
        _autoTestUI.Print($">>>>> {finished} complete! <<<<<");
        current = next;
        next.Start();
    }

    void End()
    {
        if (current is null)
            return; // a late gift
        _autoTestUI.Print(">>>>> Daily gift auto test complete! <<<<<");
        _autoTestUI.Print(
            $">>>>> All tests completed! Unique rooms loaded:{_autoTestNavigateModule.UniqueRoomsLoaded}"
                + $" Characters loaded:{_characterAutoTestModule.TotalCharactersLoaded}"
                + $" Gift collected:{_dailyGiftAutoTestModule.CollectedDailyGift} <<<<<"
        );
        // While looping there is no verdict here: OnFinished comes when an error or a standstill
        // ends the run in Fail, and then with false.
        if (_autoTestUI.infiniteLoop)
        {
            StopTestSuite();
            ResetModules();
            StartTestSuite();
            return;
        }
        bool wentWell =
            _autoTestNavigateModule.ReachedAllRooms
            && _characterAutoTestModule.TotalCharactersLoaded > 0
            && _dailyGiftAutoTestModule.CollectedDailyGift
            && !hasLoggedErrors;
        current = null;
        watch.Stop();
        _consolesHandler.StopMonitoring();
        _autoTestUI.Finish(wentWell);
    }

    void ErrorLogged()
    {
        // Remembered even if the run goes on, so with stopOnFirstConsole off a single error still
        // makes the verdict false.
        hasLoggedErrors = true;
        if (!_autoTestUI.stopOnFirstConsole || current is null)
            return;
        // Taken before the next line and before Fail: Print replaces LastLine and StopTestSuite
        // clears current, and Place reads both.
        var place = Place;
        _autoTestUI.Print("!!!!!! Received console. Stopping all tests. !!!!!!");
        Fail(place);
    }

    void Fail(string place)
    {
        StopTestSuite();
        _autoTestUI.Print(place);
        _autoTestUI.Finish(false);
    }

    // ---- patience ----

    internal void NoteProgress() => lastProgress = Time.Now;

    IEnumerator Watch()
    {
        // With the default gift delay of 120 seconds the gift module gets 180. It stops waiting
        // for the gift by itself after 125, which leaves 55 for changing rooms.
        while (Time.Now - lastProgress < PATIENCE + (current == _dailyGiftAutoTestModule ? _autoTestUI.dailyGiftDelay : 0))
            yield return null;
        var place = Place;
        _consolesHandler.StopMonitoring(); // or its own error would end it before it is told where
        Debug.LogError($"The smoke test gave up after {Time.Now - lastProgress:0} seconds without progress. {place}");
        Fail(place);
    }

    string Place
    {
        get
        {
            var rooms = ManagerRunner.Find<RoomManager>();
            var room = rooms.OrNull()?.CurrentRoom.OrNull() is { } open
                ? $"{(rooms.IsLoadingRoom ? "on the way to" : "in")} {open.AuthorsName}"
                : "in no room";
            return $"It was {room}, in its {current?.GetType().Name}, after \"{_autoTestUI.LastLine}\"";
        }
    }
}
