using Drawn = Town.Art.Character;

namespace Town;

/// <summary>Tails on a line: whoever is held before one puts it on.</summary>
public static class TailRack
{
    public static SpriteRenderer LineOfTails(SceneObject it)
    {
        const float Apart = 1.3f;

        var line = it.Picture(Art.Bedroom.ClothesLine, scale: 0.72f);
        for (int i = 0; i < Tails.Colours.Length; i++)
        {
            var hanger = it.Child($"Tail {i + 1}", ((i - 1) * Apart, i == 1 ? -0.18f : -0.1f)).KeepsSwaying(4, seconds: 1.5f);
            hanger.Picture(Drawn.FishtailFin, (0, -0.95f), scale: 1.15f, tint: Tails.FinsOf(Tails.Colours[i]));
            hanger.Picture(Drawn.Fishtail, (0, -0.12f), scale: 1.15f, tint: Tails.Colours[i]);
            hanger.Picture(Art.Bedroom.Peg, tint: Palette.Sun);
            hanger.Says(Sfx.DripDrop);
            var change = hanger.Add(new TailHanger { tail = i, zone = hanger.Zone((0.9f, 1.8f), (0, -0.9f)) });
            change.changes.Calls(hanger.Put(Effects.Bubbles, (0, -0.9f)).Bursts().Execute);
            change.changes.Calls(hanger.Plays(Sfx.Splash).Execute);
        }
        return line;
    }
}

/// <summary>Gives its tail to whoever is held before it.</summary>
public sealed class TailHanger : Component
{
    /// <summary>Its number in the list for the wearer's age.</summary>
    public int tail;

    [Needed]
    public Zone zone;
    public FrameworkEvent changes;

    protected override void Created() => zone.onDraggableEnter += Change;

    protected override void Destroyed() => zone.onDraggableEnter -= Change;

    void Change(ZoneEventData entered, DraggableEventData held)
    {
        if (held.draggable.Get<CharacterController>() is not { } wearer || ManagerRunner.Find<OndrelManager>() is not { } tails)
            return;
        tails.EquipTail(wearer, tail);
        changes.Invoke();
    }
}
