using static Game.SocketTagValues;

namespace Town;

/// <summary>
/// A line with pegs for one thing each. Shirts, jackets and dresses hang from their shoulders, as they are worn; everything else hangs as it is
/// carried.
/// </summary>
public sealed class ClothesLine : Component
{
    /// <summary>Each peg has one of both, and fills only one. The shoulders lie in front.</summary>
    [Needed]
    public Socket[] shoulders,
        pegs;

    protected override void Started()
    {
        for (int i = 0; i < pegs.Length; i++)
        {
            var (worn, hung) = (shoulders[i], pegs[i]);
            worn.shouldReceiveSocketHandler += (item, _, _) => hung.Count == 0 && HasShoulders(item);
            hung.shouldReceiveSocketHandler += (_, _, _) => worn.Count == 0;
        }
    }

    static bool HasShoulders(SocketHandlerBase item) =>
        item.Get<Outfit>() is { } garment and not BabyOutfit && (garment.isShirt || garment.isJacket);
}

public static class ClothesLines
{
    /// <summary>Draws a clothes line. What hangs from its shoulders there is worn by a doll as clear as glass.</summary>
    internal static ClothesLine LineWithPegs(this SceneObject it, params (float x, float y)[] places)
    {
        const float Hips = 0.86f;
        Color[] colours = [Palette.CoralLight, Palette.Leaf, Palette.Sky];
        var size = Physiques.Woman;

        it.Picture(Art.Bedroom.ClothesLine);
        var line = it.Add(new ClothesLine { shoulders = new Socket[places.Length], pegs = new Socket[places.Length] });
        for (int i = 0; i < places.Length; i++)
        {
            var (x, y) = places[i];
            line.pegs[i] = it.Hook($"Peg {i + 1}", places[i], [KITCHEN_HANGS], width: 0.9f).Welcomes(Sfx.Rustle);
            var doll = it.Child($"Shoulders {i + 1}", (x, y - Hips - size.hips)).Mannequin(size, Color.Clear).OnlyForClothes();
            line.shoulders[i] = doll.socketData.outfit.Welcomes(Sfx.Rustle);
            line.shoulders[i].maxAcceptedItems = 1;
            it.Picture(Art.Bedroom.Peg, places[i], tint: colours[i % colours.Length]);
        }
        return line;
    }
}
