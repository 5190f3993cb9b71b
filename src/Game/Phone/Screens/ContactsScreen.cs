/*
 * Builds a contact button under iconsParent for each task meant for this screen, rebuilds them all
 * on focus, and turns on the phone's back button both after building and on every Show.
 */
namespace Game;

/// <summary>Whom the player can call, and what they come with.</summary>
public sealed class ContactsScreen : TaskSelectionScreen
{
    [Needed]
    public SceneObject iconsParent,
        contactsButtonPrefab;

    protected override void ManagerRunner_OnFocus()
    {
        // The base handler goes through taskButtons to refresh states and notifications, so the
        // new set must be in place before it runs.
        DestroyTaskButtons();
        SetupTaskButtons();
        base.ManagerRunner_OnFocus();
    }

    protected override void SetupTaskButtons()
    {
        InstantiateDataButtons();
        InstantiateJsonButtons();
        ShowBackButton();
        DispatchButtonsCreated();
    }

    void ShowBackButton() => phoneUI.backButton.OrNull()?.SetActive(true);

    protected override void InstantiateDataButtons() => InstantiateDataButtons(contactsButtonPrefab, iconsParent.transform);

    protected override void InstantiateJsonButtons() =>
        InstantiateJsonButtons(contactsButtonPrefab, iconsParent.transform, record => !HasStoredButton(record.taskId));

    public override void Show(string taskId)
    {
        base.Show(taskId);
        ShowBackButton();
    }
}
