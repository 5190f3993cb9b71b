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
        Bells(it.Child("Bells", (0.36f, 1.1f)));
        it.Picture(Art.Street.Bush, (2.05f, -0.02f), scale: 0.8f).Says(Sfx.Leaves);
        return front;
    }

    /// <summary>Doorbells of four flats, which ring by turns: they are too small for a finger to choose one.</summary>
    static void Bells(SceneObject it)
    {
        const float Apart = 0.24f;
        const int Flats = 4;

        it.transform.localScale = new(0.9f, 0.9f, 1);
        it.Picture(Art.Town.Doorbell);
        var bells = it.Add(
            new Norbel1Doorbell
            {
                buttonLights = Lights(Art.Town.DoorbellLight),
                nameLights = Lights(Art.Town.DoorbellName),
                sounds = [Sfx.Doorbell, Sfx.Doorbell.Up(5), Sfx.ShopBell, Sfx.Cuckoo],
            }
        );
        it.Tappable().pointerDown.Calls(bells.Execute);

        SceneObject[] Lights(Sprite light)
        {
            SceneObject[] all = [.. Enumerable.Range(0, Flats).Select(flat => it.Picture(light, (0, -Apart * flat)).Shines().sceneObject)];
            foreach (var one in all)
                one.SetActive(false);
            return all;
        }
    }
}
