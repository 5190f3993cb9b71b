/*
 * Puts task buttons under buttonsParent and adds up to two extras: a button to the contacts and a
 * santa button, each governed by a flag of the phone UI. The extras are kept in their own fields,
 * outside taskButtons, so the loops of the base class don't reach them. Focus therefore has to
 * destroy and rebuild them here, and Show and Hide switch the contacts button separately.
 */
namespace Game;

/// <summary>The tasks, the way to the contacts, and the sleigh.</summary>
public sealed class MixedScreen : TaskSelectionScreen
{
    [Needed]
    public Transform buttonsParent;

    /// <summary>What the contacts button and the sleigh's are made from.</summary>
    public SceneObject contactsScreenReference,
        santaButtonPrefab;

    ContactsButton gotoContactsButton;
    SceneObject santaButton;

    protected override void ManagerRunner_OnFocus()
    {
        DestroyTaskButtons();
        // SetupTaskButtons makes new copies, so the old ones go first or they would pile up with
        // every focus.
        if (phoneUI.showContactsButton && gotoContactsButton != null)
            gotoContactsButton.sceneObject.Destroy();
        if (phoneUI.showSantaButton && santaButton != null)
            santaButton.Destroy();
        SetupTaskButtons();
        base.ManagerRunner_OnFocus();
    }

    protected override void SetupTaskButtons()
    {
        base.SetupTaskButtons();
        // The contacts button appears only if at least one stored task leads to the contacts
        // screen.
        bool hasContacts = phoneSystemManager.GetJsonTasks().Any(static task => task.gotoScreenType == ScreenType.Contacts);
        if (phoneUI.showContactsButton && hasContacts && contactsScreenReference != null)
        {
            gotoContactsButton = contactsScreenReference.Copy(buttonsParent).Get<ContactsButton>();
            gotoContactsButton.Initialize();
        }
        if (phoneUI.showSantaButton && santaButtonPrefab != null)
            santaButton = santaButtonPrefab.Copy(buttonsParent);
    }

    protected override void InstantiateDataButtons() => InstantiateDataButtons(phoneUI.taskButtonPrefab, buttonsParent);

    /// <summary>What is stored here has its button by the designer's list.</summary>
    protected override void InstantiateJsonButtons() =>
        InstantiateJsonButtons(phoneUI.taskButtonPrefab, buttonsParent, record => !saveManager.PhoneTaskExistsOnDisk(record.taskId));

    public override void Show(string taskId)
    {
        base.Show(taskId);
        gotoContactsButton.OrNull()?.sceneObject.SetActive(true);
    }

    public override void Hide()
    {
        base.Hide();
        gotoContactsButton.OrNull()?.sceneObject.SetActive(false);
    }
}
