namespace Game;

/// <summary>Lets wired calls show somebody in the drawer of people, or leave them out of it.</summary>
public sealed class CharacterMenuHandler : Component
{
    public void ShowCharacterInMenu(CharacterController character, bool show) => character.showInMenu = show;
}
