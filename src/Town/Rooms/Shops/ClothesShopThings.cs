namespace Town;

/// <summary>What stands in the clothes shop.</summary>
public static class ClothesShopThings
{
    /// <summary>A counter, with a place for the seller behind it.</summary>
    public static Counter Counter(SceneObject it)
    {
        const float Top = 1.06f;

        it.Shadow(3.8f);
        var behind = it.Stand("Behind", (-0.9f, 0.18f), width: 2).LooksOver(Top + 0.2f); // far enough from the till to see what the seller holds
        it.Picture(Art.Mall.Desk).Says(Sfx.Knock);
        it.Picture(Icons.Handbag.Filled(Palette.Sun), (0, 0.2f), 0.66f);
        it.Put(Tills.Till, (0.9f, Top));
        return it.Add(new Counter { behind = behind, top = it.Surface((-0.6f, Top), width: 2.2f) });
    }

    /// <summary>A changing booth. A tap draws its curtain.</summary>
    public static Socket Booth(SceneObject it)
    {
        const float Open = 0.3f;

        it.Standing(Art.Mall.Booth, shadow: 2.9f).Says(Sfx.Knock);
        var inside = it.Stand("Inside", (0, 0.02f), width: 2);
        var curtain = it.Picture(Art.Toyshop.StageCurtain, (-1.1f, 3.52f), tint: Palette.SunLight);
        curtain.transform.localScale = new(Open, 0.94f, 1);
        inside.IsBehind(curtain);
        curtain.Tappable().Switches(curtain.StaysStretched((1 / Open, 1), 0.7f)).WhenTapped(it.Plays(Sfx.Curtain));
        it.Picture(Art.Mall.BoothFront);
        return inside;
    }

    /// <summary>A mirror in which everybody is a rabbit with a crown, who hops at a tap.</summary>
    public static SpriteRenderer RabbitMirror(SceneObject it)
    {
        it.Shadow(1.2f);
        var mirror = it.Picture(Art.Kids.Mirror, scale: 1.2f);
        var rabbit = it.Child("Rabbit", (0, 1.24f));
        rabbit.Picture(Icons.RabbitFace, scale: 0.86f);
        var crown = rabbit.Picture(Icons.Crown, (0, 0.7f), 0.6f);
        mirror.Tappable().WhenTapped(rabbit.Hops(0.12f), crown.Wobbles(24), it.Plays(Sfx.Rabbit));
        return mirror;
    }

    /// <summary>Its lamps light up while somebody walks on it, and the curtain behind it opens.</summary>
    public static PlacementCollider Catwalk(SceneObject it)
    {
        const float Up = 5.24f;

        SpriteRenderer left = Curtain(-2.2f, mirror: false),
            right = Curtain(2.2f, mirror: true);
        it.Picture(Art.Toyshop.Valance, (0, Up + 0.14f), tint: Palette.Sun);
        ActionTransform leftDraws = left.StaysStretched((0.35f, 1), 0.9f),
            rightDraws = right.StaysStretched((0.35f, 1), 0.9f);
        foreach (var curtain in (ReadOnlySpan<SpriteRenderer>)[left, right])
            curtain.Tappable().Switches(leftDraws, rightDraws).WhenTapped(it.Plays(Sfx.Curtain));
        it.Standing(Art.Mall.Catwalk, shadow: 7).Says(Sfx.Step);
        it.Picture(Art.Mall.CatwalkLampsOff);
        var lamps = it.Picture(Art.Mall.CatwalkLampsOn, tint: Color.Clear).Shines();
        var boards = it.Surface((0, 0.44f), width: 6.4f);
        it.Trigger((6.4f, 0.3f), (0, 0.6f)).While(If.Draggable, lamps.TintsUnsaved(Color.White, 0.4f), it.Plays(Sfx.Applause));
        return boards;

        SpriteRenderer Curtain(float x, bool mirror)
        {
            var curtain = it.Picture(Art.Toyshop.StageCurtain, (x, Up), mirror: mirror);
            curtain.transform.localScale = new(1.05f, 1.4f, 1);
            return curtain;
        }
    }
}
