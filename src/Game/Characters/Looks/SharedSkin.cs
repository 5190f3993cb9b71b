namespace Game;

/// <summary>Gives small parts the colour of the body part that they belong to: a forearm has the skin of its arm, whoever tints that.</summary>
public sealed class SharedSkin : Component
{
    public sealed class Pair
    {
        public SpriteRenderer from,
            to;
    }

    public List<Pair> pairs;

    protected override void Enabled() => LateUpdate();

    protected override void LateUpdate()
    {
        foreach (var pair in pairs)
            if (pair.to.color != pair.from.color)
                pair.to.ownColor = pair.from.ownColor;
    }
}
