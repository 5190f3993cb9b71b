namespace Town;

/// <summary>Who lives in the lagoon. They never come to town, and nobody from town comes to them.</summary>
public static class ReefPeople
{
    /// <summary>Lives at the reef and is afraid of getting wet.</summary>
    [Shareable(GameId = Apps.Lagoon)]
    public static CharacterController Isla(SceneObject it) =>
        it.TeenGirl(Palette.Skin.Brown, Hair.Flow(Palette.Hair.Ginger))
            .Wears(Clothes.Sundress, Palette.TealLight, Palette.CreamLight)
            .Habit(Sfx.DripDrop, left: new(98, 44))
            .InLeft(Icons.Umbrella, 1.9f, at: (0, -0.24f))
            .HasFairy();

    /// <summary>Has named every star of the sea after himself.</summary>
    [Shareable(GameId = Apps.Lagoon)]
    public static CharacterController Merboy(SceneObject it) =>
        it.Boy(Palette.Skin.Honey, Hair.Quiff(Palette.Hair.Chestnut))
            .Wears(Clothes.Star, Palette.Orange, Palette.CreamLight)
            .Habit(Sfx.Bubble, left: ArmPose.Wave);

    [Shareable(GameId = Apps.Lagoon)]
    public static CharacterController Merbaby(SceneObject it) =>
        it.Baby(Palette.Skin.Caramel, Hair.Tuft(Palette.Hair.Black))
            .Wears(Clothes.Romper, Palette.CreamLight, Palette.Red)
            .Habit(Sfx.BubbleOrgan, right: ArmPose.Cheer, left: ArmPose.Cheer);

    /// <summary>Sweeps the sand, which comes back with every tide.</summary>
    [Shareable(GameId = Apps.Lagoon)]
    public static CharacterController Merwoman(SceneObject it) =>
        it.Woman(Palette.Skin.Deep, Hair.Afro(Palette.Hair.Black))
            .Wears(Clothes.Tank, Palette.Sun, Palette.CreamLight)
            .Habit(Sfx.Waves, left: ArmPose.Hold, wagging: 20)
            .InLeft(Icons.Broom, 1.5f, at: (0.5f, -0.7f));

    /// <summary>Has read everything, except how to shut a book.</summary>
    [Shareable(GameId = Apps.Lagoon)]
    public static CharacterController Bookworm(SceneObject it) =>
        it.Woman(Palette.Skin.Caramel, Hair.LowBun(Palette.Hair.Grey))
            .Wears(Clothes.Blouse, Palette.VioletLight)
            .Wears(Glasses.RoundGlasses, Palette.Dusk)
            .Habit(Sfx.Read, left: ArmPose.Hold)
            .InLeft(Icons.OpenBook, 0.66f);

    [Shareable(GameId = Apps.Lagoon)]
    public static CharacterController Mergirl(SceneObject it) =>
        it.Girl(Palette.Skin.Porcelain, Hair.Puffs(Palette.Hair.Blond))
            .Wears(Clothes.TShirt, Palette.Sky)
            .Habit(Sfx.Giggle, left: ArmPose.Wave);

    /// <summary>Plays the trumpet under water. The bubbles like it.</summary>
    [Shareable(GameId = Apps.Lagoon)]
    public static CharacterController Musician(SceneObject it) =>
        it.TeenBoy(Palette.Skin.Deep, Hair.Curls(Palette.Hair.Ink))
            .Wears(Clothes.Hoodie, Palette.CoralDark)
            .Habit(Sfx.SaxLick, right: ArmPose.ToMouth)
            .InRight(Icons.Trumpet, 0.84f);

    /// <summary>Waits behind the door with the cloud, and thinks it is raining outside.</summary>
    [Shareable(GameId = Apps.Lagoon)]
    public static CharacterController Cloudia(SceneObject it) =>
        it.Girl(Palette.Skin.Peach, Hair.Waves(Palette.Hair.White))
            .Wears(Clothes.TShirt, Palette.CreamLight)
            .Habit(Sfx.Rain, left: ArmPose.Hold)
            .InLeft(Icons.Cloud, 0.6f);

    /// <summary>Waits behind the door with the rose, and has learnt a poem for whoever opens it.</summary>
    [Shareable(GameId = Apps.Lagoon)]
    public static CharacterController Rosario(SceneObject it) =>
        it.Boy(Palette.Skin.Caramel, Hair.Quiff(Palette.Hair.Black))
            .Wears(Clothes.TShirt, Palette.Lime)
            .Habit(Sfx.Sing, right: ArmPose.Hold)
            .InRight(Icons.Rose, 0.6f);

    /// <summary>Still steers the wreck. It hasn't moved for a hundred years, so he never gets lost.</summary>
    [Shareable(GameId = Apps.Lagoon)]
    public static CharacterController Captain(SceneObject it) =>
        it.Man(Palette.Skin.Peach, Hair.Short(Palette.Hair.Grey).Beard())
            .Wears(Clothes.Stripes, Palette.CreamLight, Palette.AzureDark)
            .Wears(Clothes.Jacket, Palette.DuskDark)
            .Voice(-0.11f)
            .Habit(Sfx.Gong, left: ArmPose.Hold)
            .InLeft(Icons.Telescope, 0.8f);

    [Shareable(GameId = Apps.Lagoon)]
    public static CharacterController Sailor(SceneObject it) =>
        it.Girl(Palette.Skin.Brown, Hair.Plaits(Palette.Hair.Black))
            .Wears(Clothes.TShirt, Palette.Sun)
            .Wears(Hats.PirateHat)
            .Habit(Sfx.Cheer, right: ArmPose.Cheer, left: ArmPose.Cheer);
}
