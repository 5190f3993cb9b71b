using System.Linq.Expressions;
using System.Reflection;
using static Game.Property;

namespace Game;

/// <summary>
/// What conditions can ask of a thing: each line is the word for authors, <c>If.Food &amp; !If.Burned | If.Weight > 3</c>, and the answer behind the
/// text that is stored. They ask the target: what comes near, what is touched, what takes a toy in. <see cref="Source"/> asks the other side.
/// </summary>
public static class If
{
    public static readonly Flag
        // What it is, has or sits in.
        Socket = new("is_socket", Has<Socket>()),
        HasSocket = new("has_socket", Has<Socket>(Near.Below)),
        InSocket = new("in_socket", Has<Socket>(Near.Above)),
        Character = new("is_character", Has<CharacterController>(Near.Above)),
        Mannequin = new("is_mannequin", Has<CharacterMannequin>(Near.Above)),
        Food = new("is_fooditem", Has<FoodItem>()),
        Liquid = new("is_liquiditem", Has<LiquidItem>()),
        Plant = new("is_plant", Has<SeedPlant>(Near.Below)),
        Scrollable = new("is_scrollable", Has<Scrollable>(Near.Above)),
        Contextual = new("is_contextual", Has<DraggableContextualObject>(Near.Below)),
        Breakable = new("is_breakable", Has<DraggableBreaker>()),
        Stackable = new("is_stackable", Has<DraggableStackable>()),
        Draggable = new("is_draggable", Has<Draggable>()),
        // How it is.
        Active = new("gameobject_active", Of<Transform>(it => it.sceneObject.ActiveSelf)),
        HasChild = new("has_child", Of<Transform>(it => it.childCount > 0)),
        SocketEnabled = new("socket_enabled", Of<Socket>(it => it.enabled)),
        /// <summary>Its first component is switched on; those of the engine don't count.</summary>
        Working = new("is_first_component_found_enabled", Of<Transform>(it => it.sceneObject.Components.FirstOrDefault(IsOfGame)?.enabled)),
        Standing = new("char_standing", Of<CharacterBase>(it => it.state == CharacterState.Standing, Near.Above)),
        Sitting = new("char_sitting", Of<CharacterBase>(it => it.state == CharacterState.Sitting, Near.Above)),
        Sleeping = new("char_sleeping", Of<CharacterBase>(it => it.state == CharacterState.Sleeping, Near.Above)),
        Uneaten = new("food_full", Of<FoodItem>(it => it.IsFull)),
        Burned = new("food_burned", Of<FoodItem>(it => it.isBurned)),
        Cooked = new("food_cooked", Of<FoodItem>(it => it.isCooked)),
        Plated = new("food_plated", Of<FoodItem>(it => it.isPlated)),
        Condimented = new("food_condimented", Of<FoodItem>(it => it.condiments.Any(static one => one.spriteRenderer.enabled))),
        HasCondiments = new("food_has_condiments", Of<FoodItem>(it => it.condiments.Length > 0)),
        LiquidFull = new("liquid_full", Of<LiquidItem>(it => it.IsFull)),
        LiquidEmpty = new("liquid_empty", Of<LiquidItem>(it => it.IsEmpty)),
        Growing = new("plant_growing", Of<SeedPlant>(it => it.isGrowing)),
        Grown = new("plant_grown", Of<SeedPlant>(it => it.grown)),
        Planted = new("plant_set", Of<SeedPlant>(it => it.hasBeenSetup)),
        InStack = new("stackable_is_in_stack", Of<DraggableStackable>(it => it.IsInStack)),
        HasItemInStack = new("stackable_has_item_in_stack", Of<DraggableStackable>(it => it.HasItemInStack)),
        CanStackOnTop = new("stackable_can_stack_on_top_of_this", Of<DraggableStackable>(it => it.canStackOnTopOfThis)),
        Daytime = new("is_daytime", OfTown(static town => town.isDaytime)),
        HeldBool = new("dataholder_bool", Held<bool>());

    public static readonly Choice<CharacterGender> Gender = new("char_gender", Of<CharacterBase>(it => it.gender, Near.Above));
    public static readonly Choice<CharacterAge> Age = new("char_age", Of<CharacterBase>(it => it.age, Near.Above));

    public static readonly Text Name = new("name", Of<Transform>(it => it.sceneObject.name)),
        SpriteName = new("renderer_spritename", Of<SpriteRenderer>(it => it.sprite == null ? "" : it.sprite.name)),
        /// <summary>One of the socket's tags is enough, for "is not" too.</summary>
        SocketTag = new("socket_tag", Of<Socket>(it => it.tags)),
        HeldKeyTag = new("dataholder_keytag", Held<KeyTag>(static tag => tag == null ? "" : tag.name)),
        HeldString = new("dataholder_string", Held<string>(static text => text ?? ""));

    /// <summary>How many things the socket holds.</summary>
    public static readonly Number<int> Count = new("socket_count", Of<Socket>(it => it.Count));
    public static readonly Number<int> HeldInt = new("dataholder_int", Held<int>());

    public static readonly Number<float> LiquidPercent = new("liquid_percent", Of<LiquidItem>(it => it.Percent)),
        HeldFloat = new("dataholder_float", Held<float>()),
        Weight = new("physics_weight", Of<Body>(it => it.mass)),
        /// <summary>1 in the sun, 0 in the dark.</summary>
        Brightness = new("ambient_value", OfTown(static town => 1 - town.flatLightManager?.GetRealAmbientAmount()));

    public static readonly Colour SpriteColor = new("renderer_color", Of<SpriteRenderer>(it => it.color)),
        ParticlesColor = new("particles_color", OfParticles(system => system.startColor.Least)),
        HeldColor = new("dataholder_color", Held<Color>());

    /// <summary>What a holder has at this position instead of its first: <c>If.HeldInt.At(2) > 3</c>.</summary>
    public static T At<T>(this T held, int index)
        where T : Property => Which(held, $"{index}");

    // ---- any public member of any component, for what has no word of its own: If.Own((Fridge it) => it.isOpen) ----

    static readonly Flag ownBool = new("_bool", OfMember<bool>());
    static readonly Text ownString = new("_string", OfMember<string>());
    static readonly Number<int> ownInt = new("_int", OfMember<int>()),
        ownEnum = new("_enum", OfMember<Enum>(static it => Convert.ToInt32(it))),
        ownLength = new("_array_length", OfMember<object>(static it => (it as Array)?.Length));
    static readonly Number<float> ownFloat = new("_float", OfMember<float>());

    public static Flag Own<T>(Expression<Func<T, bool>> member)
        where T : Component => Which(ownBool, Path(member));

    public static Text Own<T>(Expression<Func<T, string>> member)
        where T : Component => Which(ownString, Path(member));

    public static Number<int> Own<T>(Expression<Func<T, int>> member)
        where T : Component => Which(ownInt, Path(member));

    public static Number<float> Own<T>(Expression<Func<T, float>> member)
        where T : Component => Which(ownFloat, Path(member));

    public static Choice<E> Own<T, E>(Expression<Func<T, E>> member)
        where T : Component
        where E : struct, Enum => Which(new Choice<E>(ownEnum.name, ownEnum.read, "==", "!="), Path(member));

    public static Number<int> Own<T>(Expression<Func<T, EngineObject[]>> member)
        where T : Component => Which(ownLength, Path(member));

    static string Path(LambdaExpression member) =>
        member.Body is MemberExpression { Expression: ParameterExpression it } found
            ? $"{it.Type.Name}+{found.Member.Name}"
            : throw new ContentException($"Conditions can only ask for a member itself, not for {member.Body}");

    internal static IEnumerable<Property> All =>
        from line in typeof(If).GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        select (Property)line.GetValue(null);

    /// <summary>Asks the thing that does something instead of the one to which it is done.</summary>
    public static RawConditions.Block Source(RawConditions.Block conditions) =>
        new(
            Array.ConvertAll(
                conditions.modules,
                static module => new RawConditions.Module(
                    Array.ConvertAll(module.conditions, static text => "source" + text[text.IndexOf(' ')..])
                )
            )
        );

    static bool IsOfGame(Component part) => part.GetType().Assembly != typeof(Component).Assembly;
}
