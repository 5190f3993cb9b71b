namespace Town;

/// <summary>The way to the lagoon: at the bottom of the sea the weather is bubbles.</summary>
[RoomKind(Room.RoomTypes.MainMenu)]
[InApp(Apps.Lagoon, Apps.Sky)]
public sealed class LagoonMenu : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.IsMainMenu();
        var sea = room.Panorama(Art.Reef.ReefBack).sceneObject;
        var far = room.root.Child("Far");
        Swimmers(far);
        Reef(room);

        var door = room.MenuDoor();
        var near = room.root.Child("Near");
        near.Put(ReefThings.JellyLamp, (10.9f, 7.68f));
        near.Tilts(sea, far);
        var merboy = room.LeftFriend(ReefPeople.Merboy, tail: Tails.TealTail);
        var isla = room.RightFriend(ReefPeople.Isla, ArmPose.Hold, Tails.VioletTail);
        var otter = room.Picture(Icons.Otter, (10.6f, 0.3f), scale: 0.9f).Says(Sfx.Chitter);
        var shell = room.Picture(Icons.SpiralShell, (3.1f, 0.3f), scale: 0.5f).Says(Sfx.Waves);
        room.OpensWith(
            door,
            MenuOpening.Cheers(merboy),
            MenuOpening.Cheers(isla),
            MenuOpening.Jumps(otter, 0.5f),
            MenuOpening.Rolls(shell)
        );
    }

    static void Swimmers(SceneObject on)
    {
        on.Picture(Icons.SpoutingWhale, (12.8f, 5.2f), scale: 1.1f).Says(Sfx.Whale).KeepsCrossing(-0.12f);
        foreach (
            var (x, y, fish, size, speed) in new[]
            {
                (3.2f, 5.4f, Icons.TropicalFish, 0.6f, 0.3f),
                (2.4f, 3.6f, Icons.Fish, 0.5f, 0.22f),
                (12, 3.9f, Icons.Blowfish, 0.6f, 0.16f),
                (12.4f, 3.2f, Icons.TropicalFish, 0.5f, 0.26f),
            }
        )
            on.Picture(fish, (x, y), size).Says(Sfx.Bubble).KeepsCrossing(-speed);
    }

    static void Reef(RoomPlan room)
    {
        var wreck = room.Picture(Art.Reef.ShipHull, (12, 1.4f), scale: 0.5f).Says(Sfx.Creak);
        wreck.sceneObject.Picture(Art.Reef.PortholeClosed, (-2, 2.6f), scale: 0.5f);
        wreck.sceneObject.Picture(Icons.Octopus, (-2, 2.3f), scale: 0.6f).Says(Sfx.Squish);
        room.Put(ReefThings.TubeCoral, (2.5f, 1.3f));
        room.Put(ReefThings.Kelp, (1.4f, 1.2f));
        room.Put(ReefThings.Kelp, (3.6f, 1.3f));
        room.Put(ReefThings.CoralFan, (10.7f, 1.2f));
        room.Put(ReefThings.Anemone, (1.9f, 0.6f));
        foreach (float x in (ReadOnlySpan<float>)[2.5f, 5.3f, 8.8f, 11.9f])
            Rising(room, x);
    }

    static void Rising(RoomPlan room, float x)
    {
        var bubbles = room.Put(Effects.Bubbles, (x, 1.2f));
        (bubbles.burst, bubbles.rate, bubbles.lifetime) = (default, 1.2f, (4, 6));
        bubbles.loop = bubbles.prewarm = bubbles.playsAtOnce = true;
    }
}
