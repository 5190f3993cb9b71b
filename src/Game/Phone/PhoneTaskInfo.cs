namespace Game;

/// <summary>Something that the phone can call, as a designer lists it.</summary>
/// <param name="thing">The vehicle or the game: a <see cref="Shareable"/> thing, which is built when it is first stored.</param>
public sealed class PhoneTaskInfo(Func<SceneObject, Component> thing)
{
    public SceneObject Prefab => thing is null ? null : Template.Of(thing).root;
    public Sprite Icon;

    /// <summary>Stands over the list of games while the task runs.</summary>
    public Sprite BannerIcon;

    /// <summary>The name of its tag.</summary>
    public string taskId = "";

    /// <summary>The screen that its button opens, and the one that its button is on.</summary>
    public ScreenType gotoScreenType,
        screenType;

    /// <summary>The sibling game that it belongs to; 0 for all of them.</summary>
    public int targetGameId;

    /// <summary>It has no button in the game that it belongs to.</summary>
    public bool limitToTargetGame;

    /// <summary>Its button opens a screen instead of starting it at once.</summary>
    public bool showIntermediaryScreen = true;

    public IntermediaryScreenMode Navigate;
}

public enum IntermediaryScreenMode
{
    AfterSceneUI,
    AfterSelected,
    None,
}
