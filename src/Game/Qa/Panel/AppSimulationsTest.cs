/*
 * Gives testers a panel with one row for each sibling game. The first opening builds the rows from
 * appInfoData and fills them with the state that AppManager gives, which is also where the
 * simulated state starts. When a simulated toggle changes, the row raises its event with its
 * sibling index, and the panel takes the record at that index and passes it to GamesData. Rows and
 * records must therefore stay in the same order.
 */
namespace Game;

/// <summary>Lists the sibling games, and lets testers pretend that some are installed or published.</summary>
public sealed class AppSimulationsTest : Component
{
    [Needed]
    public AppInfo appInfoData;

    [Needed]
    public Button toggleSimulationButton;

    /// <summary>Holds nothing but the rows: they and the records go by their places.</summary>
    [Needed]
    public Transform appElementsParent;

    [Needed]
    public SceneObject dataPanelToToggle;

    [Needed]
    public AppSimulationElement elementPrefab;

    AppManager appManager;
    bool isOn;

    [NotStored]
    public readonly List<SimulatedAppData> simulatedAppDatas = [];

    protected override void Started()
    {
        appManager = ManagerRunner.Find<AppManager>();
        toggleSimulationButton.tapped += ToggleSimulation;
    }

    public void ToggleSimulation()
    {
        isOn = !isOn;
        dataPanelToToggle.SetActive(isOn);
        // Rows are built once; later openings keep them and what was simulated. If appInfo is
        // empty, the next opening tries again.
        if (isOn && simulatedAppDatas.Count == 0)
            appInfoData.appInfo.ForEach(AddRow);
    }

    void AddRow(AppInfoData app)
    {
        var row = elementPrefab.sceneObject.Copy(appElementsParent).Get<AppSimulationElement>();
        row.gameId = app.GameId;
        row.RealIsInstalled = row.SimulatedIsInstalled = appManager.IsAppInstalled(app.GameId);
        row.RealIsPublished = row.SimulatedIsPublished = appManager.IsAppPublished(app.GameId);
        row.SetGamIdText();
        // Subscribed after the starting values are set, so that filling in the row simulates
        // nothing.
        row.OnSimulatedValueChanged += SimulatedValueChanged;
        simulatedAppDatas.Add(new(app.GameId, row.SimulatedIsInstalled, row.SimulatedIsPublished));
    }

    void SimulatedValueChanged(int index, AppSimulationElement row)
    {
        if (index >= simulatedAppDatas.Count)
            return;
        // Both flags are taken from the row, whichever toggle changed, so Simulate gets the whole
        // pair.
        var app = simulatedAppDatas[index];
        (app.simulatedIsInstalled, app.simulatedInPublished) = (row.SimulatedIsInstalled, row.SimulatedIsPublished);
        GamesData.Instance.Simulate(app);
    }
}

/// <summary>One sibling game: how it is, and how it is pretended to be.</summary>
public sealed class AppSimulationElement : Component
{
    public int gameId;

    [Needed]
    public Label gameIdText;

    /// <summary>The real ones only show.</summary>
    [Needed]
    public Toggle realInstalledToggle,
        realPublishedToggle,
        simulatedInstalledToggle,
        simulatedPublishedToggle;

    bool realIsInstalled,
        realIsPublished,
        simulatedIsInstalled,
        simulatedIsPublished;

    /// <summary>With its place among the rows.</summary>
    public event Action<int, AppSimulationElement> OnSimulatedValueChanged;

    public bool RealIsInstalled
    {
        get => realIsInstalled;
        set => realInstalledToggle.isOn = realIsInstalled = value;
    }
    public bool RealIsPublished
    {
        get => realIsPublished;
        set => realPublishedToggle.isOn = realIsPublished = value;
    }
    public bool SimulatedIsInstalled
    {
        get => simulatedIsInstalled;
        // The field is set before the toggle, so a handler that the toggle runs already finds the
        // new value.
        set => simulatedInstalledToggle.isOn = simulatedIsInstalled = value;
    }
    public bool SimulatedIsPublished
    {
        get => simulatedIsPublished;
        set => simulatedPublishedToggle.isOn = simulatedIsPublished = value;
    }

    protected override void Created()
    {
        // Only the simulated toggles are listened to. The field is written directly, because the
        // property would set the toggle again from within its own event.
        simulatedInstalledToggle.changed += value =>
        {
            simulatedIsInstalled = value;
            TellChange();
        };
        simulatedPublishedToggle.changed += value =>
        {
            simulatedIsPublished = value;
            TellChange();
        };
    }

    /// <summary>
    /// The third row has index 2 and so changes simulatedAppDatas[2]; a moved row would change
    /// another game's record.
    /// </summary>
    void TellChange() => OnSimulatedValueChanged.Raise(transform.siblingIndex, this);

    public void SetGamIdText() => gameIdText.text = $"{gameId}";
}
