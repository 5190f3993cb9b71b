namespace Town;

/// <summary>The bank, from the street.</summary>
public static class BankHouse
{
    internal static void Put(RoomPlan room, float x) => room.House<Bank>(x, Bank, BankDoor, (0, 0.34f));

    public static SpriteRenderer Bank(SceneObject it)
    {
        var walls = it.Picture(Art.Town.Bank).Says(Sfx.CoinIn);
        var coin = it.Picture(Icons.Coin, (0, 4.52f), scale: 0.8f);
        coin.Tappable().WhenTapped(coin.StretchesBriefly((-1.8f, 0), 0.5f), it.Plays(Sfx.Coin));
        return walls;
    }

    public static RoomNavigator BankDoor(SceneObject it) => Doors.Shop(it, Palette.SunDark);
}
