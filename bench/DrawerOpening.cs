using System.Globalization;

/// <summary>The longest tick while the drawer opens with the whole cast on one page, against the time that two pictures are shown.</summary>
sealed class DrawerOpening : PublishedFigure
{
    const int Openings = 3,
        Ticks = 120;

    public override double Bound => 1;
    public override string Unit => "ms";

    public override (double value, double baseline) Measure() =>
        (double.Parse(Published.Ask("drawer"), CultureInfo.InvariantCulture), 2000 / 60.0);

    /// <summary>In the started process. Other programs only ever add time, so each tick counts as it was in the calmest opening.</summary>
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

        var calmest = new double[Ticks];
        Array.Fill(calmest, double.MaxValue);
        for (int i = 0; i < Openings; i++)
        {
            for (int tick = 0; tick < Ticks; tick++)
                calmest[tick] = Math.Min(calmest[tick], Walk.Milliseconds(tick == 0 ? Show : player.tick));
            if (drawer.menuCharacterElements.Count == 0 || !drawer.menuCharacterElements.TrueForAll(static element => element.selectable))
                throw new InvalidOperationException("not everybody has come");
            drawer.HideInstant(force: true);
            player.Run(1);
        }
        Published.Answers.WriteLine(calmest.Max().ToString(CultureInfo.InvariantCulture));
        Directory.Delete(Storage.Root, recursive: true);

        void Show() => drawer.Show(MenuCharacterBase.keys.Count, force: false);
    }
}
