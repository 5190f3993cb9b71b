namespace Town;

/// <summary>The lagoon's gifts of a week. All of them come out of the chest at the reef.</summary>
public static class SeaPresents
{
    public static Draggable Trident(SceneObject it) => it.Draggable(Icons.TridentEmblem, 1.3f, Drop.Metal).Says(Sfx.Gong).Given();

    public static Draggable Saxophone(SceneObject it) => it.Draggable(Icons.Saxophone, 1.3f, Drop.Metal).Says(Sfx.SaxLick).Given();

    public static Draggable Lotus(SceneObject it) => it.Draggable(Icons.Lotus, 1.2f, Drop.Clothes).Says(Sfx.HarpRun).Given();

    public static Draggable Sailboat(SceneObject it) => it.Draggable(Icons.Sailboat, 1.25f, Drop.Wood).Says(Sfx.Waves).Given();

    public static Draggable Rainbow(SceneObject it) => it.Draggable(Icons.Rainbow, 1.25f, Drop.Plastic).Says(Sfx.Sparkle).Given();

    public static Draggable MagicWand(SceneObject it)
    {
        var wand = it.Draggable(Icons.MagicWand, 1.2f, Drop.Wood);
        return wand.WhenTapped(it.Put(Effects.Sparkles, (0, 0.8f)).Bursts(), it.Wobbles(), it.Plays(Sfx.Sparkle)).Given();
    }

    public static Draggable Whale(SceneObject it) => it.Draggable(Icons.SpoutingWhale, 1.25f, Drop.Clothes).Alive().Says(Sfx.Whale).Given();

    static Draggable Given(this Draggable it) => it.ComesInBubble(Sfx.Pop);

    internal static readonly (Func<SceneObject, Draggable> Thing, Sprite Icon)[] Week =
    [
        (Trident, Icons.TridentEmblem),
        (Saxophone, Icons.Saxophone),
        (Lotus, Icons.Lotus),
        (Sailboat, Icons.Sailboat),
        (Rainbow, Icons.Rainbow),
        (MagicWand, Icons.MagicWand),
        (Whale, Icons.SpoutingWhale),
    ];
}
