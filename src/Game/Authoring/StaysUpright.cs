namespace Game;

/// <summary>Keeps a picture upright, however its thing turns.</summary>
public sealed class StaysUpright : Component
{
    protected override void LateUpdate() => transform.Rotation = 0;
}
