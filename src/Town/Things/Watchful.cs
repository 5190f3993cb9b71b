namespace Town;

/// <summary>What notices who comes near.</summary>
public static class Watchful
{
    /// <summary>Rings when somebody steps on it, and still smiles when they have gone: nobody sees it below their feet.</summary>
    public static SpriteRenderer DoorMat(SceneObject it)
    {
        const float Soon = 0.05f, Long = 1.5f;

        var mat = it.Picture(Art.Toyshop.DoorMat);
        var smile = it.Picture(Art.Toyshop.DoorMatPressed, tint: Color.Clear);
        var rings = it.Sounds(Sfx.ShopBell);
        it.Feels((1.5f, 0.1f), (0, 0.15f)).While(If.Draggable, mat.Tints(Color.Clear, Soon, stays: Long), smile.Tints(Color.White, Soon, stays: Long), rings);
        it.Tappable().WhenTapped(mat.Squashes(), rings);
        return mat;
    }

    /// <summary>Hangs over the door.</summary>
    public static ActionReaction DoorBell(SceneObject it)
    {
        it.Picture(Art.Toyshop.DoorBell);
        var bell = it.Child("Bell");
        bell.Picture(Icons.Bell, (0, -0.6f), 0.58f);
        return Rings(it, it.Sounds(Sfx.ShopBell), bell.Wobbles(30));
    }

    public static ActionReaction DeskBell(SceneObject it)
    {
        var bell = it.Picture(Icons.BellhopBell, scale: 0.46f);
        return Rings(it, it.Sounds(Sfx.Ding), bell.Squashes());
    }

    static ActionReaction Rings(SceneObject it, params ActionBase[] how)
    {
        it.Tappable().WhenTapped(how);
        return it.WhenCalled(0.7f, how);
    }

    /// <summary>Green for food, red for anything else that is carried through. Answers the green light.</summary>
    public static ActionSpriteTint SortingGate(SceneObject it)
    {
        it.Standing(Art.Toyshop.Gate, shadow: 2.2f);
        var face = it.Picture(Art.Toyshop.GateWait);
        var green = it.Picture(Art.Toyshop.GateGreen, tint: Color.Clear).Tints(Color.White);
        var red = it.Picture(Art.Toyshop.GateRed, tint: Color.Clear).Tints(Color.White);
        var sound = If.Own((Draggable toy) => toy.dropSound);
        it.Notices((1.2f, 1.4f), (0, 0.8f)).WhileHovered(it.Chooses(
            (sound.Is(Drop.Food), [green, it.Sounds(Sfx.Yes)]),
            (sound.IsNot(Drop.Food), [red, it.Sounds(Sfx.No)])));
        it.Tappable().WhenTapped(face.Wobbles(), it.Sounds(Sfx.Yawn));
        return green;
    }

    /// <summary>Fades away when somebody comes near.</summary>
    public static SpriteRenderer ShyGhost(SceneObject it)
    {
        var ghost = it.Picture(Icons.Ghost, scale: 1.04f);
        it.Watches(0.7f, (0, 0.5f)).While(If.Draggable, ghost.Tints(Color.Clear, 0.4f), it.Sounds(Sfx.WonderBaby));
        it.Tappable().WhenTapped(ghost.Hops(), it.Sounds(Sfx.Giggle));
        return ghost;
    }
}
