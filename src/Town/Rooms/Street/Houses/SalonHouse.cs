namespace Town;

/// <summary>The salon, from the street: the house has its hair done.</summary>
public static class SalonHouse
{
    internal static void Put(RoomPlan room, float x) => room.House<Salon>(x, Salon, SalonDoor, (1.26f, 0));

    public static SpriteRenderer Salon(SceneObject it)
    {
        var walls = it.Picture(Art.Town.Salon).Says(Sfx.Snip);
        var comb = it.Picture(Art.Town.SalonComb, (1.12f, 5.32f), turn: -24);
        var hair = it.Picture(Art.Town.SalonHair, (0, 3.7f));
        it.Picture(Icons.Ribbon, (-1.2f, 4.4f), scale: 1.1f, turn: 14).Says(Sfx.Giggle);

        // A hat that moves from curl to curl at a tap, and now and then by itself.
        var hat = it.Picture(
            Icons.WomansHat.Recoloured("#F3C07B", Palette.Pink).Recoloured("#F3AD61", Palette.PinkDark),
            (1.4f, 5),
            scale: 0.9f
        );
        var sign = it.Add(
            new Norbel1PinkHatSign
            {
                theObject = hat.sceneObject,
                points = [new(0.75f, 5.7f, 0), new(0, 5.45f, 0), new(-0.75f, 5.5f, 0), new(-1.5f, 5.1f, 0), new(0, 6, 0), new(1.4f, 5, 0)],
                timeToMove = 3,
                sound = Sfx.Hum,
            }
        );
        var touch = hair.Tappable().WhenTapped(hair.Wobbles(5), it.Plays(Sfx.Boing));
        touch.pointerDown.Calls(sign.Execute);
        it.Add(
            new Norbel1TemporaryWaitAction
            {
                clickableToActivate = touch,
                waitTime = 40,
                loopOnStart = true,
            }
        );

        // Once it is combed the hair lies still, until the comb comes off again.
        var lies = it.Add(
            new Norbel1ComponentEnabler
            {
                components = [touch],
                colliders = [hair.sceneObject.Get<BoxCollider>()],
                toggle = true,
            }
        );
        var combs = comb.ForThisVisit().StaysTurned(50).StaysMoved((-0.5f, -0.2f));
        combs.m_transform.ExecuteStarted.Calls(lies.Execute, true);
        combs.m_transform.RevertStarted.Calls(lies.Execute, false);
        // It is drawn behind the hair, but touched before it.
        it.Child("Comb", (1.5f, 5.7f)).Tappable((1.5f, 0.8f)).WhenTapped(it.Plays(Sfx.HarpRun)).pointerDown.Calls(combs.ExecuteRevert);
        it.ShopWindow(
            (-0.74f, 0.3f),
            Icons.LotionBottle,
            Icons.Mirror,
            Icons.HairPick,
            Icons.Lipstick,
            Art.Bedroom.NailPolish,
            Icons.Hibiscus
        );
        it.Awning((-0.7f, 2.62f), Palette.VioletDark);
        return walls;
    }

    public static RoomNavigator SalonDoor(SceneObject it) => Doors.Shop(it, Palette.CoralLight, 0.94f);
}
