namespace Town;

public static class Windows
{
    /// <summary>A window whose view follows the time of day and the weather.</summary>
    public static SpriteRenderer Plain(SceneObject it)
    {
        var window = it.Picture(Art.Room.Window);
        window.sceneObject.Picture(Art.Room.WindowView).LitAsSky();
        window.sceneObject.Picture(Art.Room.WindowBars);
        return window;
    }

    /// <summary>Both curtains are drawn by a tap on either, which dims the room.</summary>
    public static SpriteRenderer WithCurtains(SceneObject it)
    {
        var window = Plain(it).Says(Sfx.Birds);
        it.Picture(Art.Room.CurtainRail, (0, 3.08f));
        var open = Pair("Open", Art.Room.Curtain);
        var closed = Pair("Closed", Art.Living.CurtainClosed);
        closed.Darkens(0.95f);
        var draw = open.GivesWayTo(closed);
        foreach (var side in (ReadOnlySpan<Transform>)[.. open.transform.Children, .. closed.transform.Children])
            side.Tappable().Switches(draw).TapsAtLast(Sfx.Curtain);
        return window;

        SceneObject Pair(string name, Sprite curtain)
        {
            var pair = it.Child(name);
            pair.Picture(curtain, (-1.44f, 3.04f));
            pair.Picture(curtain, (1.44f, 3.04f), mirror: true);
            return pair;
        }
    }

    /// <summary>A basket hangs on a rope before it. Whatever is put into that is in the garden, too.</summary>
    public static DraggableTransfer ToTheGarden(SceneObject it)
    {
        it.Picture(Art.Kids.WindowGarden).Says(Sfx.Birds).sceneObject.Picture(Art.Kids.WindowGardenView).LitAsSky();
        it.Picture(Art.Kids.Pulley, (1, 2.62f)).Says(Sfx.Squeak);
        var basket = it.HangsOnRope((1, 2.62f), below: 2.5f);
        it.Picture(Art.Kids.WindowGardenFront);
        it.Picture(Art.Kids.Valance, (0, 3.36f)).Says(Sfx.Flutter);
        return basket;
    }

    /// <summary>Things stand on its sill.</summary>
    public static PlacementCollider WithValance(SceneObject it)
    {
        Plain(it).Says(Sfx.Birds);
        return ValanceAndSill(it);
    }

    static PlacementCollider ValanceAndSill(SceneObject it)
    {
        var valance = it.Picture(Art.Kitchen.Valance, (0, 2.94f));
        valance.Tappable().WhenTapped(valance.Squashes(0.08f), valance.Plays(Sfx.Flutter));
        return it.Surface((0, 0.1f), width: 2.6f);
    }

    /// <summary>Herbs grow on the sill. A tap on the window shows an owl, or hides it.</summary>
    public static PlacementCollider KitchenWindow(SceneObject it)
    {
        var window = Plain(it);
        var bird = it.Picture(Icons.Owl, (0.5f, 0.11f));
        bird.transform.localScale = new(1.4f, Acting.Unseen, 1);
        window
            .Tappable((2.1f, 2.5f), (0, 1.4f))
            .Switches(bird.StaysStretched((1, 1.4f / Acting.Unseen), 0.6f, EaseType.ElasticOut, EaseType.BackIn))
            .WhenTapped(it.Plays(Sfx.Owl));
        var sill = ValanceAndSill(it);
        sill.Holds(Plants.Basil, -0.7f);
        sill.Holds(Plants.Chives, 0);
        sill.Holds(Plants.Basil, 0.7f);
        return sill;
    }
}
