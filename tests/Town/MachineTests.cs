using Town;

namespace Tests;

/// <summary>All that can be tapped in the toy shop.</summary>
public class MachineTests
{
    /// <summary>A shelf stands still; clock, board, lamp and stage look as before only after many taps; a balloon that has popped comes home by itself.</summary>
    static readonly string[] others =
    [
        nameof(ToyShopThings.Shelf),
        nameof(ToyShopThings.CuckooClock),
        nameof(ToyShopThings.ScoreBoard),
        nameof(ToyShopThings.PaintLamp),
        nameof(ToyShopThings.Stage),
        nameof(ToyShopThings.BalloonStand),
    ];

    static readonly Func<SceneObject, Component>[] machines =
    [
        Doors.DoorMat,
        .. from thing in AuthoredContent.Functions<Func<SceneObject, Component>>(typeof(ToyShopThings).Assembly)
        where thing.Method.DeclaringType == typeof(ToyShopThings) && !others.Contains(thing.Method.Name)
        select thing,
    ];

    static void Shop(RoomPlan room)
    {
        room.Width = 4 + 3 * machines.Length;
        for (int i = 0; i < machines.Length; i++)
            room.Put(machines[i], (3 + 3 * i, 1.4f));
    }

    static string[] Names => [.. machines.Select(machine => machine.Method.Name)];

    /// <summary>How each part of a thing looks; of what is moving, only that it is. What runs past for ever begins anew at every visit.</summary>
    static string Look(TestRoom room, string thing)
    {
        var parts = Play.Things.Find(thing).Tree().Where(part => !part.dontSave && part.Above<GraphicAnimation>() is null).ToArray();
        var now = Array.ConvertAll(parts, Pose);
        room.Run(0.2f);
        return string.Join("\n", parts.Select((part, i) => $"{Play.Things.PathOf(part)}: {(Pose(part) == now[i] ? now[i] : "moves")}"));
    }

    static string Pose(SceneObject part)
    {
        // Nobody minds how a wheel stands.
        bool isWheel = part.Get<ActionTransform>() is { m_transform.rotation.mode: RotateMode.LocalAxisAdd };
        var at = part.transform;
        return $"{part.ActiveSelf} {at.localPosition} {(isWheel && !part.Get<ActionTransform>().isOn ? 0 : at.localRotation):0.0} {at.localScale} {part.Get<SpriteRenderer>()?.sprite.source} {part.Get<SpriteRenderer>()?.color} {part.Get<ParticleSystem>()?.isPlaying}";
    }

    [TestCaseSource(nameof(Names))]
    public void Answers_a_finger_and_is_found_as_it_was_left(string machine)
    {
        using var room = TestRoom.Open(Shop);
        room.Run(1);
        var untouched = Look(room, machine);
        room.Finger.Tap(machine);
        Assert.That(Look(room, machine), Is.Not.EqualTo(untouched), "a tap is answered");

        room.Run(5);
        var left = Look(room, machine);
        room.LeaveAndReturn();
        Assert.That(Look(room, machine), Is.EqualTo(left), "after a visit elsewhere");
        room.Restart();
        Assert.That(Look(room, machine), Is.EqualTo(left), "after a restart");

        for (int i = 0; i < 9; i++)
        {
            room.Finger.Tap(machine);
            room.Run(i * 0.03f);
        }
        room.LeaveAndReturn();
        left = Look(room, machine);
        room.Finger.Tap(machine);
        Assert.That(Look(room, machine), Is.Not.EqualTo(left), "left in the middle, it still answers");
        for (int taps = 1; Look(room, machine) != left; taps++)
        {
            Assert.That(taps, Is.LessThan(4), "and comes back");
            room.Run(5);
            room.Finger.Tap(machine);
            room.Run(5);
        }
        Assert.That(room.Errors, Is.Empty);
    }
}
