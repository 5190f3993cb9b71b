namespace Game;

/// <summary>Gives balloons another shape, each in its own colour.</summary>
public sealed class Norbel5HelliumTank : Component
{
    /// <summary>The shapes for each colour. The last one of each is kept back.</summary>
    public sealed class BalloonSpriteList
    {
        public Sprite[] blueBalloonSprites = [],
            redBalloonSprites = [],
            yellowBalloonSprites = [],
            orangeBalloonSprites = [],
            greenBalloonSprites = [];
    }

    public BalloonSpriteList balloonSprites = new();

    /// <param name="balloon">Remembers the number of its colour: 1 blue, 2 red, 3 yellow, 4 orange, 5 green.</param>
    public void ChangeForm(Transform balloon)
    {
        Sprite[] shapes = balloon.Get<DataHolderInt>()?.GetValue(0) switch
        {
            1 => balloonSprites.blueBalloonSprites,
            2 => balloonSprites.redBalloonSprites,
            3 => balloonSprites.yellowBalloonSprites,
            4 => balloonSprites.orangeBalloonSprites,
            5 => balloonSprites.greenBalloonSprites,
            _ => [],
        };
        var shape = shapes.Length == 0 ? null : shapes[World.Random.Next(Math.Max(shapes.Length - 1, 1))];
        if (shape == null)
            Debug.LogError("No sprites in list.", this);
        else if (balloon.childCount == 0 || balloon.Child(0).Get<SpriteRenderer>() is not { } look)
            Debug.LogError("Please add spriteRenderer on first child!", this);
        else
            look.sprite = shape;
    }
}
