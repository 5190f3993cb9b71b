namespace Game;

/// <summary>A piece of behaviour that a component keeps in a field and drives itself.</summary>
public abstract class Module;
