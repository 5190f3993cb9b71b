namespace Town;

/// <summary>The arcade's games that run as long as a coin lasts.</summary>
public static class CoinGames
{
    public static SpriteRenderer BasketMachine(SceneObject it)
    {
        var machine = it.Standing(Art.Arcade.BasketMachine, shadow: 3.8f);
        it.Picture(Art.Arcade.BasketScreenOff);
        it.Picture(Art.Kids.Hoop, (0, 2.66f), 0.96f);
        it.Picture(Art.Kids.HoopFront, (0, 2.66f), 0.96f);
        it.Picture(Art.Arcade.BasketMachineFront);
        it.Says(Sfx.Net);
        return machine;
    }

    public static SpriteRenderer MoleMachine(SceneObject it)
    {
        var machine = it.Standing(Art.Arcade.MoleMachine, shadow: 3.6f);
        it.Picture(Art.Arcade.MoleScreenOff);
        it.Picture(Art.Arcade.Mole, (0, 2.16f));
        it.Picture(Art.Arcade.MoleStep, (0, 1.1f));
        it.Picture(Art.Arcade.Mole, (-0.92f, 0.98f));
        it.Picture(Art.Arcade.MoleStep);
        it.Says(Sfx.Mole);
        return machine;
    }
}
