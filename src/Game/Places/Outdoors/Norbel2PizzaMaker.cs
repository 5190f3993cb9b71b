namespace Game;

/// <summary>The pizza maker of the park.</summary>
public sealed class Norbel2PizzaMaker : PizzaMaker;
