namespace Game;

/// <summary>Bakes in the park.</summary>
public sealed class Norbel2PizzaMaker : PizzaMaker;
