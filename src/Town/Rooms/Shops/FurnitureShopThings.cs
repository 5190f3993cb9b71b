namespace Town;

/// <summary>What stands in the furniture shop.</summary>
public static class FurnitureShopThings
{
    /// <summary>A counter, with a place for the seller behind it.</summary>
    public static Counter Counter(SceneObject it)
    {
        const float Top = 1.06f;

        it.Shadow(3.8f);
        var behind = it.Stand("Behind", (-0.4f, 0.18f), width: 2).LooksOver(Top);
        it.Picture(Art.Mall.Desk).Says(Sfx.Knock);
        it.Picture(Icons.CouchAndLamp.Filled(Palette.Sun), (0, 0.2f), 0.74f);
        var bell = it.Picture(Icons.BellhopBell, (-1.44f, Top), 0.48f);
        bell.Tappable().WhenTapped(bell.Squashes(), it.Plays(Sfx.Ding));
        return it.Add(new Counter { behind = behind, top = it.Surface((0.3f, Top), width: 2.6f) });
    }

    /// <summary>A wall to which everything sticks that is let go before it.</summary>
    public static PlacementCollider StickyWall(SceneObject it)
    {
        it.Picture(Art.Mall.StickyWall).Says(Sfx.Squish);
        return it.Surface((0, 0.1f), width: 3.9f, depth: 2.2f);
    }

    /// <summary>What is too wide for it falls off.</summary>
    public static PlacementCollider MovingBox(SceneObject it)
    {
        it.Standing(Art.Mall.MovingBox, shadow: 2.2f);
        var inside = it.Surface((0, 0.7f), width: 1.8f);
        inside.sceneObject.Add(new DraggableFitOnCollider());
        it.Picture(Art.Mall.MovingBoxFront).Says(Sfx.Rustle);
        return inside;
    }

    /// <summary>A tower of four stools and a teapot, which wobbles at a tap.</summary>
    public static SpriteRenderer StoolTower(SceneObject it)
    {
        const float High = 0.62f;

        it.Shadow(1.2f);
        var tower = it.Child("Tower");
        SpriteRenderer stool = null;
        foreach (var (x, i) in new[] { 0, 0.04f, -0.05f, 0.03f }.Select((x, i) => (x, i)))
            stool = tower.Picture(Art.Kids.Stool, (x, i * High));
        tower.Tappable().WhenTapped(tower.Wobbles(7, 1.8f), it.Plays(Sfx.Clatter));
        tower.Surface((0, 4 * High + 0.02f), width: 0.9f).Holds(Dishes.Teapot);
        return stool;
    }

    /// <summary>Throws up what lands on it, less high each time.</summary>
    public static PlacementCollider BouncyBed(SceneObject it)
    {
        var bed = it.Standing(Art.Mall.BouncyBed, shadow: 4.8f);
        bed.Says(Sfx.Boing);
        var mattress = it.Surface((0, 0.92f), width: 3.8f);
        var push = new Phisics2DOnCollisionEnter
        {
            physicActionType = Phisics2DOnCollisionEnter.PhysicActionType.AddVelocity,
            audioControl = it.Plays(Sfx.Boing),
        };
        // Before the push, which asks it for the force.
        mattress.sceneObject.Add(
            new BedSprings
            {
                push = push,
                bed = bed,
                still = Art.Mall.BouncyBed,
                pressed = Art.Mall.BouncyBedPressed,
            }
        );
        mattress.sceneObject.Add(push);
        return mattress;
    }

    /// <summary>A giant chair to climb on.</summary>
    public static PlacementCollider GiantChair(SceneObject it)
    {
        it.Shadow(3.4f);
        it.Picture(Art.Room.Chair, scale: 2.9f).Says(Sfx.Knock.Up(-7));
        var seat = it.Surface((0, 1.68f), width: 2.4f);
        it.Seat("Left seat", (-0.5f, 1.68f), width: 1.1f);
        it.Seat("Right seat", (0.5f, 1.68f), width: 1.1f);
        it.Picture(Art.Kids.Ladder, (-1.9f, 0), 0.62f, turn: -12).Says(Sfx.Squeak);
        return seat;
    }
}

/// <summary>Chooses how high a mattress throws each thing: less every time, until that lies still. Whatever a finger takes begins anew.</summary>
public sealed class BedSprings : Component
{
    /// <summary>World units a second. What would be slower than the least stays down.</summary>
    const float First = 6.5f,
        Least = 1.6f;

    /// <summary>Of the speed before.</summary>
    const float Kept = 0.76f;
    const float PressedSeconds = 0.2f;

    [Needed]
    public Phisics2DOnCollisionEnter push;

    [Needed]
    public SpriteRenderer bed;
    public Sprite still,
        pressed;

    /// <summary>The speed with which each was last thrown.</summary>
    readonly Dictionary<IInput, float> thrown = [];

    protected override void Destroyed()
    {
        foreach (var toy in thrown.Keys.OfType<Draggable>())
            if (toy != null)
                toy.onPointerDown -= Forget;
    }

    protected override void ContactBegan(Contact contact)
    {
        if (contact.Other.Get<Draggable>() is not { } toy)
            return;
        float speed = First;
        if (thrown.TryGetValue(toy, out float last))
            speed = last * Kept;
        else
            toy.onPointerDown += Forget;
        thrown[toy] = speed;
        push.forceValue = new(0, speed < Least ? 0 : speed);

        bed.sprite = pressed;
        CancelCalls();
        CallLater(nameof(RiseAgain), PressedSeconds);
    }

    void Forget(DownInputData press)
    {
        thrown.Remove(press.target);
        ((Draggable)press.target).onPointerDown -= Forget;
    }

    void RiseAgain() => bed.sprite = still;
}
