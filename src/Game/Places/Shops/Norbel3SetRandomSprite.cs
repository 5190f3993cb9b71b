namespace Game;

/// <summary>Gives each of its renderers any of its pictures.</summary>
public sealed class Norbel3SetRandomSprite : Component
{
    [Needed]
    public Sprite[] sprites;

    [Needed]
    public SpriteRenderer[] renderers;

    public void SetRandomSprites()
    {
        foreach (var renderer in renderers)
            renderer.sprite = sprites[World.Random.Next(sprites.Length)];
    }
}
