namespace Game;

/// <summary>A wall that takes the colour of the roller that is moved over it, within two seconds of painting. What is half done is gone on with.</summary>
public sealed class WallPainting : Component
{
    const float PerSecond = 0.5f;

    /// <summary>Where tools paint.</summary>
    [Needed]
    public Zone paintZone;

    /// <summary>Of all that paints; each tool holds its colour.</summary>
    [Needed]
    public KeyTag brushKeyTag;

    /// <summary>Follows the tool.</summary>
    [Needed]
    public SceneObject trailPrefab;
    public AudioClip paintSound;

    /// <summary>How far the wall is on its way from the old colour to the new one, 0 to 1.</summary>
    [NotStored]
    public float colorPercentage;

    [NotStored]
    public Color newColor = Color.White,
        oldColor = Color.White;

    AudioController audioController;
    TrailRenderer trailRenderer;
    Draggable currentBrushDraggable;
    FlatLightReceiver wallFlatLightReceiver;
    SpriteRenderer wallSpriteRenderer;

    protected override void Started()
    {
        paintZone.onDraggableDrag += ToolDragged;
        paintZone.OneAtATime(IsBrush, ToolEntered, ToolLeft);
        var trail = trailPrefab.Copy(transform);
        trail.dontSave = true;
        trailRenderer = trail.Below<TrailRenderer>();
        trailRenderer.emitting = false;
        audioController = this.AllocateHere(paintSound);
        (wallFlatLightReceiver, wallSpriteRenderer) = (Get<FlatLightReceiver>(), Get<SpriteRenderer>());
    }

    protected override void Destroyed()
    {
        if (paintZone == null)
            return;
        paintZone.onDraggableDrag -= ToolDragged;
        if (trailRenderer != null)
            trailRenderer.sceneObject.Destroy(); // it may hang on the tool
    }

    void ToolEntered(ZoneEventData own, DraggableEventData by)
    {
        if (by.draggable.Get<DataHolderColor>() is not { } paint)
            return;
        currentBrushDraggable = by.draggable;
        var color = paint.GetValue();
        if (!AreColorsEqual(color, newColor))
            (newColor, colorPercentage, oldColor) = (color, 0, wallFlatLightReceiver.GetOriginalColor(wallSpriteRenderer));
        (trailRenderer.startColor, trailRenderer.endColor) = (color, color.WithAlpha(0));
        HangTrailOn(by.draggable.Look.transform);
        trailRenderer.emitting = true;
        trailRenderer.Clear();
    }

    void ToolDragged(ZoneEventData own, DraggableEventData by)
    {
        if (by.draggable != currentBrushDraggable)
            return;
        if (colorPercentage < 1)
        {
            colorPercentage += Time.Step * PerSecond;
            var mixed = Color.Lerp(oldColor, newColor, MathF.Min(colorPercentage, 1));
            wallFlatLightReceiver.SetOriginalColor(wallSpriteRenderer, mixed, refresh: true);
        }
        TryToPlaySound();
    }

    void ToolLeft(ZoneEventData own, DraggableEventData by)
    {
        trailRenderer.emitting = false;
        HangTrailOn(transform);
        currentBrushDraggable = null;
    }

    void HangTrailOn(Transform parent)
    {
        trailRenderer.transform.SetParent(parent);
        trailRenderer.transform.localPosition = Vector3.Zero;
    }

    bool IsBrush(Draggable draggable) => draggable.keyTag != null && draggable.keyTag == brushKeyTag;

    /// <summary>Whatever their opacity.</summary>
    static bool AreColorsEqual(Color first, Color second)
    {
        const float Tolerance = 1e-5f;

        return MathF.Abs(first.R - second.R) < Tolerance
            && MathF.Abs(first.G - second.G) < Tolerance
            && MathF.Abs(first.B - second.B) < Tolerance;
    }

    void TryToPlaySound()
    {
        if (audioController != null && !audioController.IsPlaying)
            audioController.Play();
    }
}
