using System.Collections;

namespace Game;

/// <summary>What magic food does to whoever eats it.</summary>
public enum SpecialEffects
{
    none,
    floating,
    minimizing,
    tinting,
}

/// <summary>
/// Magic in a food. Whoever eats it gets one of these too, which makes them float, shrink or change colour for a while and then is gone. A save
/// and the drawer of people find everybody as they were.
/// </summary>
public sealed class SpecialSeeds : Component
{
    /// <summary>Under water nobody feels a thing.</summary>
    const string WithoutEffect = "Ondrel1";

    const float Small = 0.2f;

    public SpecialEffects effect;

    /// <summary>The colour of the last effect.</summary>
    public Color tintColor;

    FoodItem food;
    RoomManager room;
    SaveManager saveManager;
    MenuCharacter menuCharacter;
    Color beginColor;
    Routine tintingRoutine,
        minimizingRoutine,
        floatingRoutine;

    /// <summary>The eater, or their mouth.</summary>
    Transform target;

    /// <summary>Where a floating eater took off, and how an eater's touch area was before.</summary>
    Vector2 ground,
        touchedSize,
        touchedMiddle,
        footMiddle;

    Draggable Eater => sceneObject.Above<Draggable>();

    protected override void Started()
    {
        food = Get<FoodItem>();
        if (food != null)
        {
            food.OnSendConsumingTarget += SetEater;
            food.OnConsumed += Eaten;
            saveManager = ManagerRunner.Find<SaveManager>();
            return;
        }
        menuCharacter = ManagerRunner.Find<MenuManager>().OrNull()?.menuCharacter as MenuCharacter;
        if (menuCharacter != null)
            menuCharacter.OnOpened += MenuOpened;
    }

    protected override void Destroyed()
    {
        target = null;
        if (room != null)
            room.OnRoomBeforeSave -= BeforeSave;
        if (food != null)
            food.OnSendConsumingTarget -= SetEater;
        if (menuCharacter != null)
            menuCharacter.OnOpened -= MenuOpened;
    }

    // ---- in the food ----

    void SetEater(Transform eater) => target = eater;

    void Eaten()
    {
        if (target != null)
            AddEffectToCharacter(target);
    }

    public void AddEffectToCharacter(Transform eater)
    {
        var sound = Get<ActionAudioControl>();
        bool works = saveManager.OrNull()?.GameName != WithoutEffect;
        if (sound != null)
            sound.enabled = works;
        // An animal that eats it may be in somebody's arms.
        if (!works || eater.sceneObject.Above<Draggable>()?.Get<CharacterController>() is not { } character)
            return;
        var body = character.transform.Child(0).sceneObject;
        if (body.Has<SpecialSeeds>())
            return;
        var carrier = body.Add(new SpecialSeeds { effect = effect, tintColor = tintColor });
        carrier.target = character.transform;
        carrier.StartEffect();
    }

    // ---- in the eater ----

    public void StartEffect()
    {
        room = ManagerRunner.Find<RoomManager>();
        if (room != null)
            room.OnRoomBeforeSave += BeforeSave;
        if (sceneObject.Above<Socket>() is not null)
            return;
        if (effect is SpecialEffects.floating)
            floatingRoutine = StartRoutine(Float(Eater, Eater.Get<CharacterController>()));
        else if (effect is SpecialEffects.minimizing)
            minimizingRoutine = StartRoutine(Shrink(Eater, Eater.Get<CharacterController>()));
        else if (effect is SpecialEffects.tinting)
        {
            beginColor = Eater.Get<CharacterController>().skinColor;
            tintingRoutine = StartRoutine(Tint(Eater.Get<CharacterController>()));
        }
    }

    IEnumerator Float(Draggable eater, CharacterController character)
    {
        const float RiseSeconds = 1,
            SpinSeconds = 5,
            Height = 2;

        Get<Limbs>()?.enabled = false;
        character.DisableEmotionsMenu();
        character.ChangeRightHandState(true);
        character.ChangeLeftHandState(true);
        eater.draggableRigidbody2D.simulated = false;
        eater.draggableCollider.enabled = false;
        ground = eater.transform.Place;
        for (float end = Time.Now + RiseSeconds; Time.Now < end; )
        {
            eater.transform.Place = ground + new Vector2(0, Height * Part(end, RiseSeconds));
            yield return Next.Tick;
        }
        eater.transform.Place = ground + new Vector2(0, Height);

        float angle = eater.transform.localRotation;
        for (float end = Time.Now + SpinSeconds; Time.Now < end; )
        {
            eater.transform.localRotation = angle - 359 * Part(end, SpinSeconds);
            yield return Next.Tick;
        }
        Land(eater, character);
        eater.BeginFall();
        floatingRoutine = null;
        Destroy();
    }

    void Land(Draggable eater, CharacterController character)
    {
        eater.transform.localRotation = 0;
        eater.draggableRigidbody2D.simulated = true;
        eater.draggableRigidbody2D.type = BodyType.Dynamic;
        Get<Limbs>()?.enabled = true;
        eater.draggableCollider.enabled = true;
        character.ChangeRightHandState(false);
        character.ChangeLeftHandState(false);
        character.EnableEmotionsMenu();
    }

    IEnumerator Shrink(Draggable eater, CharacterController character)
    {
        const float SmallSeconds = 5,
            ChangeSeconds = 0.2f;

        eater.Get<DraggableSocketHandler>().enabled = false;
        NoteTouchArea(eater);
        character.DisableEmotionsMenu();
        ScaleAboutFeet("MinimizeParent_min", eater, Small);
        for (float end = Time.Now + ChangeSeconds; Time.Now < end; )
        {
            SetSize(1 + (Small - 1) * Part(end, ChangeSeconds));
            yield return Next.Tick;
        }
        SetSize(Small);
        eater.CalculateColliders(true, true);
        yield return Wait.Seconds(SmallSeconds);

        ScaleAboutFeet("MinimizeParent_max", eater, 1 / Small);
        for (float end = Time.Now + ChangeSeconds; Time.Now < end; )
        {
            SetSize(Small + (1 - Small) * Part(end, ChangeSeconds));
            yield return Next.Tick;
        }
        GrowUp(eater, character);
        minimizingRoutine = null;
        Destroy();
    }

    void GrowUp(Draggable eater, CharacterController character)
    {
        SetSize(1);
        ((BoxCollider)eater.draggableCollider).size = touchedSize;
        (eater.draggableCollider.offset, eater.supportCollider.offset) = (touchedMiddle, footMiddle);
        eater.Get<DraggableSocketHandler>().enabled = true;
        character.EnableEmotionsMenu();
    }

    void NoteTouchArea(Draggable eater) =>
        (touchedSize, touchedMiddle, footMiddle) = (
            ((BoxCollider)eater.draggableCollider).size,
            eater.draggableCollider.offset,
            eater.supportCollider.offset
        );

    void SetSize(float size) => transform.localScale = new(size, size, 1);

    /// <summary>Moves the eater as if they were scaled about their feet, but leaves their own scale.</summary>
    static void ScaleAboutFeet(string name, Draggable eater, float by)
    {
        var foot = new SceneObject(name);
        foot.transform.SetParent(eater.transform.parent, keepPlace: false);
        foot.transform.Place = new(eater.transform.Place.X, eater.supportCollider.Bounds.Bottom);
        var home = eater.transform.parent;
        eater.transform.SetParent(foot.transform);
        foot.transform.localScale = new(by, by, by);
        eater.transform.SetParent(home);
        eater.transform.localScale = Vector3.One;
        foot.DestroyNow();
    }

    IEnumerator Tint(CharacterController character)
    {
        const float TintedSeconds = 6;

        var (start, end) = (character.skinColor, tintColor);
        yield return Fade(character, start, end);
        yield return Wait.Seconds(TintedSeconds);
        yield return Fade(character, end, start);
        tintingRoutine = null;
        Destroy();
    }

    static IEnumerator Fade(CharacterController character, Color from, Color to)
    {
        const float Seconds = 1;

        for (float end = Time.Now + Seconds; Time.Now < end; )
        {
            character.SetSkinColor(Color.Lerp(from, to, Part(end, Seconds)), save: false);
            yield return Next.Tick;
        }
        character.SetSkinColor(to, save: false);
    }

    /// <summary>How much of its time has gone by, from 0 to 1.</summary>
    static float Part(float end, float seconds) => Math.Clamp(1 - (end - Time.Now) / seconds, 0, 1);

    // ---- before its time ----

    void MenuOpened(int page) => ResetEffects();

    void BeforeSave(Room saved) => ResetEffects();

    public void ResetEffects()
    {
        var (eater, character) = (Eater, sceneObject.Above<CharacterController>());
        if (minimizingRoutine is { Running: true })
        {
            minimizingRoutine.Stop();
            if (transform.localScale.X < 1)
                ScaleAboutFeet("MinimizeParent_max", eater, 1 / Small);
            GrowUp(eater, character);
        }
        if (floatingRoutine is { Running: true })
        {
            floatingRoutine.Stop();
            eater.transform.Place = ground; // or they would be saved in the air
            Land(eater, character);
            eater.draggableRigidbody2D.type = BodyType.Kinematic;
        }
        if (tintingRoutine is { Running: true })
        {
            tintingRoutine.Stop();
            character.SetSkinColor(beginColor, save: false);
        }
        Destroy();
    }
}
