using System.Globalization;

/// <summary>The longest tick while the drawer opens with the whole cast on one page, against the middle room change.</summary>
sealed class DrawerOpening : WalkFigure
{
    const int Openings = 3,
        Ticks = 120;

    public override double Bound => 1;
    public override string Unit => "ms";

    protected override (double value, double baseline) Read() =>
        (double.Parse(Published.Ask("drawer"), CultureInfo.InvariantCulture), Walk.Changes[Walk.Changes.Length / 2].Change);

    /// <summary>In the started process. Other programs only ever add time, so the calmest opening counts.</summary>
    public static void Take()
    {
        var player = Walk.Begin();
        player.GoTo(Room.Of(Town.Closet.Build));
        var drawer = ManagerRunner.Find<MenuManager>().menuCharacter;
        for (int page = 0; page < MenuCharacterBase.keys.Count; page++)
        {
            drawer.Show(page, force: false);
            player.Run(2);
            drawer.menuCharacterElements.ForEach(static element => element.SetFavorite(true, -1, dispatchEvent: true));
            drawer.HideInstant(force: true);
        }

        double calmest = double.MaxValue;
        for (int i = 0; i < Openings; i++)
        {
            double longest = Walk.Milliseconds(() => drawer.Show(MenuCharacterBase.keys.Count, force: false));
            for (int tick = 0; tick < Ticks; tick++)
                longest = Math.Max(longest, Walk.Milliseconds(player.tick));
            if (drawer.menuCharacterElements.Count == 0 || !drawer.menuCharacterElements.TrueForAll(static element => element.selectable))
                throw new InvalidOperationException("not everybody has come");
            calmest = Math.Min(calmest, longest);
            drawer.HideInstant(force: true);
            player.Run(1);
        }
        Published.Answers.WriteLine(calmest.ToString(CultureInfo.InvariantCulture));
        Directory.Delete(Storage.Root, recursive: true);
    }
}
