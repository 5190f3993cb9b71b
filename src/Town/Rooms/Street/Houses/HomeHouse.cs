namespace Town;

/// <summary>The house with the living room, from the street.</summary>
public static class HomeHouse
{
    internal static void Put(RoomPlan room, float x)
    {
        room.Put(Front, (x, 1.5f), name: "Home");
        room.Put(Doors.Front, (x - 0.72f, 1.5f)).To<LivingRoom>();
    }

    public static SpriteRenderer Front(SceneObject it)
    {
        var front = it.Picture(Art.Street.House).Says(Sfx.Knock);
        it.Picture(Art.Town.RoundWindowLit, (0, 4.1f)).ShowsLightOf<KidsRoom>().Says(Sfx.Giggle);
        it.Picture(Art.Street.WindowSmall, (1.04f, 1.7f))
            .Says(Sfx.Clink)
            .sceneObject.Picture(Art.Town.WindowLit)
            .ShowsLightOf<LivingRoom>();
        it.SnowCap((-1.02f, 4.62f), width: 2.7f, turn: 41.7f);
        it.SnowCap((1.02f, 4.62f), width: 2.7f, turn: -41.7f);
        it.Picture(Art.Street.FlowerBox, (1.04f, 1.7f));
        it.Picture(Art.Town.Doorbell, (0.36f, 1.1f), scale: 0.9f).Says(Sfx.Doorbell);
        it.Picture(Art.Street.Bush, (2.05f, -0.02f), scale: 0.8f).Says(Sfx.Leaves);
        return front;
    }
}
