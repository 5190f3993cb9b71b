namespace Game;

/// <summary>What somebody can wear: clothes, shoes, hats, glasses. Its drawings go to the parts of the body that they cover.</summary>
public sealed class Garment : DataAsset
{
    public bool isShirt,
        isJacket,
        isPants;

    /// <summary>A jacket with sleeves hides those of the shirt below.</summary>
    public bool hasSleeves;
    public HairUnder hair;

    /// <summary>How much taller it makes whoever stands on it.</summary>
    public float sole;

    /// <summary>The lower one is nearer to the skin.</summary>
    public int order;

    /// <summary>What its drawings are tinted with.</summary>
    public Color[] colors = [];

    public Layer[] back = [],
        torso = [],
        hips = [],
        neck = [],
        upperArms = [],
        forearms = [],
        thighs = [],
        shins = [],
        shoes = [],
        boots = [],
        head = [],
        behindHead = [],
        face = [];

    /// <summary>How it lies in a drawer.</summary>
    public Layer[] folded = [];
}

/// <summary>What a hat leaves of the hair.</summary>
public enum HairUnder
{
    Untouched,
    Flat,
    Hidden,
}

/// <summary>One drawing of a garment.</summary>
public sealed class Layer
{
    /// <summary>Which of the garment's colours; this one is for drawings that keep their own.</summary>
    public const int Own = -1;

    public Sprite standing,
        sitting;
    public int color;

    public Vector2 at;
    public float size = 1,
        turn;

    public static implicit operator Layer(Sprite both) => new() { standing = both, sitting = both };

    public static implicit operator Layer((Sprite both, int color) it) =>
        new()
        {
            standing = it.both,
            sitting = it.both,
            color = it.color,
        };

    public static implicit operator Layer((Sprite standing, Sprite sitting) it) => new() { standing = it.standing, sitting = it.sitting };

    public static implicit operator Layer((Sprite standing, Sprite sitting, int color) it) =>
        new()
        {
            standing = it.standing,
            sitting = it.sitting,
            color = it.color,
        };
}
