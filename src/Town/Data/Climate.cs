namespace Town;

/// <summary>The town's light from noon to night.</summary>
public static class Climate
{
    public static EnvironmentManager Manager() => new() { flatLightManager = new() { data = Light() } };

    static FlatLightManagerData Light() =>
        new()
        {
            outside = new((0, Color.White), (0.5f, Color.Of("#F2CDC8")), (1, Color.Of("#8C94D2"))),
            inside = new((0, Color.White), (0.4f, Color.Of("#EBDCD7")), (1, Color.Of("#8E92C8"))),
            overrideOutside = new((0, Color.White), (0.5f, Color.Of("#E89CA0")), (1, Color.Of("#3F3670"))),
            overrideInside = new((0, Color.White), (1, Color.Of("#B4B4DC"))),
        };
}
