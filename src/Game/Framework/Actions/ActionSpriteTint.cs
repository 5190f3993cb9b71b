namespace Game;

/// <summary>Fades its target to another colour, and back.</summary>
public sealed class ActionSpriteTint : TimedAction<ActionModuleSpriteTint>
{
    public ActionModuleSpriteTint tint;
    protected override ActionModuleSpriteTint Module => tint;

    public void SetExecuteColor(Color color) => tint.executeValue = color;

    public void SetRevertColor(Color color) => tint.revertValue = color;
}

/// <summary>Whether a tint was on, and its two colours. The pictures have their own again until the next time.</summary>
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
