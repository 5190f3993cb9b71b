namespace Game;

/// <summary>The pictures and sounds of all menus, and how they get onto them. A button of the main menu that has no picture stays away.</summary>
public sealed class MenuManagerData : DataAsset
{
    const string GiftHolderName = "Gift Menu Holder";

    /// <summary>In a person's menu, behind the six emotions; the three kinds of clothes follow.</summary>
    const int BabyButton = 6;

    public Sprite mainMenuSprite,
        resetMenuSprite,
        backMenuSprite;

    // The pages of the drawer.
    public Sprite charMaleAdult,
        charFemaleAdult,
        charMaleTeen,
        charFemaleTeen,
        charMaleChild,
        charFemaleChild,
        charBaby,
        charFav;
    public Sprite favOnSprite,
        favOffSprite;
    public AudioClip mainMenuOpen,
        mainMenuClose,
        mainMenuClick;

    /// <summary>To the entrance, to the map, and the gift book.</summary>
    public Sprite backSprite,
        hubSprite,
        giftSprite;
    public Sprite lightSprite,
        darkSprite;

    /// <summary>By <see cref="EnvironmentManager.WeatherState"/>.</summary>
    public Sprite[] weatherSprites = [];
    public Sprite phoneSystemSprite,
        phoneSystemNotificationSprite;
    public Sprite resetTimerSprite;

    /// <summary>What the gift book and its show are made from.</summary>
    public SceneObject giftMenu,
        giftShow;

    /// <summary>Seconds.</summary>
    public float giftDelay = 300;
    public Sprite charMenuBackgroundSprite;

    // A person's own menu; M for males, F for females.
    public Sprite laughSpriteM,
        laughSpriteF,
        smileSpriteM,
        smileSpriteF,
        normalSpriteM,
        normalSpriteF,
        wonderSpriteM,
        wonderSpriteF,
        angrySpriteM,
        angrySpriteF,
        crySpriteM,
        crySpriteF;
    public Sprite shirtSprite,
        jacketSprite,
        pantsSprite,
        babySprite;
    public AudioClip characterMenuOpen,
        characterMenuClick;

    /// <summary>In the order of the main menu's buttons.</summary>
    public Sprite[] MainMenuSprites =>
        [
            charMaleAdult,
            charFemaleAdult,
            charMaleTeen,
            charFemaleTeen,
            charMaleChild,
            charFemaleChild,
            charBaby,
            charFav,
            backSprite,
            hubSprite,
            giftSprite,
            darkSprite,
            weatherSprites.FirstOrDefault(),
            phoneSystemSprite,
        ];

    /// <summary>Gives a button its picture; one that isn't there is passed over.</summary>
    internal static void Dress(ContextMenuBase button, Sprite sprite, bool untinted = false)
    {
        if (button == null)
            return;
        if (button is ContextMenuUIButton onCanvas)
        {
            onCanvas.image.sprite = sprite;
            if (untinted)
                onCanvas.image.color = Color.White;
        }
        else if (button.sceneObject.Below<SpriteRenderer>(inactive: true) is { } inRoom)
            inRoom.sprite = sprite;
    }

    public void SetupMainMenu(MenuMain menuMain, MenuWorld menuWorld, MenuManager menuManager)
    {
        menuMain.Init(menuManager);
        Dress(menuMain.mainMenuButton, mainMenuSprite, untinted: true);
        if (menuWorld != null)
        {
            menuWorld.Init(menuManager);
            Dress(menuWorld.resetMenuButton, resetMenuSprite, untinted: true);
            Dress(menuWorld.backMenuButton, backMenuSprite, untinted: true);
        }
        if (menuMain.sceneObject.Below<ContextMenu>(inactive: true) is { } menu)
            SetupMainMenuMedia(menu, MainMenuSprites, [mainMenuOpen, mainMenuClose, mainMenuClick]);
    }

    /// <param name="clips">For opening, closing and a tap, as many as there are.</param>
    public void SetupMainMenuMedia(ContextMenu menu, Sprite[] sprites, AudioClip[] clips)
    {
        if (clips.Length > 0)
            menu.openClip = clips[0];
        if (clips.Length > 1)
            menu.closeClip = clips[1];
        if (clips.Length > 2)
            menu.clickClip = clips[2];

        foreach (var (module, sprite) in menu.modules.Zip(sprites))
            if (sprite == null)
                module.enabled = module.active = false;
            else
                Dress(module.interactionBase, sprite, untinted: true);
        if (menu.modules.Length != sprites.Length)
            Debug.LogWarning(
                $"Different number of buttons found in the MainMenu ({menu.modules.Length}) "
                    + $"and Sprites  in the MenuManagerData MainMenuSprites ({sprites.Length}) for Options!"
            );
    }

    /// <param name="menuResetButton">What its button is made from.</param>
    public void SetupResetMenu(MenuReset menuReset, SceneObject menuResetButton)
    {
        if (resetTimerSprite == null)
            Debug.LogError("Null sprite given for <b>ResetTimerSprite</b> in Menu Manager!");
        if (menuResetButton == null)
            Debug.LogError("Null template given for <b>resetClickableButton</b> in Menu Manager!");
        else
        {
            foreach (var old in menuReset.sceneObject.AllBelow<MenuResetButton>(inactive: true))
                old.sceneObject.DestroyNow();
            var button = menuResetButton.Copy(menuReset.transform);
            button.name = menuResetButton.name;
            menuReset.resetButton = button.Get<MenuResetButton>();
        }
        if (menuReset.sceneObject.Below<Image>(inactive: true) is { } progress)
            progress.sprite = resetTimerSprite;
    }

    public void SetupCharacterMenu(MenuCharacterBase menuCharacter)
    {
        var background = menuCharacter.transform.Child(0).Get<Image>();
        background.sprite = charMenuBackgroundSprite;
        background.enabled = true;
        (menuCharacter.favOnSprite, menuCharacter.favOffSprite) = (favOnSprite, favOffSprite);
    }

    /// <summary>Dresses a person's own menu and gives it; null when they carry none.</summary>
    public ContextMenu SetupCharacterContextMenu(CharacterBase character)
    {
        var menu = character.transform.Children.Select(static child => child.Get<ContextMenu>()).FirstOrDefault(static one => one != null);
        if (menu == null)
            return null;

        Sprite[] emotions = character.gender switch
        {
            CharacterGender.Male => [laughSpriteM, smileSpriteM, normalSpriteM, wonderSpriteM, angrySpriteM, crySpriteM],
            CharacterGender.Female => [laughSpriteF, smileSpriteF, normalSpriteF, wonderSpriteF, angrySpriteF, crySpriteF],
            _ => null,
        };
        Sprite[] clothes = [babySprite, shirtSprite, jacketSprite, pantsSprite];
        if (menu.modules.Length != BabyButton + clothes.Length)
        {
            Debug.LogWarning(
                $"Emotions ContextMenu not found or with incorrect number of modules on Character {character.sceneObject.name}!"
            );
            return menu;
        }

        (menu.openClip, menu.clickClip) = (characterMenuOpen, characterMenuClick);
        if (emotions is null)
            return menu;
        for (int i = 0; i < menu.modules.Length; i++)
        {
            var module = menu.modules[i];
            Dress(module.interactionBase, i < BabyButton ? emotions[i] : clothes[i - BabyButton]);
            if (i >= BabyButton)
                module.enabled = module.active = (i == BabyButton) == (character.age == CharacterAge.Baby);
        }
        return menu;
    }

    /// <summary>Makes the gift book anew, in its place on the main menu's canvas; null when that can't be done.</summary>
    public GiftMenu SetupGiftMenu(MenuMain menuMain)
    {
        if (giftMenu == null)
        {
            Debug.LogError("No GiftMenu found for this game group!");
            return null;
        }
        var holder = menuMain.sceneObject.Above<Canvas>()?.sceneObject.Tree().FirstOrDefault(static part => part.name == GiftHolderName);
        if (holder == null)
        {
            Debug.LogError("Couldn't find parent folder for GiftMenu!");
            return null;
        }
        foreach (var old in holder.transform.Children.ToArray())
            old.sceneObject.Destroy();
        var book = giftMenu.Copy(holder.transform).Get<GiftMenu>();
        book.Init(menuMain, giftShow, giftDelay);
        return book;
    }
}
