using System.Collections;

namespace Game;

/// <summary>Opens the game, unless the disk is too full to save what the child will do.</summary>
public sealed class LoadGame : Component
{
    /// <summary>The address of the scene that stays while rooms come and go.</summary>
    public string mainSceneReference;

    protected override void Started()
    {
        if (HasEnoughSpace())
            StartLoading();
    }

    public bool HasEnoughSpace()
    {
        int free = Device.Current.freeMegabytes();
        if (free > RoomManager.TooFewMegabytes)
            return true;
        Debug.LogFormat("{0} Low free space. ({1})", GetType().Name, free);
        UIScreenManager.Instance.OrNull()?.ShowNoSpacePopup();
        return false;
    }

    public void StartLoading()
    {
        StopRoutines(nameof(Load));
        StartRoutine(Load(), nameof(Load));
    }

    IEnumerator Load()
    {
        var loading = Scenes.Load(mainSceneReference);
        while (!loading.IsDone)
            yield return Next.Tick;
    }

    /// <summary>The main scene has taken the place of this one, and ended the routine that waited for it.</summary>
    protected override void Destroyed() => AllowSceneActivation();

    /// <summary>Lets go of what only the start needed. Pictures and sounds go with the scene that held them.</summary>
    public void AllowSceneActivation() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
}
