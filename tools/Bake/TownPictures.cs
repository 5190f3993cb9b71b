using Town;

/// <summary>Takes the census of the whole town: its rooms, its things, and what the game opens with.</summary>
static class TownPictures
{
    public static SetPlan Plan()
    {
        var town = typeof(Art).Assembly;
        var census = new Census();
        var rooms = Room.In(town).ToDictionary(room => room.name, room => census.Of(room.Plan.root));

        var things = new Dictionary<string, List<Use>>();
        foreach (var thing in AuthoredContent.Functions<Func<SceneObject, Component>>(town))
            things[AuthoredContent.AddressOf(thing.Method)] = things[AuthoredContent.BareAddressOf(thing.Method)] = census.Of(
                Template.Of(thing).root
            );

        SceneObject[] lasting = [.. Opening.Boot(), .. Opening.Main()];
        Use[] common =
        [
            .. typeof(Art.Character).GetProperties().Select(part => new Use((Sprite)part.GetValue(null), 1, null)),
            .. Opening.Main().Append(Template.Of(Screens.LoadingScreen).root).SelectMany(Census.ShownBy),
        ];
        var named = Census.NamedIn(town).Select(sprite => new Use(sprite, 1, null) { Family = sprite.source.Split('/', ':')[0] });
        return new(common, rooms, things, lasting.SelectMany(census.Of), named);
    }
}
