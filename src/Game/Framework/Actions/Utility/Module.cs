namespace Game;

/// <summary>A piece of behaviour that a component keeps and steps itself.</summary>
public abstract class Module;
