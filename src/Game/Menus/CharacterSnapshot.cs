namespace Game;

/// <summary>
/// Borrows a person for a picture: takes them out of sight and stands them upright. <see cref="PutBack"/> must follow before anything is saved.
/// </summary>
sealed class CharacterSnapshot
{
    static readonly Vector3 Studio = new(-9999, -9999, 0);

    /// <summary>Pixels of the picture for each unit at which it is shown.</summary>
    const int Density = 2;

    readonly CharacterController character;
    readonly Transform parent;
    readonly int siblingIndex;
    readonly (Vector3 Position, float Rotation, Vector3 Scale) pose;
    readonly CharacterState state;
    readonly bool wasActive,
        wasLeftHandUp,
        wasRightHandUp;

    /// <summary>They hold still until their owner is back: to be carried about isn't to walk.</summary>
    readonly Limbs[] limbs;

    public CharacterSnapshot(CharacterController character)
    {
        this.character = character;
        var body = character.transform;
        (parent, siblingIndex) = (body.parent, body.siblingIndex);
        pose = (body.localPosition, body.localRotation, body.localScale);
        (wasActive, state) = (character.sceneObject.ActiveSelf, character.state);
        (wasLeftHandUp, wasRightHandUp) = (character.handLeftFull, character.handRightFull);

        limbs = [.. character.sceneObject.AllBelow<Limbs>().Where(static one => one.enabled)];
        Array.ForEach(limbs, static one => one.enabled = false);
        body.SetParent(null);
        (body.localPosition, body.localRotation, body.localScale) = (MenuCharacter.Apart(character, Studio), 0, Vector3.One);
        character.sceneObject.SetActive(true);
        if (state != CharacterState.Standing)
            character.ChangeBodyState(CharacterState.Standing);
        character.SetHandsToDefault();
        foreach (var menu in character.sceneObject.AllBelow<ContextMenu>(inactive: true))
            menu.Close(0, force: true, silent: true);
        foreach (var liquid in character.sceneObject.AllBelow<LiquidItem>())
            liquid.Refresh();
    }

    /// <summary>With open eyes, limbs at rest and in their own colours, whatever the light in the room.</summary>
    /// <param name="scale">Units of the canvas for one of the world.</param>
    /// <returns>The picture, and the size at which to show it.</returns>
    public (Texture picture, Vector2 size) CaptureCharacter(float scale)
    {
        var model = character.sceneObject;
        var lit = model.AllBelow<SpriteRenderer>().Select(static renderer => (renderer, renderer.color)).ToArray();
        foreach (var (renderer, _) in lit)
            renderer.color = renderer.ownColor;
        foreach (var limbs in model.AllBelow<Limbs>())
            limbs.SetToDefaults(capturePose: true);
        var face = model.Below<CharacterFace>()?.visualData;
        bool blinks = face is not null && face.eyes.sprite == face.eyesClose;
        if (blinks)
            face.eyes.sprite = face.eyesOpen;

        var view = GameObjectCapture.CalculateSpritesView(model).Size * scale;
        int width = Math.Max(1, (int)view.X),
            height = Math.Max(1, (int)view.Y);
        var picture = new GameObjectCapture().Capture(Density * width, Density * height, model, autoResize: true, size: 4);

        if (blinks)
            face.eyes.sprite = face.eyesClose;
        foreach (var (renderer, color) in lit)
            renderer.color = color;
        return (picture, new(width, height));
    }

    public void PutBack()
    {
        if (character == null || character.IsLeaving)
            return;
        var body = character.transform;
        (body.localPosition, body.localRotation, body.localScale) = pose;
        if (parent != null)
        {
            body.SetParent(parent, keepPlace: false);
            body.siblingIndex = siblingIndex;
        }
        if (state != CharacterState.Standing)
            character.ChangeBodyState(state);
        if (wasLeftHandUp)
            character.ChangeLeftHandState(true);
        if (wasRightHandUp)
            character.ChangeRightHandState(true);
        character.sceneObject.SetActive(wasActive);
        Array.ForEach(limbs, static one => one.enabled = true);
    }
}
