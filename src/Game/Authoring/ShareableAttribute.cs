using System.Reflection;

namespace Game;

/// <summary>
/// Makes a thing exist once in the whole game, and lists it among the shareables that can be loaded by their tag:
/// <c>[Shareable] public static CharacterController Mia(SceneObject it)</c>. The tag is called like the function.
/// </summary>
/// <param name="tagKind">Any <see cref="ShareableTag"/>; a <see cref="CharacterTag"/> by default.</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ShareableAttribute(Type tagKind = null) : Attribute
{
    const int FromTemplate = int.MinValue;

    /// <summary>The name of the tag, where that is not the name of the function.</summary>
    public string Name;

    /// <summary>Its page of the character menu. Without it the thing is built and asked when the pages are first listed.</summary>
    public int Category = FromTemplate;

    /// <summary>The sibling game that it belongs to.</summary>
    public int GameId = ShareableInformations.DefaultGameId;

    /// <summary>The product identifier of the place on the map that it belongs to.</summary>
    public string Product = "";

    /// <summary>The tag of a thing that has this attribute.</summary>
    public static ShareableTag TagOf(Func<SceneObject, Component> thing) =>
        thing.Method.GetCustomAttribute<ShareableAttribute>()?.TagOf(thing.Method)
        ?? throw new ContentException($"{thing.Method.Name} is not marked [Shareable]");

    ShareableTag TagOf(MethodInfo thing)
    {
        var tag = (ShareableTag)Activator.CreateInstance(tagKind ?? typeof(CharacterTag))!;
        tag.name = Name ?? Template.OriginalNameOf(thing);
        return tag;
    }

    /// <summary>The setups of all things of a town that have this attribute.</summary>
    public static ShareablesSetupsDatabase SetupsIn(Assembly town, Predicate<ShareableAttribute> only = null) =>
        new(() =>
            from thing in AuthoredContent.Functions<Func<SceneObject, Component>>(town)
            let attribute = thing.Method.GetCustomAttribute<ShareableAttribute>()
            where attribute is not null && (only is null || only(attribute))
            select attribute.SetupOf(thing)
        )
        {
            name = nameof(ShareablesSetupsDatabase),
        };

    ShareablesSetupsDatabase.ShareableSetup SetupOf(Func<SceneObject, Component> thing) =>
        new()
        {
            PrefabReference = new(AuthoredContent.AddressOf(thing.Method)),
            Tag = TagOf(thing.Method),
            GameId = GameId,
            ScriptableProductIdentifier = Product,
            findCategory = () => Category != FromTemplate ? Category : ShareableReferenceProvider.CategoryOf(Template.Of(thing).root),
        };

    /// <summary>Gives a template the components that its function has not added itself.</summary>
    internal void Complete(SceneObject root, MethodInfo thing)
    {
        if (!root.Has<SaveableObject>())
            root.Add(new SaveableObject());
        (root.Get<Shareable>() ?? root.Add(new Shareable())).shareableTag = TagOf(thing);
        if (GameId != ShareableInformations.DefaultGameId && !root.Has<AppStatusController>())
            root.Add(new AppStatusController { appInfoData = new() { appInfo = [new() { GameId = GameId }] } });
        if (Product != "" && !root.Has<WorldScriptableProductReference>())
            root.Add(new WorldScriptableProductReference { AppData = new() { IapProduct = new() { ProductIdentifier = Product } } });
    }
}
