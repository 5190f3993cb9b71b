namespace Game;

/// <summary>Saves a tint's flag and its two colours. The sprites stay untinted until the next execution or revert.</summary>
public sealed class ActionSpriteTintSaver : ActionSaver<ActionSpriteTint, ActionSpriteTintSaver.CustomState>
{
    [Serializable]
    public sealed class CustomState
    {
        public Color executeColor,
            revertColor;
        public float tweenSavedTime;
    }

    public ActionSpriteTint TargetActionSpriteTint => Action;

    protected override void Note(ActionSpriteTint from, CustomState state) =>
        (state.executeColor, state.revertColor, state.tweenSavedTime) = (
            from.tint.executeValue,
            from.tint.revertValue,
            from.tint.tweenSavedTime
        );

    protected override void Apply(CustomState state, ActionSpriteTint to) =>
        (to.tint.executeValue, to.tint.revertValue, to.tint.tweenSavedTime) = (state.executeColor, state.revertColor, state.tweenSavedTime);
}
