namespace Town;

/// <summary>Opens the emotions window for a person, with their own face and the picture that their menu has for their feeling.</summary>
public sealed class MirroredFeeling : Component
{
    [Needed]
    public EmotionsUI window;

    [Needed]
    public SpriteRenderer mark;

    [Needed]
    public Likeness likeness;

    public void Show(Transform somebody)
    {
        if (!somebody.sceneObject.Has<CharacterController>() || somebody.sceneObject.Below<ContextMenu>() is not { } menu)
            return;
        var face = somebody.sceneObject.Below<CharacterFace>();
        mark.sprite = menu.modules[face.currentEmotion].interactionBase.sceneObject.Below<SpriteRenderer>(inactive: true).sprite;
        likeness.Take(face);
        window.OpenWindow(face);
    }
}
