/*
 * Runs the two steps of a store review as a routine: fetch the review info, wait, then launch the
 * prompt with it. Initialize must come before RequestRatingWindow, because it creates the client
 * that the world's State holds. Errors in either step are only logged.
 */
using System.Collections;

namespace Game;

/// <summary>Asks the device for its review prompt. Whether that really shows is up to the device.</summary>
public static class RatingPopup
{
    const int LastApiLevelWithout = 21;
    const float DelaySeconds = 5;

    sealed class State
    {
        public ReviewClient _reviewManager;
    }

    public static void Initialize() => World.Own<State>()._reviewManager = new();

    public static void RequestRatingWindow()
    {
        // Level 21 is still turned away; 22 is the first to go on.
        if (Device.Current.apiLevel <= LastApiLevelWithout)
            Log.Info("[RatingPopup] Ignoring. Android version not supported.");
        else
            ManagerRunner.FindManagerRunner().StartRoutine(Request(World.Own<State>()._reviewManager));
    }

    static IEnumerator Request(ReviewClient client)
    {
        var request = client.RequestReviewFlow();
        yield return request;
        var (error, info) = request.Result;
        if (error != ReviewErrorCode.NoError)
        {
            Log.Warning($"[RatingPopup] Could not show rating window. ({error}).");
            yield break;
        }
        // The info from the first step is held through this pause and used afterwards.
        yield return Wait.Seconds(DelaySeconds);
        var launch = client.LaunchReviewFlow(info);
        yield return launch;
        if (launch.Result != ReviewErrorCode.NoError)
            Log.Warning($"Could not show rating window. ({launch.Result})");
    }
}
