namespace Engine;

public enum ReviewErrorCode
{
    NoError,
    ErrorRequestingFlow,
    ErrorLaunchingFlow,
}

/// <summary>Allows one showing of the review prompt.</summary>
public sealed class ReviewInfo
{
    internal bool isUsed;
}

/// <summary>Asks for the device's review prompt, in two steps as stores want it.</summary>
public sealed class ReviewClient
{
    public async Task<(ReviewErrorCode Error, ReviewInfo Info)> RequestReviewFlow()
    {
        await Next.Tick;
        return Device.Current.showReviewPrompt is null ? (ReviewErrorCode.ErrorRequestingFlow, null) : (ReviewErrorCode.NoError, new());
    }

    /// <summary>Done when the prompt is gone.</summary>
    public async Task<ReviewErrorCode> LaunchReviewFlow(ReviewInfo info)
    {
        if (info is not { isUsed: false })
            return ReviewErrorCode.ErrorLaunchingFlow;
        info.isUsed = true;
        await Device.Current.showReviewPrompt();
        return ReviewErrorCode.NoError;
    }
}
