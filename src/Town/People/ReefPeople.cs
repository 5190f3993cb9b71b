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
            .InLeft(Icons.Umbrella, 1.9f, at: (0, -0.24f));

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
}
