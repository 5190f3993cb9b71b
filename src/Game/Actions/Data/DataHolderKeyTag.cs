namespace Game;

public sealed class DataHolderKeyTag : DataHolderBase<KeyTag>;
