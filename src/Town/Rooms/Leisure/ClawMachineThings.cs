namespace Town;

/// <summary>The crab that lets go of almost everything.</summary>
public static class ClawMachineThings
{
    public static SpriteRenderer Machine(SceneObject it)
    {
        var machine = it.Standing(Art.Arcade.ClawMachine, shadow: 4.4f);
        it.Picture(Art.Arcade.ClawChute);
        it.Picture(Art.Arcade.ClawTrolley, (0.12f, 4.38f));
        it.Picture(Art.Arcade.ClawOpen, (0.12f, 3.7f));
        it.Picture(Art.Arcade.ClawGlass);
        it.Picture(Art.Arcade.ClawMachineFront);
        it.Picture(Art.Arcade.ClawCrab, (0, 4.54f));
        it.Picture(Art.Arcade.ClawFace, (0, 4.54f));
        it.Says(Sfx.Snip);
        return machine;
    }
}
