namespace Game;

public sealed class DataHolderFloat : DataHolderBase<float>;
