namespace Town;

/// <summary>Which of the sibling games this is, and how its standard popups look.</summary>
public static class ThisGame
{
    public static GameInformations Informations() =>
        new()
        {
            GameId = Apps.Running,
            Version = "1",
            DateOfBuild = File.GetLastWriteTimeUtc(ProgramFile).ToBinary(),
            UITextures = new()
            {
                Background = Art.Ui.LoadingBack,
                PopupTextures = new()
                {
                    Background = Art.Ui.Panel,
                    ButtonOk = Art.Ui.ButtonRound,
                    ButtonCancel = Art.Ui.ButtonRound,
                },
            },
        };

    // A date compiled in would make every build differ from the last.
    static string ProgramFile =>
        Path.Combine(AppContext.BaseDirectory, "Town.dll") is var module && File.Exists(module) ? module : Environment.ProcessPath;
}
