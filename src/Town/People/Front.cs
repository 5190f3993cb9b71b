namespace Town;

/// <summary>What stands in front of what on a person, from back to front. Clothes add their own order, from the skin outwards.</summary>
public static class Front
{
    public const int Cape = -300,
        BackHair = -200,
        Legs = -100,
        Torso = 0,
        SeatedLegs = 60,
        Skirt = 70,
        Shoulders = 130,
        Arms = 150,
        Head = 180,
        Beard = 198,
        Neck = 199,
        Face = 199,
        Hair = 200,
        HairShine = 201,
        Brows = 202,
        Glasses = 203,
        Hat = 210,
        RaisedArms = 300;

    /// <summary>Within one arm or leg, whose upper half covers the lower.</summary>
    public const int Held = -10,
        LowerHalf = 0,
        Shoe = 5,
        Glove = 5,
        Boot = 80,
        UpperHalf = 100;
}
